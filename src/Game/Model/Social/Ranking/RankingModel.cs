/*
 * Wraps one row of a ranking for display and names the medal sprite for a place. The static
 * loaders ask RankingApi for the ranking that Genre and Category select, then turn each record
 * into a model.
 */
namespace Marrowby;

/// <summary>A player's place in a ranking.</summary>
public class RankingModel(Data.Ranking data) : RankingModelEnums
{
    public static readonly string GoldMedalSprite = MedalSpriteName(1);
    public static readonly string SilverMedalSprite = MedalSpriteName(2);
    public static readonly string BronzeMedalSprite = MedalSpriteName(3);
    public static readonly string NormalMedalSprite = MedalSpriteName(0);

    /// <summary>Among whom.</summary>
    public enum Genre
    {
        Global = 0,
        Friend = 1,
    }

    /// <summary>By what.</summary>
    public enum Category
    {
        Level = 0,
        RankPoint = 1,
        Popularity = 2,
    }

    public int UserId => data.userId;

    public string Nickname => data.nickname;

    public int Level => data.level;

    public int MstRankId => data.mstRankId;

    public int Popularity => data.popularity;

    public Situations Situation => data.situation;

    /// <summary>The place that is shown. Equals share one.</summary>
    public int Number => data.number;

    /// <summary>The row, from 1.</summary>
    public int Index => data.index;

    public AvatarModel? HeadAvatar => data.headAvatar;

    /// <summary>
    /// Rows keep the order in which they arrived, and an empty page gives an empty list.
    /// </summary>
    public static Promise<List<RankingModel>> LoadRankings(Genre genre, Category category, int page) =>
        Api.RankingApi.LoadRankings(genre, category, page).Select(static rows => rows.ConvertAll(static row => new RankingModel(row)));

    public static Promise<RankingModel> LoadOwnRanking(Genre genre, Category category) =>
        Api.RankingApi.LoadOwnRanking(genre, category).Select(static row => new RankingModel(row));

    /// <summary>
    /// Places 1 to 3 become suffixes 0 to 2, and any other number becomes 3: place 1 gives
    /// RankingMedal0, while 0 and 4 both give RankingMedal3. That is why NormalMedalSprite can pass
    /// 0.
    /// </summary>
    public static string MedalSpriteName(int rankingNumber) => $"RankingMedal{(rankingNumber is >= 1 and <= 3 ? rankingNumber - 1 : 3)}";
}
