using Marrowby;
using Marrowby.Engine;

namespace Model;

/// <summary>A university: whom it takes, and what its graduates gain.</summary>
public sealed class MstUniversity(Data.MstUniversity data) : MstUniversityEnums, IIdentifiedModel
{
    /// <summary>How far a graduate's gain can go beyond the stated one.</summary>
    public const int MaxAdditionalAbilityApply = 3;

    public int Id => data.id;

    public Categories Category => data.category;

    public bool Enabled => data.enabled;

    public string Name => data.name;

    public string FullName => string.Format(Localization.Get("MstUniversity.FullName"), Name);

    public string Description => data.description;

    /// <summary>Its coat of arms.</summary>
    public string ImagePath => $"Icons/Facility/University{Category}";

    /// <summary>It takes examinees, and the player's town is far enough for it.</summary>
    public bool IsOpenToPlayer => !IsLocked() && Game.User.IsActivateUniversity(this);

    public int RequiredLevel => data.requiredLevel;

    public int RequiredRankLevel => data.requiredRankLevel;

    public List<MstUniversityRequirement> Requirements { get; } =
        data.requirements.ToModels(requirement => new MstUniversityRequirement(requirement));

    /// <summary>In percent.</summary>
    public int PassRate => data.passRate;

    public int TopMaleCostumePatternId => data.topMaleCostumePatternId;

    public int TopFemaleCostumePatternId => data.topFemaleCostumePatternId;

    public MstItem? TopMaleCostumePattern => MstItem.FindById(TopMaleCostumePatternId);

    public MstItem? TopFemaleCostumePattern => MstItem.FindById(TopFemaleCostumePatternId);

    public int AbilityLowerLimit => data.abilityLowerLimit;

    /// <summary>An ability at or above it gains nothing.</summary>
    public int AbilityUpperLimit => data.abilityUpperLimit;

    public int AppliedVitality => data.appliedVitality;

    public int AppliedIntelligence => data.appliedIntelligence;

    public int AppliedCharm => data.appliedCharm;

    public int AppliedVitalityMin => AppliedVitality;

    public int AppliedIntelligenceMin => AppliedIntelligence;

    public int AppliedCharmMin => AppliedCharm;

    public int AppliedVitalityMax => CalcAppliedMax(AppliedVitality);

    public int AppliedIntelligenceMax => CalcAppliedMax(AppliedIntelligence);

    public int AppliedCharmMax => CalcAppliedMax(AppliedCharm);

    public static MstUniversity? FindByID(int id) => Game.Mst.Universities.FindById(id);

    public static MstUniversity? FindByCategory(Categories category) =>
        Game.Mst.Universities.Find(row => row.Category == category);

    public static List<MstUniversity> OpenedUniversities() => Game.Mst.Universities.FindAll(row => row.Enabled);

    public static int OpenedCount() => Game.Mst.Universities.Count(row => row.Enabled);

    /// <summary>Further from zero; what leaves an ability alone can lower it.</summary>
    public int CalcAppliedMax(int value) => value + (value > 0 ? MaxAdditionalAbilityApply : -MaxAdditionalAbilityApply);

    /// <summary>The first condition on an ability; null when the university asks nothing of it.</summary>
    public MstUniversityRequirement? FindRequirement(MstUniversityRequirement.Categories category) =>
        Requirements.Find(requirement => requirement.Category == category);

    public bool IsLocked() => !Enabled;

    public bool IsRequirementsMet(AvatarModel avatar) => Requirements.TrueForAll(requirement => requirement.IsRequirementMet(avatar));
}
