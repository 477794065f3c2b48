/*
 * Ends the placing of a facility according to the shop's status: Rebirth puts up a stored piece,
 * anything else buys a new one. MoveEnd starts the shop's request, whose result goes to PutUp or
 * Buy, and MoveCancel calls off the matching one. A null editTarget means the town; otherwise the
 * piece belongs to the edited layout and its position is recorded there.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Finds a place for something out of the shop, or out of the store.</summary>
public class TransferShopPurchase(FacilityBase facility, Shop shop, LayoutModel? editTarget) : TransferFacilityMove(facility, editTarget)
{
    public override bool IsPutbackable => false;

    protected override void MoveEnd()
    {
        facility.MoveEnd();
        facility.UpdateModelTransform();
        // MoveCancel asks the same question, so the status has to hold until the move is over.
        if (shop.CurrentStatus == Shop.Status.Rebirth)
        {
            shop.RebirthFacility(editTarget is not null).AddTo(shop).Done(PutUp);
        }
        else
        {
            shop.BuyFacility(editTarget is not null).AddTo(shop).Done(Buy);
        }
    }

    protected override void MoveCancel()
    {
        if (shop.CurrentStatus == Shop.Status.Rebirth)
        {
            shop.CancelRebirthFacility();
        }
        else
        {
            shop.BuyCancel();
        }
    }

    /// <summary>The thing stands at once. In the town the server hears of it meanwhile; a layout must wait for its id.</summary>
    private void Buy(Shop.BuyInfo info)
    {
        FacilityManager.Instance.PutToField(info.facility);
        FacilityManager.Instance.AddToCollection(info.facility.Model);
        var created = info.facility.Model.Create(info.usedCrystal, editMode: editTarget is not null);
        // Create has been called for both cases; the town goes on without its answer.
        if (editTarget is null)
        {
            OnBought();
            return;
        }

        created.WithLock().AddTo(shop).Done(_ =>
        {
            IngameController.Layout!.UpdatePosition(info.facility);
            OnBought();
        });
    }

    /// <summary>
    /// The common end of a purchase; for a layout it runs only after Create is answered, so sound
    /// and lesson step come later there.
    /// </summary>
    private void OnBought()
    {
        SoundManager.Instance.PlaySound("se_common_decide");
        shop.OnPurchaseCompleted();
        if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    /// <summary>
    /// Works on the facility that the shop hands back, which hides the constructor's parameter of
    /// the same name. Neither branch waits for an answer before the shop is told.
    /// </summary>
    private void PutUp(FacilityBase facility)
    {
        FacilityManager.Instance.PutToField(facility);
        if (editTarget is null)
        {
            FacilityManager.Instance.SetToCollection(facility.Model);
            facility.Model.Set();
        }
        else
        {
            IngameController.Layout!.UpdatePosition(facility);
            facility.Restore(resting: true);
        }

        SoundManager.Instance.PlaySound("se_common_decide");
        shop.OnRebirthCompleted();
    }
}
