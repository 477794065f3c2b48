/*
 * Ties one explorer's record to the things lying outside for it, the recipe's product and the
 * extra drop. Initialize comes first and lays them out if the explorer is back already; otherwise
 * the facility calls OnCompleted at the return, which does so. A tap on a thing, or on the
 * facility through CollectFirst, ends in the same collect method, which pays out, updates the
 * record and takes the thing away. BuildSlots calls Clear before it drops old slots.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One explorer's journey, and the finds that lie before the place afterwards.</summary>
public sealed class ExplorationSlot
{
    private ExplorationFacility facility = null!;
    private FacilityProduct? obtainProduct;
    private FacilityProduct? dropProduct;
    private Action? onCollectItem;

    /// <summary>
    /// The same object as in Model.explorers, so the recipe and drop that CreateExplorers copies
    /// into it from the server's answer are seen here too.
    /// </summary>
    public FacilityModel.Explorer Explorer { get; private set; } = null!;

    /// <summary>Shows the finds of an explorer who is back already.</summary>
    public void Initialize(ExplorationFacility facility, FacilityModel.Explorer explorerModel, Action onCollectItem)
    {
        (this.facility, Explorer, this.onCollectItem) = (facility, explorerModel, onCollectItem);
        if (Explorer.IsReturn)
        {
            InstantiateProducts();
        }
    }

    /// <summary>The explorer is back and gains skill points, unless a butler has come back instead.</summary>
    public void OnCompleted()
    {
        // Looked up by avatarId instead of read from Explorer.Avatar, where RestoreWorking may
        // have put a butler.
        if (AvatarManager.Instance.FindModelByID(Explorer.avatarId) is { } avatar && Explorer.ObtainRecipe is { } recipe)
        {
            AvatarManager.Instance.AddSkillPoint(
                avatar, recipe.SkillType, WorkRules.GainedSkillPoint(recipe.GainedSkillPoint, avatar.ability.Intelligence));
        }

        InstantiateProducts();
    }

    /// <summary>False when there is nothing to fetch, or no room for it.</summary>
    public bool CollectObtainItem()
    {
        // HasRoom stands last because its refusal shows the player a message, while the other
        // checks fail silently. It is asked for the whole amount: a recipe that yields 3 is
        // fetched as 3 or not at all.
        if (facility.NetworkLock || !obtainProduct.IsAlive() || !Explorer.IsExistObtainItem || Explorer is not { ObtainRecipe: { MstItem: { } item } recipe }
            || !HasRoom(item, recipe.ProducedAmount))
        {
            return false;
        }

        // Taken before Remove destroys the object, since the icons below start from there.
        var place = IconLauncher.WorldToUIPoint(obtainProduct.Object);
        IngameController.Achieve(MstAchievement.Categories.CollectRecipe, 1, facility.MstData!.Id);
        Explorer.CollectObtainItem();
        IngameController.AddExp(recipe.GainedExpPoint, place, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.ObtainItemWithHomingIcon(item, recipe.ProducedAmount, place);
        Remove(ref obtainProduct);
        onCollectItem?.Invoke();
        return true;
    }

    /// <inheritdoc cref="CollectObtainItem"/>
    public bool CollectDropItem()
    {
        if (facility.NetworkLock || !dropProduct.IsAlive() || !Explorer.IsExistDropItem)
        {
            return false;
        }

        var place = IconLauncher.WorldToUIPoint(dropProduct.Object);
        if (Explorer.IsDropCrystal)
        {
            IngameController.ObtainCrystalWithHomingIcon(Explorer.Drop!.Crystal!.Value, place);
        }
        else if (Explorer.DropMstItem is { } item && HasRoom(item, 1))
        {
            IngameController.ObtainItemWithHomingIcon(item, 1, place);
        }
        else
        {
            // The drop stays lying and the record unchanged; CollectFirst then tries the next
            // slot.
            return false;
        }

        Explorer.CollectDropItem();
        Remove(ref dropProduct);
        onCollectItem?.Invoke();
        return true;
    }

    public void Clear()
    {
        Remove(ref obtainProduct);
        Remove(ref dropProduct);
    }

    /// <summary>
    /// Free points are found by ChildCount == 0, and BuildSlots refills them right after clearing,
    /// so a delayed destroy would leave them looking taken. Setting the caller's field to null
    /// through ref lets a second call do nothing.
    /// </summary>
    private static void Remove(ref FacilityProduct? product)
    {
        if (product.IsAlive())
        {
            // Its place is free at once.
            product.Object.DestroyNow();
        }

        product = null;
    }

    private void InstantiateProducts()
    {
        // A product that still lies there from an earlier call isn't laid out twice.
        if (Explorer is { IsExistObtainItem: true, ObtainMstItem: { } found } && !obtainProduct.IsAlive())
        {
            obtainProduct = FacilityProduct.InstantiateTo(facility.GetEmptyProductionPoint(), facility);
            obtainProduct?.Initialize(found, _ => CollectObtainItem());
        }

        if (!Explorer.IsExistDropItem || dropProduct.IsAlive())
        {
            return;
        }

        dropProduct = FacilityProduct.InstantiateTo(facility.GetEmptyDropPoint(), facility);
        if (Explorer.IsDropCrystal)
        {
            dropProduct?.InitializeAsCrystal(_ => CollectDropItem());
        }
        else
        {
            dropProduct?.Initialize(Explorer.DropMstItem!, _ => CollectDropItem());
        }
    }

    private bool HasRoom(MstItem item, int amount)
    {
        if (Game.User.Items.CanObtain(item, amount))
        {
            return true;
        }

        PopupMessageNotifier.Instance.AnswerTap(
            Localization.Get(item.Stored == ItemStoreType.InBarn ? "FieldMessage.BarnInventoryMax" : "FieldMessage.SiloInventoryMax"), facility.Object.Position);
        return false;
    }
}
