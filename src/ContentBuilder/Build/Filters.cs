/*
 * Builds one bundle that ships with the game, holding a painted colour table and four materials.
 * Recipe draws the table through Dusk and adds it before the materials, two of which refer to it
 * by its path. The constants for fading, tint and lift also go into the recipe's inputs, so a
 * change to them has the bundle made anew.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder;

/// <summary>Materials through which the finished picture of the town is seen, and the table of colours that turns day into dusk.</summary>
public static class Filters
{
    private const int Steps = 16;
    private const float Faded = 0.3f;

    private static readonly Vector3 Tint = new(0.46f, 0.46f, 0.74f), Lift = new(0.05f, 0.03f, 0.11f);

    public static Recipe Recipe() => new("filters", Sources.Bundles + ContentBuild.Hash($"{Faded} {Tint} {Lift}"), () =>
    {
        var draft = new BundleDraft("resources/filters.bundle");
        // Without mipmaps, because smaller copies would blend neighbouring squares, which belong
        // to different steps of blue.
        draft.Add("Texture", "Filters/DuskColours", ".png", Dusk(), new() { ["mipmaps"] = false });
        Add(draft, "Twirl", "Filters/Twirl");
        Add(draft, "Distortion", "Filters/Distortion");
        Add(draft, "Dusk", "Filters/ColorCorrection2DLut", "Filters/DuskColours");
        Add(draft, "CharactorLighting", "Filters/CharactorLighting", "Filters/DuskColours");
        return [draft];
    });

    private static void Add(BundleDraft draft, string name, string shader, string? colours = null)
    {
        var material = new JsonObject { ["shader"] = shader };
        if (colours is not null)
        {
            material["values"] = new JsonObject { ["_ClutTex"] = colours };
        }

        draft.Add("Material", "Filters/" + name, material);
    }

    /// <summary>A square for each step of blue, in which red grows to the right and green downwards.</summary>
    private static byte[] Dusk()
    {
        using var picture = new SKBitmap(Steps * Steps, Steps, SKColorType.Rgba8888, SKAlphaType.Opaque);
        for (int blue = 0; blue < Steps; blue++)
        {
            for (int green = 0; green < Steps; green++)
            {
                for (int red = 0; red < Steps; red++)
                {
                    // Dividing by 15 rather than 16 lets the last step reach exactly 1.
                    var colour = new Vector3(red, green, blue) / (Steps - 1);
                    float light = Vector3.Dot(colour, new(0.3f, 0.59f, 0.11f));
                    // Each colour moves three tenths towards its grey, is tinted and then lifted,
                    // so black doesn't stay black: it becomes 12, 7, 28, and white becomes 130,
                    // 124, 216. The clamp keeps the casts to byte in range.
                    var dusk = Vector3.Clamp(Vector3.Lerp(colour, new(light), Faded) * Tint + Lift, Vector3.Zero, Vector3.One) * 255;
                    picture.SetPixel((blue * Steps) + red, green, new((byte)dusk.X, (byte)dusk.Y, (byte)dusk.Z));
                }
            }
        }

        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
