using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder;

/// <summary>
/// A bundle being put together: a ZIP archive of asset files with their index, index.json. The same assets always give the
/// same bytes.
/// </summary>
public sealed class BundleDraft(string file)
{
    private static readonly DateTimeOffset Always = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
    private static readonly string[] Packed = [".png", ".ogg", ".jpg"];

    /// <summary>The client reads single letters out of fonts, where they lie.</summary>
    private const string Font = ".ttf";

    private readonly byte[]? plain;
    private readonly JsonArray index = [];
    private readonly List<(string Name, byte[] Bytes)> files = [];

    /// <summary>A file that is served as it is, such as a picture of the content host.</summary>
    public BundleDraft(string file, byte[] plain) : this(file) => this.plain = plain;

    /// <summary>Where the bundle goes, from the output folder.</summary>
    public string File { get; } = file;

    /// <summary>Bundles whose assets this one names.</summary>
    public SortedSet<string> Dependencies { get; } = new(StringComparer.Ordinal);

    /// <summary>Kind and name of every asset, for those who check references.</summary>
    public IEnumerable<string> Assets => index.Select(asset => $"{asset!["type"]} {asset["name"]}");

    /// <summary>An asset that is told by its values alone, such as a sprite.</summary>
    public void Add(string type, string name, JsonObject? values = null)
    {
        var asset = new JsonObject { ["name"] = name, ["type"] = type };
        foreach (var (key, value) in values ?? [])
        {
            asset[key] = value?.DeepClone();
        }

        index.Add(asset);
    }

    /// <summary>An asset with a file of its own.</summary>
    public void Add(string type, string name, string extension, byte[] bytes, JsonObject? values = null)
    {
        string path = name + extension;
        if (files.Any(f => f.Name == path))
        {
            throw new InvalidOperationException($"{File} holds {path} twice.");
        }

        files.Add((path, bytes));
        var all = new JsonObject { ["file"] = path };
        foreach (var (key, value) in values ?? [])
        {
            all[key] = value?.DeepClone();
        }

        Add(type, name, all);
    }

    /// <summary>
    /// Pictures of which few are seen at a time: each has a file of its own, and the client puts those that are drawn onto
    /// pages that they share.
    /// </summary>
    public void AddPictures(string pages, IReadOnlyList<AtlasPicture> pictures)
    {
        var files = new byte[pictures.Count][];
        Parallel.For(0, files.Length, i => files[i] = Encode(pictures[i].Image));
        foreach (var (picture, file) in pictures.Zip(files))
        {
            Add("Sprite", picture.Name, ".png", file, Values(picture, 0, 0, new() { ["pages"] = pages }));
        }
    }

    /// <summary>Pictures that are always needed together. Packs them into textures NAME-0, NAME-1 ..., a sprite for each.</summary>
    public void AddAtlas(string name, IReadOnlyList<AtlasPicture> pictures)
    {
        if (pictures.GroupBy(p => p.Name).FirstOrDefault(g => g.Count() > 1) is { } twice)
        {
            throw new InvalidOperationException($"There are two pictures {twice.Key}.");
        }

        var pages = AtlasPacker.Pack([.. pictures.Select(p => (p.Image.Width, p.Image.Height))]);
        var textures = new byte[pages.Count][];
        Parallel.For(0, pages.Count, i => textures[i] = Paint(pages[i], pictures));
        for (int i = 0; i < pages.Count; i++)
        {
            string texture = $"{name}-{i}";
            Add("Texture", texture, ".png", textures[i]);
            foreach (var (picture, x, y) in pages[i].Places.OrderBy(p => p.Index))
            {
                AddSprite(pictures[picture], texture, x, y);
            }
        }
    }

    public byte[] ToArray()
    {
        if (plain is not null)
        {
            return plain;
        }

        using var stream = new MemoryStream();
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create, true))
        {
            Write(archive, "index.json", JsonSerializer.SerializeToUtf8Bytes(new JsonObject { ["assets"] = index.DeepClone() }));
            foreach (var (name, bytes) in files)
            {
                Write(archive, name, bytes);
            }
        }

        return stream.ToArray();
    }

    private static byte[] Paint(AtlasPacker.Page page, IReadOnlyList<AtlasPicture> pictures)
    {
        using var surface = SKSurface.Create(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        foreach (var (picture, x, y) in page.Places)
        {
            surface.Canvas.DrawImage(pictures[picture].Image, x, y, SKSamplingOptions.Default);
        }

        return Encode(surface.PeekPixels());
    }

    private static byte[] Encode(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        return Encode(pixels);
    }

    private static byte[] Encode(SKPixmap pixels)
    {
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 2));
        return data!.ToArray();
    }

    private void AddSprite(AtlasPicture picture, string texture, int x, int y) =>
        Add("Sprite", picture.Name, Values(picture, x, y, new() { ["texture"] = texture }));

    private static JsonObject Values(AtlasPicture picture, int x, int y, JsonObject values)
    {
        int width = picture.Image.Width, height = picture.Image.Height;
        values["rect"] = new JsonArray(x, y, width, height);
        if (picture.Pivot is { } pivot)
        {
            values["pivot"] = new JsonArray(MathF.Round(pivot.X / width, 5), MathF.Round(pivot.Y / height, 5));
        }

        if (picture.Border != default)
        {
            values["border"] = new JsonArray(picture.Border.Left, picture.Border.Top, picture.Border.Right, picture.Border.Bottom);
        }

        if (picture.Margin > 0)
        {
            values["margin"] = picture.Margin;
        }

        values["pixelsPerUnit"] = picture.PixelsPerUnit;
        return values;
    }

    private static void Write(ZipArchive archive, string name, byte[] bytes)
    {
        var entry = archive.CreateEntry(name, name.EndsWith(Font) || Packed.Any(name.EndsWith) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
        entry.LastWriteTime = Always;
        using var stream = entry.Open();
        stream.Write(bytes);
    }
}
