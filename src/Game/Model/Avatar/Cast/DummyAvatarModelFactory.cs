/*
 * Builds the client's own characters. Create picks the method for a DummyType; that method gets a
 * new avatar from Make, directly or through Follower or another character, and chains private
 * extension methods that add abilities, skills, degree, spouse or another picture. Each link
 * changes the avatar it is given and returns the same object. CollaborationButler is a second way
 * in, chosen by category instead of type. No state is kept between calls, but skills depend on
 * whether Game.Mst is loaded at the moment of the call.
 */
using Marrowby.Engine;
using static Marrowby.AvatarModelEnums;
using College = Model.MstUniversityEnums.Categories;
using Type = Marrowby.SkillEnums.Type;

namespace Marrowby;

/// <summary>
/// Makes the people that no server knows. Each call makes a new one. Before the tables are loaded they come without skills and
/// degrees.
/// </summary>
public static partial class DummyAvatarModelFactory
{
    /// <summary>An id that no avatar of a family has.</summary>
    private const int dummyId = -100;

    /// <summary>
    /// Written by Married in place of a real id; it says that there is a spouse, not who.
    /// </summary>
    private const int unknownSpouseId = -1;

    /// <summary>The town's guests are as small and round-headed as children of this age.</summary>
    private const int guestAge = 9;

    /// <summary>The number tells followers apart; the others ignore it. Null for types without a character.</summary>
    public static DummyAvatarModel? Create(DummyType type, int atlasNumber) => type switch
    {
        DummyType.Butler => Butler(),
        DummyType.Maid => Maid(),
        DummyType.PhysicalTeacher => PhysicalTeacher(),
        DummyType.CharmTeacher => CharmTeacher(),
        DummyType.BrainTeacher => BrainTeacher(),
        DummyType.AlmightyTeacher => AlmightyTeacher(),
        DummyType.Knight => Knight(),
        DummyType.Minister => Minister(),
        DummyType.Princess => Princess(),
        DummyType.Prince => Prince(),
        DummyType.Queen => Queen(),
        DummyType.King => King(),
        DummyType.KnightFollower => KnightFollower(atlasNumber),
        DummyType.MinisterFollower => MinisterFollower(atlasNumber),
        DummyType.PrincessFollower => PrincessFollower(atlasNumber),
        DummyType.PrinceFollower => PrinceFollower(atlasNumber),
        DummyType.QueenFollower => QueenFollower(atlasNumber),
        DummyType.KingFollower => KingFollower(atlasNumber),
        DummyType.Prince2 => Prince2(),
        DummyType.Prince2Follower => Prince2Follower(atlasNumber),
        DummyType.Maron => Maron(),
        DummyType.Caron => Caron(),
        DummyType.MaronJumbo => MaronJumbo(),
        DummyType.CaronJumbo => CaronJumbo(),
        DummyType.ButlerJumbo => ButlerJumbo(),
        _ => null,
    };

    /// <summary>
    /// All abilities are 0 while every skill is at its highest. ButlerJumbo starts from this
    /// method, so changes here reach it too.
    /// </summary>
    public static DummyAvatarModel Butler() => Make(DummyType.Butler, "ButlerAtlas", Gender.Male, 99)
        .Able(0, 0, 0, 0).Master().Graduated(College.Enlightenment, isTop: true);

    public static DummyAvatarModel Maid() => Make(DummyType.Maid, "MaidAtlas", Gender.Female, 18).Able(10, 10, 10, 10);

    public static DummyAvatarModel PhysicalTeacher() => Make(DummyType.PhysicalTeacher, "PhysicalAtlas", Gender.Male, 35)
        .Able(60, 30, 80, 30).Skilled(3, Type.Fishing, Type.Hunting).Graduated(College.Strong, isTop: true);

    public static DummyAvatarModel CharmTeacher() => Make(DummyType.CharmTeacher, "CharmAtlas", Gender.Female, 29)
        .Able(90, 30, 30, 80).Skilled(3, Type.Cooking, Type.Tailoring).Graduated(College.Pheromone, isTop: true);

    public static DummyAvatarModel BrainTeacher() => Make(DummyType.BrainTeacher, "BrainAtlas", Gender.Female, 24)
        .Able(20, 80, 30, 30).Skilled(3, Type.Mining, Type.Smithing).Graduated(College.Serious, isTop: true);

