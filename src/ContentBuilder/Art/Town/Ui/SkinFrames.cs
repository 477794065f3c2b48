namespace Marrowby.ContentBuilder.Town;

/// <summary>Frames for faces, plain fills, and what tells that something is empty or on its way.</summary>
public static partial class Skin
{
    /// <summary>A face's frame. Its tint tells people apart in long lists.</summary>
    public static Piece Portrait(SKColor tint) => new(48, 48, art =>
    {
        art.Fill(Shape.Box(0, 0, 48, 48, 14), Palette.Frame.Base);
        art.Fill(Shape.Box(2, 2, 46, 46, 12), new(0, 2), new(0, 46), Hue.Mix(tint, SKColors.White, 0.35f), tint);
    })
    { Slice = (16, 16, 16, 16) };

    /// <summary>A thin line between groups.</summary>
    public static Piece Rule => new(8, 2, art => art.Fill(Shape.Box(0, 0.2f, 8, 1.8f, 0.75f), Palette.Cream[-0.8f])) { Slice = (2, 0, 2, 0) };

    /// <summary>White, to be given any colour and size: shades over the town, pale shapes of rows that are still loading.</summary>
    public static Piece White => new(24, 24, art => art.Fill(Shape.Box(0, 0, 24, 24, 8), SKColors.White)) { Slice = (10, 10, 10, 10) };

    /// <summary>The ring of leaves that turns while the player waits.</summary>
    public static Piece LeafRing => new(60, 60, art =>
    {
        for (var i = 0; i < 8; i++)
        {
            var turn = i * MathF.Tau / 8;
            art.Fill(Shape.Leaf(30 + MathF.Cos(turn) * 10, 30 + MathF.Sin(turn) * 10, 18, 11, i * 45), Palette.Leaf[0.1f].Alpha(0.25f + i * 0.1f));
        }
    });

    /// <summary>The cat that sits where nothing is yet.</summary>
    public static Piece Cat => new(70, 76, art => Picture.Draw(new(-40, -50, 40, 20), Animals.Cat).Place(art.Canvas, new(30, 68), 1.55f));

    private static (string Name, Piece Piece)[] Frames =>
    [
        ("portrait", Portrait(Hue.Hex(0xDCEBF7))), ("portrait rose", Portrait(Hue.Hex(0xF9DDE0))), ("portrait straw", Portrait(Hue.Hex(0xFBEBC8))),
        ("portrait mint", Portrait(Hue.Hex(0xDDF0D2))), ("portrait lilac", Portrait(Hue.Hex(0xE8DFF5))),
        ("rule", Rule), ("white", White), ("leaf ring", LeafRing), ("cat", Cat),
        ("bar fill gold", BarFill(Palette.Gold)), ("bar fill red", BarFill(Palette.Warning)), ("bar fill blue", BarFill(Palette.Sky)),
        ("gauge fill gold", GaugeFill(Palette.Gold)), ("gauge fill red", GaugeFill(Palette.Warning)), ("gauge fill blue", GaugeFill(Palette.Sky)),
    ];
}
