/*
 * Shows the thumbnail of the costume being sewn, in its colour, with the remaining time; a slot
 * that isn't sewing leaves the view untouched.
 */
namespace Marrowby;

/// <summary>A place at the tailor's table.</summary>
public class CostumeStock : ProduceStock
{
    public override void UpdateDropItemView()
    {
        if (Slot is ApparelWorkshopSlot { IsUtilizing: true, ProducingCostume: { } costume, ProducingCostumeColor: { } color })
        {
            new SpriteLoader(itemIcon).Load(costume.ThumbnailPath(color));
            SetRemainingTimer();
        }
    }
}
