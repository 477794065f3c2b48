/*
 * Sets the colours of sky and sea and the height of the waves for a voyage, with four ready-made
 * weathers.
 */
using Marrowby.ContentBuilder.Town;
using Ramp = Marrowby.ContentBuilder.Town.Ramp;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>Sky and sea of a voyage.</summary>
/// <param name="Swell">How high the waves go, in units.</param>
public sealed record Weather(SKColor High, SKColor Low, Ramp Sea, float Swell)
{
    public static readonly Weather Fine = new(Palette.Sky[0.3f], Hue.Mix(Palette.Foam, Palette.Cream.Base, 0.4f), Palette.Water, 6);
    public static readonly Weather Calm = new(Hue.Hex(0xA9C6D6), Hue.Hex(0xF1EBDD), Palette.Water.Tint(0.12f), 2.5f);
    public static readonly Weather Evening = new(Hue.Hex(0x8FB7DB), Hue.Hex(0xFFD9A6), Palette.Water.Toward(Palette.Orange, 0.14f), 5);
    public static readonly Weather Dark = new(Hue.Hex(0x3C4A78), Hue.Hex(0x8FA3C0), Palette.Water.Toward(Palette.Blue, 0.55f).Tint(-0.2f), 17);

    /// <summary>
    /// Derived from the swell alone, so a changed swell can flip it: Dark with 17 is gloomy, Fine
    /// with 6 is not.
    /// </summary>
    public bool Gloomy => Swell > 12;
}
