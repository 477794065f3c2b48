using Data;

namespace Marrowby.Server;

/// <summary>A parade of a computer-run household. Each holds one in every shift of the round, so all about it follows from its id.</summary>
internal sealed record NeighbourParade(int Id, Acquaintance Owner, GameTime StartedAt, GameTime EndAt, int Seats, int TakenSeats)
{
    private const int Shifts = 100;

    private static readonly TimeSpan Shift = TimeSpan.FromHours(5);

    public bool IsPrince2 => Id % 2 == 1;

    /// <summary>The one that a household is holding now, if it is, and if its rank allows any.</summary>
    public static NeighbourParade? HeldBy(Call call, int household)
    {
        if (!Neighbourhood.IsNeighbour(household) || call.World.Events.Running(ParadeEvent.Name, call.Now) is not { } round)
        {
            return null;
        }

        var parade = Of(call, (household * Shifts) + (int)((call.Now - FirstShift(round, household)) / Shift));
        return parade.Owner.MstRankId >= ParadeEvent.Of(call).setting.requiredRank && !call.HasCome(parade.EndAt) ? parade : null;
    }

    /// <summary>Refuses one that isn't being held by a friend.</summary>
    public static NeighbourParade Joinable(Call call, int id) =>
        Friends.AreFriends(call, id / Shifts) && HeldBy(call, id / Shifts) is { } parade && parade.Id == id ? parade : throw Parades.Conflict(call, "Parade.FriendOver");

    public static NeighbourParade Of(Call call, int id)
    {
        var (round, chance, owner) = (Parades.Round(call), new Chance(id), Acquaintance.Of(call, id / Shifts));
        var start = FirstShift(round, owner.Id) + (Shift * (id % Shifts));
        var end = start.AddMinutes(200 + chance.Next(0, 80));
        return new NeighbourParade(id, owner, start, end < round.EndAt ? end : round.EndAt, Parades.OptionalSeats(owner.MstRankId), chance.Next(1, 3));
    }

    /// <summary>The nobles after the knight share its time evenly.</summary>
    public ParadeNobleType NobleAt(GameTime now) => Nobles.Train(IsPrince2)[1 + Math.Clamp((int)((now - StartedAt) / (EndAt - StartedAt) * 5), 0, 4)];

    /// <summary>Households don't all begin at the same hour.</summary>
    private static GameTime FirstShift(EventRound round, int household) => round.StartAt.AddMinutes(-new Chance(household).Next(round.Id, (int)Shift.TotalMinutes));
}

