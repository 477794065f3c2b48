using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>The whole game, with a player who takes things out of the shop and lays them out.</summary>
public abstract class PlacingTest : TownFacilityTest
{
    /// <summary>The sample town is full: only a few of its decorations stay.</summary>
    protected PlacingTest() => ChangeTown(static town =>
    {
        var facilities = town["facilities"]!.AsArray();
        var decorations = facilities.Where(static facility => BuiltContent.Master.Facility((int)facility!["mstFacilityId"]!).category == FacilityCategory.Decoration);
        decorations.Where(static (_, index) => index % 20 != 0).ToList().ForEach(facility => facilities.Remove(facility));
    });

    protected static MstShop Road => Game.Mst.Shops.Find(static row => row.SubCategory == MstShop.SubCategories.Road)!;

    protected static List<GridUV> PlacesOf(int mstFacilityId) =>
        [.. Facilities.FindAll(facility => facility.MstData!.Id == mstFacilityId).Select(static facility => facility.GetGridPoint()).OrderBy(static tile => (tile.u, tile.v))];

    protected static Vector2 OnScreen(Vector3 point) => IngameCamera.Instance.Camera.WorldToScreen(new Vector2(point.X, point.Y));

    protected static Vector2 OnScreen(GridUV tile) => OnScreen(Tiles.UVToWorld(tile));

    /// <summary>The top tile of the free ground of that size that is nearest to the house, with the camera over its middle.</summary>
    protected GridUV FindRoom(int sizeU, int sizeV)
    {
        var (home, size) = (Facilities.MyHouse!.GetGridPoint(), new GridUV(sizeU, sizeV));
        var top = (from u in Enumerable.Range(0, Tiles.UCount - sizeU)
                   from v in Enumerable.Range(0, Tiles.VCount - sizeV)
                   let tile = new GridUV(u, v)
                   where FarmRoot.Territory.GetAttributes(tile, size).TrueForAll(static ground => ground.GetTileType(null) == TerritoryTileType.PLAIN)
                   orderby Math.Abs(u - home.u) + Math.Abs(v - home.v)
                   select tile).First();
        LookAt(Tiles.UVToWorld(top + size / 2));
        return top;
    }

    protected void LookAt(Vector3 point)
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, point, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.3);
    }

    /// <summary>Drops an article on a tile, as if it had been drawn out of the shop.</summary>
    protected void TakeFromShop(MstShop row, GridUV tile)
    {
        var shop = IngameController.Shop!;
        if (!shop.IsOpen)
        {
            Player.Tap("shopButton");
        }

        Player.WaitUntil(() => shop is { IsOpen: true, IsAnimating: false }, "The shop");
        shop.OnShopItemSelect(row, Tiles.UVToWorld(tile));
        Player.WaitUntil(() => !shop.IsOpen && Facilities.FindAll<FacilityShopMockup>().Count == 0, "The thing in hand");
        Host.RunFor(0.3);
    }

    /// <summary>Draws an arrow to a tile.</summary>
    protected void DrawLine(string arrow, GridUV to) => Player.Drag(OnScreen(FarmRoot.Instance.Object.FindDeep(arrow + "ArrowSprite")!.Position), OnScreen(to));

    protected void CloseShop()
    {
        Player.WaitUntil(static () => IngameController.Shop is { IsOpen: true, IsAnimating: false }, "The shop again");
        Player.Press(Key.Escape);
        Player.WaitUntil(static () => IngameController.CurrentState != IngameController.SceneState.State.Shop, "The town");
    }

    /// <summary>What is there afterwards is what the server has.</summary>
    protected void Reload()
    {
        var before = IngameController.Instance!;
        before.RestartAndReload();
        WaitForNewTown(before);
    }

    protected void WaitForNewTown(IngameController before)
    {
        Player.WaitUntil(() => !before.IsAlive(), "The end of the town");
        WaitForTown();
        WaitForFacilities();
    }
}
