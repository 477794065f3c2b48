/*
 * Draws one cargo as a cell and reports taps on it to the screen. UpdateView works out the whole
 * look from Model and the countdown each time, so it has to be called after every change to the
 * model. For the owner a wait starts a countdown, and EndWait ends it when the time is up or
 * crystals have cut it short. For a visitor, recognised by a playerModel that isn't null, the
 * model decides whether the cargo may be packed.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby;

/// <summary>A cargo of a balloon: an open crate with what it asks for, a closed one, or the wait after a swap.</summary>
public class CargoItem : Component
{
    [Authored("It is the chosen one.")]
    private SceneObject select = null!;

    [Authored("The player has enough for it.")]
    private SceneObject check = null!;

    [Authored("It calls for help.")]
    private SceneObject helpObj = null!;

    [Authored]
    private Label helpLabel = null!;

    [Authored("A helper has packed it.")]
    private SceneObject sellingUserObj = null!;

    [Authored]
    private Label sellingUserLabel = null!;

    [Authored("Its look while it is open.")]
    private SceneObject empty = null!;

    [Authored("While another one is on its way.")]
    private SceneObject change = null!;

    [Authored("When it is packed.")]
    private SceneObject full = null!;

    [Authored("Greys what a visitor can't pack.")]
    private SceneObject emptyDisableSprite = null!;

    [Authored("The wait, and the button that ends it.")]
    private InnerUIRemainingTime remainingTime = null!;

    [Authored("What it asks for.")]
    private Picture itemSprite = null!;

    [Authored("How many.")]
    private Label amountLabel = null!;

    private UserProfileModel? playerModel;
    /// <summary>
    /// Set while the owner's wait runs and null again after EndWait, so that a later swap can start
    /// a new countdown. A visitor's cell never gets one.
    /// </summary>
    private RemainingCounter? counter;
    private SpriteLoader? loader;

    public BalloonCargoModel Model { get; private set; } = null!;

    /// <summary>It was chosen.</summary>
    public Action<CargoItem>? onTap { get; set; }

    /// <summary>The server refused to end the wait.</summary>
    public Action<string>? onRemainingTimeConflict { get; set; }

    /// <summary>The cargo is another player's, and the player may pack it.</summary>
    public bool IsPackableNeighbors => playerModel is not null && Model.IsOpenToHelper(playerModel);

    private bool IsOwn => playerModel is null;

    /// <summary>
    /// A completed counter ends the wait even if the model hasn't caught up. Without a counter, as
    /// for a visitor, null != true holds and the model alone decides.
    /// </summary>
    private bool IsWaiting => !Model.IsEnable && Model.redrawAt is not null && counter?.IsCompleted() != true;

    /// <summary>Without an owner it is the player's own.</summary>
    public void Initialize(BalloonCargoModel model, UserProfileModel? owner)
    {
        (Model, playerModel) = (model, owner);
        SetActiveSelectCursor(false);
        UpdateView();
    }

    public void SetActiveSelectCursor(bool active) => select.SetActive(active);

    public void UpdateView()
    {
        var isWaiting = IsWaiting;
        var isOpen = !isWaiting && !Model.IsPacked;
        var mayPack = IsOwn || IsPackableNeighbors;
        change.SetActive(isWaiting);
        empty.SetActive(isOpen);
        full.SetActive(Model.IsPacked);
        // A packed cargo is never greyed, nor is the owner's, not even during the wait. A visitor
        // sees it grey when it isn't open to them or is still waiting.
        emptyDisableSprite.SetActive(!Model.IsPacked && (!mayPack || (isWaiting && !IsOwn)));
        check.SetActive(isOpen && mayPack && Model.Stock.IsEnough(Model.amount));
        helpObj.SetActive(isOpen && Model.helpType != HelpType.NoHelp);
        sellingUserObj.SetActive(Model.IsHelped);
        itemSprite.Object.SetActive(!isWaiting);
        remainingTime.Object.SetActive(isWaiting && IsOwn);
        // With NoHelp both labels keep their old text; the call's own sign is hidden in that case.
        if (Model.helpType != HelpType.NoHelp)
        {
            helpLabel.Text = Localization.Get($"CargoItem.{Model.helpType}.{(IsOwn ? "Own" : "Others")}.Text");
            sellingUserLabel.Text = EvtDecorator.FamilyName(Model);
        }

        if (!isWaiting)
        {
            // Left out during the wait, when the picture is hidden; the update in EndWait brings
            // both up to date.
            amountLabel.Text = Model.amount.ToString(CultureInfo.InvariantCulture);
            (loader ??= new SpriteLoader(itemSprite).AddTo(this)).Load(Model.MstItem.ImagePath);
        }
        else if (IsOwn && counter is null)
        {
            // Reached only while there is no counter, so updates during the wait don't start a
            // second countdown.
            GenerateRemainingTime();
        }
    }

    public void OnTap()
    {
        if (!Model.IsPacked && !IsWaiting && (IsOwn || IsPackableNeighbors))
        {
            SoundManager.Instance.PlaySound("se_common_decide2");
            // The callback has to come before the cursor. The screen answers it by taking the
            // cursor off the cell chosen before, and when this cell is tapped twice, that is this
            // very one; the other way round it would end up without a cursor.
            onTap?.Invoke(this);
            SetActiveSelectCursor(true);
        }
    }

    /// <summary>
    /// A countdown left running would call EndWait on a destroyed cell.
    /// </summary>
    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(counter);

    private void GenerateRemainingTime()
    {
        counter = new RemainingCounter { OnCompleted = EndWait };
        // The countdown spans the time from the swap to the release: with redrawAt at 10:00 and
        // enableAt at 10:30 it covers half an hour.
        counter.Initialize(Model.redrawAt!.Value, Model.enableAt!.Value);
        RemainingTimeExecuter.StartTimer(counter);
        remainingTime.Initialize(counter);
        remainingTime.OnCrystalUsed = OnCrystalUsed;
    }

    /// <summary>
    /// Once the counter is gone, IsWaiting rests on the model again, so enableAt is cleared
    /// together with it and before the redraw.
    /// </summary>
    private void EndWait()
    {
        RemainingTimeExecuter.StopTimer(counter);
        (counter, Model.enableAt) = (null, null);
        UpdateView();
    }

    /// <summary>
    /// Unlike the screen's requests, this one isn't bound to the cell. If the cell is destroyed
    /// before the answer comes, only the redraw is skipped and the crystals are still accounted
    /// for. A refusal closes the crystal window before the message goes to the screen.
    /// </summary>
    private void OnCrystalUsed(int needCrystal, Action<int, Vector3> applyMethod) => Model.Ready(message =>
    {
        remainingTime.CloseDiamondWindow();
        onRemainingTimeConflict?.Invoke(message);
    }).WithLock(UIManager.LockType.Normal).Done(_ =>
    {
        if (this.IsAlive())
        {
            EndWait();
        }

        applyMethod(needCrystal, default);
    });
}
