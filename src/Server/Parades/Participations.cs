/*
 * Sends the family and hired helpers to the parades of friends, and brings them home with points,
 * money and experience. Begin opens a participation, Assign and AssignOb fill it or one that is
 * running, and both end in Seated, which checks the room. Nothing is added up while members cheer:
 * PointsOf and ReceiveRewards work it out from each arrival and EndAt. What isn't collected before
 * the round is settled reaches the ranking through UnreceivedPoints.
 */
using Data;
using static Marrowby.ParadeMemberModelEnums;

namespace Marrowby.Server;

/// <summary>The family in the parades of friends.</summary>
internal static class Participations
{
    /// <summary>How often those who are away cheer in an hour.</summary>
    private const int CheersPerHour = 20;

    /// <summary>
    /// Doesn't depend on the time spent, so even a member who came just before the end brings it.
    /// </summary>
    private const int BonusPerMember = 40;

    public static void Map(Routes routes)
    {
        const string path = "/api/parade_participations";
        routes.Get(path + "/participables", Participables);
        routes.Get(path, call => call.Page(Parades.Book(call).Participations, participation => Summary(call, FriendParade.Of(call, participation.ParadeId), participation)));
        // Begin runs first, as the argument, so the participation is in the book before anybody
        // joins it. Seated takes it out again if the request names nobody.
        routes.Post(path, call => Assign(call, Begin(call)));
        routes.Post(path + "/create_with_ob", call => AssignOb(call, Begin(call)));
        routes.Patch(path + "/{id:int}/assign_members", call => Assign(call, Running(call)));
        routes.Patch(path + "/{id:int}/assign_ob", call => AssignOb(call, Running(call)));
        routes.Patch(path + "/{id:int}/receive_rewards", ReceiveRewards);
    }

    public static ParadeParticipation Describe(Call call, ParadeBook.Participation participation) => new()
    {
        id = participation.Id,
        paradeOwnerName = FriendParade.Of(call, participation.ParadeId).Owner.Nickname,
        expiresAt = participation.EndAt,
        finished = call.HasCome(participation.EndAt),
        members = participation.Members,
    };

    private static Pager<object> Participables(Call call)
    {
        var joined = Parades.Book(call).Participations;
        // A parade is left out while the book holds a visit to it, even one that is over but not
        // yet collected.
        return call.Page(FriendParades.Held(call).Where(parade => !joined.Exists(one => one.ParadeId == parade.Id)), parade => Summary(call, parade, null));
    }

    /// <summary>
    /// Serves both lists. For a parade not joined, the id is null, the end is that of the parade,
    /// and no members of the family are added to the taken seats.
    /// </summary>
    private static object Summary(Call call, FriendParade parade, ParadeBook.Participation? participation) => new
    {
        id = participation?.Id,
        paradeOwnerName = parade.Owner.Nickname,
        expiresAt = participation?.EndAt ?? parade.EndAt,
        finished = participation is not null && call.HasCome(participation.EndAt),
        members = participation?.Members ?? [],
        parade = new
        {
            id = parade.Id,
            nobleType = parade.NobleAt(call.Now),
            maxOptionalAvatarCount = parade.Seats,
            optionalAvatarCount = parade.TakenSeats + (participation?.Members.Count ?? 0),
            startedAt = parade.StartedAt,
            endAt = parade.EndAt,
            finished = call.HasCome(parade.EndAt),
            isPrince2 = parade.IsPrince2,
            summary = ParadeRankings.SummaryOf(call, parade.Owner.Id),
            user = parade.Owner.AsFriend(),
        },
    };

    private static ParadeBook.Participation Begin(Call call)
    {
        var (book, parade) = (Parades.OpenBook(call), FriendParade.Joinable(call, call.Form.Int("parade_id")));
        if (book.Participations.Exists(one => one.ParadeId == parade.Id))
        {
            throw Parades.Changed(call);
        }

        // Since is the arrival of members who have no entry in Arrivals. EndAt is a copy, so that
        // Dismiss can end this visit while the parade goes on.
        book.Participations.Add(new() { Id = call.Home.NewId("participation"), ParadeId = parade.Id, Since = call.Now, EndAt = parade.EndAt });
        return book.Participations[^1];
    }

    /// <summary>
    /// Uses Book and not OpenBook, so that a visit can still be collected after the round has
    /// ended, until a new round replaces the book.
    /// </summary>
    private static ParadeBook.Participation Named(Call call) => Parades.Book(call).Participations.Find(one => one.Id == call.Id()) ?? throw Parades.Changed(call);

    private static ParadeBook.Participation Running(Call call) =>
        Named(call) is var named && !call.HasCome(named.EndAt) ? named : throw Parades.Conflict(call, "Parade.FriendOver");

