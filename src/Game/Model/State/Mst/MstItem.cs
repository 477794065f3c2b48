/*
 * Wraps one item record and works out what kind of item it is. Two strings decide that: Type,
 * mostly compared as a whole, and Keyword, which CheckKeyword compares by its beginning with the
 * word lists below. SkillType, IsAbilityUp and IsSkillUp combine those checks, and nothing is
 * cached, so each call evaluates them again. FindById and, for costume patterns, ImagePath go
 * beyond the record to the loaded tables.
 */
using Marrowby;

namespace Model;

/// <summary>Anything that barn, silo or cabin can hold.</summary>
public sealed class MstItem(Data.MstItem data) : IIdentifiedModel
{
    /// <summary>Lists of rewards and prices name crystals by this id.</summary>
    public const int CRYSTAL_ID = 10000;

    /// <summary>Lists of rewards and prices name coins by this id.</summary>
    public const int COIN_ID = 20000;

    /// <summary>
    /// Each form needs its own entry, since "vitality_m_up" doesn't begin with "vitality_up".
    /// </summary>
    private static readonly string[] vitalityWords = ["vitality_up", "vitality_m_up", "vitality_f_up"];
    private static readonly string[] intelligenceWords = ["intelligence_up", "intelligence_m_up", "intelligence_f_up"];
    private static readonly string[] charmWords = ["charm_up", "charm_m_up", "charm_f_up"];
    /// <summary>
    /// Holds both directions, so IsPersonality alone doesn't tell whether the item raises or
    /// lowers.
    /// </summary>
    private static readonly string[] personalityWords = ["personality_up", "personality_down"];
    /// <summary>
    /// None of the nine skill words, from here to voyagingWords, is the beginning of another. A
    /// keyword therefore fits at most one, and the order of the checks in SkillType doesn't affect
    /// the result.
    /// </summary>
    private static readonly string[] farmingWords = ["farming_up"];
    private static readonly string[] fishingWords = ["fishing_up"];
    private static readonly string[] huntingWords = ["hunting_up"];
    private static readonly string[] miningWords = ["mining_up"];
    private static readonly string[] smithingWords = ["smithing_up"];
    private static readonly string[] cookingWords = ["cooking_up"];
    private static readonly string[] tailoringWords = ["tailoring_up"];
    private static readonly string[] talkingWords = ["talking_up"];
    private static readonly string[] voyagingWords = ["voyaging_up"];
    /// <summary>
    /// Repeats words from the ability lists, so "charm_f_up" makes both IsCharm and
    /// IsUsableOnlyFemale true. A new word of this kind has to go into both lists.
    /// </summary>
    private static readonly string[] femaleWords = ["vitality_f_up", "intelligence_f_up", "charm_f_up"];
    private static readonly string[] maleWords = ["vitality_m_up", "intelligence_m_up", "charm_m_up"];

    public int Id => data.id;

    public string Type => data.type;

    public string Name => data.name;

    public string Keyword => data.keyword;

    public string Description => data.description;

    public ItemStoreType Stored => data.stored;

    /// <summary>What a missing one costs.</summary>
    public int Crystal => data.crystal;

    /// <summary>The strength of its effect; below 0 it lowers.</summary>
    public int Power => data.power;

    /// <summary>The level at which it has no effect any more.</summary>
    public int LimitValue => data.limitValue;

    /// <summary>It belongs to the sea trade.</summary>
    public bool TradeItem => data.trade;

    /// <summary>A costume pattern looks like its costume.</summary>
    public string ImagePath =>
        Type.EndsWith("CostumePattern", StringComparison.Ordinal) && MstCostume.FindByPatternID(Id) is { } costume
            ? costume.ThumbnailPath(costume.OnlyColor)
            : data.imagePath;

    public bool IsCostumePattern => PrizeRules.IsCostumePattern(Type);

    /// <summary>
    /// This type also ends in "CostumePattern", so ImagePath tries the costume's thumbnail for it
    /// as well.
    /// </summary>
    public bool IsEvtCostumePattern => Type == "Evt::CostumePattern";

