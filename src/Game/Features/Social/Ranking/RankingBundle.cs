/*
 * Keeps loaded rows and the player's own place, separately for each category. Rows are only
 * appended, in the order in which they were loaded, so a reader has to look for a place by its
 * index and not by its position in the list.
 */
namespace Marrowby;

/// <summary>What is known of a genre's rankings until they are counted again.</summary>
public class RankingBundle
{
    private readonly List<RankingModel> modelsLevel = [];
    private readonly List<RankingModel> modelsRank = [];
    private readonly List<RankingModel> modelsPopular = [];
    private readonly Dictionary<RankingModel.Category, int> ownersRankingIndexData = [];

    /// <summary>What the player had reached when the pages were loaded.</summary>
    public (int Level, int RankPoint, int Popularity) OwnersStanding { get; set; }

    /// <summary>
    /// Returns the kept list itself, which is how AddRankingModels can append through it.
    /// </summary>
    public List<RankingModel> GetRankingModels(RankingModel.Category category) => category switch
    {
        RankingModel.Category.Level => modelsLevel,
        RankingModel.Category.RankPoint => modelsRank,
        RankingModel.Category.Popularity => modelsPopular,
        _ => throw new ArgumentOutOfRangeException(nameof(category), "Undefined category"),
    };

    public void AddRankingModels(RankingModel.Category category, List<RankingModel> models) => GetRankingModels(category).AddRange(models);

    public void SetOwnersRankingIndex(RankingModel.Category category, int index) => ownersRankingIndexData[category] = index;

    /// <summary>0 while it isn't known.</summary>
    public int GetOwnersRankingIndex(RankingModel.Category category) => ownersRankingIndexData.GetValueOrDefault(category);

    /// <summary>
    /// Tells an unknown place from a stored one, where GetOwnersRankingIndex gives just a number.
    /// </summary>
    public bool ExistOwnersRankingIndex(RankingModel.Category category) => ownersRankingIndexData.ContainsKey(category);

    /// <summary>
    /// Empties all categories at once but leaves OwnersStanding as it is.
    /// </summary>
    public void Clear()
    {
        modelsLevel.Clear();
        modelsRank.Clear();
        modelsPopular.Clear();
        ownersRankingIndexData.Clear();
    }
}
