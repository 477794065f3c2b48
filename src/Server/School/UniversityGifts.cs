/*
 * Runs the gifts that raise an examinee's concentration. Offer lays out four of them for an entry;
 * after that a gift can be given for one item or for crystals, changed into another wish, or woken
 * early for a fee. These requests first go through Find, which ties the gift to its entry and
 * refuses once the time for entries is over. Give and Change read the present concentration from
 * Universities, then write the new value together with its moment, so the two fields must stay in
 * step.
 */
using Model;

namespace Marrowby.Server;

/// <summary>Little gifts that keep an examinee's mind on the books.</summary>
internal static class UniversityGifts
{
    private const int Slots = 4;
    /// <summary>
    /// One roll in twenty, the 0 of 0 to 19, brings a surprise.
    /// </summary>
    private const int ChanceOfMore = 20;

    /// <summary>Their products are snacks; those of mines, mills and pastures are not.</summary>
    private static readonly FacilityCategory[] Kitchens =
    [
        FacilityCategory.Bakery, FacilityCategory.PopcornMaker, FacilityCategory.Dairy, FacilityCategory.BbqGrill, FacilityCategory.Oven, FacilityCategory.Juicer,
        FacilityCategory.RiceCooker, FacilityCategory.SoupFactory, FacilityCategory.IceCreammaker, FacilityCategory.SmokedFactory, FacilityCategory.CakeFactory,
        FacilityCategory.NoodleFactory, FacilityCategory.Confectionary, FacilityCategory.Fryer, FacilityCategory.SushiFactory,
    ];

    private static readonly TimeSpan RestAfterChange = TimeSpan.FromMinutes(30);

    public static void Map(Routes routes)
    {
        routes.Get("/api/university_entries/gifts", call => call.Home.UniversityGifts);
        // Both ways of giving share Give and differ only in the payment, which is handed in as a
        // delegate and gets the id of the wished item.
        routes.Patch("/api/university_entries/{id:int}/gift", call => Give(call, item => call.Take(item, 1)));
        routes.Patch("/api/university_entries/{id:int}/gift_with_crystal", call => Give(call, item => call.PayCrystals(call.Master.Item(item).crystal)));
        routes.Patch("/api/university_entries/{id:int}/change_gift", Change);
        routes.Patch("/api/university_entries/{id:int}/activate_gift", Wake);
    }

    /// <summary>Lays out the gifts that a new examinee would like.</summary>
    public static void Offer(Call call, UniversityEntry entry)
    {
        // Each slot is drawn on its own, so the same item may turn up twice.
        for (var i = 0; i < Slots; i++)
        {
            call.Home.UniversityGifts.Add(new UniversityGift { Id = call.Home.NewId("gift"), UniversityEntryId = entry.Id, MstItemId = Draw(call), EnabledAt = call.Now });
        }
    }

    private static object Give(Call call, Action<int> pay)
    {
        var (entry, gift) = Find(call);
        var limits = call.Master.Config.university;
        var now = Universities.Concentration(call, entry);
        // EnabledAt counts only for a gift that was redrawn. One that is fresh from Offer or from
        // an earlier Give has no RedrewAt and can be given at once.
        if (now >= limits.concentrationMax || (gift.RedrewAt is not null && !call.HasCome(gift.EnabledAt)))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
        }

        // Payment comes before any change, so one that throws leaves entry and gift as they were.
        // It also has to come before the new draw, which overwrites the item id.
        pay(gift.MstItemId);
        GiftedPoints.Add(call, GiftedPoints.ForPresent(call, entry.AvatarId, gift.MstItemId));
        var ability = call.Home.Avatars.Get(entry.AvatarId).Ability;
        // A tenth of the charm in whole points, at least 1, cut to the room that is left: charm 37
        // gives 3, but only 2 when 2 points are missing to the maximum. The check above makes sure
        // that there is room.
        var more = Math.Min(Math.Max(1, ability.Charm / 10), limits.concentrationMax - now);
        entry.LastConcentration = now + more;
        entry.LastConcentratedAt = call.Now;
        // The same gift record lives on with a new wish, and without a redraw mark it needs no
        // rest.
        gift.MstItemId = Draw(call);
        (gift.EnabledAt, gift.RedrewAt) = (call.Now, null);
        return new { entry, gift, diff = more, increasedStatus = Surprise(call, ability) };
    }

    /// <summary>Now and then a gift does more than clear the head: experience 0, intelligence 1, vitality 2, charm 3.</summary>
    private static int? Surprise(Call call, Ability ability)
    {
        if (call.Dice.Next(ChanceOfMore) > 0)
        {
            return null;
        }

        var what = call.Dice.Next(4);
        switch (what)
        {
            case 1: ability.Intelligence++; break;
            case 2: ability.Vitality++; break;
            case 3: ability.Charm++; break;
            default: call.GainExp(1); break;
        }

        return what;
    }

    /// <summary>Another wish in the place of this one, after a rest. Choosing costs some concentration.</summary>
    private static object Change(Call call)
    {
        var (entry, gift) = Find(call);
        var now = Universities.Concentration(call, entry);
        // Costs 0 to 3 points, cut to what lies above the minimum: with 2 points to lose, a roll
        // of 3 takes 2. A change during a rest is accepted too and starts the thirty minutes anew.
        var loss = Math.Min(call.Dice.Next(4), now - call.Master.Config.university.concentrationMin);
        entry.LastConcentration = now - loss;
        entry.LastConcentratedAt = call.Now;
        gift.MstItemId = Draw(call, except: gift.MstItemId);
        (gift.RedrewAt, gift.EnabledAt) = (call.Now, call.Now + RestAfterChange);
        return new { entry, gift, diff = -loss };
    }

    private static object? Wake(Call call)
    {
        var (_, gift) = Find(call);
        // The fee is reckoned from the old EnabledAt, so it has to be paid before that is
        // overwritten. RedrewAt stays set; the new EnabledAt is what lets Give pass.
        call.PayForWait(gift.EnabledAt);
        gift.EnabledAt = call.Now;
        return null;
    }

    /// <summary>
    /// The entry comes from the route and the gift from the form, so they are checked against each
    /// other. A gift of another entry and an exam whose entry time has ended get the same conflict.
    /// </summary>
    private static (UniversityEntry Entry, UniversityGift Gift) Find(Call call)
    {
        var entry = call.Home.UniversityEntries.Get(call.Id());
        var gift = call.Home.UniversityGifts.Get(call.Form.Int("gift_id"));
        return gift.UniversityEntryId == entry.Id && Intake.Find(call, entry.UniversityId).EntryEndAt > call.Now
            ? (entry, gift)
            : throw Refusal.Conflict(call.World.Content.Texts["Server.UniversityClosed"]);
    }

    /// <summary>Something to eat or drink that the town can make, but not the thing that the player has just refused.</summary>
    private static int Draw(Call call, int? except = null)
    {
        var level = call.Home.User.Status.level;
        // With no exception given, the comparison with null holds for each row and nothing is left
        // out. The null check on the facility must stand before its value is read. An item with
        // two fitting recipes is in the list twice and is drawn twice as often.
        var things = Array.FindAll(call.Master.Mst.itemRecipes, row => row.productType == "Mst::Item" && row.productId != except && row.mstFacilityId is not null && row.requiredLevel <= level &&
            row.requiredSkillLevel == 0 && Array.IndexOf(Kitchens, call.Master.Facility(row.mstFacilityId!.Value).category) >= 0);
        return things[call.Dice.Next(things.Length)].productId;
    }
}
