namespace Marrowby;

/// <summary>
/// Which of the servers the game talks to. A developer's choice lasts in an encrypted file; what a server announces holds
/// until it is asked again.
/// </summary>
public sealed class AppEnvironment
{
    private readonly string savePath = Path.Combine(DataPath.InternalFilesPath, "app_environment.dat");
    private Data.AppEnvironment data;

    public AppEnvironment() => Current = PersistentOrDefault();

    public enum Option
    {
        Local = 1,
        Development = 2,
        Staging = 4,
        Production = 8,
        Review = 16,
        Advanced = 32,
    }

    public Option Current { get; private set; }

    public Option Default => Deployment.Current.DefaultEnvironment;

    public bool IsPresistentlyOverridden => File.Exists(savePath);

    /// <summary>The server has told where things are.</summary>
    public bool IsReady => !string.IsNullOrEmpty(data.endpoint);

    public string Endpoint => data.endpoint;

    public string AssetHost => data.assetHost;

    /// <summary>Content comes from a delivery network, so the master data is there too, compressed.</summary>
    public bool IsCloufFront =>
        Deployment.Current.DeliveryNetwork is { Length: > 0 } ending && AssetHost.Contains(ending, StringComparison.Ordinal);

    /// <summary>A choice that can't be read any more counts as none: the default is always a way into the game.</summary>
    public Option PersistentOrDefault()
    {
        if (!IsPresistentlyOverridden)
        {
            return Default;
        }

        try
        {
            return Enum.Parse<Option>(AESEncryption.Decrypt(File.ReadAllText(savePath)));
        }
        catch (Exception e) when (e is ArgumentException or FormatException or System.Security.Cryptography.CryptographicException)
        {
            return Default;
        }
    }

    public Option PersistentOverride(Option env)
    {
        File.WriteAllText(savePath, AESEncryption.Encrypt(env.ToString()));
        return Current = env;
    }

    public Option ResetPresistentOverride()
    {
        File.Delete(savePath);
        return Current = PersistentOrDefault();
    }

    public Option MemoryOverride(Option env) => Current = env;

    public Option ResetMemoryOverride() => Current = PersistentOrDefault();

    public void Update(Data.AppEnvironment data) => this.data = data;
}
