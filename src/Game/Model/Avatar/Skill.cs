/*
 * Stores points alone and derives each level from them through MstSkillPoint, so the two can't
 * disagree. PointOf maps a type to its field, and the methods that read or write by type go
 * through it. The readers and SkillPointAddition first ask IsSkill and answer 0 or false for other
 * types; SetLevel doesn't ask, so there PointOf throws. Setting a level replaces the points.
 */
using Model;

namespace Marrowby;

/// <summary>Points in the nine skills. Levels follow from them by the master data's table.</summary>
public class Skill : SkillEnums
{
    /// <summary>Levels show as one to three stars.</summary>
    public const int levelMax = 3;

    /// <summary>
    /// Writing a field directly is enough to change the level, as no level is cached.
    /// </summary>
    public int farmingPoint;
    public int fishingPoint;
    public int huntingPoint;
    public int miningPoint;
    public int smithingPoint;
    public int cookingPoint;
    public int tailoringPoint;
    public int talkingPoint;
    public int voyagingPoint;

    public int FarmingLevel
    {
        // Each read goes through the skill's rows in the master data again, so keep the result
        // when it is needed often.
        get => GetSkillLevelInType(Type.Farming);
        // Progress within a level is lost: if level 2 takes 100 points, setting 2 on a skill with
        // 150 leaves 100. A level without a row, such as 0 where the table starts at 1, leaves 0
        // points.
        set => SetLevel(Type.Farming, value);
    }

    public int FishingLevel
    {
        get => GetSkillLevelInType(Type.Fishing);
        set => SetLevel(Type.Fishing, value);
    }

    public int HuntingLevel
    {
        get => GetSkillLevelInType(Type.Hunting);
        set => SetLevel(Type.Hunting, value);
    }

    public int MiningLevel
    {
        get => GetSkillLevelInType(Type.Mining);
        set => SetLevel(Type.Mining, value);
    }

    public int SmithingLevel
    {
        get => GetSkillLevelInType(Type.Smithing);
        set => SetLevel(Type.Smithing, value);
    }

    public int CookingLevel
    {
        get => GetSkillLevelInType(Type.Cooking);
        set => SetLevel(Type.Cooking, value);
    }

    public int TailoringLevel
    {
        get => GetSkillLevelInType(Type.Tailoring);
        set => SetLevel(Type.Tailoring, value);
    }

    public int TalkingLevel
    {
        get => GetSkillLevelInType(Type.Talking);
        set => SetLevel(Type.Talking, value);
    }

    public int VoyagingLevel
    {
        get => GetSkillLevelInType(Type.Voyaging);
        set => SetLevel(Type.Voyaging, value);
    }

    /// <summary>The skill points that work brings to a mind.</summary>
    public static int GainedSkillPoint(int exp, int intelligence) => WorkRules.GainedSkillPoint(exp, intelligence);

    /// <summary>0 for what is no skill.</summary>
    public int GetSkillLevelInType(Type type) =>
        IsSkill(type) ? MstSkillPoint.LevelForPoint(type, PointOf(type)) : 0;

    /// <summary>0 for what is no skill.</summary>
    public int GetSkillPointInType(Type type) => IsSkill(type) ? PointOf(type) : 0;

    /// <summary>Gives the points that the level takes, at most those of the highest.</summary>
    public void SetLevel(Type type, int level) =>
        PointOf(type) = MstSkillPoint.FindBySkillTypeAndLv(type, Math.Min(level, levelMax))?.RequiredPoint ?? 0;

    /// <summary>Returns whether the level has risen.</summary>
    public bool SkillPointAddition(Type type, int gainedPoint)
    {
        // Has to come before PointOf, which throws for such a type.
        if (!IsSkill(type))
        {
            return false;
        }

        // Taken before the points change, to compare with afterwards. If level 2 takes 100 points,
        // 90 plus 10 returns true and 100 plus 10 false; a jump over two levels is still a single
        // true.
        var level = GetSkillLevelInType(type);
        PointOf(type) += gainedPoint;
        return GetSkillLevelInType(type) > level;
    }

    /// <summary>How well the avatar bears the same work at a facility again and again.</summary>
    public int SkillFor(MstFacility mstFacility) => 10 * GetSkillLevelInType(mstFacility.ManneriCheckSkillType);

    public void Overwrite(Skill other)
    {
        // Both ends are included, so each value from BeginType to LastType needs a case in
        // PointOf, or this loop throws. A new skill needs its field and its case there.
        for (var type = Type.BeginType; type <= Type.LastType; type++)
        {
            PointOf(type) = other.PointOf(type);
        }
    }

    /// <summary>
    /// A new Skill has 0 in each field, so copying it resets the points while this object stays the
    /// same for those who hold it.
    /// </summary>
    public void Clear() => Overwrite(new Skill());

    private static bool IsSkill(Type type) => type is >= Type.BeginType and <= Type.LastType;

    /// <summary>
    /// Returns the field itself, not its value, which is what lets callers assign to it or add to
    /// it in place.
    /// </summary>
    private ref int PointOf(Type type)
    {
        switch (type)
        {
            case Type.Farming:
                return ref farmingPoint;
            case Type.Fishing:
                return ref fishingPoint;
            case Type.Hunting:
                return ref huntingPoint;
            case Type.Mining:
                return ref miningPoint;
            case Type.Smithing:
                return ref smithingPoint;
            case Type.Cooking:
                return ref cookingPoint;
            case Type.Tailoring:
                return ref tailoringPoint;
            case Type.Talking:
                return ref talkingPoint;
            case Type.Voyaging:
                return ref voyagingPoint;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, "This is no skill.");
        }
    }
}
