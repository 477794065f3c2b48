/*
 * Holds the shared colours as ramps of a base and a deep tone, plus a few single colours that have
 * no tones to index. The later ramps are computed from the earlier ones when the class is
 * initialised. Static fields are set in the order they are written, so a derived ramp must stay
 * below its sources; moved above them it would silently read zeroed colours.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The town's binding colours. Extend by tints and shades of these, not by new hues.</summary>
public static class Palette
{
    /// <summary>
    /// The base tone comes first, the deep tone second, both as 0xRRGGBB.
    /// </summary>
    public static readonly Ramp Grass = new(0x8CC152, 0x4F8A3A);
    public static readonly SKColor GrassLight = Hue.Hex(0xB4DB6E);
    public static readonly Ramp Soil = new(0xB9824F, 0x7F5233);
    public static readonly Ramp Path = new(0xE8CFA0, 0xB98F5C);
    public static readonly Ramp Water = new(0x5DB7D6, 0x2F7FA8);
    public static readonly SKColor Foam = Hue.Hex(0xDDF4FA);
    public static readonly Ramp Stone = new(0xCDBFB0, 0x8C7B78);
    public static readonly Ramp Wood = new(0xC98B4F, 0x7A4A2B);
    public static readonly Ramp Plaster = new(0xFFF1D6, 0xE2C49A);
    public static readonly Ramp Red = new(0xD9583F, 0x8F2F36);
    public static readonly Ramp Blue = new(0x4F7FC0, 0x2C4A82);
    public static readonly Ramp Straw = new(0xE9B94E, 0xA8732B);
    public static readonly Ramp Leaf = new(0x6FB04A, 0x3B7340);
    public static readonly Ramp Blossom = new(0xF6A6B8, 0xC9607F);
    public static readonly Ramp Gold = new(0xF7C948, 0xB9791F);
    public static readonly Ramp Cream = new(0xFFF6E0, 0xE2C49A);
    public static readonly Ramp Frame = new(0xA8672F, 0x6E3D20);
    public static readonly SKColor Ink = Hue.Hex(0x5A3420);
    public static readonly Ramp Green = new(0x76B83F, 0x3F7A2A);
    public static readonly Ramp Orange = new(0xF2913D, 0xB8561D);
    public static readonly Ramp Sky = new(0x4FA6D9, 0x2A6B9E);
    public static readonly Ramp Warning = new(0xE2574C, 0x9A2E3A);

    // Tints and shades that many subjects need.
    public static readonly Ramp White = new(0xFFFBF0, 0xC9BFCB);
    /// <summary>
    /// Base and deep both move 45% of the way from Red to Soil.
    /// </summary>
    public static readonly Ramp Brick = Red.Toward(Soil, 0.45f);
    /// <summary>
    /// A negative index goes from base towards deep, so this base lies 55% of the way down Wood,
    /// and the deep tone is shaded past Wood's own.
    /// </summary>
    public static readonly Ramp DarkWood = new(Wood[-0.55f], Hue.Shade(Wood.Deep, 0.5f));
    public static readonly Ramp Pine = new(Hue.Mix(Leaf[-0.45f], Water.Deep, 0.18f), Hue.Mix(Leaf.Deep, Blue.Deep, 0.35f));
    /// <summary>
    /// Both tones blend the same two deep colours; the larger share of blue, 0.8 against 0.35,
    /// makes the second the deeper one.
    /// </summary>
    public static readonly Ramp Iron = new(Hue.Mix(Stone.Deep, Blue.Deep, 0.35f), Hue.Mix(Stone.Deep, Blue.Deep, 0.8f));
    public static readonly Ramp Steel = new(Hue.Mix(White.Base, Sky.Base, 0.25f), Hue.Mix(Stone.Deep, Blue.Base, 0.4f));
    public static readonly Ramp Plum = new(Hue.Mix(Blossom.Deep, Blue.Base, 0.45f), Hue.Mix(Red.Deep, Blue.Deep, 0.6f));
    public static readonly Ramp Glass = new(0x8FC6DA, 0x3E6F96);

    /// <summary>What a cast shadow is painted with: violet-blue, never black.</summary>
    public static readonly SKColor Shadow = Hue.Hex(0x2B2F6E);
}
