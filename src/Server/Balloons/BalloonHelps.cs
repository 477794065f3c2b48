namespace Marrowby.Server;

/// <summary>Help among balloons: computer-run households answer the player's calls after a while, and call for help themselves.</summary>
internal static class BalloonHelps
{
    private const int MostCallers = 6;
    private const int CallsOfEachKind = 2;

    /// <summary>So many players are looked at for a call for help, because each look costs time.</summary>
    private const int AskedPlayers = 30;

    /// <summary>A computer-run household's balloon stands so long; then there is another.</summary>
    private static readonly TimeSpan Stay = TimeSpan.FromHours(4);

    public static void Map(Routes routes)
    {
        routes.Get("/api/balloons/helps", call => Calls(call, Balloons.Running(call), TypeOf(call)));
        routes.Post("/api/balloons/helps/shuffle", Shuffle);
    }

    public static HelpType TypeOf(Call call) => (HelpType)call.Form.Int("help_type") is var type && Enum.IsDefined(type) ? type : throw new Refusal("there is no such help");

    /// <summary>Friends come sooner than strangers.</summary>
    public static GameTime? WhenAnswered(Call call, HelpType type) => type switch
    {
        HelpType.FriendHelp => call.Now.AddMinutes(call.Dice.Next(5, 40)),
        HelpType.GlobalHelp => call.Now.AddMinutes(call.Dice.Next(20, 90)),
        _ => default(GameTime?),
    };

    /// <summary>Those whose time has come pack their cargos. A call to friends waits while there are none.</summary>
    public static void Answer(Call call, Balloon balloon)
    {
        foreach (var cargo in balloon.Cargos.Where(cargo => cargo.HelpedAt <= call.Now))
        {
            var friends = FriendIds(call).Where(Neighbourhood.IsNeighbour).ToArray();
            if (cargo.HelpType == HelpType.GlobalHelp || friends.Length > 0)
            {
                // By the cargo, not by dice: a request that is refused saves nothing, and the next must name the same helper.
                var chance = new Chance(cargo.Id);
                var helper = cargo.HelpType == HelpType.GlobalHelp ? Neighbourhood.FirstId + chance.Next(0, Neighbourhood.Count) : friends[chance.Next(0, friends.Length)];
                BalloonCargos.Stow(call, balloon, cargo, Acquaintance.Of(call, helper));
            }
        }
    }

    /// <summary>Another player's balloon; null for a player who has none.</summary>
    public static Balloon? BalloonOf(Call call, BalloonBook book, int userId)
    {
        if (!Neighbourhood.IsNeighbour(userId))
        {
            return call.World.Household(userId).Books.Balloon is { } theirs && theirs.Round == book.Round ? theirs.Own : null;
        }

        book.Others.RemoveAll(other => other.CreatedAt + Stay < call.Now);
        if (book.Others.Find(other => other.UserId == userId) is { } known)
        {
            return known;
        }

        var owner = Acquaintance.Of(call, userId);
        var balloon = Balloons.Make(call, book, userId, Math.Min(owner.Level, call.Home.User.Status.level));
        var cargos = balloon.Cargos.ToArray();
        call.Dice.Shuffle(cargos);
        foreach (var (place, cargo) in cargos.Index())
        {
            cargo.HelpType = place < CallsOfEachKind ? HelpType.FriendHelp : place <= CallsOfEachKind ? HelpType.GlobalHelp : HelpType.NoHelp;
            if (cargo.HelpType == HelpType.NoHelp && call.Dice.Next(3) > 0)
            {
                BalloonCargos.Stow(call, balloon, cargo, owner);
            }
        }

        book.Others.Add(balloon);
        return balloon;
    }

    private static IEnumerable<int> FriendIds(Call call) => call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Distinct();

    private static object[] Calls(Call call, BalloonBook book, HelpType type) =>
    [
        .. from userId in book.Callers.GetValueOrDefault(type) ?? []
           where type != HelpType.FriendHelp || Friends.AreFriends(call, userId)
           let balloon = BalloonOf(call, book, userId)
           where balloon is { Shipping: false }
           from cargo in balloon.Cargos
           where cargo.HelpType == type && !cargo.Packed
           select new { id = cargo.Id, player = EventStandings.Profile(call, userId), cargo },
    ];

    private static object[] Shuffle(Call call)
    {
        var (book, type) = (Balloons.Running(call), TypeOf(call));
        var callers = (type == HelpType.FriendHelp ? FriendIds(call)
            : Strangers(call, book).Concat(call.World.Neighbours.Near(call.Home.User.Status.level, MostCallers, call.Dice, call.Now).Select(near => near.Id)).Take(MostCallers)).ToArray();
        call.Dice.Shuffle(callers);
        book.Callers[type] = [.. callers.Take(MostCallers)];
        return Calls(call, book, type);
    }

    /// <summary>Ids of players whose balloons wait for help from anybody. Only those with points are found, because packing the first cargo earns some.</summary>
    private static IEnumerable<int> Strangers(Call call, BalloonBook book)
    {
        var players = call.World.Scores.Of(call, Balloons.Name, book.Round, Balloons.PointsOf).Where(player => player.Value > 0 && player.Key != call.Home.Id).Select(static player => player.Key).ToArray();
        call.Dice.Shuffle(players);
        return players.Take(AskedPlayers).Where(id => BalloonOf(call, book, id) is { Shipping: false } balloon && balloon.Cargos.Exists(static cargo => cargo is { HelpType: HelpType.GlobalHelp, Packed: false }));
    }
}
