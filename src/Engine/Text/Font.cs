using System.Diagnostics.CodeAnalysis;
using SkiaSharp;

namespace Marrowby.Engine;

/// <summary>
/// Letters of one look. A letter that the font lacks comes from its fallback, then from any font of the system; one that no
/// font has is shown as an empty box.
/// </summary>
public sealed class Font : EngineObject
{
    private static List<FontFace>? systemFaces;
    private static Font? system, usual;

    private readonly FontFace face;
    private readonly Dictionary<int, (FontFace Face, ushort Glyph)> letters = [];

    private Font(FontFace face, Font? fallback, string name) => (this.face, Fallback, Name) = (face, fallback, name);

    public Font? Fallback { get; }

    /// <summary>
    /// Looks through the fonts of the system, on a worker. The library does so before it reads any font, and it takes long where
    /// there are many: a program that begins with it doesn't have to wait later.
    /// </summary>
    public static void Prepare() => Task.Run(static () => SKFontManager.Default);

    /// <summary>Takes over the bytes of a TrueType or OpenType file. Throws <see cref="InvalidDataException"/> for anything else. Any thread.</summary>
    public static Font Read(byte[] file, string name = "", Font? fallback = null) => new(ReadFace(file, name), fallback, name);

    internal static Font Make(FontFace face, string name, Font? fallback) => new(face, fallback, name);

    internal static FontFace ReadFace(byte[] file, string name)
    {
        using var data = SKData.CreateCopy(file);
        return ReadFace(data, name);
    }

    internal static FontFace ReadFace(SKData data, string name)
    {
        var typeface = SKTypeface.FromData(data) ?? throw new InvalidDataException($"'{name}' is no font.");
        return new FontFace(typeface);
    }

    /// <summary>
    /// For texts that name none: the program's own once it has told, before that any font of the system, so that a missing font never
    /// means a missing text.
    /// </summary>
    [AllowNull]
    public static Font Usual
    {
        get => usual.Alive() ?? (system ??= new(new FontFace(SKTypeface.Default), null, "System"));
        set => usual = value;
    }

    /// <summary>The glyph of a character (0: none has it) and the file it comes from.</summary>
    internal (FontFace Face, ushort Glyph) Letter(int character)
    {
        if (letters.TryGetValue(character, out var letter))
        {
            return letter;
        }

        letter = Find(character) ?? FindInSystem(character) ?? Find('□') ?? (face, (ushort)0);
        letters.Add(character, letter);
        return letter;
    }

    private (FontFace, ushort)? Find(int character)
    {
        for (var font = this; font is not null; font = font.Fallback)
        {
            if (font.face.Glyph(character) is not 0 and var glyph)
            {
                return (font.face, glyph);
            }
        }

        return null;
    }

    private static (FontFace, ushort)? FindInSystem(int character)
    {
        if (SKFontManager.Default.MatchCharacter(character) is { } match)
        {
            var known = new FontFace(match);
            if (known.Glyph(character) is not 0 and var found)
            {
                return (known, found);
            }
        }
        // Some systems can't tell who has a letter, so all are asked.
        systemFaces ??= ReadSystemFaces();
        foreach (var face in systemFaces)
        {
            if (face.Glyph(character) is not 0 and var glyph)
            {
                return (face, glyph);
            }
        }

        return null;
    }

    private static List<FontFace> ReadSystemFaces()
    {
        const int most = 300;
        var faces = new List<FontFace>();
        foreach (var family in SKFontManager.Default.FontFamilies)
        {
            if (faces.Count < most && SKFontManager.Default.MatchFamily(family) is { } typeface)
            {
                faces.Add(new FontFace(typeface));
            }
        }

        return faces;
    }

    public void Destroy() => MarkDestroyed();
}

/// <summary>A font file; "fallback" names the font that has what this one lacks.</summary>
internal sealed class FontLoader : IAssetLoader
{
    public Type Makes => typeof(Font);

    public IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry) => entry.Text("fallback") is { } fallback ? [(fallback, typeof(Font))] : [];

    public object Decode(AssetEntry entry, byte[] data) => Font.ReadFace(data, entry.Name);

    /// <summary>Of thousands of letters few are ever drawn, and the system reads only those.</summary>
    public object? DecodeInPlace(AssetEntry entry, string path, long offset, long length)
    {
        using var whole = SKData.Create(path);
        if (whole is null)
        {
            return null;
        }

        using var own = whole.Subset((ulong)offset, (ulong)length);
        return Font.ReadFace(own, entry.Name);
    }

    public object Make(AssetEntry entry, object? decoded, object[] needed) => Font.Make((FontFace)decoded!, entry.Name, needed is [Font fallback] ? fallback : null);
}
