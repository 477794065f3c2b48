namespace Marrowby.Engine;

/// <summary>A service that counts where installs come from. It knows events by tokens. Nothing is awaited, and nothing ever fails.</summary>
public interface IAttribution
{
    bool IsRunning { get; }

    /// <param name="token">Of the program.</param>
    /// <param name="isProduction">What is sent counts; otherwise it goes to a sandbox.</param>
    /// <param name="isSilent">It writes no log.</param>
    void Start(string token, bool isProduction, bool isSilent);

    void Track(string token);

    void TrackRevenue(string token, double price, string currency, string transaction);
}

/// <summary>A service that counts milestones and purchases. Nothing is awaited, and nothing ever fails.</summary>
public interface IAnalytics
{
    void Start();

    void SendEvent(string category, string name);

    void SendPurchase(string product, double price, string currency);
}

/// <summary>The number by which advertisers know a device.</summary>
public interface IAdIdentifier
{
    /// <summary>Answers later; with null where there is none.</summary>
    void GetAdvertisingId(Action<string?> onAnswered);
}

/// <summary>Measures nothing, sends nothing, and has no advertising id.</summary>
public sealed class NoMeasurement : IAttribution, IAnalytics, IAdIdentifier
{
    public bool IsRunning { get; private set; }

    public void Start(string token, bool isProduction, bool isSilent) => IsRunning = true;

    public void Track(string token) { }

    public void TrackRevenue(string token, double price, string currency, string transaction) { }

    public void Start() { }

    public void SendEvent(string category, string name) { }

    public void SendPurchase(string product, double price, string currency) { }

    public void GetAdvertisingId(Action<string?> onAnswered) => MainThread.Post(() => onAnswered(null));
}
