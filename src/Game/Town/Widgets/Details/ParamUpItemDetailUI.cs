using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An item that raises an avatar's ability or skill: by how much, and up to which limit.</summary>
public class ParamUpItemDetailUI : DetailUI<MstItem>
{
    [Authored]
    private Label itemNameLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("By how much.")]
    private Label paramPowerLabel = null!;

    [Authored("Up to where.")]
    private Label limitValueLabel = null!;

    [Authored("Only for men.")]
    private Picture maleIconSprite = null!;

    [Authored("Only for women.")]
    private Picture femaleIconSprite = null!;

    protected override void UpdateView(MstItem mst)
    {
        itemNameLabel.Text = mst.Name;
        descriptionLabel.Text = mst.Description;
        maleIconSprite.Object.SetActive(mst.IsUsableOnlyMale);
        femaleIconSprite.Object.SetActive(mst.IsUsableOnlyFemale);
        var kind = mst.IsAbilityItem ? ItemDecorator.AbilityText(mst)
            : mst.IsSkillItem ? string.Format(Localization.Get("Common.Avatar.Skill.Level"), ItemDecorator.SkillText(mst))
            : "";
        paramPowerLabel.Text = kind + mst.Power.ToString("+0;-0;+0", CultureInfo.InvariantCulture);

        // Screens show the level of a skill in stars. The item brings points towards them.
        limitValueLabel.Text = kind + string.Format(
            Localization.Get("ParamUpItemDetailUI.Effective.Limit"), mst.IsSkillItem ? AvatarDecorator.SkillLevelText(mst.LimitValue) : mst.LimitValue);
    }
}
