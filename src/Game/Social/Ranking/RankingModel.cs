namespace Marrowby;

/// <summary>Places in rankings.</summary>
public static class RankingModel
{
    /// <summary>Where a player has gone since the last count.</summary>
    public enum Situations
    {
        Upper = 0,
        Same = 1,
        Lower = 2,
        None = 3,
    }

    public static string MedalSpriteName(int rankingNumber) => $"RankingMedal{(rankingNumber is >= 1 and <= 3 ? rankingNumber - 1 : 3)}";
}
