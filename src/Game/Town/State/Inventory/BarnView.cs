/*
 * Supplies the barn's facility, count and cells to the shared inventory view; charms are filtered
 * by their expiry, items come from the player's collection.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What lies in the barn: first the family's charms, then the items.</summary>
public class BarnView : SimpleInventoryViewBase
{
    [Authored("A cell of a charm.")]
    private Prefab inventoryTalismanTemplate = null!;

    public override FacilityModel Facility => Game.User.Facilities.Barn!;

    protected override int itemCount =>
        Game.User.Items.BarnCount() + Game.User.Talismans.Count(static talisman => talisman.Mst?.ExpiresAt > GameTime.Now);

    protected override List<ItemModel> items => Game.User.Items.BarnItems();

    protected override void FillGrid()
    {
        foreach (var talisman in Game.User.Talismans)
        {
            // A charm without a Mst compares as null, which is false, so it gets no cell.
            if (talisman.Mst?.ExpiresAt >= GameTime.Now)
            {
                var cell = inventoryTalismanTemplate.InstantiateTo<InventoryTalisman>(grid.Object);
                // Charm 7 is named "00:0007", which sorts before the names that start with "01:".
                cell.Object.Name = $"00:{talisman.MstTalismanId:0000}";
                cell.Initialize(talisman);
            }
        }

        AddItems("01:");
    }
}
