namespace Data;

/// <summary>What a server says of itself in the headers of the version check.</summary>
public struct AppEnvironment
{
    /// <summary>"release", or "review" while a new version is being judged.</summary>
    public string endpoint;

    /// <summary>Where bundles and pictures are.</summary>
    public string assetHost;
}
