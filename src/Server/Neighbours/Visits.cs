using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Going to other towns: looking around, and felling trees that have had their time.</summary>
internal static class Visits
{
    private const int VisitPoints = 10;

    /// <summary>Among so many the player's next town is looked for.</summary>
    private const int Matched = 6;

    public static void Map(Routes routes)
    {
        routes.Get("/api/neighbor/matching", Match);
        routes.Get("/api/neighbor/visit", Visit);
        routes.Delete("/api/neighbor/tree_chop_down", call =>
        {
            Fell(call, drop => call.Take(drop.requiredMstItemId, 1));
            call.Achieve(MstAchievementEnums.Categories.NeighborTreeChopDown);
            return null;
        });
        routes.Delete("/api/neighbor/tree_alchemize_chop_down", call => Fell(call, _ => call.PayCrystals(call.Master.Config.price.obstacleRemoveCost)));
    }

    /// <summary>Finds a town that the player doesn't know yet, if there is one among those that are about as far.</summary>
    private static NeighborMatching Match(Call call)
    {
        var before = call.Form.OptionalInt("previous_user_id");
        var people = call.World.Neighbours.Near(call.Home.User.Status.level, Matched, call.Dice, call.Now).FindAll(neighbour => neighbour.Id != before);
        var stranger = people.Find(neighbour => !call.Home.Ties.Any(tie => tie.UserId == neighbour.Id) && !Relatives.AreRelatives(call, neighbour.Id));
        return new NeighborMatching { userId = (stranger ?? people[0]).Id, maxVisitPoint = VisitPoints, currentVisitPoint = VisitPoints };
    }

    private static object Visit(Call call)
    {
        var id = call.Form.Int("user_id");
        if (call.Form.Text("preview") is null)
        {
            call.AchieveByQuestion(MstAchievementEnums.Categories.VisitNeighbor);
        }

        if (Neighbourhood.IsNeighbour(id))
        {
            return Show(call, call.World.Neighbours.At(id, call.Now));
        }

        var other = call.World.Household(id);
        Visitors.Note(call, other);
        return Show(call, other);
    }

    private static object Show(Call call, Neighbour owner)
    {
        // Who has married into the player's family has left the work here to others.
        var family = call.World.Neighbours.FamilyOf(owner.Id, call.Now).FindAll(person => call.Home.FindMember(person.Id) is null);
        var town = new NeighbourTown(call, owner);
        var facilities = town.Build(family);
        family =
        [
            .. family.UnionBy(Singles.Of(call, owner).Select(single => single.Avatar), person => person.Id).Where(person => !Singles.IsTaken(call.Home, person.Id)),
            .. MarriedInto(call, owner.Id),
        ];
        var user = new User
        {
            Id = owner.Id,
            Nickname = owner.Nickname,
            UserCode = Settlers.UserCode(owner.Id),
            TutorialState = TutorialStates.Done,
            AgreedToTerms = true,
            SubStatus = new UserSubStatus
            {
                layoutCapacity = 1,
                praisable = true,
                universityTopCount = NeighbourLessons.Tops(call, owner).DistinctBy(top => top.UniversityDegree!.MstUniversityId).Count(),
            },
            Status = new UserStatus { level = owner.Level, mstRankId = owner.MstRankId, rankPoint = owner.RankPoint },
            Popularity = new Popularity { FriendCount = owner.Popularity / 6, BookmarkedCount = owner.Popularity / 9, VisitorCount = owner.Popularity - (owner.Popularity / 6) - (owner.Popularity / 9) },
        };
        return Bundle(
            call, user, facilities, family, town.Cleared, lands: [], students: NeighbourLessons.AtPlay(call, family, facilities),
            choppers: town.Withered.Where(tree => call.Home.Books.FelledTrees.Contains(tree.Value)).Select(tree => new Chopper { facilityId = tree.Key, chopperNickname = call.Home.User.Nickname }));
    }

    /// <summary>
    /// The members of the player's family who have married into a computer-run one, each with the spouse. That family itself remembers
    /// no weddings.
    /// </summary>
    private static IEnumerable<Avatar> MarriedInto(Call call, int household)
    {
        foreach (var relative in call.Home.Relatives.Where(avatar => avatar.UserId == household && call.AgeOf(avatar) < LifeStages.RetireAgeMax))
        {
            yield return relative;
            if (relative.SpouseId is { } id && call.World.Neighbours.Person(id, call.Now) is { Retired: false } spouse)
            {
                spouse.SpouseId = relative.Id;
                yield return spouse;
            }
        }
    }

