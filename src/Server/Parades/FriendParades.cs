using Data;
using static Marrowby.ParadeMemberModelEnums;

namespace Marrowby.Server;

/// <summary>
/// A friend's parade. Each computer-run household holds one in every shift of the round, so all about it follows from its id; that of
/// another player is as it stands in that player's book.
/// </summary>
internal sealed record FriendParade(int Id, Acquaintance Owner, GameTime StartedAt, GameTime EndAt, int Seats, int TakenSeats)
{
    private const int Shifts = 100;

    /// <summary>The id of a guest whom another player has sent names that player. A household's own members never get that far.</summary>
    private const int IdsOfASender = 1_000_000;

    private static readonly TimeSpan Shift = TimeSpan.FromHours(5);

    /// <summary>Null when the host is no player.</summary>
    public ParadeBook? Host { get; private init; }

    public bool IsPrince2 => Host?.Parade!.isPrince2 ?? (Id % 2 == 1);

    /// <summary>The one that a household is holding now, if it is, and if its rank allows any.</summary>
    public static FriendParade? HeldBy(Call call, int household)
    {
        if (call.World.Events.Running(ParadeEvent.Name, call.Now) is not { } round)
        {
            return null;
        }

        if (!Neighbourhood.IsNeighbour(household))
        {
            return call.World.Find(household)?.Books.Parades is { Parade: { startedAt: not null } held } book && book.Round == round.Id && Parades.IsOn(call, held)
                ? Of(call, IdOf(household, book)) : null;
        }

        var parade = Of(call, (household * Shifts) + (int)((call.Now - FirstShift(round, household)) / Shift));
        return parade.Owner.MstRankId >= ParadeEvent.Of(call).setting.requiredRank && !call.HasCome(parade.EndAt) ? parade : null;
    }

    /// <summary>Refuses one that isn't being held by a friend.</summary>
    public static FriendParade Joinable(Call call, int id) =>
        Friends.AreFriends(call, HostOf(id)) && HeldBy(call, HostOf(id)) is { } parade && parade.Id == id ? parade : throw Parades.Conflict(call, "Parade.FriendOver");

    /// <summary>The id by which others know a player's present parade.</summary>
    public static int IdOf(int household, ParadeBook book) => (household * Shifts) + (book.Summary.totalCount % Shifts);

    public static int HostOf(int id) => id / Shifts;

    /// <summary>Of a player's former parade only the host is known.</summary>
    public static FriendParade Of(Call call, int id)
    {
        var (round, chance, owner) = (Parades.Round(call), new Chance(id), Acquaintance.Of(call, HostOf(id)));
        if (!Neighbourhood.IsNeighbour(owner.Id))
        {
            return call.World.Household(owner.Id).Books.Parades is { Parade: { startedAt: { } startedAt, endAt: { } endAt } held } host && host.Round == round.Id && IdOf(owner.Id, host) == id
                ? new FriendParade(id, owner, startedAt, endAt, held.maxOptionalAvatarCount, held.members.Count(member => !ParadeMembers.IsMandatory(member) && !IsSentBy(call.Home, member))) { Host = host }
                : new FriendParade(id, owner, call.Now, call.Now, 0, 0);
        }

        var start = FirstShift(round, owner.Id) + (Shift * (id % Shifts));
        var end = start.AddMinutes(200 + chance.Next(0, 80));
        return new FriendParade(id, owner, start, end < round.EndAt ? end : round.EndAt, Parades.OptionalSeats(owner.MstRankId), chance.Next(1, 3));
    }

    /// <summary>Brings the guests whom the player has sent to another player's parade, and takes those home who were called back.</summary>
    public void Welcome(Call call, List<ParadeMember> sent)
    {
        if (Host?.Parade is not { } parade)
        {
            return;
        }

        parade.members.RemoveAll(guest => IsSentBy(call.Home, guest));
        parade.members.AddRange(sent.FindAll(static member => member.avatarId is not null).ConvertAll(member => new ParadeMember
        {
            id = (call.Home.Id * IdsOfASender) + member.id,
            avatarId = member.avatarId,
            ordinality = Ordinality.Optional,
            origin = Origin.Foreign,
            isOb = member.isOb,
            foreignUserName = call.Home.User.Nickname,
        }));
        parade.lastChangedAt = call.Now;
    }

    /// <summary>The nobles after the knight share the time of a computer-run household's parade evenly.</summary>
    public ParadeNobleType NobleAt(GameTime now) =>
        Host?.Parade!.currentNoble.nobleType ?? Nobles.Train(IsPrince2)[1 + (EndAt > StartedAt ? Math.Clamp((int)((now - StartedAt) / (EndAt - StartedAt) * 5), 0, 4) : 0)];

    /// <summary>
    /// A guest whom the player sends home is home in the books of the player who sent it too, or it would come back with the next change there.
    /// </summary>
    public static void SendHome(Call call, ParadeBook book, ParadeMember guest)
    {
        if (SenderOf(guest) is { } sender)
        {
            var parade = IdOf(call.Home.Id, book);
            call.World.Find(sender)?.Books.Parades?.Participations.Find(visit => visit.ParadeId == parade)?.Dismiss(guest.id!.Value % IdsOfASender, call.Now);
        }
    }

