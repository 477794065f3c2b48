using Model;

namespace Marrowby.Server;

/// <summary>Children from outside who wait for a family. One may come in every few days; sooner, for crystals.</summary>
internal static class Adoptions
{
    private const int Offered = 6;
    private const int YoungestHeir = LifeStages.WorkableAgeMin + 2;
    private const int Oldest = LifeStages.AdultAgeMin - 1;

    public static void Map(Routes routes)
    {
        routes.Get("/api/avatars/adoptables/candidates", call => Offer(call, LifeStages.WorkableAgeMin));
        routes.Post("/api/avatars/adoptables", call => Adopt(call, isHurried: false));
        routes.Post("/api/avatars/adoptables/force_create", call => Adopt(call, isHurried: true));
        routes.Get("/api/avatars/inheritables/candidates", call => Offer(call, YoungestHeir));
        routes.Post("/api/avatars/inheritables", TakeIn);
    }

    private static List<Avatar> Offer(Call call, int youngest)
    {
        Absence.Settle(call);
        var rank = call.Master.RankOf(call.Home.User).level;
        var children = new List<Avatar>();
        while (children.Count < Offered)
        {
            var child = call.World.Neighbours.Stranger(call.Dice.Next(), youngest, Oldest, call.Now, rank);
            child.Name = Births.NewName(call, child.Gender, children);
            children.Add(child);
        }

        return call.Home.Books.Orphans = children;
    }

    private static object Adopt(Call call, bool isHurried)
    {
        // The family list may have been open for a week. The next load would count it for the child, too, which would be unborn then.
        Absence.Settle(call);
        var timer = call.Home.User.Timer;
        var next = timer.lastAdoptedAt.AddSeconds(call.Master.Config.adoptionInterval);
        if (!isHurried && !call.HasCome(next))
        {
            throw new Refusal("the last adoption was not long ago");
        }

        if (!HasBed(call))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Adoption.NoBed"]);
        }

        if (isHurried && next > call.Now)
        {
            call.PayForWait(next);
        }

        var child = TakeIn(call);
        timer.lastAdoptedAt = call.Now;
        return new { timer.lastAdoptedAt, avatar = child };
    }

    /// <summary>
    /// The head and the head's spouse become the child's parents. A head without heirs may take a child in at any time, because a family
    /// can't be without a head.
    /// </summary>
    private static Avatar TakeIn(Call call)
    {
        Absence.Settle(call);
        var name = call.Form.Required("id");
        var child = call.Home.Books.Orphans.Find(orphan => orphan.HashCode == name) ?? throw new Refusal("that child has found a family");
        call.Home.Books.Orphans = [];
        child.HashCode = null;
        child.Id = call.Home.NewId("avatar");
        child.Origin = AvatarOrigin.Adopted;
        child.Clarified = true;
        call.Achieve(MstAchievementEnums.Categories.AdoptAvatar);
        Settlers.MoveIn(child, call.Home.Id);
        var head = call.Home.Avatars.FirstOrDefault(static avatar => avatar.IsHead);
        child.FatherId = head?.Gender == AvatarModelEnums.Gender.Male ? head.Id : head?.SpouseId;
        child.MotherId = head?.Gender == AvatarModelEnums.Gender.Female ? head.Id : head?.SpouseId;
        return call.Home.Avatars.Add(child);
    }

    /// <summary>One more may live and work here.</summary>
    /// <param name="promised">Beds that are kept for others.</param>
    public static bool HasBed(Call call, int promised = 0) =>
        promised + call.Home.Avatars.Count(avatar => !avatar.Retired && call.AgeOf(avatar) >= LifeStages.WorkableAgeMin) < Beds(call);

    /// <summary>For those who work, with the room that the butler lends.</summary>
    public static int Beds(Call call)
    {
        var house = call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) is FacilityCategory.House).Sum(facility => facility.Capacity ?? 0);
        return house + (call.Home.User.Timer.houseExpandUntil > call.Now ? call.Master.Config.houseBonusExpansion.amount : 0);
    }
}
