namespace Marrowby;

/// <summary>Where the device is, in degrees.</summary>
public readonly struct GeoLocation(float latitude, float longitude)
{
    public readonly float latitude = latitude;
    public readonly float longitude = longitude;
}
