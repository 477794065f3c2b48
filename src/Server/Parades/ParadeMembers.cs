using Data;
using static Marrowby.ParadeMemberModelEnums;

namespace Marrowby.Server;

/// <summary>Who stands at the roadside: the family, guests whom friends send, and the retired who come for crystals.</summary>
internal static class ParadeMembers
{
    public static readonly TimeSpan GuestInterval = TimeSpan.FromMinutes(20);

    public static void Map(Routes routes)
    {
        routes.Patch("/api/parade/assign_members", Assign);
        routes.Patch("/api/parade/assign_ob", AssignOb);
        foreach (var (path, inCrystals) in new[] { ("reduce_manneri", false), ("reduce_manneri_with_crystal", true) })
        {
            routes.Patch($"/api/parade/{path}", call => Cure(call, null, inCrystals));
            routes.Patch($"/api/parade/members/{{id:int}}/{path}",
                call => Cure(call, Parades.Open(call).members.Find(member => member.id == call.Id()) ?? throw Parades.Changed(call), inCrystals));
        }
    }

    public static bool IsMandatory(ParadeMember member) => member.ordinality == Ordinality.Mandatory;

    /// <summary>Whether a parade, at home or at a friend's, keeps the avatar from other work.</summary>
    public static bool IsParading(this Call call, int avatarId) => call.Home.Books.Parades is { } book && call.World.Events.Running(ParadeEvent.Name, call.Now)?.Id == book.Round
        && Present(call, book).Any(member => member.avatarId == avatarId);

    /// <summary>None for the butler.</summary>
    public static Avatar? PersonOf(Call call, ParadeMember member) => member.avatarId is { } id ? AvatarRequests.FindAnywhere(call, id) : null;

    /// <summary>What all of them bring with one cheer each.</summary>
    public static int CheerPoint(Call call, List<ParadeMember> members) => members.Sum(member => ParadeRules.CheerPoint(PersonOf(call, member)?.Ability.Charm ?? 0));

    /// <summary>A guest of the parade now belongs to the host's family, and is free: the butler stands in.</summary>
    public static void ReleaseGuest(Household home, int avatarId) => home.Books.Parades?.Parade?.members.Find(member => member.avatarId == avatarId)?.avatarId = null;

    public static void Settle(Call call, ParadeBook book)
    {
        var all = (book.Parade?.members ?? []).Concat(book.Participations.SelectMany(participation => participation.Members));
        foreach (var member in all.Where(member => IsOfFamily(member) && member.avatarId is { } id && call.Home.Avatars.Find(id) is null))
        {
            member.avatarId = null;
        }

        if (book.Parade is { finished: false, startedAt: null } parade)
        {
            parade.members.RemoveAll(member => member.avatarId is null || !Parades.Round(call).IsRunning(call.Now));
        }
    }

    /// <summary>
    /// Lets in whom friends have sent meanwhile. Only for answers that tell the client of them, so that nobody takes a place which the
    /// player sees free and is just giving away.
    /// </summary>
    public static void WelcomeGuests(Call call, ParadeBook book)
    {
        if (book.Parade is { } parade && Parades.IsOn(call, parade) && Parades.Round(call).IsRunning(call.Now))
        {
            WelcomeGuests(call, book, parade);
        }
    }

    /// <summary>Takes out those whom the request names, and tells who they were.</summary>
    public static List<ParadeMember> Remove(Call call, List<ParadeMember> members)
    {
        var ids = call.Form.Ids("remove_member_ids[]");
        var leaving = members.FindAll(member => ids.Contains(member.id!.Value));
        members.RemoveAll(leaving.Contains);
        return leaving.Count == ids.Count ? leaving : throw Parades.Changed(call);
    }

    /// <summary>Puts in those of the family whom the request names. They must be free, old enough, and not bored.</summary>
    public static List<ParadeMember> Add(Call call, ParadeBook book, List<ParadeMember> members, Ordinality line) => call.Form.Ids("add_avatar_ids[]").ConvertAll(id =>
    {
        var avatar = call.Idle((int)id);
        var boredom = book.Boredom.GetValueOrDefault(avatar.Id);
        if (boredom >= ParadeRules.ManneriLimit || call.AgeOf(avatar) < LifeStages.WorkableAgeMin)
        {
            throw Parades.Changed(call);
        }

        members.Add(new ParadeMember { id = call.Home.NewId("parade member"), avatarId = avatar.Id, ordinality = line, manneri = boredom });
        return members[^1];
    });

    /// <summary>One of the family's retired, or else an elder of the neighbourhood, but none of the host's, who may be at work in that town.</summary>
    public static int AddOb(Call call, ParadeBook book, List<ParadeMember> members, Ordinality line, int host)
    {
        call.PayCrystals(ParadeEvent.Of(call).setting.participationObAssignCrystal);
        var elders = call.World.Neighbours.Near(call.Home.User.Status.level, 20, call.Dice, call.Now).Where(neighbour => neighbour.Id != host)
            .Select(neighbour => call.World.Neighbours.FamilyOf(neighbour.Id, call.Now).Where(avatar => !avatar.IsHead).MinBy(avatar => avatar.Birthday)!);
        var helper = call.Home.Relatives.Where(avatar => avatar.Retired).OrderBy(_ => call.Dice.Next()).Concat(elders)
            .FirstOrDefault(avatar => Present(call, book).All(member => member.avatarId != avatar.Id)) ?? throw Parades.Changed(call);
        members.Add(new ParadeMember { id = call.Home.NewId("parade member"), avatarId = helper.Id, ordinality = line, isOb = true });
        return helper.Id;
    }

