namespace Marrowby;

/// <summary>What a family can do: in each skill, the highest level that one of them has.</summary>
public class FamilySkillCalculator
{
    private readonly int[] skillLevels = new int[(int)Skill.Type.TypeCount];

    public FamilySkillCalculator()
    {
    }

    public FamilySkillCalculator(List<AvatarModel> models) => CollectFamilySkill(models);

    public int this[int type] => skillLevels[type];

    public int this[Skill.Type type] => skillLevels[(int)type];

    public void Clear() => Array.Clear(skillLevels);

    /// <summary>Adds people to those collected before.</summary>
    public void CollectFamilySkill(List<AvatarModel> models)
    {
        foreach (var model in models)
        {
            for (var type = Skill.Type.BeginType; type <= Skill.Type.LastType; type++)
            {
                ref var level = ref skillLevels[(int)type];
                level = Math.Max(level, model.skill.GetSkillLevelInType(type));
            }
        }
    }
}
