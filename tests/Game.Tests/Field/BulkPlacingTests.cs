using System.Numerics;
using Model;
using R3;

namespace Marrowby.Tests;

/// <summary>Lines of roads and trees, drawn out of the arrows of the first one.</summary>
public sealed class BulkPlacingTests : PlacingTest
{
    private static MstShop Fence => Game.Mst.Shops.Find(static row => row.SubCategory == MstShop.SubCategories.Fence)!;

    [Fact]
    public void ALineIsBoughtAtOnceAndWhatLiesInStoreIsUsedFirst()
    {
        EnterTown();
        var (id, before, money) = (Road.PurchasableId, PlacesOf(Road.PurchasableId), Game.User.Money);
        Assert.Equal(0, Game.User.StoredFacilities.AmountOfFacility(id));
        var top = FindRoom(3, 4);
        TakeFromShop(Road, top);
        Look("arrows");

        // The tile under the finger stays free; the second line begins at the end of the first.
        DrawLine("rd", top + new GridUV(0, 4));
        DrawLine("ld", top + new GridUV(3, 3));
        GridUV[] line = [top, top + new GridUV(0, 1), top + new GridUV(0, 2), top + new GridUV(0, 3), top + new GridUV(1, 3), top + new GridUV(2, 3)];
        Look("line");
        Assert.False(Player.Sees("rotateButton"));
        Player.Tap("okButton");
        Assert.Equal((6 * Road.Price(0)).ToString(), Driver.TextOf(Player.WaitFor("BulkBuyCofimWindow").FindDeep("priceLabel")!));
        Player.Tap("toggle");
        Look("price");
        Player.Tap("buyButton");
        CloseShop();
        Assert.Equal(line, PlacesOf(id).Except(before));
        Assert.Equal(money - 6 * Road.Price(0), Game.User.Money);

        // Two go back into store, and are the first two of a line of three.
        foreach (var tile in line[4..])
        {
            IngameController.Instance!.StartTransfer(Facilities.Find(facility => facility.GetGridPoint() == tile)!);
            Player.Tap("putbackButton");
            Player.WaitUntil(static () => IngameController.IsNormalState, "Freedom");
        }

        TakeFromShop(Road, top + new GridUV(2, 0));
        DrawLine("rd", top + new GridUV(2, 3));
        Player.Tap("okButton");
        Assert.Equal("1", Driver.TextOf(Player.WaitFor("BulkBuyCofimWindow").FindDeep("amountLabel")!));
        Player.Tap("toggle");
        Player.Tap("buyButton");
        CloseShop();
        var (places, purse) = (PlacesOf(id), Game.User.Money);
        Assert.Equal((before.Count + 7, money - 7 * Road.Price(0), 0), (places.Count, purse, Game.User.StoredFacilities.AmountOfFacility(id)));

        Reload();
        Assert.Equal(places, PlacesOf(id));
        Assert.Equal(purse, Game.User.Money);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ALineEndsWithTheMoneyAndGoesWithoutConsent()
    {
        EnterTown();
        var before = PlacesOf(Road.PurchasableId);
        ComparesBooks = false;
        Game.User.Money = 3 * Road.Price(0);
        var top = FindRoom(1, 5);
        TakeFromShop(Road, top);
        DrawLine("rd", top + new GridUV(0, 5));
        Assert.Equal([top + new GridUV(0, 1), top + new GridUV(0, 2)], PlacesOf(Road.PurchasableId).Except(before));
        Assert.False(FarmRoot.Instance.Object.FindDeep("rdArrowSprite")!.IsActive);

        // The back key first leaves the question, then the line.
        Player.Tap("okButton");
        Player.WaitFor("BulkBuyCofimWindow");
        Host.RunFor(0.5);
        Player.Press(Key.Escape);
        Player.WaitForEnd("BulkBuyCofimWindow");
        Assert.Equal(before.Count + 2, PlacesOf(Road.PurchasableId).Count);
        Player.Press(Key.Escape);
        CloseShop();
        Assert.Equal(before, PlacesOf(Road.PurchasableId));
        Assert.Equal(3 * Road.Price(0), Game.User.Money);
        Assert.Equal(TerritoryTileType.PLAIN, FarmRoot.Territory.GetAttribute(top + new GridUV(0, 1))!.GetTileType(null));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATapOnAnArrowMakesOneCopy()
    {
        EnterTown();
        var before = PlacesOf(Road.PurchasableId);
        var top = FindRoom(4, 4) + new GridUV(1, 1);
        TakeFromShop(Road, top);
        foreach (var arrow in (ReadOnlySpan<string>)["rd", "rd", "ld", "lu"])
        {
            Player.TapAt(OnScreen(FarmRoot.Instance.Object.FindDeep(arrow + "ArrowSprite")!.Position));
            Host.RunFor(0.2);
        }

        // The last one leads back beside the first pieces.
        Assert.Equal([top + new GridUV(0, 1), top + new GridUV(0, 2), top + new GridUV(1, 1), top + new GridUV(1, 2)], PlacesOf(Road.PurchasableId).Except(before));
        Assert.Empty(Complaints);
    }

    /// <summary>A road has grown together with the copies, and must not miss them.</summary>
    [Fact]
    public void ALineThatIsDrawnBackLeavesTheFirstPieceInHand()
    {
        EnterTown();
        var before = PlacesOf(Road.PurchasableId);
        var top = FindRoom(1, 5);
        TakeFromShop(Road, top);
        var arrow = OnScreen(FarmRoot.Instance.Object.FindDeep("rdArrowSprite")!.Position);
        Player.Drag([arrow, OnScreen(top + new GridUV(0, 4)), OnScreen(top + new GridUV(0, 4)), arrow], 1);
        Assert.Equal(before, PlacesOf(Road.PurchasableId).Except([top]));
        Player.Tap("rotateButton");
        Player.Tap("okButton");
        CloseShop();
        Assert.Equal([top], PlacesOf(Road.PurchasableId).Except(before));
        Assert.Empty(Complaints);
    }

    /// <summary>In hand, when it has been bought, and when a plan shifts the row by one tile, so that each piece comes to where another one just stood.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AFenceHasNoGaps(int shift)
    {
        EnterTown();
        var top = FindRoom(1, 8);
        var line = Enumerable.Range(1, 6).Select(v => top + new GridUV(0, v)).ToList();
        TakeFromShop(Fence, line[0]);
        DrawLine("rd", line[^1] + new GridUV(0, 1));
        Look("fence");
        AssertIsWhole(line);
        Player.Tap("okButton");
        Player.Tap("toggle");
        Player.Tap("buyButton");
        CloseShop();
        AssertIsWhole(line);

        var moves = PiecesOn(line).ConvertAll(piece => new FacilityManager.LayoutMoveInfo(piece, piece.GetGridPoint() + new GridUV(0, shift), piece.Direction));
        Facilities.StartRoutine(Facilities.SwitchLayoutRoutine(new Deferred<Unit>(), moves, [], [], resting: false));
        Host.RunFor(0.2);
        AssertIsWhole(line.ConvertAll(tile => tile + new GridUV(0, shift)));
        ComparesBooks = false; // The server doesn't know of the plan.
        Assert.Empty(Complaints);
    }

    /// <summary>A fence is hardly more than a post, but its whole tile is lit.</summary>
    [Fact]
    public void TheLitTileBelongsToWhatIsPlacedThere()
    {
        EnterTown();
        var top = FindRoom(3, 3);
        TakeFromShop(Fence, top);
        var beside = new Vector3(Tiles.TileWidth * 0.36f, 0, 0);
        var piece = Scenes.FindFirst<FacilityShopMockup>()!;
        Assert.False(piece.Object.GetComponent<TouchShape>()!.Contains(new Vector2(Tiles.UVToWorld(top).X + beside.X, Tiles.UVToWorld(top).Y)));
        Player.TapAt(OnScreen(Tiles.UVToWorld(top) + beside));
        Host.RunFor(0.5);
        Assert.True(Player.Sees("okButton"));
        Player.Drag(OnScreen(Tiles.UVToWorld(top) + beside), OnScreen(Tiles.UVToWorld(top + new GridUV(2, 1)) + beside));
        Assert.Equal(top + new GridUV(2, 1), piece.GetGridPoint());
        Player.Press(Key.Escape);
        CloseShop();
        Assert.Empty(Complaints);
    }

    /// <summary>One of them may still be in the player's hand.</summary>
    private static List<ConnectableFacility> PiecesOn(List<GridUV> line)
    {
        var standing = Facilities.FindAll<ConnectableFacility>();
        if (Scenes.FindFirst<FacilityShopMockup>()?.Target is ConnectableFacility carried)
        {
            standing.Add(carried);
        }

        return line.ConvertAll(tile => standing.First(piece => piece.MstData!.Id == Fence.PurchasableId && piece.GetGridPoint() == tile));
    }

    /// <summary>Each piece reaches out to those before and behind it, and to no others.</summary>
    private static void AssertIsWhole(List<GridUV> line) => Assert.Equal(
        line.Select((_, i) => (i > 0, i < line.Count - 1)),
        PiecesOn(line).Select(static piece => (Array.TrueForAll(piece.LTShowParts, static rail => rail.IsActiveSelf), Array.TrueForAll(piece.RBShowParts, static rail => rail.IsActiveSelf))));
}
