using System.Numerics;

namespace Marrowby.Engine;

public enum ScreenOrientation { LandscapeLeft, LandscapeRight, Portrait, PortraitUpsideDown }

/// <summary>How the device is held. A desktop stands still and upright, whatever it is asked.</summary>
public static class Motion
{
    /// <summary>The way the picture is turned. Setting it has no effect where nothing can be turned.</summary>
    public static ScreenOrientation Orientation { get; set; } = ScreenOrientation.LandscapeLeft;

    /// <summary>The player doesn't want the picture to turn by itself.</summary>
    public static bool IsRotationLocked => true;

    /// <summary>The device's acceleration in units of gravity. A port to a hand-held device must keep it up to date.</summary>
    public static Vector3 Acceleration { get; set; } = new(0, -1, 0);
}
