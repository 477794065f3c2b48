namespace Marrowby.Engine;

/// <summary>What the player must allow.</summary>
public interface IPermissions
{
    bool IsGranted(string permission);

    /// <summary>Asks the player; one of the two is called later.</summary>
    void Ask(string permission, Action granted, Action refused);
}

/// <summary>Programs on a desktop may do what their user may.</summary>
public sealed class DesktopPermissions : IPermissions
{
    public bool IsGranted(string permission) => true;
    public void Ask(string permission, Action granted, Action refused) => MainThread.Post(granted);
}

public interface ILocation
{
    /// <summary>The player has not switched it off.</summary>
    bool IsEnabled { get; }

    /// <summary>Started, and <see cref="Last"/> can be read.</summary>
    bool IsRunning { get; }
    (float Latitude, float Longitude) Last { get; }
    void Start();
    void Stop();
}

/// <summary>A place that was set once. Real positions of desktops are neither known nor asked for.</summary>
public sealed class FixedLocation(float latitude, float longitude) : ILocation
{
    public bool IsEnabled => true;
    public bool IsRunning { get; private set; }
    public (float Latitude, float Longitude) Last => (latitude, longitude);
    public void Start() => MainThread.Post(() => IsRunning = true);
    public void Stop() => IsRunning = false;
}
