#nullable disable // What an answer leaves out stays null.

using Data;
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// A person of the game: of the player's family or another one, a marriage candidate, or a fixed character such as the butler. Answers
/// are read straight into it, and collections, screens and the field share it.
/// </summary>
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

    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public Work work = new();

    public UniversityDegreeModel universityDegree;
    public AvatarTalismanEffect talismanEffect;

    /// <summary>The owner, with avatars of other players.</summary>
    public UserProfile user;

    /// <summary>The age whatever the time, for the first-run tutorial and fixed characters.</summary>
    public int? fixedAge;

    /// <summary>The looks, part by part.</summary>
    [JsonIgnore]
    public Traits traits;

    /// <summary>Where the pictures of the looks lie.</summary>
    [JsonIgnore]
    public Resource resource;

    private UserProfileModel userProfile;

    public AvatarModel()
    {
        traits = new Traits(this, null);
        resource = new Resource(this);
    }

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

    public bool IsNew => id is null;

    /// <summary>A retired head leads no more.</summary>
    public bool IsHead
    {
        get => isHead && !retired;
        set => isHead = value;
    }

    public bool IsMale => gender == Gender.Male;

    public bool IsFemale => gender == Gender.Female;

    public bool IsAdopted => origin == Origin.Adopted;

    /// <summary>The parents of such an avatar aren't shown.</summary>
    public bool IsFamilyRelationExcept => origin is Origin.Adopted or Origin.Gifted;

    public bool IsMarried => spouseId is not null;

    public bool MarriageActivity => marriageActivity;

    public bool IsClarified => clarified || retired || (id is { } own && AvatarModelPool.IsClarified(own));

    public bool CanClarify => !IsClarified;

    /// <summary>The owner; null for the player's own family.</summary>
    public UserProfileModel UserProfile => user is null ? null : userProfile ??= new UserProfileModel(user);

    public bool IsButler => Is(DummyType.Butler);

    public bool IsMaid => Is(DummyType.Maid);

    public bool IsPhysicalTeacher => Is(DummyType.PhysicalTeacher);

    public bool IsCharmTeacher => Is(DummyType.CharmTeacher);

    public bool IsBrainTeacher => Is(DummyType.BrainTeacher);

    public bool IsAlmightyTeacher => Is(DummyType.AlmightyTeacher);

    public bool IsSpouseOf(AvatarModel avatar) => id is not null && avatar.spouseId == id;

    /// <summary>False for avatars that came from elsewhere, even when they have parents here now.</summary>
    public bool IsChildOf(AvatarModel avatar) =>
        id is not null && avatar.id is not null && origin == Origin.Local && (fatherId == avatar.id || motherId == avatar.id);

    /// <summary>One common parent is enough. An avatar with a parent is its own sibling too.</summary>
    public bool IsSiblingOf(AvatarModel avatar) =>
        id is not null && origin != Origin.Gifted
        && ((fatherId is not null && fatherId == avatar.fatherId) || (motherId is not null && motherId == avatar.motherId));

    private bool Is(DummyType type) => this is DummyAvatarModel dummy && dummy.type == type;
}
