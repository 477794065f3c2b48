/*
 * Describes universities as plain rows, each with its own list of entry conditions. A condition is
 * data, not code: a category names what is measured, and an operator says how it compares with the
 * value.
 */
#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>A university, its entry terms and what it teaches.</summary>
public struct MstUniversity
{
    public int id;
    public Model.MstUniversityEnums.Categories category;
    public string name;
    public string description;
    public int requiredLevel;
    public int requiredRankLevel;
    /// <summary>
    /// Stays null when the document leaves the key out, so check it before looping.
    /// </summary>
    public MstUniversityRequirement[] requirements;
    public int passRate;
    public int topMaleCostumePatternId;
    public int topFemaleCostumePatternId;
    public int appliedVitality;
    public int appliedIntelligence;
    public int appliedCharm;
    public int abilityUpperLimit;
    public int abilityLowerLimit;
    public bool enabled;
}

/// <summary>One ability limit of an entrant.</summary>
public struct MstUniversityRequirement
{
    public Model.MstUniversityRequirementEnums.Categories category;
    public Model.MstUniversityRequirementEnums.RelationalOperators relationalOperator;
    public int value;
}
