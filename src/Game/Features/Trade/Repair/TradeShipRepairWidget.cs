/*
 * Shows the countdown while the ship is being repaired, and lets the player pick workers to begin
 * a repair or to join one. The choice window hands its list to CreateRepair or AddRepairAvatars.
 * Both go through Send, which passes the ids to the repair controller, then redraws and calls the
 * matching callback. Initialize comes first, as it sets the callbacks and listens for the end of
 * the repair.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The repair at home: who works at it, how long it still takes, and the way to end it now.</summary>
public class TradeShipRepairWidget : Component
{
    private const int MAX_REPAIR_AVATAR = ShipRules.MaxRepairers;

    [Authored("Shown while a repair goes on.")]
    private SceneObject remainingTimerWidget = null!;

    [Authored]
    private SceneObject addAvatarButton = null!;

    [Authored]
    private RemainingTime remainingTime = null!;

    private Action? onRepairBegin;
    private Action? onRepairAdd;

    private static TradeShipModel Ship => Game.User.TradeShip;

    public void Initialize(Action? onRepairBegin, Action? onRepairAdd, Action onRepairComplete)
    {
        (this.onRepairBegin, this.onRepairAdd) = (onRepairBegin, onRepairAdd);
        remainingTime.OnCrystalUsed = OnCrystalUsed;
        UpdateView();
        // A reactive property gives its present value on subscription. Skip(1) drops that one, so
        // a ship at rest isn't taken for a repair that has just ended.
        Ship.IsRepairing.Skip(1).Where(static isRepairing => !isRepairing).Subscribe(_ =>
        {
            UpdateView();
            onRepairComplete();
        }).AddTo(this);
    }

    public void OpenAvatarSelectWindow()
    {
        var candidates = AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { CanConstruct: true, IsAvailable: true });
        if (candidates.Count == 0)
        {
            // Nobody is free, so the message depends on the reason: if someone who can build is at
            // sea, the crew is named as the cause.
            var isCrewFit = AvatarManager.Instance.Workers.Exists(static avatar => avatar is { CanConstruct: true, IsVoyaging: true });
            TradeConfirm.GenerateOK(
                isCrewFit ? TradeDecorator.Text("Repair.OnlyCrew") : Localization.Get("DoesNotHaveAnyWorkableAvatar"), new AnimationRequest(AnimationRequest.unskillful));
            return;
        }

        UIManager.Instance.PresentUI<AvatarSelectWindow>(window =>
        {
            window.ReceiveSettings(
                TradeDecorator.Text("Repair.SelectAvatarTitle"), AvatarSelectWindow.DisplayNumType.None, candidates, null, MAX_REPAIR_AVATAR - Ship.repairAssignAvatarCount);
            window.SetMaxAvatar(MAX_REPAIR_AVATAR);
            // The handler is picked when the window is set up, not when the player decides, which
            // is why AddRepairAvatars asks again whether the repair still runs.
            window.onDecide = Ship.repairAssignAvatarCount == 0 ? CreateRepair : AddRepairAvatars;
        });
    }

    public void CreateRepair(List<AvatarModel> avatars) => Send(TradeManager.RepairController.RepairShip, avatars, onRepairBegin);

    /// <summary>The repair may have ended while the helpers were chosen.</summary>
    public void AddRepairAvatars(List<AvatarModel> avatars)
    {
        if (Ship.IsRepairing.CurrentValue)
        {
            Send(TradeManager.RepairController.RepairShipAddAvatars, avatars, onRepairAdd);
        }
    }

    public void OnCrystalUsed(int needCrystal, Action<int, Vector3>? applyMethod) => TradeManager.RepairController.RepairCompleteWithCrystal()
        .Done(_ => applyMethod?.Invoke(needCrystal, Vector3.Zero))
        .Conflict(message =>
        {
            remainingTime.CloseDiamondWindow();
            ConfirmWindow.GenerateOK(message);
            // The controller's own refusal handler was added first and has made a new counter if
            // the repair goes on, so the view must be tied to that one.
            UpdateView();
        });

    public void UpdateView()
    {
        // The controller keeps its last counter after a repair has ended, so the ship's state is
        // asked first. Otherwise an old countdown would be shown.
        var counter = Ship.IsRepairing.CurrentValue ? TradeManager.RepairController.RepairCounter : null;
        remainingTimerWidget.SetActive(counter is not null);
        if (counter is not null)
        {
            remainingTime.Initialize(counter);
            addAvatarButton.SetActive(Ship.repairAssignAvatarCount < MAX_REPAIR_AVATAR);
        }
    }

    /// <summary>
    /// Each avatar must have an id, since one without would throw before the request is made.
    /// </summary>
    private void Send(Func<List<int>, Promise<Unit>> request, List<AvatarModel> avatars, Action? onDone) =>
        request(avatars.ConvertAll(static avatar => avatar.id!.Value)).ToldIfRefused().Done(_ =>
        {
            // The request follows the window of the choice, and the page may have been left while that went.
            if (!IsDestroyed)
            {
                UpdateView();
                onDone?.Invoke();
            }
        });
}
