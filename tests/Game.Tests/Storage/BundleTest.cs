/*
 * Gives bundle tests a loader and a server whose bundles they choose. Serve replaces the files
 * while the town is closed, opens it again and reads the new manifest; only then can requests find
 * the bundles.
 */
using Api;
using AssetBundler;
using Marrowby.ContentBuilder;

namespace Marrowby.Tests;

/// <summary>A game whose own server also serves a few small bundles.</summary>
public abstract class BundleTest : TownTest
{
    protected AssetBundleLoader Loader { get; } = new SceneObject("Managers").AddComponent<AssetBundleLoader>();

    protected void Serve(params BundleDraft[] drafts)
    {
        CloseTown();
        BundleFolder.Write(drafts);
        OpenTown();
        ReadManifest();
    }

    protected void ReadManifest()
    {
        AppConfig.Environment.Update(Result(GameApi.CheckVersionEndpoint(false)));
        var progress = Loader.Initialize();
        RunUntil(() => progress.IsDone);
    }

    protected static AssetRequest<T> Start<T>(string bundle, List<string> log)
        where T : class
    {
        // The callbacks are set before Load because a request can fail within that call. A success
        // is logged as the bundle and the asset's name, "icons/a a".
        var request = new AssetRequest<T>(bundle)
        {
            OnComplete = asset => log.Add($"{bundle} {(asset as EngineObject)?.Name}"),
            OnError = e => log.Add($"{bundle} failed: {e.Message}"),
            OnAbort = () => log.Add($"{bundle} aborted"),
        };
        request.Load();
        return request;
    }
}