    /// <summary>
    /// One of the couples of a neighbour's family; null when all of them are there already. The head comes last, because heads of families
    /// also come to town to look and to buy.
    /// </summary>
    public static ParadeMember? Guest(Call call, int household, int memberId, IEnumerable<ParadeMember> there) =>
        call.World.Neighbours.FamilyOf(household, call.Now).Where(avatar => avatar.SpouseId is not null && there.All(member => member.avatarId != avatar.Id))
            .MinBy(avatar => avatar.IsHead) is { } guest
        ? new ParadeMember { id = memberId, avatarId = guest.Id, ordinality = Ordinality.Optional, origin = Origin.Foreign, foreignUserName = Acquaintance.Of(call, household).Nickname }
        : null;

    /// <summary>One more parade, or one more reception.</summary>
    public static void Bore(Call call, ParadeBook book, ParadeMember member) =>
        SetBoredom(book, member, member.manneri + ParadeRules.Boredom(PersonOf(call, member)!.Ability.Personality));

    private static bool IsOfFamily(ParadeMember member) => member is { origin: Origin.Local, isOb: false };

    private static Ordinality Line(Call call) => call.Form.Flag("is_mandatory") ? Ordinality.Mandatory : Ordinality.Optional;

    private static IEnumerable<ParadeMember> Present(Call call, ParadeBook book) => (book.Parade is { } parade && Parades.IsOn(call, parade) ? parade.members : [])
        .Concat(book.Participations.Where(participation => !call.HasCome(participation.EndAt)).SelectMany(participation => participation.Members));

    private static void SetBoredom(ParadeBook book, ParadeMember member, int points)
    {
        member.manneri = points;
        if (IsOfFamily(member) && member.avatarId is { } id)
        {
            book.Boredom[id] = points;
        }
    }

    /// <summary>Friends fill half of the free line at most: the rest is the player's to give away.</summary>
    private static void WelcomeGuests(Call call, ParadeBook book, Parade parade)
    {
        var friends = FriendParades.FriendsOf(call);
        for (var tries = 0; tries < parade.maxOptionalAvatarCount && book.NextGuestAt <= call.Now; tries++)
        {
            book.NextGuestAt += GuestInterval;
            var hasRoom = parade.members.Count(member => !IsMandatory(member)) < parade.maxOptionalAvatarCount
                && parade.members.Count(member => member.origin == Origin.Foreign) < parade.maxOptionalAvatarCount / 2;
            if (hasRoom && friends.Count > 0 && Guest(call, friends[call.Dice.Next(friends.Count)], call.Home.NewId("parade member"), Present(call, book)) is { } guest)
            {
                parade.members.Add(guest);
                parade.lastChangedAt = call.Now;
            }
        }

        book.NextGuestAt = book.NextGuestAt <= call.Now ? call.Now + GuestInterval : book.NextGuestAt;
    }

    private static List<ParadeMember> Assign(Call call)
    {
        var (parade, book) = (Parades.Open(call), Parades.Book(call));
        var guests = Remove(call, parade.members).FindAll(static member => member.origin == Origin.Foreign);
        call.PayMoney(guests.Count * ParadeEvent.Of(call).setting.participationRemoveMoney);
        guests.ForEach(guest => FriendParade.SendHome(call, book, guest));
        Add(call, book, parade.members, Line(call)).ForEach(member => Bore(call, book, member));
        return Seated(call, parade);
    }

    private static ParadeAssignOb AssignOb(Call call)
    {
        var parade = Parades.Open(call);
        return new ParadeAssignOb { assignedAvatarId = AddOb(call, Parades.Book(call), parade.members, Line(call), call.Home.Id), members = Seated(call, parade) };
    }

    /// <summary>Refuses lines that are too long, and gaps in a parade that is under way.</summary>
    private static List<ParadeMember> Seated(Call call, Parade parade)
    {
        var mandatory = parade.members.Count(IsMandatory);
        if (mandatory > parade.maxMandatoryAvatarCount || parade.members.Count - mandatory > parade.maxOptionalAvatarCount)
        {
            throw Parades.Conflict(call, "Parade.Full");
        }

        parade.lastChangedAt = call.Now;
        return parade.startedAt is null || mandatory == parade.maxMandatoryAvatarCount ? parade.members : throw Parades.Changed(call);
    }

    /// <summary>Cures the member's boredom, or without a member that of the avatar whom the request names.</summary>
    private static object? Cure(Call call, ParadeMember? member, bool inCrystals)
    {
        var (book, setting) = (Parades.OpenBook(call), ParadeEvent.Of(call).setting);
        if (member is null)
        {
            var avatarId = call.Home.Avatars.Get(call.Form.Int("avatar_id")).Id;
            member = book.Parade?.members.Find(one => one.avatarId == avatarId) ?? new ParadeMember { avatarId = avatarId, manneri = book.Boredom.GetValueOrDefault(avatarId) };
        }

        if (member.manneri == 0)
        {
            throw Parades.Changed(call);
        }

        call.Take(inCrystals ? MasterData.CrystalItem : MasterData.MoneyItem, inCrystals ? setting.reduceManneriCrystal : setting.reduceManneriMoney);
        SetBoredom(book, member, ParadeRules.Cured(member.manneri));
        return null;
    }
}
