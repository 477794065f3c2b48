using Marrowby.Engine;
using Model;

namespace Marrowby;

// A finger that rests on a facility lifts it, and the player carries it to another place.
public partial class IngameController
{
    private static readonly List<TouchArea> underFinger = [];

    [Authored("Seconds after which a press is no tap any more.")]
    private float chargeDelay = 0.01f;

    [Authored("Seconds of the ring that fills before a facility is lifted.")]
    private float chargeTime = 0.3f;

    private TransferUI? transferUI;
    private TransferDelayUI? transferDelayUI;
    private bool fingerUp = true;

    private static bool IsPlaceable => SceneContext.IsHome && !Game.User.InTutorial && CurrentState is SceneState.State.Normal or SceneState.State.LayoutEdit;

    public static bool IsMovableFacility(FacilityBase? facility) => facility?.IsMovable() == true;

    public void OnFingerConcentration(FingerConcentrationEvent e)
    {
        if (e.Finger.Index != 0)
        {
            return;
        }

        if (!Loaded || !IsPlaceable)
        {
            // A short tap may have opened something before the finger was lifted.
            FacilityChargeEnd();
            return;
        }

        switch (e.phase)
        {
            case FingerConcentrationPhase.Started:
                if (HeldBy(e) is { } touched && IsMovableFacility(touched))
                {
                    FocusObject(touched);
                }

                break;
            case FingerConcentrationPhase.Updated when e.ElapsedTime >= chargeDelay:
                Charge(e);
                break;
            case FingerConcentrationPhase.Ended:
                FacilityChargeEnd();
                break;
        }
    }

    public void OnFingerUp(FingerEvent e) => fingerUp = true;

    /// <summary>Opens the buttons over a facility that the player carries from now on.</summary>
    public void StartTransfer(FacilityBase facility) => StartTransfer(facility, new TransferFacilityMove(facility, EditTarget));

    /// <summary>Opens the buttons over something that comes from elsewhere, such as the shop.</summary>
    public void StartTransfer(FacilityBase facility, TransferStrategy strategy)
    {
        FocusObject(facility);
        transferUI = UIManager.Instance.GenerateUI<TransferUI>(IsSetInBulk(facility) ? "BulkSetTransfer" : "Transfer");
        transferUI.Initialize(strategy);
        transferUI.OnDisappearing = OnEndFacilityTransfer;
        OnStartFacilityTransfer();
    }

    public void FocusObject(FieldObject fieldObj) => FocusedObject = fieldObj;

    public void UnfocusObject() => FocusedObject = null;

    /// <summary>
    /// The facility on which the finger rests: with its fruit and animals, and an ornament before the house to which a tap there would
    /// go. None while the finger is on a person, or on goods.
    /// </summary>
    private static FacilityBase? HeldBy(FingerEvent e)
    {
        var touched = e.Selection.Alive();
        var held = touched?.GetComponent<FacilityBase>() ?? touched?.GetComponent<FacilitySlot>()?.Facility;
        if (held is null || held.IsMoving())
        {
            return held;
        }

        TouchQuery.ShapesAt(IngameCamera.Instance.Camera.ScreenToWorld(e.Position), underFinger);
        foreach (var area in underFinger)
        {
            if (area.GetComponent<DecorationFacility>() is { IsUpright: true } ornament && ornament.OrderInLayer > held.OrderInLayer)
            {
                held = ornament;
            }
        }

        return held;
    }

    /// <summary>Small things are set in rows.</summary>
    private static bool IsSetInBulk(FacilityBase facility)
    {
        var mst = facility.MstData!;
        return MstShop.FindByFacilityID(mst.Id) is { } shop
            && (shop.SubCategory is MstShop.SubCategories.Road or MstShop.SubCategories.Fence or MstShop.SubCategories.Flower
                || shop.Category == MstShop.Categories.Tree
                || (EditTarget is not null && mst.IsPlowField));
    }

    private void Charge(FingerConcentrationEvent e)
    {
        if (FocusedObject.Alive() is not FacilityBase facility || !IsMovableFacility(facility) || HeldBy(e) != facility)
        {
            FacilityChargeEnd();
            return;
        }

        if (e.ElapsedTime - chargeDelay > chargeTime)
        {
            if (!transferUI.IsAlive() && transferDelayUI.IsAlive())
            {
                FacilityChargeEnd();
                StartTransfer(facility);
            }
        }
        else if (!transferDelayUI.IsAlive() && fingerUp)
        {
            FacilityChargeStart(facility);
            fingerUp = false;
        }
    }

    private void FacilityChargeStart(FacilityBase facility)
    {
        transferDelayUI = UIManager.Instance.GenerateUI<TransferDelayUI>("TransferDelay");
        transferDelayUI.Initialize(facility);
    }

    private void FacilityChargeEnd()
    {
        transferDelayUI.Alive()?.Close();
        transferDelayUI = null;
    }

    private void OnStartFacilityTransfer()
    {
        // A balloon would cover what is being placed.
        AvatarManager.Court?.SuspendTalkControllers();
        if (CurrentState is SceneState.State.Normal or SceneState.State.LayoutEdit)
        {
            sceneState.Change(SceneState.State.FacilityMove);
        }
    }

    private void OnEndFacilityTransfer()
    {
        transferUI = null;
        if (UIManager.Instance.UICount == 0)
        {
            AvatarManager.Court?.ResumeTalkControllers();
        }

        // A window that opened by itself meanwhile has made the state its own, and gone again.
        if (CurrentState is SceneState.State.FacilityMove || (CurrentState is SceneState.State.UI && UIManager.Instance.UICount == 0))
        {
            StartRoutine(WaitStateChange(null));
        }
    }

    /// <summary>Whatever is carried goes back to its place.</summary>
    private void CancelTransfer() => transferUI.Alive()?.OnMoveCancel();
}
