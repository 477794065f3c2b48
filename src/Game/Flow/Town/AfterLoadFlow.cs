using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What the player is told and shown after his town has been loaded, one thing after another.</summary>
public partial class AfterLoadFlow : Component
{
    private PoolingPoint poolingPoint;

    /// <summary>Asks for the news, side by side.</summary>
    public IProgressive Setup()
    {
        FlowProgress = Progress.None;
        var loader = new BulkDownloader(autoIncrement: true).AddTo(this);
        loader.AddToProgress(Api.UserApi.FlushPoolingPoint(), "FlushPoolingPoint").Done(points => poolingPoint = new PoolingPoint(points));
        return loader.Progress;
    }

    /// <summary>Resolves when the player has seen everything. Ends with the town.</summary>
    public Promise<Unit> Execute()
    {
        if (Game.User.InTutorial || !SceneContext.IsHome)
        {
            return UnitPromise.Resolved;
        }

        return UnitPromise.Resolved.Done(_ => FlowProgress = Progress.Done);
    }
}
