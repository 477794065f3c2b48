namespace Marrowby;

/// <summary>
/// The one source of time for client and local server. Headless play and tests put a simulated clock here before
/// anything else runs, so hours pass in milliseconds; nothing may read the system's clock directly.
/// </summary>
public static class DeviceClock
{
    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    public static DateTimeOffset UtcNow => Provider.GetUtcNow();

    public static DateTimeOffset LocalNow => Provider.GetLocalNow();
}
