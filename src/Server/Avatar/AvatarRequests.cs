/*
 * Answers the requests about avatars. Map ties each address to a handler, which looks up the
 * avatar, applies its rules and returns what the client needs, or null when there is nothing to
 * tell. An avatar itself is changed only in the caller's own household, while looking and
 * clarifying can reach other households through FindAnywhere. Retire and Inherit both end in
 * Leave, and PowerUp hands over to RaiseAbility or RaiseSkill. A broken rule ends the request by
 * throwing a Refusal.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The family: names, looks, abilities, who leads it and who leaves it.</summary>
internal static class AvatarRequests
{
    /// <summary>The event during which looks are changed for nothing.</summary>
    public const string FreeLooks = "manipulateTrait";

    /// <summary>More than any screen shows. Each look at another household takes its time, during which everybody waits.</summary>
    private const int MostAtOnce = 500;

    public static void Map(Routes routes)
    {
        routes.Get("/api/avatars/batch", Several);
        routes.Get("/api/avatars/unique_traits", UniqueTraits);
        routes.Get("/api/avatars/family_tree", FamilyTree.Show);
        routes.Get("/api/avatars/{id:int}", call => Anybody(call, call.Id()));
        routes.Patch("/api/avatars/{id:int}", Rename);
        routes.Patch("/api/avatars/{id:int}/clarify", Clarify);
        routes.Patch("/api/avatars/{id:int}/retire", Retire);
        routes.Put("/api/avatars/{id:int}/inherit", Inherit);
        routes.Patch("/api/avatars/{id:int}/marriage_activation", call =>
        {
            // The presence of the field alone switches the activity off; its value isn't read.
            // Without the field the activity is switched on.
            call.Home.Avatars.Get(call.Id()).MarriageActivity = !call.Form.Has("deactivation");
            // The entry goes in both cases, and before Settle, which then runs without it.
            call.Home.Books.Courtships.SuitorsAt.Remove(call.Id());
            Proposals.Settle(call);
            return null;
        });
        routes.Get("/api/avatars/{id:int}/children", call => new { nextCrystal = Births.PriceOfChild(call, call.Home.Avatars.Get(call.Id())) });
        routes.Post("/api/avatars/{id:int}/children", Births.Pray);
        routes.Patch("/api/avatars/{id:int}/power_up", PowerUp);
        routes.Patch("/api/avatars/{id:int}/traits/manipulate", ChangeLooks);
    }

    /// <summary>An avatar of any household, those who left included.</summary>
    private static object Anybody(Call call, int id) => Party.WriteAnybody(call, Find(call, id));

    /// <summary>Leaves out whom nobody knows any more.</summary>
    private static List<object> Several(Call call) => call.Form.Ids("ids[]") is { Count: <= MostAtOnce } ids
        ? [.. ids.Select(id => FindAnywhere(call, (int)id)).OfType<Avatar>().Select(avatar => Party.WriteAnybody(call, avatar))]
        : throw new Refusal("nobody looks at so many people");

    /// <summary>
    /// Turns a missing avatar into a refusal, so callers can use the result without a null check.
    /// </summary>
    private static Avatar Find(Call call, int id) => FindAnywhere(call, id) ?? throw new Refusal($"there is no avatar {id}");

    /// <summary>An avatar that has married into a friend's family comes from there, because that player may have renamed and dressed it.</summary>
    public static Avatar? FindAnywhere(Call call, int id) =>
        call.Home.Avatars.Find(id) ?? Friends.Players(call).Select(home => home.Avatars.Find(id)).FirstOrDefault(static found => found is not null)
        ?? call.Home.FindMember(id) ?? call.World.Neighbours.Person(id, call.Now) ?? call.World.Find(id / Settlers.AvatarsPerHousehold)?.FindMember(id);

    /// <summary>
    /// Collects the different traits and colours worn by the household and its relatives, in rising
    /// order. A full list has 12 entries, first 7 parts and then 5 colours; lists of another length
    /// are left out, because the split at 7 relies on that layout.
    /// </summary>
    private static object UniqueTraits(Call call)
    {
        var people = call.Home.Avatars.Concat(call.Home.Relatives).Where(avatar => avatar.Trait.Count == 12).ToList();
        return new
        {
            mstAvatarTraitIds = people.SelectMany(avatar => avatar.Trait.Take(7)).Distinct().Order(),
            mstAvatarTraitColorIds = people.SelectMany(avatar => avatar.Trait.Skip(7)).Distinct().Order(),
        };
    }

    private static object? Rename(Call call)
    {
        call.Home.Avatars.Get(call.Id()).Name = Names.Check(call.Form.Required("name"));
        return null;
    }

    /// <summary>Shows the player the exact abilities of an avatar of any family, for good. What is known already costs nothing.</summary>
    private static object? Clarify(Call call)
    {
        var avatar = Find(call, call.Id());
        // Decides where the knowledge is kept: on the avatar itself for the player's own family,
        // otherwise in this player's books, so that clarifying a stranger changes nothing for
        // other players.
        var isOwn = call.Home.Avatars.Find(avatar.Id) is not null;
        if (isOwn ? avatar.Clarified : Party.IsClarifiedFor(call.Home, avatar.Id))
        {
            return null;
        }

        // Paid before anything is marked, so if the payment throws, the abilities stay unknown.
        call.PayCrystals(call.Master.Config.price.avatarClarify);
        if (isOwn)
        {
            avatar.Clarified = true;
        }
        else
        {
            call.Home.Books.ClarifiedAvatars.Add(avatar.Id);
        }

        return null;
    }

    private static object Retire(Call call)
    {
        var avatar = call.Home.Avatars.Get(call.Id());
        // The head can't go this way, only through Inherit. A voyaging avatar is held back only
        // while the ship is at sea, and an age of exactly RetireAgeMin is enough.
        if (avatar.IsHead || call.IsGifted(avatar.Id) || call.AgeOf(avatar) < LifeStages.RetireAgeMin || (avatar.State == AvatarState.Voyaging && call.Ship().IsAtSea))
        {
            throw new Refusal($"avatar {avatar.Id} cannot retire");
        }

        return Leave(call, avatar);
    }

    /// <summary>
    /// Another member of the family takes over and the old head retires. Never refused for a member: the client has handed over
    /// by the time it asks.
    /// </summary>
    private static object Inherit(Call call)
    {
        var heir = call.Home.Avatars.Get(call.Id());
        // Null when the heir is already the only head, or when there was none. Then nobody retires
        // and the default result goes back.
        var old = call.Home.Avatars.FirstOrDefault(avatar => avatar.IsHead && avatar != heir);
        if (old is not null)
        {
            // A head without a generation counts as the first: 0 becomes 1 and the heir gets 2.
            // After a head of generation 3 the heir gets 4.
            old.HeadGeneration = Math.Max(old.HeadGeneration, 1);
            heir.HeadGeneration = old.HeadGeneration + 1;
        }

        // A head brings a spouse home, and isn't looked for by others.
        (heir.IsHead, heir.MarriageActivity) = (true, false);
        call.Achieve(MstAchievementEnums.Categories.InheritFamily);
        return old is null ? default(AvatarRetireResult) : Leave(call, old);
    }

    /// <summary>
    /// Releases the avatar from headship, work, ship, university and costume before moving it from
    /// Avatars to Relatives. The result tells the client the rank points and the costume money.
    /// </summary>
    private static object Leave(Call call, Avatar avatar)
    {
        // Half the level is rounded down: level 5 gives 8 + 2 = 10 points, level 6 gives 11. It is
        // read before GainRank, which may change the rank.
        var points = 8 + (call.Master.RankOf(call.Home.User).level / 2);
        avatar.Retired = true;
        avatar.IsHead = false;
        avatar.Work = new Work();
        call.SignOff(avatar);
        Universities.Leave(call, avatar);
        var money = CostumeRequests.TakeBack(call, avatar);
        call.Home.Avatars.Remove(avatar);
        call.Home.Relatives.Add(avatar);
        call.GainRank(points, isSupportActive: false);
        return new AvatarRetireResult { increaseRankPoint = points, costumeMoney = money };
    }

    private static object PowerUp(Call call)
    {
        var avatar = call.Home.Avatars.Get(call.Id());
        var item = call.Master.Item(call.Form.Int("mst_item_id"));
        var rise = item.type switch
        {
            "Mst::AbilityItem" => RaiseAbility(avatar, item),
            "Mst::SkillItem" => RaiseSkill(call, avatar, item),
            _ => throw new Refusal($"item {item.id} strengthens nobody"),
        };
        // Taken only after the rise has succeeded, so an item that is refused isn't used up.
        call.Take(item.id, 1);
        return new { upperValue = rise };
    }

    /// <summary>
    /// Changes one ability, named by the first word of the item's keyword, and returns the
    /// difference, which is negative for an item with negative power.
    /// </summary>
    private static int RaiseAbility(Avatar avatar, in MstItem item)
    {
        var (keyword, ability) = (item.keyword, avatar.Ability);
        // A keyword with neither mark suits both genders.
        if ((keyword.Contains("_m_", StringComparison.Ordinal) && avatar.Gender != AvatarModelEnums.Gender.Male) ||
            (keyword.Contains("_f_", StringComparison.Ordinal) && avatar.Gender != AvatarModelEnums.Gender.Female))
        {
            throw new Refusal($"item {item.id} is not for avatar {avatar.Id}");
        }

        // Any other first word means Personality. The switch that writes the value has to pair
        // words and abilities in the same way, or one ability would be read and another
        // overwritten.
        var before = keyword.Split('_')[0] switch
        {
            "vitality" => ability.Vitality,
            "intelligence" => ability.Intelligence,
            "charm" => ability.Charm,
            _ => ability.Personality,
        };
        // The limit is a ceiling for positive power and a floor for negative. From 95 with power
        // 10 and limit 100 the result is 100, a change of 5; from 30 with power -10 and limit 25
        // it is 25.
        var after = item.power >= 0 ? Math.Min(before + item.power, item.limitValue) : Math.Max(before + item.power, item.limitValue);
        // Also refuses when the value is already beyond the limit: 110 with a ceiling of 100 would
        // otherwise drop to 100. Zero power is refused too.
        if (item.power >= 0 ? after <= before : after >= before)
        {
            throw new Refusal($"item {item.id} can do no more for avatar {avatar.Id}");
        }

        switch (keyword.Split('_')[0])
        {
            case "vitality": ability.Vitality = after; break;
            case "intelligence": ability.Intelligence = after; break;
            case "charm": ability.Charm = after; break;
            default: ability.Personality = after; break;
        }

        return after - before;
    }

    private static int RaiseSkill(Call call, Avatar avatar, in MstItem item)
    {
        // A keyword that names no skill is refused just like a skill at its limit. The limit is
        // compared with the level that SkillLevelFor derives, not with the stored value.
        if (!Enum.TryParse<SkillEnums.Type>(item.keyword.Split('_')[0], ignoreCase: true, out var skill) ||
            ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, skill, avatar.Skill.Of(skill)) >= item.limitValue)
        {
            throw new Refusal($"item {item.id} can do no more for avatar {avatar.Id}");
        }

        // Adds and reports the whole power, whereas RaiseAbility cuts the change at the limit.
        avatar.Skill.Add(skill, item.power);
        return item.power;
    }

    private static object? ChangeLooks(Call call)
    {
        var avatar = call.Home.Avatars.Get(call.Id());
        var looks = call.Form.Ids("trait[]").ConvertAll(id => (int)id);
        var mst = call.Master.Mst;
        // Order matters: the first 7 ids must each belong to the category equal to their position,
        // 0 to 6, so a valid trait in the wrong place is refused. The other 5 only have to exist
        // as colours.
        if (looks.Count != 12 ||
            !looks.Take(7).Select((id, part) => Array.Exists(mst.avatarTraits, row => row.id == id && (int)row.category == part)).All(exists => exists) ||
            !looks.Skip(7).All(id => Array.Exists(mst.avatarTraitColors, row => row.id == id)))
        {
            throw new Refusal("nobody looks like that");
        }

        // Comes after the check, because FindHair relies on finding the new ids in the table.
        var parts = LooksRules.ChangedParts(avatar.Trait, looks, id => FindHair(mst.avatarTraits, id));
        // The price grows with the changed parts: 3 parts at, say, 20 crystals cost 60.
        var price = call.World.Events.Running(FreeLooks, call.Now) is null ? parts * call.Master.Config.price.manipulateTrait : 0;
        // The agreed sum is optional and only an upper bound; what is paid is the price worked out
        // here.
        if (call.Form.OptionalInt("crystal") is { } agreed && agreed < price)
        {
            // New looks were free when the player agreed, and the event has ended since.
            throw Refusal.Conflict(call.World.Content.Texts["Server.PriceChanged"]);
        }

        call.PayCrystals(price);
        avatar.Trait = looks;
        return null;
    }

    /// <summary>
    /// Finds the matching piece on the other side of the head, so that ChangedParts can tell which
    /// front and back hair belong together. Partners share setHair and both image paths.
    /// </summary>
    private static HairPart FindHair(MstAvatarTrait[] traits, int id)
    {
        var hair = Array.Find(traits, row => row.id == id);
        var isFront = hair.category == MstAvatarTraitEnums.Categories.FrontHair;
        var partnerSide = isFront ? MstAvatarTraitEnums.Categories.BackHair : MstAvatarTraitEnums.Categories.FrontHair;
        var partner = Array.Find(traits, row => row.category == partnerSide && row.setHair == hair.setHair &&
            row.maleImagePath == hair.maleImagePath && row.femaleImagePath == hair.femaleImagePath);
        return new HairPart(id, isFront, hair.setHair, partner.id);
    }
}
