using Api;

namespace Marrowby;

/// <summary>What the game needs before any town can be shown.</summary>
public sealed class GameDataDownloader() : BulkDownloader([.. tags])
{
    private static readonly string[] tags = ["Env", "Mst", "Evt", "Opr", "Ag", "Authenticate", "Modernize"];

    public Promise<Data.Env> Env() => AddToProgress(GameApi.Environment(), "Env");

    public Promise<ApiSession> Authenticate() => AddToProgress(GameApi.Authenticate(), "Authenticate");

    /// <summary>The master data.</summary>
    public Promise<T> Mst<T>(Promise<T> request) => AddToProgress(request, "Mst");

    /// <summary>The campaigns.</summary>
    public Promise<T> Opr<T>(Promise<T> request) => AddToProgress(request, "Opr");

    /// <summary>The events.</summary>
    public Promise<T> Evt<T>(Promise<T> request) => AddToProgress(request, "Evt");

    /// <summary>What nature does by itself.</summary>
    public Promise<T> Ag<T>(Promise<T> request) => AddToProgress(request, "Ag");

    /// <summary>The player with all that is his.</summary>
    public Promise<T> Modernize<T>(Promise<T> request) => AddToProgress(request, "Modernize");
}
