using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the nobles say. Null or nothing means that they keep quiet.</summary>
public static class ParadeNobleDecorator
{
    private const int linesPerSituation = 3;

    public static string? NobleName(ParadeNobleType type) => type is >= ParadeNobleType.Knight and < ParadeNobleType.Count ? $"{type}" : null;

    /// <summary>The line for the highest rank that the town has reached.</summary>
    public static string FindNobleWordMessage(string nobleName, string key)
    {
        var words = IngameController.Parade!.NobleWordsData.paradeNobleWords;
        for (var rank = Math.Clamp(Game.User.Rank.Level, words.Min(static word => word.Rank), words.Max(static word => word.Rank)); rank >= 1; rank--)
        {
            if (words.Find(word => word.IsMatch(nobleName, key, rank)) is { } found)
            {
                return found.Description;
            }
        }

        return "";
    }

    public static string? CanNotChangeDemandMessage(ParadeNobleModel noble) => NobleName(noble.NobleType) is { } name ? FindNobleWordMessage(name, "CanNotChange") : null;

    public static string? CanNotReduceDemandMessage(ParadeNobleModel noble) => NobleName(noble.NobleType) is { } name ? FindNobleWordMessage(name, "CanNotReduce") : null;

    public static string? NobleEmotionalMessage(ParadeNobleModel? noble) => noble?.Demand is { } demand && NobleName(noble.NobleType) is { } name
        ? FormatedMessage(AnyLine(name, noble.IsAngry ? $"Angry{noble.CurrentAngryLevel}." : demand.IsCompleted ? "Completed" : "Normal"), noble)
        : null;

    public static string? KnightEmotionalMessage(ParadeModel? parade) =>
        FormatedMessage(AnyLine("Knight", parade is null or { IsFinished: true } ? "NonHolding" : parade.CanStart ? "Collected" : "Collecting"), null);

    /// <summary>Puts the goods and the class of the town into a line. Null for a line about goods when the noble has no wish.</summary>
    public static string? FormatedMessage(string message, ParadeNobleModel? noble) => noble?.Demand is null && message.Contains("{0}", StringComparison.Ordinal)
        ? null
        : string.Format(message, noble?.Demand?.Name, MstRankDecorator.CategoryName(Game.User.Rank));

    private static string AnyLine(string name, string situation) => FindNobleWordMessage(name, situation + Dice.Range(1, linesPerSituation + 1));
}
