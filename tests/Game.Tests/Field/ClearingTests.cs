/*
 * Taps and drags its way through clearing obstacles and opening land, then compares rank points,
 * tiles and stored records. The tests prepare the town first, through LetTownGrow or WeedsSprout,
 * and call Enter afterwards. Nearest picks a target, Show brings it under the camera before it is
 * touched, and Ask turns a promise into a plain value by waiting until it is answered.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Model;

namespace Marrowby.Tests;

/// <summary>The player clears fields and opens new land; the server keeps all of it.</summary>
public sealed class ClearingTests : FlowTest
{
    [Fact]
    public void ClearsTreesAndWeedsWithToolsAndOpensLandForMaterials()
    {
        LetTownGrow();
        Enter();

        // Weeds are obstacles too, but have records of their own, so they are left out here.
        Clear(Nearest<ObstacleObject>(static obstacle => obstacle is not WeedObject && obstacle.Object.IsActive));
        Assert.Equal(33, Ask(RemovedObstacle.All()).Count);

        var weed = Nearest<WeedObject>(static _ => true);
        var place = weed.GetUVList()[0];
        Assert.Contains(Ask(WeedModel.All()), IsThere);
        Clear(weed);
        Assert.DoesNotContain(Ask(WeedModel.All()), IsThere);

        var block = Nearest<UntappedLandBlock>(FarmRoot.UntappedLand.IsTapped);
        // Read before the tap, because the block is gone from its tiles afterwards.
        var (id, tiles, points) = (block.MstUntappedLand.Id, block.GetUVList(), Game.User.RankPoint);
        Show(block);
        // Show has brought the camera to the block, so a fixed point of the screen hits it.
        Player.TapAt(new Vector2(640, 360));
        Player.Tap(Localization.Get("TappedLandWindow.Tapped"));
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.Yes"));
        Assert.Equal(points + 10, Game.User.RankPoint);
        Assert.Contains(Ask(TappedLandModel.All()), land => land.LandId == id);
        Assert.All(tiles, static tile => Assert.Null(FarmRoot.Territory.GetAttribute(tile)!.UntappedBlock));
        Assert.Empty(Complaints);

        bool IsThere(WeedModel weed) => weed.U == place.u && weed.V == place.v;
    }

    [Fact]
    public void WeedsThatAreDueSproutOnTilesOfTheirOwn()
    {
        WeedsSprout = true;
        Enter();
        // A weed without U has no tile yet; the checks below need them all placed.
        Player.WaitUntil(static () => FarmRoot.Obstacle.Weeds.TrueForAll(static weed => weed.U is not null), "All weeds");
        Host.RunFor(1);
        var kept = Ask(WeedModel.All());
        // Two weeds on one tile would count once, giving 7 instead of 8.
        Assert.Equal(8, kept.Where(static weed => weed.U is not null).DistinctBy(static weed => (weed.U, weed.V)).Count());
        Assert.All(kept, static weed => Assert.IsType<WeedObject>(FarmRoot.Territory.GetAttribute(weed.U!.Value, weed.V!.Value)!.TileObj));
        Assert.Empty(Complaints);
    }

    /// <summary>Land is for towns that have come further than the one which new players of the tests get.</summary>
    private void LetTownGrow() => ChangeTown(static town =>
    {
        (town["user"]!["status"]!["mstRankId"], town["user"]!["status"]!["rankPoint"]) = (11, 560);
        foreach (var item in (ReadOnlySpan<int>)[281, 282, 283])
        {
            town["items"]!.AsArray().Add(new JsonObject { ["mstItemId"] = item, ["amount"] = 9 });
        }
    });

    private void Clear(ObstacleObject obstacle)
    {
        Show(obstacle);
        // Both are taken before the obstacle goes: the points must rise by 1, and the tile must
        // end up without an obstacle.
        var (points, place) = (Game.User.RankPoint, obstacle.GetUVList()[0]);
        Player.Tap(obstacle.Object);
        Host.RunFor(1);
        // Tapping the obstacle brings up the tool, which is then dragged onto it.
        Player.Drag(Driver.PointOf(Player.WaitFor("content")), Driver.PointOf(obstacle.Object));
        Assert.Equal(points + 1, Game.User.RankPoint);
        Assert.Empty(FarmRoot.Territory.GetAttribute(place)!.CollectObject<ObstacleObject>());
        Player.WaitUntil(() => IngameController.IsNormalState, "Freedom");
    }

    private void Show(TileObject target)
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, target.GroundPoint, 43, true);
        Host.RunFor(0.5);
    }

    /// <summary>
    /// MinBy gives null when nothing matches, and the caller then fails on first use.
    /// </summary>
    private static T Nearest<T>(Predicate<T> isWanted)
        where T : TileObject =>
        FarmRoot.Instance.GetComponentsInChildren<T>().Where(isWanted.Invoke).MinBy(static one => Vector3.Distance(one.Object.Position, FarmRoot.startCameraPos))!;

    private T Ask<T>(Promise<T> promise)
    {
        // The flag is separate because default(T) could also be a real answer.
        var (answer, isDone) = (default(T)!, false);
        promise.Done(value => (answer, isDone) = (value, true));
        Player.WaitUntil(() => isDone, "An answer");
        return answer;
    }
}
