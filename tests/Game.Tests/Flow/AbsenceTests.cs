/*
 * Plays a household through four absences and checks that the player is free in the town after
 * each. Prepare changes the sample town before the game opens; then each turn starts some requests
 * in LeaveThingsOpen, ends the town, moves the clock and lets the guide work through whatever is
 * shown. Every choice is drawn from one seeded Random, so a draw that is added, removed or moved
 * changes all that follows for that seed. The past collects what was done and is handed to the
 * guide.
 */
using System.Text.Json.Nodes;

namespace Marrowby.Tests;

/// <summary>
/// Households that leave as much open as chance will have it, and whose players come back after minutes or days. Whatever has
/// happened meanwhile, the town is theirs again in the end.
/// </summary>
public sealed class AbsenceTests : SeaTest
{
    /// <summary>
    /// Keep these in ascending order: LeaveAmidTheNews draws from the first three only, to stay
    /// within four hours.
    /// </summary>
    private static readonly TimeSpan[] absences =
        [TimeSpan.FromMinutes(5), TimeSpan.FromMinutes(70), TimeSpan.FromHours(4), TimeSpan.FromHours(9), TimeSpan.FromHours(30), TimeSpan.FromDays(4)];

    private static readonly (int Rank, int LastPoint)[] ranks = [(13, 827), (14, 958), (15, 1100), (19, 1778), (21, 2184), (25, 3135)];
    private static readonly int[] lastPointsOfLevels = [8028, 11467, 13521, 20000, 27799];

    private readonly Guide guide;
    /// <summary>
    /// Grows over all turns, for example "university, no fiances, 04:00:00 away", where "no" marks
    /// a request that failed.
    /// </summary>
    private readonly List<string> past = [];
    private Random chance = new(0);

    public AbsenceTests()
    {
        ComparesBooks = false;
        guide = new Guide(Player, Host, Complaints);
    }

    /// <param name="seed">Decides about the household, its day, and what happens to it.</param>
    /// <param name="drop">Share of the connections that break when the player comes back.</param>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 0.06)]
    [InlineData(7, 0)]
    [InlineData(12, 0.06)]
    public void ThePlayerGetsTheTownBack(int seed, double drop)
    {
        chance = new Random(seed);
        // The day and the paused events must be settled before Open, because the server reads them
        // when it starts.
        CalendarDay = chance.Next(30);
        if (chance.Next(2) == 0)
        {
            PausedEvents.Clear();
        }

        Host.FrameRate = 10;
        // These are the steps of Enter, but with the guide in place of WaitForTown, which closes
        // only the gift and the news.
        EnterSeas(city: Hilminer, friendship: 3, change: Prepare, enter: () =>
        {
            Open();
            Player.Tap("startButton");
            GetFree();
        });
        for (var turn = 0; turn < 4; turn++)
        {
            LeaveThingsOpen();
            ComeBackAfter(absences[chance.Next(absences.Length)]);
            // Connections break only from here until the player is free, so the requests of
            // LeaveThingsOpen meet a good line in every turn.
            Town.Faults = new Server.Faults(Drop: drop);
            if (chance.Next(2) == 0)
            {
                LeaveAmidTheNews();
            }

            GetFree();
            Town.Faults = Server.Faults.None;
        }
    }

    private void GetFree()
    {
        guide.When = string.Join(", ", past);
        guide.GetFree();
    }

    private void ComeBackAfter(TimeSpan absence)
    {
        var town = IngameController.Instance!;
        town.RestartAndReload();
        // The old town must be gone before the clock jumps, or it would live through the absence
        // itself.
        Player.WaitUntil(() => !town.IsAlive(), "The end of the town", 60);
        Host.Skip(absence);
        past.Add($"{absence} away");
    }

    private void LeaveAmidTheNews()
    {
        // With broken connections an error may appear instead of the town, so either ends the
        // wait. The player leaves again below only if the town is there and no error shows,
        // because ComeBackAfter needs a living town.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true || ErrorHandler.Showing, "The town", 200);
        guide.When = string.Join(", ", past);
        guide.GoOn(chance.Next(40));
        if (IngameController.Instance is { Loaded: true } && !ErrorHandler.Showing)
        {
            ComeBackAfter(absences[chance.Next(3)]);
        }
    }