    private static ParadeParticipation Assign(Call call, ParadeBook.Participation participation)
    {
        // Removing comes before adding, so that one request can swap members in a full line. Those
        // called back bring nothing for their time, because points and wages count only who is
        // still in Members.
        call.PayCrystals(ParadeMembers.Remove(call, participation.Members).Count * ParadeEvent.Of(call).setting.participationRemoveCrystal);
        // The arrival keeps latecomers from earning for the hours before: in a visit from 10:00 to
        // 20:00, a member sent at 14:00 has 6 hours.
        ParadeMembers.Add(call, Parades.Book(call), participation.Members, Ordinality.Optional).ForEach(member => participation.Arrivals[member.id!.Value] = call.Now);
        return Seated(call, participation);
    }

    private static ParadeParticipationAssignOb AssignOb(Call call, ParadeBook.Participation participation)
    {
        var helper = ParadeMembers.AddOb(call, Parades.Book(call), participation.Members, Ordinality.Optional, FriendParade.Of(call, participation.ParadeId).Owner.Id);
        // AddOb appends the helper, so the last member is the one whose arrival is noted. Nothing
        // may be added in between.
        participation.Arrivals[participation.Members[^1].id!.Value] = call.Now;
        return new ParadeParticipationAssignOb { assignedAvatarId = helper, participation = Seated(call, participation) };
    }

    /// <summary>
    /// Describes the participation after a change. Refuses more members than there is room for. Without members it ends and is
    /// forgotten, so that the player can join the parade again.
    /// </summary>
    private static ParadeParticipation Seated(Call call, ParadeBook.Participation participation)
    {
        var parade = FriendParade.Of(call, participation.ParadeId);
        if (participation.Members.Count == 0)
        {
            // The end is set although the participation leaves the book, because the answer below
            // still describes it.
            participation.EndAt = call.Now;
            Parades.Book(call).Participations.Remove(participation);
        }

        // The family's members count on top of the seats taken by others: with 6 seats and 4
        // taken, 2 fit and 3 are refused.
        if (parade.TakenSeats + participation.Members.Count > parade.Seats)
        {
            throw Parades.Conflict(call, "Parade.Full");
        }

        parade.Welcome(call, participation.Members);
        return Describe(call, participation);
    }

    /// <summary>What those bring whom the player hasn't welcomed back when the round ends. They were there in time, so it counts for the places.</summary>
    public static int UnreceivedPoints(Call call, ParadeBook book) => book.Participations.Select(participation => PointsOf(call, participation)).Sum(static points => points.Cheers + points.Bonus);

    /// <summary>Parade points for cheering, and for having come.</summary>
    private static (int Cheers, int Bonus) PointsOf(Call call, ParadeBook.Participation participation) =>
        ((int)Math.Ceiling(participation.Members.Sum(member => participation.HoursOf(member) * CheersPerHour * ParadeMembers.CheerPoint(call, [member]))), BonusPerMember * participation.Members.Count);

    /// <summary>The longer they were there, the more they bring home. When the round is over, their parade points are only told, because they have been counted.</summary>
    private static ParadeParticipationResult ReceiveRewards(Call call)
    {
        var (book, participation) = (Parades.Book(call), Named(call));
        // The end may have come before that of the parade, when the host dismissed the last
        // member.
        if (!call.HasCome(participation.EndAt))
        {
            throw Parades.Changed(call);
        }

        // Wages are by the hour and rounded up for each member: at 10 coins an hour, 1.25 and 2
        // hours bring 13 and 20.
        var (hours, (money, exp)) = (participation.Members.ConvertAll(participation.HoursOf), Nobles.Wage(call));
        // Cheers are rounded up once, over the sum. Members with 1.5 and 2 hours and cheer points
        // of 3 and 5 bring 90 + 200 = 290, and a bonus of 80.
        var (cheers, bonus) = PointsOf(call, participation);
        // A member whose avatar is gone still counts with their hours, but is missing from
        // avatarIds. Rank points are one for each member who stayed two hours or more.
        var result = new ParadeParticipationResult
        {
            ownerNickname = Describe(call, participation).paradeOwnerName,
            avatarIds = [.. participation.Members.Select(member => member.avatarId).OfType<int>()],
            cheerPoint = cheers,
            timeBonusPoint = bonus,
            money = hours.Sum(time => (int)Math.Ceiling(time * money)),
            exp = hours.Sum(time => (int)Math.Ceiling(time * exp)),
            rankPoint = hours.Count(static time => time >= 2),
        };
        // Removed before paying, so that a repeated request finds nothing in Named and is refused.
        book.Participations.Remove(participation);
        // Once the book is closed, ParadeRankings.Settle has already counted these points. Money,
        // experience and rank points are still due.
        Nobles.Pay(call, book, book.Closed ? 0 : cheers + bonus, result.rankPoint, result.exp, result.money);
        return result;
    }
}
