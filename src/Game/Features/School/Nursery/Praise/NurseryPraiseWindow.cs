/*
 * Lets the player switch praise on or off and look through praise in two tabs. A switch changes
 * only the local value and the pictures, and tells the board through onSwitchPraisable. The server
 * hears of it when the window closes or the player leaves for a visitor's town: both go through
 * Save, and what comes next runs only after it has succeeded.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Whether visitors may praise the children, and who has. The setting is saved when the window closes.</summary>
public class NurseryPraiseWindow : WindowUI
{
    [Authored("What is said while praise is welcome.")]
    private SceneObject okIcon = null!;

    [Authored("What is said while it isn't.")]
    private SceneObject noIcon = null!;

    [Authored("The face of the board while praise is welcome.")]
    private Animator okBoardIcon = null!;

    [Authored("Its face while it isn't.")]
    private Animator noBoardIcon = null!;

    [Authored("The tick of the setting.")]
    private SceneObject praisableCheckIcon = null!;

    [Authored]
    private SmallTab unreceivedTab = null!;

    [Authored]
    private SmallTab receivedTab = null!;

    [Authored]
    private NurseryPraiseUnreceivedContents unreceivedContents = null!;

    [Authored]
    private NurseryPraiseReceivedContents receivedContents = null!;

    private bool praisable;
    private bool isSaving;
    /// <summary>
    /// False at first, so the setting is sent on closing even if it wasn't touched; a switch makes
    /// it false again.
    /// </summary>
    private bool isSaved;

    public Action<bool>? onSwitchPraisable { get; set; }

    public void Initialize()
    {
        praisable = Game.User.subStatus!.Praisable;
        // Set before a tab is shown, because the list items copy the callback when they are built.
        unreceivedContents.onGotoOtherButtonClicked = receivedContents.onGotoOtherButtonClicked = OnGotoOther;
        UpdateLeftContents();
        OnUnReceivedTabClicked();
    }

    public void OnSwitchPraisable()
    {
        (praisable, isSaved) = (!praisable, false);
        UpdateLeftContents();
        onSwitchPraisable?.Invoke(praisable);
    }

    public void OnUnReceivedTabClicked() => ShowTab(received: false);

    public void OnReceivedTabClicked() => ShowTab(received: true);

    /// <summary>
    /// Runs twice: the first call saves, and success sets isSaved and calls it again, which then
    /// really closes. If the save fails, the window stays open and closing can be tried again.
    /// </summary>
    public override void Close(bool animation)
    {
        if (isSaved)
        {
            base.Close(animation);
        }
        else
        {
            Save(() => Close(animation));
        }
    }

    private void Save(Action then)
    {
        // A second call while one is under way is dropped together with its then.
        if (isSaving)
        {
            return;
        }

        isSaving = true;
        Game.User.subStatus!.PraisableUpdate(praisable).WithLock().AddTo(this)
            .Fail(_ => isSaving = false)
            .ToldIfRefused()
            .Done(_ =>
            {
                (isSaving, isSaved) = (false, true);
                then();
            });
    }

    /// <summary>
    /// The chosen tab is initialized at each switch, so praise just taken in one can be found in
    /// the other.
    /// </summary>
    private void ShowTab(bool received)
    {
        (unreceivedTab.IsOpen, receivedTab.IsOpen) = (!received, received);
        unreceivedContents.Object.SetActive(!received);
        receivedContents.Object.SetActive(received);
        (received ? (NurseryPraiseContents)receivedContents : unreceivedContents).Initialize();
    }

    /// <summary>
    /// Also called on opening, so the face that is shown gets its click trigger then too.
    /// </summary>
    private void UpdateLeftContents()
    {
        foreach (var icon in (SceneObject[])[okIcon, okBoardIcon.Object, praisableCheckIcon])
        {
            icon.SetActive(praisable);
        }

        noIcon.SetActive(!praisable);
        noBoardIcon.Object.SetActive(!praisable);
        (praisable ? okBoardIcon : noBoardIcon).SetTrigger("click");
    }

    private void OnGotoOther(int playerId)
    {
        // Counts avatars who can work, aren't on a voyage and aren't gifted. The flag below is
        // true once they reach the house's capacity, as with 5 of 5.
        var travellers = Game.User.Avatars.Count(static avatar => avatar is { Workable: true, IsVoyaging: false } && !IngameController.IsGiftedAvatar(avatar));
        AvatarManager.Instance.GoOut(travellers >= Game.User.HouseCapacityWithBonus, avatar => Save(() =>
        {
            // Save has set isSaved by now, so this closes without saving again.
            Close();
            IngameController.Instance!.VisitFriend(avatar, playerId);
        }));
    }
}