    /// <summary>A family of all ages that may stand just before its next level and rank, with money for everything.</summary>
    private void Prepare(JsonNode ship)
    {
        var town = ship.Parent!;
        var status = town["user"]!["status"]!;
        // The rank points are the last ones or 50 fewer, so rank 13 begins with 827 or 777. The
        // experience is always the last of its level.
        var (rank, lastPoint) = ranks[chance.Next(ranks.Length)];
        (status["mstRankId"], status["rankPoint"]) = (rank, lastPoint - (chance.Next(2) * 50));
        (status["expPoint"], status["crystal"], status["money"]) = (lastPointsOfLevels[chance.Next(lastPointsOfLevels.Length)], 5000, 50000);
        town["facilities"]!.AsArray().Single(static one => (int)one!["mstFacilityId"]! == 1)!["capacity"] = 14;
        var lessons = town["user"]!["supplementalTutorials"]!.AsArray();
        lessons.RemoveAll(_ => chance.Next(3) == 0);
        ship["crew"]![1]!["avatarId"] = 5;

        // Some of the old ones reach the end of their working lives, and some of the young ones the beginning.
        var years = chance.Next(4, 14) * TimeSpan.FromHours(12);
        foreach (var person in town["avatars"]!.AsArray())
        {
            // Everybody is made older by the same 48 to 156 hours, less up to 11 hours drawn for
            // each person, so that birthdays don't all move alike.
            person!["birthday"] = DateTimeOffset.Parse((string)person["birthday"]!, System.Globalization.CultureInfo.InvariantCulture) - years + TimeSpan.FromHours(chance.Next(12));
            // The draw is made only for people without a spouse; the married never seek one.
            person["marriageActivity"] = person["spouseId"] is null && chance.Next(2) == 0;
        }
    }

    private void LeaveThingsOpen()
    {
        var family = Game.User.Avatars;
        if (IngameController.Instance!.Universities.Find(static intake => intake.CanEntry) is { } intake
            && family.Find(static avatar => avatar is { CanEntryUniversity: true, IsAvailable: true }) is { } student)
        {
            Try("university", () => intake.Entry(student));
        }

        // Each avatar that could marry gets a draw of its own until one succeeds, so the first is
        // taken in half of the cases and possibly nobody.
        var single = family.Find(avatar => avatar is { CanMarry: true, IsVoyaging: false } && chance.Next(2) == 0);
        if (single is not null)
        {
            Try("fiances", () => Api.AvatarFianceApi.Candidates(single));
        }

        if (Game.User.NpcSpouseSchedules.Find(static visit => visit.IsVisible) is { } friend)
        {
            Try("friend", friend.Candidates);
        }

        if (Game.User.Proposals.Received.Find(static proposal => proposal.Pending) is { } suitor)
        {
            Try("yes", suitor.Accept);
        }

        if (family.CollectCouples() is { Count: > 0 } couples && couples[chance.Next(couples.Count)].wife is { } wife)
        {
            // The second request is sent only once the first has succeeded, and Try waits for both
            // as one.
            Try("child", () => wife.CheckCrystalsRequiredForImpregnate().Then(wife.Impregnate));
        }

        if (Ship is { IsVoyaging: false, IsHome: false, Voyage.IsRewardReceived: true })
        {
            LeaveCity();
        }

        if (chance.Next(2) == 0)
        {
            // The search visits other towns and may take a while, so it runs only after the draw
            // has chosen it.
            var (neighbour, tree) = FindWitheredTree();
            Try("tree", () => Api.NeighborApi.ChopDownWithAlchemize(new FacilityModel { id = tree }, neighbour));
        }
    }

    private void LeaveCity()
    {
        Try("orders", TradeManager.OrderController.PrepareOrder);
        // Needs a city that offers a small order and a ship that carries none yet.
        if (Ship is { CityOrder.CurrentValue: null, CurrentCity.SmallMstOrder: { } order })
        {
            Try("order", () => Game.User.TradeShipOrderAction.Receive(order));
        }

        if (Ship.AvatarContainers.Find(static place => place.Avatar is { IsMarried: false }) is { Avatar: { } sailor })
        {
            Try("party", () => Game.User.CityPartyAction.Candidates(sailor.id!.Value, sailor.Age, withCrystal: true, isAfterLoad: false));
        }
    }

    /// <summary>Asks the server for something that it may refuse.</summary>
    private void Try<T>(string what, Func<Promise<T>> ask)
    {
        // A quarter of the requests are dropped here, before ask is called, so that nothing of
        // them reaches the server.
        if (chance.Next(4) == 0)
        {
            return;
        }

        var request = ask();
        // A refusal ends the wait as well as a success and doesn't fail the test; it is only noted
        // in the past.
        Player.WaitUntil(() => request.IsNotPending, $"The answer about the {what}");
        past.Add(request.IsResolved ? what : $"no {what}");
    }
}
