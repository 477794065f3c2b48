/*
 * Watches the quay in town while the ship is mended, its crew changes, or the player visits
 * another town. Orders go to the controllers and are awaited, then the tests follow the people who
 * act them out at the harbour. Model and scene are compared at each stage, since the server's
 * answer comes before the walking is done. Each test ends by checking that there were no
 * complaints.
 */
namespace Marrowby.Tests;

/// <summary>The quay in town, and the people who come to it.</summary>
public sealed class TradeHarborTests : TradeTest
{
    /// <summary>
    /// Looked up at each use, so that after a visit begins it is the quay of the town being shown.
    /// </summary>
    private static TradeShipHarbor Harbor => FarmRoot.FixedObjects.Find<TradeShipHarbor>()!;

    [Fact]
    public void WorkersMendTheWreckAndGoHomeWhenItIsWhole()
    {
        EnterAsTrader();
        LookAtHarbor("wreck");
        // Three of them are used below, so at least three must be free.
        var workers = AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { CanConstruct: true, IsAvailable: true });
        Await(TradeManager.RepairController.RepairShip([workers[0].id!.Value]));
        // The end with a single worker, kept to show that two more bring it nearer.
        var alone = Ship.Repair.EndAt;
        Await(TradeManager.RepairController.RepairShipAddAvatars([workers[1].id!.Value, workers[2].id!.Value]));
        Assert.True(Ship.Repair.EndAt < alone);
        Assert.All(workers.Take(3), worker => Assert.True(worker.IsBusy && Harbor.IsRepairingAvatar(worker)));
        Look("repair", 40);
        // The repair runs its course in play with a longer limit, so that the workers can be seen
        // to finish and leave.
        Player.WaitUntil(() => Ship.IsFullDurability, "The end of the repair", 300);
        Assert.All(workers.Take(3), static worker => Assert.True(worker.IsAvailable));
        Assert.Empty(Harbor.AvatarControls);
        Look("mended");
        Assert.Empty(Complaints);
    }

    [Fact]
    public void SailorsWalkOnBoardAndOffAgain()
    {
        EnterWithShip();
        LookAtHarbor("moored");
        // Two people make up the crew, and both must already be on board when the town opens.
        Assert.Equal([true, true], Harbor.AvatarControls.Select(static control => control.IsEnteredTradeShip()));
        var (leaving, coming) = (Ship.AvatarContainers[1], AvatarManager.Instance.Workers.Find(static avatar => avatar.IsAvailable)!);
        // Taken before the exchange, because the list of controls changes when the crew does.
        var ashore = Harbor.AvatarControls[1];
        Await(TradeManager.ShipContainerController.EditAvatarContainers([new(coming.id!.Value, false)], [leaving]));
        Player.WaitUntil(() => !ashore.IsLeftTradeShip(), "A sailor on the gangway");
        Look("leaving", 1.5);
        // Exactly two controls must remain, so the sailor who left is gone from the list and the
        // last one is the newcomer.
        Player.WaitUntil(() => Harbor.AvatarControls is [_, var last] && last.IsEnteredTradeShip(), "The new sailor on board", 90);
        Assert.Equal((true, false), (coming.IsVoyaging, leaving.Avatar!.IsBusy));
        Assert.Empty(Complaints);
    }

    /// <summary>Great towns have great ships, which are away every third hour.</summary>
    [Fact]
    public void ANeighboursShipIsOnlyLookedAt()
    {
        EnterWithShip();
        List<RankingModel> greatest = [];
        RankingModel.LoadRankings(RankingModel.Genre.Global, RankingModel.Category.RankPoint, 1).Done(greatest.AddRange);
        Player.WaitUntil(() => greatest.Count > 0, "The greatest towns");
        // Holds whether a ship was at home, so it can have two entries at most, and two mean that
        // both cases were seen.
        var seen = new HashSet<bool>();
        // TakeWhile asks again before each visit, so the tour ends as soon as both cases have been
        // met.
        foreach (var id in greatest.Select(static rank => rank.UserId).TakeWhile(_ => seen.Count < 2))
        {
            IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, id);
            // The id is compared as well, because the town visited before may still be loaded when
            // the next visit begins.
            Player.WaitUntil(() => !SceneContext.IsHome && IngameController.Instance is { Loaded: true } town && town.User.Id == id && IngameController.IsNormalState, "The other town", 60);
            var ship = IngameController.Instance.User.TradeShip;
            LookAtHarbor("neighbour-" + (ship.IsHome ? "moored" : "away"));
            // The ship stands at the quay just when its model says that it is at home.
            Assert.Equal(ship.IsHome, Scenes.FindFirst<TradeShipFieldObject>() is { Object.IsActive: true });
            Harbor.OnTap(isHome: false);
            Player.WaitFor(TradeDecorator.Text($"Neighbor.{(ship.IsHome ? "Anchoring" : "Voyaging")}.NoticeMessage", IngameController.Instance.User.Nickname, ship.Name));
            seen.Add(ship.IsHome);
        }

        Assert.Equal(2, seen.Count);
        Assert.Empty(Complaints);
    }

    private void LookAtHarbor(string name)
    {
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, Harbor.GroundPoint, 70, clearDrag: true);
        Look(name, 1);
    }
}