    /// <summary>
    /// Seven skills at level 1; Talking and Voyaging, which Maron and Caron have, are not among
    /// them.
    /// </summary>
    public static DummyAvatarModel AlmightyTeacher() => Make(DummyType.AlmightyTeacher, "AlmightyAtlas", Gender.Male, 30)
        .Able(50, 50, 50, 50)
        .Skilled(1, Type.Cooking, Type.Farming, Type.Fishing, Type.Hunting, Type.Mining, Type.Smithing, Type.Tailoring)
        .Graduated(College.Rich, isTop: false);

    public static DummyAvatarModel Knight() => Make(DummyType.Knight, "KnightAtlas", Gender.Male, 45)
        .Able(50, 100, 100, 100).Skilled(3, Type.Hunting, Type.Smithing).Married();

    /// <summary>
    /// Skilled sets only the types it names, so it can be chained to give different levels: Fishing
    /// gets 1 and Mining 3.
    /// </summary>
    public static DummyAvatarModel Minister() => Make(DummyType.Minister, "MinisterAtlas", Gender.Male, 60)
        .Able(10, 120, 10, 10).Skilled(1, Type.Fishing).Skilled(3, Type.Mining).Graduated(College.Serious, isTop: true);

    public static DummyAvatarModel Princess() => Make(DummyType.Princess, "PrincessAtlas", Gender.Female, 18)
        .Able(80, 30, 30, 80).Skilled(3, Type.Tailoring).Graduated(College.Pheromone, isTop: true);

    /// <summary>
    /// Prince2 borrows this character's name by passing "Prince" to Make, so both read the key
    /// DummyAvatarModel.PrinceName.
    /// </summary>
    public static DummyAvatarModel Prince() => Make(DummyType.Prince, "PrinceAtlas", Gender.Male, 13)
        .Able(99, 10, 10, 10).Skilled(1, Type.Smithing);

    public static DummyAvatarModel Queen() => Make(DummyType.Queen, "QueenAtlas", Gender.Female, 38)
        .Able(30, 50, 30, 50).Skilled(1, Type.Cooking, Type.Farming).Graduated(College.Normal, isTop: false).Married();

    public static DummyAvatarModel King() => Make(DummyType.King, "KingAtlas", Gender.Male, 100).Able(100, 1, 1, 1).Married();

    /// <summary>
    /// Followers get a picture, gender, age and name only; no abilities, skills or degree are set
    /// for them.
    /// </summary>
    public static DummyAvatarModel KnightFollower(int number) => Follower(DummyType.KnightFollower, number, Gender.Male, 27);

    public static DummyAvatarModel MinisterFollower(int number) => Follower(DummyType.MinisterFollower, number, Gender.Female, 21);

    public static DummyAvatarModel PrincessFollower(int number) => Follower(DummyType.PrincessFollower, number, Gender.Male, 16);

    public static DummyAvatarModel PrinceFollower(int number) => Follower(DummyType.PrinceFollower, number, Gender.Female, 6);

    public static DummyAvatarModel QueenFollower(int number) => Follower(DummyType.QueenFollower, number, Gender.Male, 29);

    public static DummyAvatarModel KingFollower(int number) => Follower(DummyType.KingFollower, number, Gender.Female, 26);

    /// <summary>The prince, grown strong.</summary>
    public static DummyAvatarModel Prince2() => Make(DummyType.Prince2, "Prince2Atlas", Gender.Male, 13, "Prince").Able(1, 200, 200, 200).Master();

    /// <summary>
    /// Has a name key of its own, DummyAvatarModel.Prince2FollowerName, although Prince2 shares
    /// that of the prince.
    /// </summary>
    public static DummyAvatarModel Prince2Follower(int number) => Follower(DummyType.Prince2Follower, number, Gender.Male, 30);

    public static DummyAvatarModel Maron() => Make(DummyType.Maron, "MaronAtlas", Gender.Female, 17)
        .Able(90, 15, 80, 110).Skilled(2, Type.Talking).Skilled(3, Type.Tailoring, Type.Voyaging);

    /// <summary>
    /// Talking and Voyaging are the reverse of Maron's: here Voyaging is 2 and Talking 3.
    /// </summary>
    public static DummyAvatarModel Caron() => Make(DummyType.Caron, "CaronAtlas", Gender.Female, 17)
        .Able(20, 80, 15, 110).Skilled(2, Type.Voyaging).Skilled(3, Type.Cooking, Type.Talking);