    private static object Show(Call call, Household other) =>
        Bundle(call, other.User, Storage.Placed(other), other.Avatars, other.Obstacles, other.Lands, other.Books.Choppers, other.NurseryStudents, other.Tutor);

    private static object Bundle(
        Call call, User user, IEnumerable<Facility> facilities, IEnumerable<Avatar> avatars, IEnumerable<RemovedObstacle> cleared, IEnumerable<TappedLand> lands,
        IEnumerable<Chopper> choppers, IEnumerable<NurseryStudent>? students = null, Tutor? tutor = null) => new
        {
            user = new
            {
                user.Id,
                user.Nickname,
                user.UserCode,
                user.TutorialState,
                user.AgreedToTerms,
                user.Status,
                user.Timer,
                user.SubStatus,
                user.Popularity,
                user.Garapon,

                // The drum stands in every computer-run town of its rank, in a player's once the player has seen it come.
                scenarios = Neighbourhood.IsNeighbour(user.Id) ? [new Scenario { category = ScenarioCategory.Garapon }] : user.Scenarios,
                user.Notification,
                relationship = Friends.Relationship(call, user.Id),
                facilities,
                avatars = Party.Write(call, user.Id, avatars),
                proposals = Proposals.SeenFrom(call, user.Id),
                kioskProductExist = Kiosks.HasGoods(call, user.Id),
            },
            removedObstacles = cleared,
            tappedLands = lands,
            nurseryFacilityStudents = (students ?? []).Select(student => Nursery.AsVisited(call, student)),
            tutor,
            giftedAvatarId = GiftedPoints.ChildOf(call, user.Id),
            choppers,
            tradeShip = call.ShipOf(user).ToWire(),
        };

    /// <summary>
    /// Fells a withered tree in a friend's town: the wood is the visitor's, with a rank point at the next load. A visitor who comes
    /// too late learns who was there first.
    /// </summary>
    private static object? Fell(Call call, Action<MstFacilityDrop> pay)
    {
        var (id, treeId) = (call.Form.Int("user_id"), call.Form.Int("tree_id"));
        if (!Friends.AreFriends(call, id))
        {
            // The other player may have ended the friendship during the visit.
            throw Trees.Conflict(call, "Server.TieGone");
        }

        var drop = Neighbourhood.IsNeighbour(id) ? FellAtNeighbour(call, id, treeId) : FellAtPlayer(call, call.World.Household(id), treeId);
        pay(drop);
        Exploration.GiveDrop(call, drop);
        call.Home.Books.Pooled.rankPoint += BeginnerSupport.RankPoints(call, 1);
        return null;
    }

    private static MstFacilityDrop FellAtNeighbour(Call call, int id, int treeId)
    {
        var town = new NeighbourTown(call, call.World.Neighbours.At(id, call.Now));
        var tree = town.Build([]).Find(facility => facility.Id == treeId);
        if (tree is null || !town.Withered.TryGetValue(treeId, out var life) || call.Home.Books.FelledTrees.Contains(life))
        {
            throw Trees.FelledBy(call, "");
        }

        call.Home.Books.FelledTrees.Add(life);
        return Array.Find(call.Master.Mst.facilityDrops, row => row.id == tree.MstFacilityDropId);
    }

    private static MstFacilityDrop FellAtPlayer(Call call, Household other, int treeId)
    {
        // The owner may have cleared the tree away while the visitor looked at it.
        if (other.Facilities.Find(treeId) is not { Activated: true, IsPlaced: true } tree || tree.TotalCollected < TownRules.FruitsOfALife || !Trees.IsTree(call.Master.CategoryOf(tree)))
        {
            throw Trees.FelledBy(call, other.Books.Choppers.Find(chopper => chopper.facilityId == treeId).chopperNickname);
        }

        tree.Activated = false;
        other.Books.Choppers.Add(new Chopper { facilityId = tree.Id, chopperNickname = call.Home.User.Nickname });
        return Array.Find(call.Master.Mst.facilityDrops, row => row.id == tree.MstFacilityDropId);
    }
}
