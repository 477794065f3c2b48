namespace Marrowby.Engine;

/// <summary>Services that count installs, milestones and purchases. Nothing is awaited, and nothing ever fails.</summary>
public interface IMeasurement
{
    bool IsRunning { get; }
    void Start(string token, bool isProduction);
    void SendEvent(string category, string name);
    void SendPurchase(string product, double price, string currency, string? transaction = null);
}

/// <summary>Counts nothing and tells nobody.</summary>
public sealed class NoMeasurement : IMeasurement
{
    public bool IsRunning { get; private set; }
    public void Start(string token, bool isProduction) => IsRunning = true;
    public void SendEvent(string category, string name) { }
    public void SendPurchase(string product, double price, string currency, string? transaction = null) { }
}