    /// <summary>The player who has sent the guest; null for all others at the roadside.</summary>
    public static int? SenderOf(ParadeMember guest) => guest.id / IdsOfASender is > 0 and var sender ? sender : null;

    private static bool IsSentBy(Household home, ParadeMember guest) => SenderOf(guest) == home.Id;

    /// <summary>Households don't all begin at the same hour.</summary>
    private static GameTime FirstShift(EventRound round, int household) => round.StartAt.AddMinutes(-new Chance(household).Next(round.Id, (int)Shift.TotalMinutes));
}

/// <summary>What the player sees of the parades of friends: in their towns, and when their nobles wish for something.</summary>
internal static class FriendParades
{
    public static void Map(Routes routes)
    {
        routes.Get("/api/parade/neighbor_bundle", NeighborBundle);
        routes.Get("/api/friend_parade_noble_demands", call => call.Page(Held(call).Where(parade => DemandOf(call, parade) is { } demand && NobleDemands.Missing(demand) > 0),
            parade => Describe(call, parade, DemandOf(call, parade)!)));
        routes.Patch("/api/friend_parade_noble_demands/{id:int}/deliver", Deliver);
    }

    /// <summary>Ids of the computer-run friends, who send guests and goods by themselves.</summary>
    public static List<int> FriendsOf(Call call) => [.. Everybody(call).Where(Neighbourhood.IsNeighbour)];

    /// <summary>The parades that friends are holding now.</summary>
    public static IEnumerable<FriendParade> Held(Call call) => Everybody(call).Select(friend => FriendParade.HeldBy(call, friend)).OfType<FriendParade>();

    /// <summary>
    /// Ends the visits of other players' guests to the player's parade, because it is over. Some may have come before a friendship ended.
    /// </summary>
    public static void SendHome(Call call, ParadeBook book)
    {
        var id = FriendParade.IdOf(call.Home.Id, book);
        var senders = (book.Parade?.members ?? []).Select(FriendParade.SenderOf).OfType<int>().Distinct().Select(call.World.Find).OfType<Household>();
        foreach (var visit in Friends.Players(call).Union(senders).SelectMany(static home => home.Books.Parades?.Participations ?? []).Where(visit => visit.ParadeId == id && visit.EndAt > call.Now))
        {
            visit.EndAt = call.Now;
        }
    }

    private static IEnumerable<int> Everybody(Call call) => call.Home.Ties.Where(Friends.IsFriend).Select(tie => tie.UserId).Distinct();

    /// <summary>
    /// What friends can bring. Another player's noble wishes for it when that player has asked for help. In other parades one wish is
    /// left to friends: it is for goods that the player knew when it was first shown, and doesn't change when the player rises.
    /// </summary>
    private static ParadeNobleDemand? DemandOf(Call call, FriendParade parade)
    {
        if (parade.Host is { } host)
        {
            return host.Parade!.currentNoble.demand is { helpRequested: true } asked ? asked : null;
        }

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

    private static object Describe(Call call, FriendParade parade, ParadeNobleDemand demand) => new
    {
        id = parade.Id,
        nobleType = parade.NobleAt(call.Now),
        demand.paradePoint,
        friendParadePoint = FriendPoint(demand),
        demand.rankPoint,
        demand.exp,
        demand.money,
        demand.mstItemId,
        demand.mstCostumeId,
        demand.mstCostumeColorId,
        demand.requiredAmount,
        demand.deliveredAmount,
        user = parade.Owner.AsFriend(),
    };

    private static object Deliver(Call call)
    {
        var (book, parade, amount) = (Parades.OpenBook(call), FriendParade.Joinable(call, call.Id()), call.Form.Amount("amount"));
        if (DemandOf(call, parade) is not { } demand || call.Form.OptionalInt("mst_item_id") != demand.mstItemId || call.Form.OptionalInt("mst_costume_id") != demand.mstCostumeId
            || call.Form.OptionalInt("mst_costume_color_id") != demand.mstCostumeColorId || amount > NobleDemands.Missing(demand))
        {
            throw Parades.Changed(call);
        }

        if (demand.mstItemId is { } item)
        {
            call.Take(item, amount);
        }
        else
        {
            CostumeRequests.TakeOut(call, call.Master.Costume(demand.mstCostumeId!.Value), demand.mstCostumeColorId!.Value, amount);
        }

        if (parade.Host is { } host)
        {
            NobleDemands.Bring(call.At(call.World.Household(parade.Owner.Id)), host, call.Home.Id, amount);
        }
        else
        {
            book.Given[parade.Id] = demand.deliveredAmount += amount;
        }

        Nobles.Pay(call, book, amount * FriendPoint(demand), amount * demand.rankPoint, amount * demand.exp, amount * demand.money);
        return Describe(call, parade, demand);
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

        if (FriendParade.HeldBy(call, userId) is not { } held)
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
