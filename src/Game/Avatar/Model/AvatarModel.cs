#nullable disable // What an answer leaves out stays null.

using Data;

namespace Marrowby;

/// <summary>A person of the game. Answers are read straight into it.</summary>
public partial class AvatarModel : AvatarModelEnums
{
    /// <summary>Absent until the server has stored the avatar.</summary>
    public int? id;

    public int userId;
    public string name;
    public int? spouseId;
    public int? fatherId;
    public int? motherId;
    public Gender gender;

    /// <summary>The player whose family the avatar comes from.</summary>
    public int? familyId;

    public Origin origin;
    public bool retired;
    public GameTime birthday;
    public GameTime? busyUntil;
    public GameTime? pregnantAt;
    public State state;
    public Ability ability = new();
    public Costume costume = new();
    public Skill skill = new();

    /// <summary>The exact abilities have been revealed.</summary>
    public bool clarified;

    public bool isHead;
    public bool marriageActivity;

    /// <summary>Seven looks, then five colours.</summary>
    public List<int> trait = [];

    public Work work = new();
    public UniversityDegreeModel universityDegree;
    public AvatarTalismanEffect talismanEffect;

    /// <summary>The owner, with avatars of other players.</summary>
    public UserProfile user;

    /// <summary>The age whatever the time, for the first-run tutorial and fixed characters.</summary>
    public int? fixedAge;

    public bool IsMale => gender == Gender.Male;

    public bool IsFemale => gender == Gender.Female;

    public enum Origin
    {
        Local = 0,
        Foreign = 1,
        Npc = 2,
        Adopted = 3,
        Gifted = 4,
    }

    public enum State
    {
        Unassigned = 0,
        Voyaging = 1,
    }

    /// <summary>What the avatar wears.</summary>
    public class Costume
    {
        public int mstCostumeId;
        public int mstCostumeColorId;
    }
}
