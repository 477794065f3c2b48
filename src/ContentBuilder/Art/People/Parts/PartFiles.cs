using System.Numerics;
using SkiaSharp;

namespace Marrowby.ContentBuilder.People;

/// <summary>Where a set of pieces is kept: m, f or b (baby), the part word and the number of the trait.</summary>
public sealed record PartBundle(char Owner, string Word, string Trait, Pattern Pattern);

public static class PartFiles
{
    /// <summary>
    /// Writes the plates of a bundle. A piece is named like m_hair_012_00_0_hair_F; the colour number stays 00 because the
    /// colours are mixed in later, and the channel of the plate follows after a dot.
    /// </summary>
    public static void Save(string folder, PartBundle bundle, Func<string, Vector2> middleOf, float scale)
    {
        string stem = $"{bundle.Owner}_{bundle.Word}_{bundle.Trait}_00";
        string target = Path.Combine(folder, "AvatarTraits", $"{bundle.Owner}", bundle.Word, bundle.Trait);
        Directory.CreateDirectory(target);
        foreach (var picture in bundle.Pattern.Pictures())
        foreach (var plate in Piece.Print(picture, middleOf(picture.Slot), scale).Plates)
        {
            using var file = File.Create(Path.Combine(target, $"{stem}_{PieceName(picture.Key)}.{plate.Channel}.png"));
            plate.Pixels.Encode(file, SKEncodedImageFormat.Png, 100);
        }
    }

    /// <summary>Writes finished pictures, each under its key. Without a dye the pattern has to use fixed colours only.</summary>
    public static void SaveColoured(string folder, Pattern pattern, Dye? dye, Func<string, Vector2> middleOf, float scale)
    {
        Directory.CreateDirectory(folder);
        foreach (var picture in pattern.Pictures())
        {
            var piece = Piece.Print(picture, middleOf(picture.Slot), scale);
            if (piece.Plates.Count == 0) continue;
            using var file = File.Create(Path.Combine(folder, picture.Key + ".png"));
            piece.Coloured(dye ?? Dye.None).Encode(file, SKEncodedImageFormat.Png, 100);
        }
    }

    /// <summary>
    /// View, part word and position: m_0_hair_000_00_F becomes 0_hair_F, and the moving m_0_anime_hat_2_120 becomes
    /// 0_animehat_2_120. Feelings keep their whole key.
    /// </summary>
    private static string PieceName(string key)
    {
        string[] field = key.Split('_');
        return field[0] == "emo" ? key
            : field[2] == "anime" ? string.Join('_', [field[1], "anime" + field[3], .. field[4..]])
            : string.Join('_', [field[1], field[2], .. field[5..]]);
    }
}
