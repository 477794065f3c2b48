using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// The families of computer-run households. Nothing of them is stored: who lives when, and what they look like, follows from
/// the household and the time. A head takes over at 24 and hands down to the eldest child 22 years later.
/// </summary>
internal sealed class Lineage(MasterData master, Texts texts)
{
    private const int GenerationYears = 22;
    private const int FirstHeadAge = 24;

    /// <summary>
    /// One in this many strangers has front and back hair that belong together, and brings such a set into the family by
    /// marrying.
    /// </summary>
    private const int OneSetIn = 5;

    private const int Heir = 1;
    private const int Spouse = 2;
    private const int SecondChild = 3;
    private const int ThirdChild = 4;

    // Looks for some people only, such as those of dummies, would change all families when their time comes.
    private readonly ILookup<MstAvatarTraitEnums.Categories, int> looks = master.Mst.avatarTraits.Where(row => !row.setHair && row.visibleAt is null).ToLookup(row => row.category, row => row.id);
    private readonly (int Front, int Back)[] hairSets = [.. from front in master.Mst.avatarTraits
        join back in master.Mst.avatarTraits on (front.maleImagePath, front.femaleImagePath) equals (back.maleImagePath, back.femaleImagePath)
        where front.setHair && back.setHair && front.category == MstAvatarTraitEnums.Categories.FrontHair && back.category == MstAvatarTraitEnums.Categories.BackHair
        select (front.id, back.id)];

    // What only the best of a university wear is nobody's everyday dress.
    private readonly MstCostume[] costumes = [.. master.Mst.costumes.Where(costume =>
        !master.Mst.products.Any(product => product.productType == "Mst::Costume" && product.productId == costume.id && product.kioskSellStyle == KioskSellStyle.Disposable))];
    private readonly ILookup<MstAvatarTraitEnums.Categories, int> colors = master.Mst.avatarTraitColors.ToLookup(row => row.category, row => row.id);

    /// <summary>Which head of the family rules, from 1.</summary>
    public int GenerationAt(GameTime founded, GameTime now) => 1 + (int)Math.Max(0, Years(founded, now) / GenerationYears);

    public Avatar Head(int household, GameTime founded, GameTime now, int rankLevel) =>
        Person(household, GenerationAt(founded, now), Heir, founded, now, rankLevel);

    /// <summary>The head, the spouse, and the children that are born.</summary>
    public List<Avatar> Family(int household, GameTime founded, GameTime now, int rankLevel)
    {
        var generation = GenerationAt(founded, now);
        List<Avatar> family =
        [
            Person(household, generation, Heir, founded, now, rankLevel),
            Person(household, generation, Spouse, founded, now, rankLevel),
            Person(household, generation + 1, Heir, founded, now, rankLevel),
            Person(household, generation + 1, SecondChild, founded, now, rankLevel),
            Person(household, generation + 1, ThirdChild, founded, now, rankLevel),
        ];
        return family.FindAll(person => person.Birthday <= now);
    }

    /// <summary>The younger brothers and sisters of the head and of the heir, born or not. None of them marries without a player.</summary>
    public IEnumerable<Avatar> Singles(int household, GameTime founded, GameTime now, int rankLevel) =>
        from generation in Enumerable.Range(GenerationAt(founded, now), 2)
        from member in Enumerable.Range(SecondChild, 2)
        select Person(household, generation, member, founded, now, rankLevel);

    /// <summary>A person by id, also of former days; null when there never was one.</summary>
    public Avatar? Find(int avatarId, GameTime founded, GameTime now, int rankLevel)
    {
        var (household, number) = Math.DivRem(avatarId, Settlers.AvatarsPerHousehold);
        var (generation, member) = Math.DivRem(number, 10);
        if (generation < 1 || generation > GenerationAt(founded, now) + 1 || member is < Heir or > ThirdChild)
        {
            return null;
        }

        var person = Person(household, generation, member, founded, now, rankLevel);
        return person.Birthday <= now ? person : null;
    }