/// <summary>What the player sees of the parades of computer-run households: in their towns, and when their nobles wish for something.</summary>
internal static class FriendParades
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/parade/neighbor_bundle", NeighborBundle);
        routes.Get("/api/friend_parade_noble_demands", call => call.Page(Held(call).Where(parade => NobleDemands.Missing(DemandOf(call, parade)) > 0),
            parade => Describe(call, parade)));
        routes.Patch("/api/friend_parade_noble_demands/{id:int}/deliver", Deliver);
    }

    public static List<int> FriendsOf(Call call) => [.. call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Where(Neighbourhood.IsNeighbour).Distinct()];

    /// <summary>Those that friends are holding now.</summary>
    public static IEnumerable<NeighbourParade> Held(Call call) => FriendsOf(call).Select(friend => NeighbourParade.HeldBy(call, friend)).OfType<NeighbourParade>();

    /// <summary>
    /// One wish in each parade is left to friends. It is for goods that the player knew when it was first shown, and doesn't change
    /// when the player rises.
    /// </summary>
    private static ParadeNobleDemand DemandOf(Call call, NeighbourParade parade)
    {
        var book = Parades.Book(call);
        if (!book.WishLevels.TryGetValue(parade.Id, out var level))
        {
            book.WishLevels[parade.Id] = level = call.Home.User.Status.level;
        }

        var demand = NobleDemands.Goods(call, ParadeNobleType.Minister, level, count => new Chance(parade.Id).Next(2, count));
        demand.deliveredAmount = Math.Min(demand.requiredAmount, book.Given.GetValueOrDefault(parade.Id));
        return demand;
    }

    /// <summary>Helping is worth half as much again.</summary>
    private static int FriendPoint(ParadeNobleDemand demand) => demand.paradePoint * 3 / 2;

    private static object Describe(Call call, NeighbourParade parade)
    {
        var demand = DemandOf(call, parade);
        return new
        {
            id = parade.Id,
            nobleType = parade.NobleAt(call.Now),
            demand.paradePoint,
            friendParadePoint = FriendPoint(demand),
            demand.rankPoint,
            demand.exp,
            demand.money,
            demand.mstItemId,
            demand.requiredAmount,
            demand.deliveredAmount,
            user = parade.Owner.AsFriend(),
        };
    }

    private static object Deliver(Call call)
    {
        var (book, parade, amount) = (Parades.OpenBook(call), NeighbourParade.Joinable(call, call.Id()), call.Form.Amount("amount"));
        var demand = DemandOf(call, parade);
        if (call.Form.OptionalInt("mst_item_id") != demand.mstItemId || amount > NobleDemands.Missing(demand))
        {
            throw Parades.Changed(call);
        }

        call.Take(demand.mstItemId!.Value, amount);
        book.Given[parade.Id] = demand.deliveredAmount + amount;
        Nobles.Pay(call, book, amount * FriendPoint(demand), amount * demand.rankPoint, amount * demand.exp, amount * demand.money);
        return Describe(call, parade);
    }

    /// <summary>A friend's parade as a visitor sees it, with guests from next door and the members whom the player has sent.</summary>
    private static ParadeBundle NeighborBundle(Call call)
    {
        var userId = call.Form.Int("user_id");
        var bundle = new ParadeBundle { summary = new ParadeSummary { userId = userId }, manneries = [], participations = [], receivedRewards = [] };
        if (!Neighbourhood.IsNeighbour(userId))
        {
            bundle.parade = HeldByPlayer(call, userId);
            return bundle;
        }

        if (NeighbourParade.HeldBy(call, userId) is not { } held)
        {
            return bundle;
        }

        var members = Parades.Book(call).Participations.Find(participation => participation.ParadeId == held.Id)?.Members.ConvertAll(member => AsGuest(call, member)) ?? [];
        for (var i = 1; i <= Parades.MandatorySeats(held.Owner.MstRankId) + held.TakenSeats; i++)
        {
            if (ParadeMembers.Guest(call, Neighbourhood.FirstId + ((userId - Neighbourhood.FirstId + i) % Neighbourhood.Count), -i, members) is { } guest)
            {
                members.Add(guest);
            }
        }

        bundle.parade = new Parade
        {
            maxOptionalAvatarCount = members.Count,
            currentNoble = new ParadeNoble { id = -held.Id, nobleType = held.NobleAt(call.Now), startedAt = call.Now, friendDeliveries = [] },
            startedAt = held.StartedAt,
            endAt = held.EndAt,
            lastChangedAt = call.Now,
            isPrince2 = held.IsPrince2,
            members = members,
        };
        return bundle;
    }

    /// <summary>One of the player's family as the friend's town sees them: a guest like the others.</summary>
    private static ParadeMember AsGuest(Call call, ParadeMember member) => new()
    {
        id = member.id,
        avatarId = member.avatarId,
        ordinality = member.ordinality,
        origin = ParadeMemberModelEnums.Origin.Foreign,
        isOb = member.isOb,
        foreignUserName = call.Home.User.Nickname,
    };

    /// <summary>Another player's parade as a visitor sees it: who has come, but not what the noble wants. Null when none is on.</summary>
    private static Parade? HeldByPlayer(Call call, int userId)
    {
        if (call.World.Household(userId).Books.Parades is not { Parade: { } parade } book || book.Round != Parades.Round(call).Id || !Parades.IsOn(call, parade))
        {
            return null;
        }

        var noble = parade.currentNoble;
        return new Parade
        {
            maxMandatoryAvatarCount = parade.maxMandatoryAvatarCount,
            maxOptionalAvatarCount = parade.maxOptionalAvatarCount,
            currentNoble = new ParadeNoble { id = noble.id, nobleType = noble.nobleType, startedAt = noble.startedAt, friendDeliveries = [] },
            startedAt = parade.startedAt,
            endAt = parade.endAt,
            lastChangedAt = parade.lastChangedAt,
            isPrince2 = parade.isPrince2,
            members = parade.members,
        };
    }
}
