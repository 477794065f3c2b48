/*
 * Lists a roulette's prizes in their given order and then its limited shop goods. Both kinds of
 * row come from Add and are RoulettePrizeListItem components, so both prefabs must carry that
 * component. The grid is laid out once, after the last row.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The prizes of a roulette, and after them what the shop sells only while it runs.</summary>
public class RoulettePrizeListWindow : WindowUI
{
    [Authored]
    private Prefab rouletteItem = null!;

    [Authored]
    private Prefab shopItem = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private Label titleLabel = null!;

    public void Initialize(OprRoulette oprRoulette)
    {
        titleLabel.Text = Localization.Get($"RoulettePrizeListWindow.Title.{oprRoulette.rouletteType}");
        Util.DeleteAllChildren(grid.Object);
        foreach (var prize in oprRoulette.roulettePrizes)
        {
            // A shop entry goes before an item if a prize has both. A prize with neither gets no
            // row.
            if (prize.MstShop is { } shop)
            {
                Add(rouletteItem).Initialize(shop, oprRoulette);
            }
            else if (prize.MstItem is { } item)
            {
                Add(rouletteItem).Initialize(item);
            }
        }

        // The highest display order comes first, unlike the prizes above, which aren't sorted.
        foreach (var shop in oprRoulette.LimitedMstShops.OrderByDescending(static shop => shop.DisplayOrder))
        {
            Add(shopItem).Initialize(shop, oprRoulette);
        }

        grid.Reposition();
    }

    private RoulettePrizeListItem Add(Prefab row) => row.InstantiateTo<RoulettePrizeListItem>(grid.Object);
}
