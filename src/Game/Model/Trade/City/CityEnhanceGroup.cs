namespace Marrowby;

/// <summary>How far a city's craft takes goods.</summary>
public enum CityEnhanceGroup
{
    None = 0,

    /// <summary>From raw to refined.</summary>
    Process = 1,

    /// <summary>From refined to finished.</summary>
    Advance = 2,
}
