/*
 * Checks which background music path SoundUtil gives for a player's rank, with a made-up rank
 * table that holds one row per category, so that a rank's id is its category's index plus one.
 */
using Categories = Model.MstRankEnums.Categories;

namespace Marrowby.Tests;

public class TownMusicTests : StateTest
{
    [Fact]
    public void EachKindOfRankHasItsPiece()
    {
        var categories = Enum.GetValues<Categories>();
        Tables.ranks = [.. categories.Select((category, i) => new Data.MstRank { id = i + 1, level = i + 1, rangeMin = i * 10, rangeMax = i * 10 + 9, userLevelLimit = 3, category = category })];
        Player["status"]!["mstRankId"] = 1;
        Load();
        var pieces = categories.Select((_, i) => SoundUtil.GetBGMPath(i + 1)).ToList();
        Assert.Equal("Sounds/BGM/HINKA", pieces[0]);
        Assert.Equal("Sounds/BGM/OUKE", SoundUtil.GetBGMPath(Array.IndexOf(categories, Categories.King) + 1));
        // All categories but CategoryNum need a piece of their own: a shared or an empty path
        // lowers the count.
        Assert.Equal(categories.Length - 1, pieces.Where(path => path.Length > 0).Distinct().Count());
        Assert.Equal("", SoundUtil.GetBGMPath(Array.IndexOf(categories, Categories.CategoryNum) + 1));
        Assert.Equal("", SoundUtil.GetBGMPath(99));
    }
}
