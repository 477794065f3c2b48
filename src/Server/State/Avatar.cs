using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>A person of any family, as saved and as sent.</summary>
public sealed class Avatar
{
    /// <summary>Not sent for people who belong to no household yet, because the client tells them by that.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int Id { get; set; }

    public int UserId { get; set; }

    public string Name { get; set; } = "";

    public int? SpouseId { get; set; }

    public int? FatherId { get; set; }

    public int? MotherId { get; set; }

    public AvatarModelEnums.Gender Gender { get; set; }

    /// <summary>The player whose family the avatar comes from.</summary>
    public int? FamilyId { get; set; }

    public AvatarOrigin Origin { get; set; }

    public bool Retired { get; set; }

    public GameTime Birthday { get; set; }

    public AvatarState State { get; set; }

    public Ability Ability { get; set; } = new();

    public WornCostume Costume { get; set; } = new();

    public Skill Skill { get; set; } = new();

    public bool Clarified { get; set; }

    public bool IsHead { get; set; }

    /// <summary>Which head of the family this is or was, from 1; 0 for all others.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int HeadGeneration { get; set; }

    public bool MarriageActivity { get; set; }

    /// <summary>Seven looks and five colours.</summary>
    public List<int> Trait { get; set; } = [];

    public Work Work { get; set; } = new();

    /// <summary>
    /// Bonus that the player's talismans give the avatar, worked out at each load of the household; null without talismans.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public Data.AvatarTalismanEffect? TalismanEffect { get; set; }

    public UniversityDegree? UniversityDegree { get; set; }

    /// <summary>When a married woman's next child is due.</summary>
    public GameTime? NextChildAt { get; set; }

    /// <summary>Names a person on offer for marriage or adoption. All others have neither this nor the next three.</summary>
    public string? HashCode { get; set; }

    public Relationship? Relationship { get; set; }

    public int? RankLevel { get; set; }

    public bool? Rare { get; set; }
}

/// <summary>How the butler introduces a person. Sent by these names.</summary>
public enum Relationship
{
    weirdo = 0,
    dreamboat = 1,
    attractive = 2,
    pleasing = 3,
    unsavory = 4,
    newComer = 5,
    intelligent = 6,
    vital = 7,
    charming = 8,
}

public enum AvatarOrigin
{
    Local = 0,
    Foreign = 1,
    Npc = 2,
    Adopted = 3,
    Gifted = 4,
}

public enum AvatarState
{
    Unassigned = 0,
    Voyaging = 1,
}

public sealed class Ability
{
    public int Personality { get; set; }

    public int Intelligence { get; set; }

    public int Vitality { get; set; }

    public int Charm { get; set; }

    /// <summary>The personality that the avatar likes best in a spouse.</summary>
    public int Favorite { get; set; }
}

public sealed class WornCostume
{
    public int MstCostumeId { get; set; }

    public int MstCostumeColorId { get; set; }
}

/// <summary>Points in the nine skills; levels follow from the master data.</summary>
public sealed class Skill
{
    public int FarmingPoint { get; set; }

    public int FishingPoint { get; set; }

    public int HuntingPoint { get; set; }

    public int MiningPoint { get; set; }

    public int SmithingPoint { get; set; }

    public int CookingPoint { get; set; }

    public int TailoringPoint { get; set; }

    public int TalkingPoint { get; set; }

    public int VoyagingPoint { get; set; }

    public int Of(SkillEnums.Type type) => type switch
    {
        SkillEnums.Type.Farming => FarmingPoint,
        SkillEnums.Type.Fishing => FishingPoint,
        SkillEnums.Type.Hunting => HuntingPoint,
        SkillEnums.Type.Mining => MiningPoint,
        SkillEnums.Type.Smithing => SmithingPoint,
        SkillEnums.Type.Cooking => CookingPoint,
        SkillEnums.Type.Tailoring => TailoringPoint,
        SkillEnums.Type.Talking => TalkingPoint,
        SkillEnums.Type.Voyaging => VoyagingPoint,
        _ => 0,
    };

    /// <summary>Adds to no skill when the work taught none.</summary>
    public void Add(SkillEnums.Type type, int points)
    {
        switch (type)
        {
            case SkillEnums.Type.Farming: FarmingPoint += points; break;
            case SkillEnums.Type.Fishing: FishingPoint += points; break;
            case SkillEnums.Type.Hunting: HuntingPoint += points; break;
            case SkillEnums.Type.Mining: MiningPoint += points; break;
            case SkillEnums.Type.Smithing: SmithingPoint += points; break;
            case SkillEnums.Type.Cooking: CookingPoint += points; break;
            case SkillEnums.Type.Tailoring: TailoringPoint += points; break;
            case SkillEnums.Type.Talking: TalkingPoint += points; break;
            case SkillEnums.Type.Voyaging: VoyagingPoint += points; break;
        }
    }
}

/// <summary>Pieces of work in hand, and the last three places worked at.</summary>
public sealed class Work
{
    public int Count { get; set; }

    public int? FirstMstFacilityId { get; set; }

    public int? SecondMstFacilityId { get; set; }

    public int? ThirdMstFacilityId { get; set; }

    /// <summary>An outing without a place, as building or exploring, is remembered as none.</summary>
    public void Remember(int? mstFacilityId)
    {
        ThirdMstFacilityId = SecondMstFacilityId;
        SecondMstFacilityId = FirstMstFacilityId;
        FirstMstFacilityId = mstFacilityId;
    }
}
