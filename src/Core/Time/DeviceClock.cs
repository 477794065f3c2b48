using R3;

namespace Marrowby;

/// <summary>
/// What the device's own clock says: the calendar of the one time provider that streams and frames run on too. Headless
/// play and tests put a simulated one there, so hours pass in milliseconds; nothing may ask the system itself.
/// </summary>
public static class DeviceClock
{
    public static DateTimeOffset UtcNow => ObservableSystem.DefaultTimeProvider.GetUtcNow();

    public static DateTimeOffset LocalNow => ObservableSystem.DefaultTimeProvider.GetLocalNow();
}
