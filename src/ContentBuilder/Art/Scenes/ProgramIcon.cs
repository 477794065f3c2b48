using System.Buffers.Binary;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>
/// The family's house as the program's own picture, for window, task bar and file. It is kept with the program, because the compiler
/// puts it into the file that Windows starts.
/// </summary>
public static class ProgramIcon
{
    /// <summary>What Windows shows from its smallest list to its largest folder view.</summary>
    private static readonly int[] Sizes = [16, 20, 24, 32, 40, 48, 64, 128, 256];

    private const int WindowSize = 128;

    /// <summary>Writes marrowby.ico with all sizes, and marrowby.png for windows.</summary>
    public static void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "marrowby.ico"), Pack([.. Sizes.Select(size => (size, Draw(size)))]));
        File.WriteAllBytes(Path.Combine(folder, "marrowby.png"), Draw(WindowSize));
    }

    /// <summary>A list of sizes and places, then the pictures as PNG files.</summary>
    private static byte[] Pack((int Size, byte[] File)[] pictures)
    {
        const int head = 6, entry = 16;
        var list = new byte[head + entry * pictures.Length];
        list[2] = 1;
        list[4] = (byte)pictures.Length;
        var place = list.Length;
        for (var i = 0; i < pictures.Length; i++)
        {
            var line = list.AsSpan(head + entry * i, entry);
            line[0] = line[1] = (byte)pictures[i].Size; // 256 is written as 0.
            line[4] = 1;
            line[6] = 32;
            BinaryPrimitives.WriteInt32LittleEndian(line[8..], pictures[i].File.Length);
            BinaryPrimitives.WriteInt32LittleEndian(line[12..], place);
            place += pictures[i].File.Length;
        }

        return [.. list, .. pictures.SelectMany(static picture => picture.File)];
    }

    private static byte[] Draw(int size)
    {
        // A small picture has room for fewer things, and wants stronger lines.
        var isSmall = size < 40;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(size / Icon.Size);
        Paint(new Art(surface.Canvas), isSmall);
        using var image = surface.Snapshot();
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    /// <summary>In a box as wide as an <see cref="Icon"/>.</summary>
    private static void Paint(Art art, bool isSmall)
    {
        var line = isSmall ? 6 : 4.4f;
        SKPath chimney = Shape.Box(66, 10, 80, 44, 2), wall = Shape.Poly(4, 17, 44, 79, 44, 78, 91, 18, 91);
        var roof = Shape.Poly(7, 48, 5, 93, 51, 87, 60, 9, 60, 3, 51);

        var heart = Icon.Heart(48, 39, 13);

        foreach (var part in new[] { chimney, wall, roof })
        {
            art.Line(part, Palette.Ink, line);
        }

        art.Solid(chimney, Palette.Brick, 0.8f, 0);
        art.Solid(wall, Palette.Plaster, 0.6f, 0);
        art.Fill(Shape.Box(17, 58, 79, 66), Palette.Plaster.Deep, 1);

        var door = Shape.Smooth(37, 95, 37, 70, 41, 63, 48, 61, 55, 63, 59, 70, 59, 95);
        using (art.In(wall))
        {
            art.Line(door, Palette.Ink, isSmall ? 1 : 4);
            art.Solid(door, Palette.Wood, 0.8f, 0);
        }

        art.Line(roof, Palette.Ink, line * 0.6f);
        art.Solid(roof, Palette.Red, 1, 0);
        if (!isSmall)
        {
            art.Fill(Shape.Circle(54, 79, 1.9f), Palette.Gold[0.4f]);
            Tiles(art, roof);
            Bush(art, 17, Palette.Blossom[0.2f]);
            Bush(art, 79, Palette.Gold[0.2f]);
        }

        art.Solid(heart, Palette.Cream, 0.4f, 0);
    }

    private static void Tiles(Art art, SKPath roof)
    {
        using var inside = art.In(roof);
        foreach (var (x, y) in new[] { (22f, 50f), (33f, 50f), (63f, 50f), (74f, 50f), (27f, 39f), (69f, 39f), (48f, 17f) })
        {
            art.Line(Shape.Curve(x - 5, y - 2, x - 3.2f, y + 1.5f, x, y + 2.6f, x + 3.2f, y + 1.5f, x + 5, y - 2), Palette.Red[-0.75f].Alpha(0.65f), 1.7f);
        }
    }

    private static void Bush(Art art, float x, SKColor blossom)
    {
        var leaves = Shape.Cloud(new Dice(4), x, 85, 12, 8.5f, 8);
        art.Line(leaves, Palette.Leaf[-1], 3.6f);
        art.Solid(leaves, Palette.Leaf, 0.9f, 0);
        foreach (var (dx, dy) in new[] { (-5.5f, 1f), (0.5f, -4f), (5.5f, 2.5f) })
        {
            art.Fill(Shape.Circle(x + dx, 85 + dy, 2.5f), blossom);
        }
    }
}
