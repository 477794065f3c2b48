/*
 * Wraps a row of master data for a course, found by its id or by its skill and starting level.
 */
using Marrowby;

namespace Model;

/// <summary>A course of the school.</summary>
public sealed class MstSkillCurriculum(Data.MstSkillCurriculum data) : IIdentifiedModel
{
    public int Id => data.id;

    public Skill.Type SkillType => data.skillType;

    /// <summary>The level that the pupil has and wants to leave behind.</summary>
    public int SkillLevel => data.skillLevel;

    public int RequiredMoney => data.requiredMoney;

    public int GainedSkillPoint => data.gainedSkillPoint;

    public int RequiredDuration => data.requiredDuration;

    public int RequiredCrystal => data.requiredCrystal;

    public static MstSkillCurriculum? FindByID(int id) => Game.Mst.SkillCurriculums.FindById(id);

    /// <summary>
    /// The level is the one the pupil has now, not the one aimed at: a pupil at level 1 passes 1.
    /// Null when no row matches.
    /// </summary>
    public static MstSkillCurriculum? FindByNextLevelCurriculum(Skill.Type type, int level) =>
        Game.Mst.SkillCurriculums.Find(row => row.SkillType == type && row.SkillLevel == level);
}
