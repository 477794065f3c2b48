using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Where the device is. The player must allow it, and it takes a moment to find out.</summary>
public class LocationManager : SingletonBehaviour<LocationManager>
{
    private const string ACCESS_FINE_LOCATION = "android.permission.ACCESS_FINE_LOCATION";
    private const float patience = 10;

    private Routine? start;

    /// <summary>The position can be read.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Does nothing when the position is known already. <paramref name="onFailed"/> runs at most once.</summary>
    public void Initialize(Action onFailed)
    {
        if (!IsReady)
        {
            start?.Stop();
            start = StartRoutine(Begin(onFailed));
        }
    }

    /// <summary>Throws while it isn't ready.</summary>
    public GeoLocation GetLocation()
    {
        if (!IsReady)
        {
            throw new InvalidOperationException("Location system is not initialized");
        }

        var (latitude, longitude) = Platform.Location.Last;
        return new GeoLocation(latitude, longitude);
    }

    /// <summary>Breaks off a start under way, too; its callback isn't called then.</summary>
    public void StopLocation()
    {
        start?.Stop();
        start = null;
        Platform.Location.Stop();
        IsReady = false;
    }

    protected override void OnDestroyed()
    {
        StopLocation();
        base.OnDestroyed();
    }

    private IEnumerator Begin(Action onFailed)
    {
        if (!Platform.Permissions.IsGranted(ACCESS_FINE_LOCATION))
        {
            bool? isGranted = null;
            Platform.Permissions.Ask(ACCESS_FINE_LOCATION, () => isGranted = true, () => isGranted = false);
            while (isGranted is null)
            {
                yield return null;
            }

            if (isGranted == false)
            {
                onFailed();
                yield break;
            }
        }

        if (!Platform.Location.IsEnabled)
        {
            onFailed();
            yield break;
        }

        Platform.Location.Start();
        for (var waited = 0f; !Platform.Location.IsRunning; waited += FrameClock.Delta)
        {
            if (waited > patience)
            {
                onFailed();
                yield break;
            }

            yield return null;
        }

        IsReady = true;
    }
}
