/*
 * Offers the choices for a calm noble's wish. UpdateView sets the buttons, the notes and the
 * chooser from the state of Demand. Delivering takes the chooser's amount and, once confirmed,
 * ends in DeliverResult; changing and reducing both go through Haggle. A success calls
 * onNobleChanged, a refused delivery onDeliverConflict; in ParadeDeliverWindow these are
 * UpdateView and Initialize, so the first redraws and the second also reloads the noble.
 */
using System.Numerics;
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The wish of a calm noble: the player delivers, haggles, or sees the noble off.</summary>
public class ParadeDeliverPanel : ParadeNoblePanel
{
    [Authored]
    private ParadeAmountChooser chooser = null!;

    [Authored]
    private Button deliverButton = null!;

    [Authored]
    private Button changeButton = null!;

    [Authored]
    private Button reduceButton = null!;

    [Authored]
    private SceneObject finishButton = null!;

    [Authored("In the chooser's place while friends are asked.")]
    private SceneObject waitingNote = null!;

    [Authored("In its place when nothing is missing.")]
    private SceneObject servedNote = null!;

    [Authored("On the button that sees the noble off.")]
    private ParadeFaceIcon nobleSprite = null!;

    private BaseUI baseUI = null!;
    private Action onDeliverConflict = null!;

    public void Initialize(ParadeNobleModel noble, BaseUI baseUI, Action onNobleChanged, Action onDeliverConflict)
    {
        (this.noble, this.baseUI, this.onNobleChanged, this.onDeliverConflict) = (noble, baseUI, onNobleChanged, onDeliverConflict);
        nobleSprite.Initialize(noble.NobleType);
        UpdateView();
    }

    public void OnDeliverButtonTap()
    {
        // Too little stock leads to the crystal dialog: with 2 in stock, choosing 3 goes there,
        // while choosing 2 is a plain delivery.
        if (Demand.Stock.Amount() < chooser.Amount)
        {
            DeliverWithCrystal(chooser.Amount);
        }
        else
        {
            Deliver(chooser.Amount);
        }
    }

    /// <summary>A parade whose time has run out meanwhile ends by itself; cheers would count for nothing.</summary>
    public void OnFinishButtonTap()
    {
        if (!Game.User.ParadeBundle.Parade!.IsEnded)
        {
            IngameController.Parade!.StartParadeCheering();
        }

        baseUI.Close();
    }

    public void OnChangeButtonTap() =>
        Haggle("Change", ParadeNobleModel.IsChangeDemandLevel(Game.User, noble.NobleType), ParadeNobleDecorator.CanNotChangeDemandMessage, noble.ChangeDemand);

    /// <summary>
    /// A remainder of 1 can't be reduced any more; the noble then answers with a comment instead.
    /// </summary>
    public void OnReduceButtonTap() => Haggle("Reduce", Demand.RemainAmount >= 2, ParadeNobleDecorator.CanNotReduceDemandMessage, noble.ReduceDemand);

    protected override void UpdateView()
    {
        base.UpdateView();
        SwitchFinishButton();
        SwitchUserActions();
        // The stock is the first choice and the remaining demand the limit: 7 in stock with 4
        // wanted starts at 4, an empty stock at 1, which the chooser shows in red.
        chooser.Initialize(Demand, Demand.Stock.Amount(), Demand.RemainAmount, Demand.ParadePoint);
    }

    private static string Text(string key) => Localization.Get("ParadeDeliverPanel." + key);

    private void SwitchFinishButton()
    {
        deliverButton.Object.SetActive(!Demand.IsCompleted);
        finishButton.SetActive(Demand.IsCompleted);
    }

    /// <summary>While friends are asked it is left to them.</summary>
    private void SwitchUserActions()
    {
        // One of three states holds: open, waiting for friends, or completed. Completed wins over
        // a pending request, so just one of chooser, waitingNote and servedNote is shown.
        var isOpen = !Demand.IsCompleted && !Demand.HelpRequested;
        chooser.Object.SetActive(isOpen);
        waitingNote.SetActive(!isOpen && !Demand.IsCompleted);
        servedNote.SetActive(Demand.IsCompleted);
        deliverButton.Enabled = changeButton.Enabled = reduceButton.Enabled = isOpen;
    }

    /// <summary>Asks the noble for another wish, or for a smaller one. Either makes the noble angry.</summary>
    private void Haggle(string how, bool isAllowed, Func<ParadeNobleModel, string?> refusal, Func<Promise<ParadeNobleModel>> request)
    {
        // The limit on anger comes before the rule of the single action, as it holds for both;
        // neither refusal sends a request.
        if (noble.IsAngryCountMax)
        {
            ButlerMessagePopup.Generate(Text("AngryLimit.Butler.ConfirmMessage"), AnimationRequest.Avatar.Hate("Sweat"),
                supplementaryText: Text("AngryLimit.System.ConfirmMessage"));
        }
        else if (!isAllowed)
        {
            UIManager.Instance.PresentUI<AvatarCommentWindow>()
                .Initialize(noble.ToAvatarModel(), refusal(noble) ?? "", Text($"CanNot{how}.Tips"), AnimationRequest.Parade.Hate(0, 1, 0));
        }
        else
        {
            var question = AttentionConfirmWindow.GenerateYesNo(ParadeDeliverWindow.Text(how + ".Confirm.Message"), ParadeDeliverWindow.Text(how + ".Confirm.SubMessage"));
            question.AttentionColor = DefaultColor.ocher;
            // The request is passed as a function, so nothing is sent until the player agrees.
            question.onOK = _ => Send(request()).Done(_ => onNobleChanged());
        }
    }

    /// <summary>
    /// The amount is fixed when the question is asked, so DeliverResult counts what was confirmed,
    /// whatever the chooser shows by then.
    /// </summary>
    private void Deliver(int amount) => ConfirmWindow.GenerateOKCancel(Text("ConfirmDeliver.Message")).onOK = _ =>
        Demand.Deliver(amount).WithLock().Conflict(OnDeliverConflict).AddTo(this).Done(_ => DeliverResult(amount));

    private void DeliverWithCrystal(int amount)
    {
        var message = ParadeDeliverWindow.Text("Confirm.Message.Shortage");
        // A demand is for an item or for a costume in a colour; without an item both costume
        // values must be set.
        var shortageDialog = Demand.MstItem is { } item
            ? ShortageItemDialog.GenerateYesNo(message, Game.User.Items.FindByMstID(item.Id), amount)
            : ShortageItemDialog.GenerateYesNo(message, Demand.MstCostume!.Id, Demand.MstCostumeColor!.Id, amount);
        // On a conflict the dialog has to close as well, since the shared handler has the noble
        // reloaded and the amount may no longer fit.
        shortageDialog.onUseCrystal = apply => Demand.DeliverWithCrystal(amount).WithLock().Conflict(_ => shortageDialog.Close()).Conflict(OnDeliverConflict).AddTo(this).Done(_ =>
        {
            apply(shortageDialog.NeedCrystalAmount, Vector3.Zero);
            DeliverResult(amount);
        });
    }

    private void DeliverResult(int amount)
    {
        ParadeGains.Gain(Demand.RankPoint(amount), Demand.Exp(amount), Demand.Money(amount), Demand.ParadePoint(amount));
        // Has to come before onNobleChanged, which sets up the chooser anew from the stock.
        Demand.Stock.Decrease(amount);
        onNobleChanged();
    }

    private void OnDeliverConflict(string message)
    {
        ParadeManager.ShowConflict(message);
        onDeliverConflict();
    }
}
