using Api;

namespace Marrowby;

/// <summary>What the game needs before any town can be shown.</summary>
public sealed class GameDataDownloader() : BulkDownloader([.. tags])
{
    private static readonly string[] tags = ["Env", "Mst", "Evt", "Opr", "Ag", "Authenticate", "Modernize"];

    public Promise<Data.Env> Env() => AddToProgress(GameApi.Environment(), "Env");

    public Promise<ApiSession> Authenticate() => AddToProgress(GameApi.Authenticate(), "Authenticate");

    public Promise<Model.Mst> Mst(string revision) => AddToProgress(MstApi.Load(revision), "Mst");

    /// <summary>The campaigns.</summary>
    public Promise<Data.Opr> Opr() => AddToProgress(OprApi.Index(), "Opr");

    public Promise<Model.Evt> Evt() => AddToProgress(EvtApi.Load(), "Evt");

    /// <summary>What nature does by itself.</summary>
    public Promise<Model.Ag> Ag() => AddToProgress(AgApi.Load(), "Ag");

    /// <summary>The player with all belongings.</summary>
    public Promise<Model.Modernize> Modernize() => AddToProgress(ModernizeApi.Load(), "Modernize");
}
