/*
 * Sews one costume in a slot and hands it over when it is done. CostumeUtilize keeps the colour
 * and the order flag in fields, then starts the shared Utilize; CreateModel and OnUtilize read
 * them from there, as their parameters carry neither. Once a slot model exists, costume and colour
 * are read from it, and Collect pays out and empties the slot.
 */
using System.Text;
using Model;

namespace Marrowby;

/// <summary>A costume that is being sewn, in the colour that the player has chosen.</summary>
public class ApparelWorkshopSlot : ManufacturerSlot
{
    private MstCostumeColor? chosenColor;
    private bool isPrincessOrder;

    /// <summary>None while nothing is being sewn.</summary>
    public MstCostume? ProducingCostume => SlotModel?.MstItemRecipe?.MstCostume;

    /// <summary>
    /// Comes from the slot's record, not from chosenColor, so it doesn't depend on a choice made
    /// through this object.
    /// </summary>
    public MstCostumeColor? ProducingCostumeColor => SlotModel?.MstCostumeColorId is { } id ? Game.Mst.CostumeColors.FindById(id) : null;

    protected override string? ProductName => ProducingCostume?.Name;

    /// <inheritdoc cref="FacilitySlot.Utilize"/>
    public void CostumeUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel, MstCostumeColor mstCostumeColor, bool isPrincessOrder, Action? onSuccess, Action? onCancel, Action? onAlchemizeExecute)
    {
        (chosenColor, this.isPrincessOrder) = (mstCostumeColor, isPrincessOrder);
        // Both fields must be set before this call, since CreateModel takes chosenColor as not
        // null.
        Utilize(mstItemRecipe, avatarModel, allowAlchemize: true, onSuccess, onCancel, onAlchemizeExecute);
    }

    public override void OnUtilize(MstItemRecipe mstItemRecipe, AvatarModel avatarModel)
    {
        base.OnUtilize(mstItemRecipe, avatarModel);
        if (isPrincessOrder)
        {
            RecordPrincessOrderLog();
        }
    }

    public override bool Collect()
    {
        if (!IsCompleted || ProducingCostume is not { } costume || ProducingCostumeColor is not { } color)
        {
            return false;
        }

        // Room is checked before anything is granted, so a full wardrobe leaves the costume in its
        // slot.
        if (!Game.User.Costumes.CanObtain(1))
        {
            Notice("ApparelWorkshopSlot.InventoryMax");
            return false;
        }

        IngameController.Achieve(MstAchievement.Categories.CollectRecipe, 1, Facility.MstData!.Id);
        var place = IconLauncher.WorldToUIPoint(Object);
        IngameController.AddExp(SlotModel!.MstItemRecipe.GainedExpPoint, place, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.ObtainCostumeWithHomingIcon(costume, color, 1, place);
        // Experience and this request both need SlotModel, so Empty comes after them.
        SlotRequestQueue.Collect(SlotModel, null);
        Empty();
        return true;
    }

    protected override FacilitySlotModel CreateModel(AvatarModel avatar, MstItemRecipe recipe) =>
        FacilitySlotModel.CreateTo(Facility.Model, avatar, recipe, chosenColor!);

    protected override void ShowProduct(FacilityProduct product)
    {
        if (ProducingCostume is { } costume && ProducingCostumeColor is { } color)
        {
            product.Initialize(costume, color, OnProductTapped);
        }
    }

    /// <summary>Tells the server what is sewn beside what the princess has asked for, for those who look into complaints.</summary>
    private void RecordPrincessOrderLog()
    {
        if (ProducingCostume is not { } costume)
        {
            return;
        }

        // With two wishes the text goes on with No.1 and No.2; without a princess order it ends
        // after these two lines.
        var text = new StringBuilder($"ProducingCostumeName: {costume.Name}\nProducingCostumeColorId: {ProducingCostumeColor?.Id}\n");
        var number = 0;
        foreach (var wish in OrderBoardManager.Instance.GetPrincessOrder()?.Products ?? [])
        {
            number++;
            text.Append($"PrincessOrderCostumeName No.{number}: {wish.MstCostume.Name}\nPrincessOrderCostumeColorId No.{number}: {wish.MstCostumeColor.Id}\n");
        }

        GameController.RecordLog("ApparelWorkshopSlot PrincessOrder's Costume: OnUtilize", text.ToString());
    }
}
