using System.Numerics;

namespace Marrowby.Tests;

/// <summary>Watches people closely on their ways to every kind of place where they can be sent, at it, and back.</summary>
public sealed class DailyLifeTests : TownFacilityTest
{
    /// <summary>How far from the edge of a tile, in tiles, an avatar may still cut across it on the way around a corner.</summary>
    private const float cornerCut = 0.25f;

    private readonly Dictionary<AvatarControl, (Vector2 Place, int Still)> watched = [];
    private readonly HashSet<string> oddities = [];

    /// <summary>Where each avatar has stayed. Walking away across that place is no fault.</summary>
    private readonly HashSet<(AvatarControl, TileObject?)> stays = [];

    [Fact]
    public void NobodySlidesTreadsOrTramples()
    {
        ChangeTown(FreeEverybody);
        EnterTown();

        // Who has just left one place would be called to play at another.
        FacilityManager.Instance.StopPollingActionDecoration();
        Look();
        var anybody = FarmRoot.Instance.CommandableAvatar!;
        var places = FarmRoot.FacilitiesRoot!.GetComponentsInChildren<FacilityBase>()
            .Where(place => place is not (MyHouseFacility or ShoppingCartFacility) && place.GetArrivalCommand(anybody) != ComStatus.Invalid)
            .DistinctBy(static place => (place.GetType(), place.Category)).ToList();
        Assert.InRange(places.Count, 20, 40);
        while (places.Count > 0)
        {
            var workers = AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { IsHead: false, Workable: true });
            var busy = workers.Zip(places).Select(static pair => (Control: pair.Second.LinkAvatar(pair.First, restore: false)!, Place: pair.Second)).ToList();
            places.RemoveRange(0, busy.Count);
            Watch(() => busy.TrueForAll(static one => one.Control.ComStatus == one.Place.GetArrivalCommand(one.Control)), "All at work", 90);
            Watch(12);
            busy.ForEach(static one => one.Place.UnlinkAvatar(one.Control, immediate: false));
            Watch(() => busy.TrueForAll(static one => one.Control.IsDestroyed), "All at home", 90);
        }

        Assert.Empty(oddities);
        Assert.Empty(Complaints);
    }

    private void Watch(double seconds)
    {
        for (var i = 0; i < seconds * Host.FrameRate; i++)
        {
            Host.Step();
            Look();
        }
    }

    private void Watch(Func<bool> until, string what, double seconds) => Player.WaitUntil(
        () =>
        {
            Look();
            return until();
        },
        what,
        seconds);

    private void Look()
    {
        foreach (var one in FarmRoot.Instance.GetComponentsInChildren<AvatarControl>())
        {
            stays.Add((one, one.TileObject));
            if (!one.IsReady || one.Alpha <= 0)
            {
                watched.Remove(one);
                continue;
            }

            var isWalking = one.ActStatus is ActionStatus.Walk or ActionStatus.EnterFacility or ActionStatus.LeaveFacility;
            var (before, still) = watched.GetValueOrDefault(one, (one.Position, 0));
            var step = Vector2.Distance(before, one.Position);
            watched[one] = (one.Position, still = isWalking && step < 0.01f ? still + 1 : 0);
            var isCarried = one.Object.Parent?.GetComponentInParent<FacilityBase>() is not null;
            if (!isWalking && step > 0.5f && !isCarried)
            {
                Tell("slides", one);
            }

            if (still > Host.FrameRate)
            {
                Tell("treads", one);
            }

            if (isWalking && Trampled(one) is { } thing)
            {
                Tell($"tramples {thing.Object.Name}", one);
            }
        }
    }

    private void Tell(string what, AvatarControl one) =>
        oddities.Add($"{one.Object.Name} {what} at {one.GetGridPoint()}: {one.ComStatus}, {one.ActStatus}, {one.TileObject?.Object.Name}");

    /// <summary>The object that the avatar walks right across although there is no way; null if there is none.</summary>
    private TileObject? Trampled(AvatarControl one)
    {
        var tile = one.GetGridPoint();
        var way = Tiles.WorldToGridPosition(one.Object.Position) / Tiles.TileLength - new Vector3(tile.u, tile.v, 0);
        var isOnCorner = MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) > 0.5f - cornerCut;
        return !isOnCorner && FarmRoot.Territory.GetAttribute(tile)?.TileObj is { HasDoor: false } thing && !stays.Contains((one, thing))
            && thing is not PlowFieldFacility && !thing.IsWalkable(tile) && one.ComStatus is ComStatus.GotoWalk or ComStatus.ReturnWalk ? thing : null;
    }
}
