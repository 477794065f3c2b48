/*
 * Holds the player's wishes for a spouse and puts them into words for the screen.
 * ChurchSearchParameter derives each text from its fields at the moment of reading, and
 * ChurchSearchSummary copies those texts into its labels when Show is called. A wish that changes
 * later therefore needs another Show.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Both ages are inside.</summary>
public readonly record struct ChurchAgeRange(int min, int max);

/// <summary>What the player wishes of a spouse. An age or a level of 0 asks for nothing.</summary>
public sealed record ChurchSearchParameter
{
    /// <summary>
    /// The bands neither overlap nor leave gaps from 18 to 45. AgeRangeText compares against them,
    /// so a band offered elsewhere must be here too to get its own text.
    /// </summary>
    public static readonly ChurchAgeRange[] ageRangeTable = [new(18, 19), new(20, 24), new(25, 29), new(30, 34), new(35, 39), new(40, 45)];

    public AvatarModel.Gender gender;
    public int ageMin;
    public int ageMax;
    public MstRank.Categories rankCategory;
    public Skill.Type skill1Type;
    public int skill1Level;
    public Skill.Type skill2Type;
    public int skill2Level;
    public Skill.Type skill3Type;
    public int skill3Level;

    /// <summary>Only avatars that look for a partner themselves.</summary>
    public bool marriageActivity;

    public string AgeText => AgeRangeText(ageMin, ageMax);

    public string RankCategoryText => MstRankDecorator.CategoryName(rankCategory);

    public string Skill1Text => SkillText(skill1Type, skill1Level);

    public string Skill2Text => SkillText(skill2Type, skill2Level);

    public string Skill3Text => SkillText(skill3Type, skill3Level);

    /// <summary>
    /// Both ends must equal those of one band, which works because record structs compare by value.
    /// 20 and 24 give the range text, while 20 and 29, or 0 and 0, give the text for none.
    /// </summary>
    public static string AgeRangeText(int min, int max) => ageRangeTable.Contains(new ChurchAgeRange(min, max))
        ? string.Format(Localization.Get("ChurchSearchParameter.AgeRangeText"), min, max)
        : Localization.Get("ChurchSearchParameter.AgeRangeText.None");

    /// <summary>
    /// The level alone decides whether there is a wish, so a type with level 0 still reads as none.
    /// At level 3 the skill's name is followed by a second line with the level mark three times.
    /// </summary>
    public static string SkillText(Skill.Type type, int level) => level < 1
        ? Localization.Get("ChurchSearchParameter.SkillText.None")
        : AvatarDecorator.SkillText(type) + "\n" + string.Concat(Enumerable.Repeat(Localization.Get("ChurchSearchParameter.SkillText.Level"), level));
}

/// <summary>The wishes, in words.</summary>
public class ChurchSearchSummary : Component
{
    [Authored]
    private Label ageLabel = null!;

    [Authored]
    private Label rankLabel = null!;

    [Authored]
    private Label skill1Label = null!;

    [Authored]
    private Label skill2Label = null!;

    [Authored]
    private Label skill3Label = null!;

    [Authored]
    private SceneObject marriageActivityCheckIcon = null!;

    public void Show(ChurchSearchParameter wish)
    {
        (ageLabel.Text, rankLabel.Text) = (wish.AgeText, wish.RankCategoryText);
        (skill1Label.Text, skill2Label.Text, skill3Label.Text) = (wish.Skill1Text, wish.Skill2Text, wish.Skill3Text);
        marriageActivityCheckIcon.SetActive(wish.marriageActivity);
    }
}
