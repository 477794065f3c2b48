namespace Marrowby;

/// <summary>A line of an event's ranking.</summary>
public interface IEventRankingModel
{
    int Point { get; }

    /// <summary>The place.</summary>
    int RankNumber { get; }

    /// <summary>Null for a player who has left the game.</summary>
    UserProfileModel? User { get; }
}

/// <summary>A page of an event's ranking.</summary>
/// <param name="Current">Its number, from 1.</param>
/// <param name="Max">How many pages there are.</param>
/// <param name="Rankings">Null while the places are being counted.</param>
public sealed record EventRankingPage(int Current, int Max, IReadOnlyList<IEventRankingModel>? Rankings)
{
    /// <summary>Asks for the page with that number, or for the one with that player.</summary>
    public static HTTPForm Form(int? page, int? userId)
    {
        var form = new HTTPForm();
        if (page is { } number)
        {
            form.Add("page", number);
        }

        if (userId is { } id)
        {
            form.Add("user_id", id);
        }

        return form;
    }
}
