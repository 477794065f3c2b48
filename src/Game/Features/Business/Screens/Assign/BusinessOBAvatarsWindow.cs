/*
 * Lets the player pick a retired avatar and pay crystals to put them on a request. Initialize must
 * come first, because it finds the view and gives it the request that LoadAvatars reads back from
 * it. A press of the view's button leads to Assign, which asks for the crystals, then asks the
 * server, and ends in one of two outcomes. Each outcome closes the window and tells its own
 * observable.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Calls an avatar out of retirement for one request, for crystals.</summary>
public class BusinessOBAvatarsWindow : WindowUI
{
    private readonly Subject<Unit> onAssign = new(), onAssignedConflict = new();
    private BusinessOBAvatarsView view = null!;

    public Observable<Unit> OnAssign => onAssign;

    /// <summary>The player has read why the server refused.</summary>
    public Observable<Unit> OnAssignedConflict => onAssignedConflict;

    public void Initialize(IBusinessRequestModel request)
    {
        view = this.Root<BusinessOBAvatarsView>();
        view.Initialize(request);
        // The view passes null when nothing is selected, and Assign then does nothing. The
        // subscription is tied to this window.
        view.AssignButton.Subscribe(avatar => Assign(request, avatar)).AddTo(this);
    }

    public void LoadAvatars()
    {
        view.DisplayLoadingIcon();
        // The rider of this request is put after those whom the server returned, so the player
        // still sees who is on it.
        view.Request.OBAvatars().WithLock().AddTo(this).Done(free => view.InitializeContent([.. free, .. RidingVeteran()]));
    }

    public void Assign(IBusinessRequestModel request, AvatarModel? avatar)
    {
        // An avatar without an id can't be named to the server, so it is turned away along with
        // null, before any dialog opens.
        if (avatar?.id is not { } id)
        {
            return;
        }

        var (manager, price) = (IngameController.Business!, EvtBusiness.Current.setting.crystalForOb);
        var dialog = ButlerUseCrystalWindow.GenerateYesNo(price, Localization.Get("BusinessAppointmentView.OB.ButlerMessage"));
        dialog.onUseCrystal = apply =>
        {
            // Read before the server is asked, because a successful assignment may change who
            // rides. ExecuteAssign needs the former rider at the very end, when the cut-in has
            // closed.
            var before = BusinessAvatarAction.RiderOf(request);
            manager.ModelAction.AssginOB(request.Id, id).WithLock().AddTo(this).Conflict(message =>
            {
                // No crystals are applied on this path. The window stays until the butler's
                // message has disappeared, and only then reports the conflict.
                dialog.Close();
                AvatarConfirmWindow.GenerateOKAsButler(message).OnDisappeared = () => Leave(onAssignedConflict);
            }).Done(_ =>
            {
                // The crystals are applied only here, once the server has accepted.
                apply(price, default);
                Leave(onAssign);
                var cutin = UIManager.Instance.PresentUI<CutinAvatarWindow>("CutinOb", null);
                cutin.Initialize(CutinType.AssignOB, avatar, null);
                // By now this window has been closed, so the last step hangs on the cut-in. The
                // avatar's assignment is played out only when the player has seen it.
                cutin.onWindowClose = () => manager.AvatarAction.ExecuteAssign(avatar, before);
            });
        };
    }

    /// <summary>The server leaves out all veterans who ride; the one on this very request is shown, marked.</summary>
    private IEnumerable<AvatarModel> RidingVeteran() => BusinessAvatarAction.RiderOf(view.Request) is { retired: true, id: not null } veteran ? [veteran] : [];

    /// <summary>
    /// Closes first and reports second, so that subscribers run when Close has already been called
    /// on this window.
    /// </summary>
    private void Leave(Subject<Unit> outcome)
    {
        Close();
        outcome.OnNext(Unit.Default);
    }
}
