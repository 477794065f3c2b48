using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Which textures of bundles keep their pixels, beside those that say so themselves.</summary>
public static class ReadableTextures
{
    /// <summary>Asked by name, on any thread. A program that puts pictures together at run time sets it before it loads them.</summary>
    public static Predicate<string>? Rule { get; set; }
}

/// <summary>A PNG or JPEG file. "readable" keeps its pixels, "mipmaps" false saves the smaller versions.</summary>
internal sealed class TextureLoader : IAssetLoader
{
    public Type Makes => typeof(Texture);

    public object Decode(AssetEntry entry, byte[] data) =>
        Texture.Decode(entry.Name, data, entry.Flag("readable") || ReadableTextures.Rule?.Invoke(entry.Name) == true, entry.Value("mipmaps") is not { ValueKind: System.Text.Json.JsonValueKind.False });

    public object Make(AssetEntry entry, object? decoded, object[] needed)
    {
        var texture = (Texture)decoded!;
        // Those that are read are rarely drawn themselves.
        if (!texture.IsReadable)
        {
            texture.Upload();
        }

        return texture;
    }
}

/// <summary>
/// A part of a texture: "rect" x, y, width and height; "pivot" as shares from the upper left corner; "border" left, top, right
/// and bottom; "margin"; "pixelsPerUnit". Instead of a texture it may have a file of its own, and name the "pages" that it
/// shares with others when it is drawn.
/// </summary>
internal sealed class SpriteLoader : IAssetLoader
{
    public Type Makes => typeof(Sprite);

    public IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry) =>
        ReadsLate(entry) ? [] : [(entry.Text("texture") ?? throw new FormatException($"'{entry.Name}' names no texture."), typeof(Texture))];

    public bool ReadsLate(AssetEntry entry) => entry.File is not null;

    public object Decode(AssetEntry entry, byte[] data) => PictureCodec.Decode(data, out _);

    public object Make(AssetEntry entry, object? decoded, object[] needed)
    {
        var pivot = entry.Numbers("pivot", 2) is [var across, var down] ? new Vector2(across, 1 - down) : new Vector2(0.5f);
        var border = entry.Numbers("border", 4) is [var left, var top, var right, var bottom] ? new Edges(left, top, right, bottom) : default;
        var (pixelsPerUnit, margin, rect) = (entry.Number("pixelsPerUnit", 1), entry.Number("margin"), entry.Numbers("rect", 4));
        if (decoded is LateFile file)
        {
            var size = rect is [_, _, var wide, var high] ? new Size((int)wide, (int)high) : throw new FormatException($"'{entry.Name}' doesn't tell its size.");
            return new Sprite(new LoosePicture(entry.Name, entry.Text("pages") ?? "", size, file), pivot, pixelsPerUnit, border, margin, entry.Name);
        }

        var texture = (Texture)needed[0];
        var area = rect is [var x, var y, var width, var height] ? new RectangleF(x, y, width, height) : new RectangleF(0, 0, texture.Width, texture.Height);
        return new Sprite(texture, area, pivot, pixelsPerUnit, border, margin, entry.Name);
    }
}
