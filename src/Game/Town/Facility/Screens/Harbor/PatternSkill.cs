using Model;

namespace Marrowby;

public static class PatternSkill
{
    /// <summary>Whether an avatar of the town shown can sew the costume of a pattern.</summary>
    public static bool IsSkillFulCostume(this CostumePatternLineupModel pattern) =>
        MstItemRecipe.FindByMstCostumeId(MstCostume.FindByPatternID(pattern.mstItemId)!.Id)!.isSkillOk(AvatarManager.Instance.Collection);
}
