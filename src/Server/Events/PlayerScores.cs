namespace Marrowby.Server;

/// <summary>
/// What all players have in the rounds of events. It is remembered, because a place that is asked for every minute mustn't cost a look at
/// every household.
/// </summary>
public sealed class PlayerScores
{
    private readonly Dictionary<(string Ranking, int Round), (object ByPlayer, Action<Household> Read)> known = [];

    /// <summary>By the ids of the players.</summary>
    /// <param name="read">Takes what a player has in that round from the player's books.</param>
    public IReadOnlyDictionary<int, T> Of<T>(Call call, string ranking, int round, Func<Books, int, T> read)
    {
        if (known.GetValueOrDefault((ranking, round)).ByPlayer is not Dictionary<int, T> scores)
        {
            scores = call.World.Players().ToDictionary(static home => home.Id, home => read(home.Books, round));
            known[(ranking, round)] = (scores, home => scores[home.Id] = read(home.Books, round));
        }

        scores[call.Home.Id] = read(call.Home.Books, round);
        return scores;
    }

    /// <summary>Reads anew what a player has after having done something.</summary>
    internal void Follow(Household home)
    {
        foreach (var (_, read) in known.Values)
        {
            read(home);
        }
    }
}
