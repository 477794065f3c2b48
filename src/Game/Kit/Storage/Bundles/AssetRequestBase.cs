using Marrowby.Engine;

namespace AssetBundler;

/// <summary>The way to bundles: one manager carries out all requests. It comes into being when the first one needs it.</summary>
public abstract class AssetRequestBase : IDisposable
{
    private static AbstractManager? manager;

    public static AbstractManager Manager => manager.Alive() ?? Setup<WWWAssetBundleManager>();

    public static bool IsBusy => Manager.IsBusy;

    public static int BusyNum => Manager.BusyNum;

    public static int BusySemaphoreNum => Manager.BusySemaphoreNum;

    /// <summary>Chooses the kind of manager. Only for the time before the first request.</summary>
    public static AbstractManager Setup<T>()
        where T : AbstractManager, new() => manager = AbstractManager.Generate<T>();

    /// <inheritdoc cref="AbstractManager.Initialize"/>
    public static void Initialize(Uri baseURL, Action<float>? progress, Action? complete, Action<Exception>? error) =>
        Manager.Initialize(baseURL, progress, complete, error);

    /// <inheritdoc cref="AbstractManager.IsCached"/>
    public static bool IsCached(string assetBundleName) => Manager.IsCached(AssetBundlePath.Normalize(assetBundleName));

    /// <inheritdoc cref="AbstractManager.VersionHash"/>
    public static Hash128 VersionHash(string assetBundleName) => Manager.VersionHash(AssetBundlePath.Normalize(assetBundleName));

    public static void CleanCache(Action? complete) => Manager.CleanCache(complete);

    /// <inheritdoc cref="AbstractManager.AbortAll"/>
    public static void AbortAll() => Manager.AbortAll();

    /// <summary>Tells the manager of an error, from any thread. Does nothing without a manager.</summary>
    public static void ReportGlobalError(Exception ex) => manager.Alive()?.ReportGlobalError(ex);

    public abstract void Dispose();
}