    /// <summary>All heads from the first to the present one, each the child of the one before.</summary>
    public CoupleData Tree(int household, string familyName, GameTime founded, GameTime now, int rankLevel)
    {
        CoupleData? below = null;
        for (var generation = GenerationAt(founded, now); generation > 0; generation--)
        {
            var head = Person(household, generation, Heir, founded, now, rankLevel);
            head.HeadGeneration = generation;
            below = new()
            {
                bloodRelative = FamilyTree.Write(head, familyName),
                spouse = FamilyTree.Write(Person(household, generation, Spouse, founded, now, rankLevel), familyName),
                children = below is null ? [] : [below],
            };
        }

        return below!;
    }

    /// <summary>
    /// A person without a family, of an age from the youngest to the oldest. The server's own name for this person is all that
    /// the client may answer with.
    /// </summary>
    public Avatar Stranger(int number, int youngest, int oldest, GameTime now, int rankLevel, AvatarModelEnums.Gender? wanted)
    {
        var chance = new Chance(number);
        var gender = wanted ?? (AvatarModelEnums.Gender)chance.Next(0, 2);
        var months = (youngest * 12) + 1 + chance.Next(1, (oldest - youngest) * 12);
        var costume = Costume(chance, gender, months / 12, rankLevel);
        var trait = Looks(number, 1, Heir);
        if (hairSets.Length > 0 && chance.Next(9, OneSetIn) == 0)
        {
            (trait[Heredity.FrontHair], trait[Heredity.BackHair]) = hairSets[chance.Next(11, hairSets.Length)];
        }

        return new Avatar
        {
            HashCode = number.ToString("x8"),
            Relationship = Relationship.newComer,
            Name = texts[$"Avatar.Name.{gender}.{1 + chance.Next(2, 24)}"],
            Gender = gender,
            Birthday = now.AddSeconds(-(double)master.Config.gameYear * months / 12),
            Ability = new Ability { Vitality = Value(3), Intelligence = Value(4), Charm = Value(5), Personality = 10 + chance.Next(6, 70), Favorite = 10 + chance.Next(8, 70) },
            Costume = new WornCostume { MstCostumeId = costume.id, MstCostumeColorId = costume.colors[0] },
            Trait = trait,
        };

        int Value(int question) => 20 + chance.Next(question, 40);
    }

    private double Years(GameTime from, GameTime to) => (to - from).TotalSeconds / master.Config.gameYear;

    private Avatar Person(int household, int generation, int member, GameTime founded, GameTime now, int rankLevel)
    {
        var id = (household * Settlers.AvatarsPerHousehold) + (generation * 10) + member;
        var chance = new Chance(id);
        var heir = new Chance(id - member + Heir);
        var gender = (AvatarModelEnums.Gender)(member == Spouse ? 1 - heir.Next(0, 2) : chance.Next(0, 2));
        var yearsAfterHeir = member switch { Spouse => chance.Next(1, 5) - 2, SecondChild => 3, ThirdChild => 7, _ => 0 };
        var birthday = founded.AddSeconds((double)master.Config.gameYear * (((generation - 1) * GenerationYears) - FirstHeadAge + yearsAfterHeir));
        var age = LifeStages.Age(birthday.DateTimeOffset, now.DateTimeOffset, master.Config.gameYear);
        var isHead = member == Heir && generation == GenerationAt(founded, now);
        var costume = Costume(chance, gender, age, rankLevel);
        var color = costume.colors[chance.Next(8, costume.colors.Length)];
        return new Avatar
        {
            Id = id,
            UserId = household,
            FamilyId = household,
            Name = texts[$"Avatar.Name.{gender}.{1 + chance.Next(2, 24)}"],
            Gender = gender,
            Birthday = birthday,
            Origin = member == Spouse ? AvatarOrigin.Foreign : AvatarOrigin.Local,
            IsHead = isHead,
            MarriageActivity = member >= SecondChild && LifeStages.CanHaveFamily(age) && chance.Next(9, 4) > 0,
            Skill = age >= LifeStages.AdultAgeMin ? Skills(chance, rankLevel) : new Skill(),
            Retired = age >= LifeStages.RetireAgeMax,

            // Heirs have their spouses chosen for them, before others may propose. The spouse comes when the heir takes over.
            SpouseId = member == Heir && age >= LifeStages.FamilyAgeMin ? id + 1 : member == Spouse ? id - 1 : null,
            FatherId = Parent(household, generation, member, AvatarModelEnums.Gender.Male),
            MotherId = Parent(household, generation, member, AvatarModelEnums.Gender.Female),
            Ability = new Ability
            {
                Vitality = Value(3),
                Intelligence = Value(4),
                Charm = Value(5),
                Personality = 10 + chance.Next(6, 70),
                Favorite = 10 + chance.Next(10, 70),
            },
            Costume = new WornCostume { MstCostumeId = costume.id, MstCostumeColorId = HasGreenHat(costume, color) ? costume.colors[0] : color },
            Trait = Looks(household, generation, member),
        };

        int Value(int question) => Math.Min(100, 28 + rankLevel + chance.Next(question, 16));
    }

