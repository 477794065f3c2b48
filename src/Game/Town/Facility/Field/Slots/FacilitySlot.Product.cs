using Marrowby.Engine;
using Model;

namespace Marrowby;

// What has been made, until the player fetches it.
public partial class FacilitySlot
{
    /// <summary>Lays the product out, if the facility has a place for it.</summary>
    public virtual void InstantiateProduct()
    {
        if (product.IsAlive())
        {
            return;
        }

        product = FacilityProduct.InstantiateTo(facility.GetEmptyProductionPoint(), facility);
        if (product is not null)
        {
            ShowProduct(product);
        }
    }

    /// <summary>Gives the product on the field its picture.</summary>
    protected virtual void ShowProduct(FacilityProduct product)
    {
        if (ProducingItem is { } item)
        {
            product.Initialize(item, OnProductTapped);
        }
    }

    /// <summary>The player's at once, with the experience that belongs to it. False when it isn't ready, or when there is no room for it.</summary>
    public virtual bool Collect()
    {
        if (!IsCompleted || ProducingItem is not { } item)
        {
            return false;
        }

        var recipe = slotModel!.MstItemRecipe;
        if (!Game.User.Items.CanObtain(item, recipe.ProducedAmount))
        {
            Notice(item.Stored == ItemStoreType.InBarn ? "FacilitySlot.InventoryMax.Barn" : "FacilitySlot.InventoryMax.Silo");
            return false;
        }

        IngameController.Achieve(MstAchievement.Categories.CollectRecipe, 1, facility.MstData!.Id);
        var start = IconLauncher.WorldToUIPoint(Object);
        IngameController.AddExp(recipe.GainedExpPoint, start, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.ObtainItemWithHomingIcon(item, recipe.ProducedAmount, start);
        SlotRequestQueue.Collect(slotModel, null);
        Empty();
        return true;
    }

    /// <summary>The product has been fetched.</summary>
    public virtual void OnCollecte()
    {
        if (product.IsAlive())
        {
            product.Object.Destroy();
        }

        product = null;
    }

    /// <summary>In the first lessons it counts as a tap on the facility, which knows whether the lesson is there yet, and tells it.</summary>
    public void OnProductTapped(FacilityProduct product)
    {
        if (TutorialManager.InTutorial)
        {
            facility.OnTap(isHome: true);
        }
        else if (IsUpdating)
        {
            WhenConfirmed(() => Collect());
        }
        else
        {
            Collect();
        }
    }

    /// <summary>Leaves the place to the next piece of work.</summary>
    protected void Empty()
    {
        facility.Model.slots.Remove(slotModel!);
        slotModel = null;
        OnCollecte();
        facility.OnCollected();
    }
}