    /// <summary>
    /// Only the atlas differs from Maron. The type stays DummyType.Maron, not MaronJumbo, so code
    /// that must tell the two apart has to look at atlasName. The same holds for the two jumbos
    /// below.
    /// </summary>
    public static DummyAvatarModel MaronJumbo() => Maron().DrawnFrom("MaronJumboAtlas");

    public static DummyAvatarModel CaronJumbo() => Caron().DrawnFrom("CaronJumboAtlas");

    public static DummyAvatarModel ButlerJumbo() => Butler().DrawnFrom("ButlerJumboAtlas");

    /// <summary>A guest of the town who does the butler's work. Null for one who has no figure.</summary>
    public static DummyAvatarModel? CollaborationButler(EvtCollaboration.Category category) => category switch
    {
        EvtCollaboration.Category.KetterlyMascot => Make(DummyType.Butler, "MopselAtlas", Gender.Male, guestAge),
        EvtCollaboration.Category.GuestMascot => Make(DummyType.Butler, "QuilletAtlas", Gender.Female, guestAge),
        _ => null,
    };

    /// <summary>
    /// The atlas name is the enum member's name and the number padded to two digits: KnightFollower
    /// with 3 gives KnightFollowerAtlas03, and 12 gives KnightFollowerAtlas12. Renaming the member
    /// therefore asks for another picture.
    /// </summary>
    private static DummyAvatarModel Follower(DummyType type, int number, Gender gender, int age) =>
        Make(type, $"{type}Atlas{number:D2}", gender, age);

    /// <summary>
    /// The id is the same for all, so it can't tell two characters apart. Without a name the type's
    /// own name makes the key: Maid reads DummyAvatarModel.MaidName, and the guests of
    /// CollaborationButler, being of type Butler, are named as the butler is. The text is fetched
    /// here, once, in the language of that moment.
    /// </summary>
    private static DummyAvatarModel Make(DummyType type, string atlasName, Gender gender, int age, string? name = null) => new()
    {
        id = dummyId,
        type = type,
        atlasName = atlasName,
        gender = gender,
        fixedAge = age,
        name = Localization.Get($"DummyAvatarModel.{name ?? $"{type}"}Name"),
    };

    /// <summary>
    /// The characters above pass four bare numbers, so the order of these parameters must stay: the
    /// knight's 50, 100, 100, 100 means personality 50 and the rest 100.
    /// </summary>
    private static DummyAvatarModel Able(this DummyAvatarModel avatar, int personality, int intelligence, int vitality, int charm)
    {
        avatar.ability.Update(personality, intelligence, vitality, charm);
        return avatar;
    }

    private static DummyAvatarModel Skilled(this DummyAvatarModel avatar, int level, params ReadOnlySpan<Type> types)
    {
        // Without the tables the chain goes on and the skills are left out. Nothing adds them
        // later; the character has to be made again after loading.
        if (Game.Mst is null)
        {
            return avatar;
        }

        foreach (var type in types)
        {
            avatar.skill.SetLevel(type, level);
        }

        return avatar;
    }

    /// <summary>The highest level in everything.</summary>
    private static DummyAvatarModel Master(this DummyAvatarModel avatar)
    {
        // Counts through the enum's numbers with both ends included, so a new skill is mastered
        // only if its number lies between BeginType and LastType.
        for (var type = Type.BeginType; type <= Type.LastType; type++)
        {
            // Goes through Skilled for its check of the tables; before loading, the whole loop
            // changes nothing.
            avatar.Skilled(Skill.levelMax, type);
        }

        return avatar;
    }

    /// <summary>
    /// A second call would replace the first degree, not add to it.
    /// </summary>
    private static DummyAvatarModel Graduated(this DummyAvatarModel avatar, College category, bool isTop)
    {
        avatar.universityDegree = UniversityDegreeModel.CreateReceived(category, isTop);
        return avatar;
    }

    /// <summary>
    /// Makes no avatar for the spouse; the knight, queen and king all get the same spouseId.
    /// </summary>
    private static DummyAvatarModel Married(this DummyAvatarModel avatar)
    {
        avatar.spouseId = unknownSpouseId;
        return avatar;
    }

    /// <summary>
    /// Has to follow Make, whose atlas name it replaces; type, name and all else stay.
    /// </summary>
    private static DummyAvatarModel DrawnFrom(this DummyAvatarModel avatar, string atlasName)
    {
        avatar.atlasName = atlasName;
        return avatar;
    }
}