    public bool IsAbilityItem => Type == "Mst::AbilityItem";

    public bool IsSkillItem => Type == "Mst::SkillItem";

    public bool IsToolItem => Type == "Mst::ToolItem";

    public bool IsRingItem => Type == "Mst::RingItem";

    /// <summary>
    /// Two types count as one kind here.
    /// </summary>
    public bool IsExpansionItem => Type is "Mst::ExpansionItem" or "Mst::LandItem";

    /// <summary>
    /// MstItemAndAmount.CrystalDummy creates entries with this id, so a list can carry crystals
    /// like any item.
    /// </summary>
    public bool IsCrystalDummy => Id == CRYSTAL_ID;

    public bool IsCoinDummy => Id == COIN_ID;

    public bool IsVitality => CheckKeyword(Keyword, vitalityWords);

    public bool IsIntelligence => CheckKeyword(Keyword, intelligenceWords);

    public bool IsCharm => CheckKeyword(Keyword, charmWords);

    public bool IsPersonality => CheckKeyword(Keyword, personalityWords);

    public bool IsFarming => CheckKeyword(Keyword, farmingWords);

    public bool IsFishing => CheckKeyword(Keyword, fishingWords);

    public bool IsHunting => CheckKeyword(Keyword, huntingWords);

    public bool IsMining => CheckKeyword(Keyword, miningWords);

    public bool IsSmithing => CheckKeyword(Keyword, smithingWords);

    public bool IsCooking => CheckKeyword(Keyword, cookingWords);

    public bool IsTailoring => CheckKeyword(Keyword, tailoringWords);

    public bool IsTalking => CheckKeyword(Keyword, talkingWords);

    public bool IsVoyaging => CheckKeyword(Keyword, voyagingWords);

    /// <summary>
    /// A keyword such as "charm_up" is in neither this list nor the male one, so both properties
    /// are false for an item that the keyword doesn't restrict.
    /// </summary>
    public bool IsUsableOnlyFemale => CheckKeyword(Keyword, femaleWords);

    public bool IsUsableOnlyMale => CheckKeyword(Keyword, maleWords);

    /// <summary>The skill that it raises.</summary>
    public Skill.Type SkillType =>
        IsFarming ? Skill.Type.Farming
        : IsFishing ? Skill.Type.Fishing
        : IsHunting ? Skill.Type.Hunting
        : IsMining ? Skill.Type.Mining
        : IsSmithing ? Skill.Type.Smithing
        : IsCooking ? Skill.Type.Cooking
        : IsTailoring ? Skill.Type.Tailoring
        : IsTalking ? Skill.Type.Talking
        : IsVoyaging ? Skill.Type.Voyaging
        : Skill.Type.None;

    /// <summary>
    /// Covers abilities only, and despite the name also "personality_down".
    /// </summary>
    public bool IsAbilityUp => IsVitality || IsIntelligence || IsCharm || IsPersonality;

    /// <summary>
    /// Rests on SkillType, so a new skill counts only once it has a branch there.
    /// </summary>
    public bool IsSkillUp => SkillType != Skill.Type.None;

    /// <summary>The whole keyword, since other tickets begin alike.</summary>
    public bool IsRouletteTicket => Keyword == "roulette_ticket";

    /// <summary>
    /// Null when the tables have no such id.
    /// </summary>
    public static MstItem? FindById(int id) => Game.Mst.Items.FindById(id);

    /// <summary>An item belongs to a group when its keyword begins with one of the group's words.</summary>
    public static bool CheckKeyword(string? keyword, string[] words)
    {
        // An item without a keyword belongs to no group; calling StartsWith on null would throw.
        if (keyword is null)
        {
            return false;
        }

        foreach (var word in words)
        {
            // Only the beginning counts, so "farming_up_2" fits "farming_up". Ordinal comparison
            // makes case matter and keeps the player's language from changing the result.
            if (keyword.StartsWith(word, StringComparison.Ordinal))
            {
                return true;
            }
        }

        return false;
    }
}
