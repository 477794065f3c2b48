/*
 * Turns the prebuilt people into printable roles, pairing a Person with a name, an atlas name and
 * an idle clip. New, Teacher and FollowersOf hold the naming rules, and All runs them once when
 * the class is initialised, which also builds the people it reads from Court, Followers and the
 * other cast classes. Jumbos then derives its larger roles from All, so a figure has to be listed
 * there first.
 */
namespace Marrowby.ContentBuilder.People;

/// <summary>
/// A figure with a prebuilt look: its name, the atlas it is drawn from, and how it likes to stand. A jumbo is printed twice as
/// large.
/// </summary>
public sealed record Role(string Name, string Atlas, Person Person, Clip Bearing)
{
    /// <summary>
    /// An init property with a default, so the helpers below needn't pass it. Jumbos sets it to 2
    /// through a with copy.
    /// </summary>
    public int Size { get; init; } = 1;
}

/// <summary>All figures that aren't made from traits. The names of the atlases are those of the fixed avatar models.</summary>
public static class CastBook
{
    /// <summary>
    /// Atlas names are distinct in this list but role names are not: the two looks of a follower
    /// share one name, so a lookup by Name alone can't tell them apart.
    /// </summary>
    public static readonly IReadOnlyList<Role> All =
    [
        New("Butler", Household.Butler, "Serving"), New("Maid", Household.Maid, "Dusting"),
        Teacher("Physical", Teachers.PhysicalTeacher), Teacher("Charm", Teachers.CharmTeacher), Teacher("Brain", Teachers.BrainTeacher),
        Teacher("Almighty", Teachers.AlmightyTeacher),
        New("Maron", Hostesses.Maron, "Maron"), New("Caron", Hostesses.Caron, "Caron"),
        New("Knight", Court.Knight, "Knight"), New("Minister", Court.Minister, "Minister"), New("Princess", Court.Princess, "Princess"),
        New("Prince", Court.Prince, "Prince"), New("Prince2", Court.Prince2, "Prince2"), New("Queen", Court.Queen, "Queen"),
        New("King", Court.King, "King"),
        .. FollowersOf("Knight", Followers.KnightFollower01, Followers.KnightFollower02),
        .. FollowersOf("Minister", Followers.MinisterFollower01, Followers.MinisterFollower02),
        .. FollowersOf("Princess", Followers.PrincessFollower01, Followers.PrincessFollower02),
        .. FollowersOf("Prince", Followers.PrinceFollower01, Followers.PrinceFollower02),
        .. FollowersOf("Queen", Followers.QueenFollower01, Followers.QueenFollower02),
        .. FollowersOf("King", Followers.KingFollower01, Followers.KingFollower02),
        .. FollowersOf("Prince2", Followers.Prince2Follower01, Followers.Prince2Follower02),
        New("Merchant", Townsfolk.Merchant, "Merchant"), New("MarketWoman", Townsfolk.MarketWoman, "ShoppingComplete"),
        New("SeaCaptain", Townsfolk.SeaCaptain, "SeaCaptain"),
        New("Pirate", Townsfolk.Pirate, "Pirate"), New("Priest", Townsfolk.Priest, "Priest"),
        New("Schoolmistress", Townsfolk.Schoolmistress, "Schoolmistress"),
        New("Stationmaster", Townsfolk.Stationmaster, "Stationmaster"),
    ];

    /// <summary>
    /// The filter compares exact names, so renaming one of these three in All drops its jumbo
    /// without an error. Maron, for instance, keeps her person and clip but gets MaronJumboAtlas
    /// and size 2. The query runs anew on each enumeration and yields fresh copies.
    /// </summary>
    public static IEnumerable<Role> Jumbos => All.Where(role => role.Name is "Butler" or "Maron" or "Caron")
        .Select(role => role with { Atlas = role.Name + "JumboAtlas", Size = 2 });

    /// <summary>
    /// The name fixes the atlas while the clip set is passed separately, as the two can differ:
    /// Butler is drawn from ButlerAtlas but idles with the set Serving.
    /// </summary>
    private static Role New(string name, Person person, string set) => new(name, name + "Atlas", person, Animations.Find("Idle", set));

    /// <summary>
    /// New gets the bare subject, so the atlas is named without the suffix, and only then is the
    /// name replaced. Brain ends up as BrainTeacher with the atlas BrainAtlas; passing the full
    /// name to New would give BrainTeacherAtlas instead.
    /// </summary>
    private static Role Teacher(string subject, Person person) =>
        New(subject, person, subject + "Teacher") with { Name = subject + "Teacher" };

    /// <summary>
    /// The order of the looks decides the atlas number, counted from 1 with two digits: the second
    /// look of King is KingFollower on KingFollowerAtlas02. The followers share the one idle set
    /// Follower, whichever noble they belong to.
    /// </summary>
    private static IEnumerable<Role> FollowersOf(string noble, params Person[] looks) => looks.Select((look, i) =>
        new Role($"{noble}Follower", $"{noble}FollowerAtlas{i + 1:D2}", look, Animations.Find("Idle", "Follower")));
}
