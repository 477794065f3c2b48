/*
 * Walks through the shop's two decoration tabs, first by category and then through the store with
 * its sort window. The test fills the store itself, and after each step compares Shown, the rows
 * of the cards on display, with what should be left. The sorting is kept in a static field, so
 * Dispose resets it for the tests that follow.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>The two tabs of the shop that show decorations.</summary>
public sealed class DecorationTabTests : PlacingTest
{
    /// <summary>
    /// Read from the cards anew at each use, so it follows a change of tab or category.
    /// </summary>
    private static IEnumerable<MstShop> Shown => IngameController.Shop!.Object.GetComponentsInChildren<ShopContent>().Select(static card => card.mstShop);

    [Fact]
    public void CategoriesAndTheSortWindowChooseWhatIsShown()
    {
        EnterTown();
        var (flower, trophy) = (First(MstShop.SubCategories.Flower), First(MstShop.SubCategories.Trophy));
        Game.User.StoredFacilities.Clear();
        foreach (var row in new[] { trophy, Road, flower })
        {
            // A second between them gives each its own time of arrival, which the sorting below
            // needs.
            Host.RunFor(1);
            Game.User.StoredFacilities.IncreaseAmount(row.PurchasableId, 2);
        }

        Player.Tap("shopButton");
        Host.RunFor(0.6);
        Look("farm");
        OpenTab(4);
        Look("decorations");
        Player.Tap("rightButton");
        Host.RunFor(0.3);
        Assert.NotEmpty(Shown);
        Assert.All(Shown, static row => Assert.Equal(MstShop.SubCategories.Flower, row.SubCategory));
        // One step right and two left end one before the category the tab opened with: the
        // recommendations.
        for (var step = 0; step < 2; step++)
        {
            Player.Tap("leftButton");
            Host.RunFor(0.3);
        }

        Assert.All(Shown, static row => Assert.True(row.IsRecommendation));

        OpenTab(5);
        Look("store");
        Assert.Equal(new[] { trophy, Road, flower }.OrderBy(static row => row.Id), Shown);
        Player.Tap("catalogToggle");
        Player.Tap("sortButton");
        Player.Tap("getDescToggle");
        Player.Tap("floorToggle");
        Player.Tap("seriesButton");
        Look("sort");
        Player.Tap(Player.WaitFor("DropDownListItem"));
        Player.Tap("decisionButton");
        Player.WaitForEnd("DecoSortWindow");
        Look("catalogue");
        // Newest first: the flower came last and now leads, while Road is left out by the choices
        // made.
        Assert.Equal([flower, trophy], Shown);
        Assert.Empty(Complaints);
    }

    public override void Dispose()
    {
        ShopDecorator.sortInfo = new();
        base.Dispose();
    }

    private static MstShop First(MstShop.SubCategories kind) => Game.Mst.Shops.Find(row => row.SubCategory == kind)!;

    private void OpenTab(int index)
    {
        // Counts from 0, and only among the toggles named "tabs", as the shop has others.
        Player.Tap(IngameController.Shop!.Object.GetComponentsInChildren<Toggle>().Where(static toggle => toggle.Object.Name == "tabs").ElementAt(index).Object);
        Host.RunFor(0.3);
    }
}
