namespace Marrowby.Server;

/// <summary>
/// Children come by themselves: a year after the wedding, then every four years, as long as house and nursery have room. They
/// are announced a year ahead, so that the family can look forward to them.
/// </summary>
internal static class Births
{
    private const int YearsToFirst = 1;
    private const int YearsBetween = 4;
    private const int MostTalent = 8;
    private const int MostAbility = 100;

    /// <summary>In crystals.</summary>
    private const int FirstPrayer = 20, FurtherPrayer = 10;

    private const int PrayerSeconds = 120;

    public static void Settle(Call call)
    {
        if (call.Home.InTutorial)
        {
            return;
        }

        var year = TimeSpan.FromSeconds(call.Master.Config.gameYear);
        foreach (var mother in call.Home.Avatars.Where(avatar => avatar.Gender == AvatarModelEnums.Gender.Female && avatar.SpouseId is not null).ToList())
        {
            if (call.Home.Avatars.Find(mother.SpouseId!.Value) is not { } father)
            {
                continue;
            }

            mother.NextChildAt ??= call.Now + (YearsToFirst * year);
            while (mother.NextChildAt <= call.Now + year && LifeStages.CanHaveFamily(LifeStages.Age(mother.Birthday.DateTimeOffset, mother.NextChildAt.Value.DateTimeOffset, call.Master.Config.gameYear)))
            {
                var birthday = mother.NextChildAt.Value.DateTimeOffset;
                if (call.Home.Avatars.Count(avatar => LifeStages.Age(avatar.Birthday.DateTimeOffset, birthday, call.Master.Config.gameYear) < LifeStages.RetireAgeMax) >= Room(call))
                {
                    // A full house takes no child; the next chance is when there is room again.
                    mother.NextChildAt = call.Now + year + year;
                    break;
                }

                Bear(call, mother, father, mother.NextChildAt.Value);
                mother.NextChildAt += YearsBetween * year;
            }
        }
    }

    /// <summary>Each further child of a mother takes a longer prayer.</summary>
    public static int PriceOfChild(Call call, Avatar mother) =>
        FirstPrayer + (FurtherPrayer * call.Home.Avatars.Concat(call.Home.Relatives).Count(avatar => avatar.MotherId == mother.Id && avatar.Origin != AvatarOrigin.Adopted));

    /// <summary>A couple has a child at once, for crystals. It is born when they are back from the church.</summary>
    public static object Pray(Call call)
    {
        // The player may have left the screen open for a week. The next load would count it for the child, too, which would come days late.
        Absence.Settle(call);
        var mother = call.Home.Avatars.Get(call.Id());
        if (mother.Gender != AvatarModelEnums.Gender.Female || mother.SpouseId is not { } spouse || call.Home.Avatars.Find(spouse) is not { } father)
        {
            throw new Refusal($"avatar {mother.Id} has no husband in the family");
        }

        if (call.Home.Avatars.Count >= Room(call))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.NoRoomForChild"]);
        }

        var price = PriceOfChild(call, mother);
        if (call.Form.OptionalInt("crystal") is { } agreed && agreed != price)
        {
            // A child was born to the couple while the player was asked.
            throw Refusal.Conflict(call.World.Content.Texts["Server.PriceChanged"]);
        }

        call.PayCrystals(price);
        return Bear(call, mother, father, call.Now.AddSeconds(PrayerSeconds));
    }

    /// <summary>A child of two people, with something of both.</summary>
    public static Avatar Bear(Call call, Avatar mother, Avatar father, GameTime birthday)
    {
        var gender = (AvatarModelEnums.Gender)call.Dice.Next(2);
        return call.Home.Avatars.Add(new Avatar
        {
            Id = (call.Home.Id * Settlers.AvatarsPerHousehold) + call.Home.NewId("avatar"),
            UserId = call.Home.Id,
            FamilyId = call.Home.Id,
            Name = NewName(call, gender),
            Gender = gender,
            Birthday = birthday,
            MotherId = mother.Id,
            FatherId = father.Id,
            Clarified = true,
            Ability = new Ability
            {
                Vitality = Inherited(mother.Ability.Vitality, father.Ability.Vitality),
                Intelligence = Inherited(mother.Ability.Intelligence, father.Ability.Intelligence),
                Charm = Inherited(mother.Ability.Charm, father.Ability.Charm),
                Personality = 10 + call.Dice.Next(70),

                // Children like best what they know from home.
                Favorite = gender == AvatarModelEnums.Gender.Female ? father.Ability.Personality : mother.Ability.Personality,
            },
            Costume = CostumeRequests.Plain(call, gender),
            Trait = Heredity.Mix(mother.Trait, father.Trait, _ => call.Dice.Next(2) == 0),
        });

        int Inherited(int one, int other) => Math.Min(MostAbility, ((one + other) / 2) + call.Dice.Next(MostTalent + 1));
    }

    private static int Room(Call call) =>
        Adoptions.Beds(call) + call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) is Model.FacilityCategory.Nursery).Sum(static facility => facility.Capacity ?? 0);

    /// <summary>A name that neither a member of the household nor one of the others has, as long as there is one.</summary>
    public static string NewName(Call call, AvatarModelEnums.Gender gender, params IEnumerable<Avatar> others)
    {
        var names = call.World.Content.Texts.Numbered($"Avatar.Name.{gender}.");
        var fresh = names.Except(call.Home.Avatars.Concat(others).Select(static avatar => avatar.Name)).ToList();
        return (fresh.Count > 0 ? fresh : names)[call.Dice.Next(fresh.Count > 0 ? fresh.Count : names.Count)];
    }
}