    /// <summary>Grown-ups have learned about every third trade; those of great houses have learned more of it.</summary>
    private static Skill Skills(Chance chance, int rankLevel)
    {
        var skill = new Skill();
        for (var type = SkillEnums.Type.Farming; type <= SkillEnums.Type.Voyaging; type++)
        {
            skill.Add(type, chance.Next(80 + (int)type, 3) == 0 ? chance.Next(100 + (int)type, 1500 + (400 * rankLevel)) : 0);
        }

        return skill;
    }

    private int? Parent(int household, int generation, int member, AvatarModelEnums.Gender gender)
    {
        if (generation <= 1 || member == Spouse)
        {
            return null;
        }

        var head = (household * Settlers.AvatarsPerHousehold) + ((generation - 1) * 10) + Heir;
        return new Chance(head).Next(0, 2) == (int)gender ? head : head + 1;
    }

    private MstCostume Costume(Chance chance, AvatarModelEnums.Gender gender, int age, int rankLevel)
    {
        var wardrobe = Array.FindAll(costumes, row => row.gender == gender && row.requiredRankLevel <= rankLevel);
        var costume = wardrobe[chance.Next(7, wardrobe.Length)];
        if (Suits(costume, age))
        {
            return costume;
        }

        // Only who wears the wrong thing changes clothes.
        wardrobe = Array.FindAll(wardrobe, row => Suits(row, age));
        return wardrobe[chance.Next(12, wardrobe.Length)];
    }

    /// <summary>Nobody goes about as a bride or groom, and no grown-up in school clothes.</summary>
    private bool Suits(in MstCostume costume, int age) => master.Item(costume.costumePatternId).keyword switch
    {
        "bride_pattern" or "groom_pattern" => false,
        "schoolboy_pattern" or "school_suit_pattern" or "school_dress_pattern" => age < LifeStages.FamilyAgeMin,
        _ => true,
    };

    /// <summary>In some countries a man in a green hat is one whose wife betrays him. No costume has such a hat in its first colour.</summary>
    private bool HasGreenHat(in MstCostume costume, int color) => (master.Item(costume.costumePatternId).keyword, color) is
        ("postman_pattern" or "scholar_pattern" or "ranger_pattern" or "tinkerer_pattern", 3) or ("tinkerer_pattern", 7) or ("winter_coat_pattern", 12);

    /// <summary>Each feature of a child is one of its parents'; who married in or founded the house has looks of their own.</summary>
    private List<int> Looks(int household, int generation, int member)
    {
        // A stranger's household is any number.
        var id = unchecked((household * Settlers.AvatarsPerHousehold) + (generation * 10) + member);
        var chance = new Chance(id);
        if (generation > 1 && member != Spouse)
        {
            return Heredity.Mix(Looks(household, generation - 1, Heir), Looks(household, generation - 1, Spouse), feature => chance.Next(20 + feature, 2) == 0);
        }

        var eyes = Color(MstAvatarTraitEnums.Categories.Eye);
        return
        [
            .. Enum.GetValues<MstAvatarTraitEnums.Categories>().Select(category => Pick(looks[category], 40 + (int)category)),
            Color(MstAvatarTraitEnums.Categories.Face), eyes, eyes, Color(MstAvatarTraitEnums.Categories.Mouth), Color(MstAvatarTraitEnums.Categories.FrontHair),
        ];

        int Color(MstAvatarTraitEnums.Categories category) => Pick(colors[category], 60 + (int)category);

        int Pick(IEnumerable<int> ids, int question) => ids.ElementAt(chance.Next(question, ids.Count()));
    }
}
