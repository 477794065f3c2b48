#nullable disable // What the document leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>One shape of a face part or of hair.</summary>
public struct MstAvatarTrait
{
    public int id;
    public Model.MstAvatarTraitEnums.Categories category;
    public bool setHair;
    public string name;
    public string maleImagePath;
    public string femaleImagePath;
    public int? specifiedMaleMstAvatarTraitColorId;
    public int? specifiedFemaleMstAvatarTraitColorId;
    public GameTime? visibleAt;
}

/// <summary>One colour of a face part or of hair.</summary>
public struct MstAvatarTraitColor
{
    public int id;
    public Model.MstAvatarTraitEnums.Categories category;
    public int rgb;
    public string imagePath;
}

/// <summary>A costume for one gender, with the colours it comes in.</summary>
public struct MstCostume
{
    public int id;
    public int costumePatternId;
    public AvatarModelEnums.Gender gender;
    public int rarity;
    public string name;
    public string imagePath;
    public int[] colors;
    public int crystal;
    public int requiredRankLevel;
    public bool motionFlg;
}

/// <summary>A cloth colour.</summary>
public struct MstCostumeColor
{
    public int id;
    public string imagePath;
}

/// <summary>A lesson of the school.</summary>
public struct MstSkillCurriculum
{
    public int id;
    public SkillEnums.Type skillType;
    public int skillLevel;
    public int requiredMoney;
    public int gainedSkillPoint;
    public int requiredDuration;
    public int requiredCrystal;
}

/// <summary>The skill points that a skill level needs.</summary>
public struct MstSkillPoint
{
    public SkillEnums.Type skillType;
    public int level;
    public int requiredPoint;
}

/// <summary>A polite refusal of a marriage proposal.</summary>
public struct MstProposalRejectMessage
{
    public int id;
    public Model.MstProposalRejectMessageEnums.Categories category;
    public string message;
}
