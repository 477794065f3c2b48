/*
 * Ends the placing of a facility according to the shop's status: Rebirth puts up something from
 * the store, any other status buys. MoveEnd has the shop confirm and continues in PutUp or Buy;
 * MoveCancel tells the shop to give up the same errand.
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
        // The move is finished and the model's transform updated before the shop is asked, on both
        // ways.
        facility.MoveEnd();
        facility.UpdateModelTransform();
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

    /// <summary>The thing stands at once; the server hears of it meanwhile.</summary>
    private void Buy(Shop.BuyInfo info)
    {
        // The facility joins field and collection before Create is called, and nothing below waits
        // for a result. The tutorial advances last, once the shop has completed the purchase.
        FacilityManager.Instance.PutToField(info.facility);
        FacilityManager.Instance.AddToCollection(info.facility.Model);
        info.facility.Model.Create(info.usedCrystal, editMode: false);
        SoundManager.Instance.PlaySound("se_common_decide");
        shop.OnPurchaseCompleted();
        if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    /// <summary>
    /// Unlike Buy, it uses SetToCollection and Set in place of AddToCollection and Create, and
    /// advances no tutorial step. The parameter hides the facility of the constructor.
    /// </summary>
    private void PutUp(FacilityBase facility)
    {
        FacilityManager.Instance.PutToField(facility);
        FacilityManager.Instance.SetToCollection(facility.Model);
        facility.Model.Set();
        SoundManager.Instance.PlaySound("se_common_decide");
        shop.OnRebirthCompleted();
    }
}
