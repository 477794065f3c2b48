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
        texture.Prepare();
        return texture;
    }
}

/// <summary>
/// A part of a texture: "rect" x, y, width and height; "pivot" as shares from the upper left corner; "border" left, top, right
/// and bottom; "margin"; "pixelsPerUnit".
/// </summary>
internal sealed class SpriteLoader : IAssetLoader
{
    public Type Makes => typeof(Sprite);

    public IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry) =>
        [(entry.Text("texture") ?? throw new FormatException($"'{entry.Name}' names no texture."), typeof(Texture))];

    public object? Decode(AssetEntry entry, byte[] data) => null;

    public object Make(AssetEntry entry, object? decoded, object[] needed)
    {
        var texture = (Texture)needed[0];
        var area = entry.Numbers("rect", 4) is [var x, var y, var width, var height] ? new RectangleF(x, y, width, height) : new RectangleF(0, 0, texture.Width, texture.Height);
        var pivot = entry.Numbers("pivot", 2) is [var across, var down] ? new Vector2(across, 1 - down) : new Vector2(0.5f);
        var border = entry.Numbers("border", 4) is [var left, var top, var right, var bottom] ? new Edges(left, top, right, bottom) : default;
        return new Sprite(texture, area, pivot, entry.Number("pixelsPerUnit", 1), border, entry.Number("margin"), entry.Name);
    }
}
