/*
 * Writes small asset bundles, and the manifest that lists them, into the folder from which the
 * test server serves. Table, Texture and SpriteOf only make drafts in memory; Write turns them
 * into files. A sprite draft names the bundle of its texture as a dependency, so both drafts have
 * to be passed to the same Write.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowby.ContentBuilder;
using SkiaSharp;

namespace Marrowby.Tests;

/// <summary>Small bundles beside the tables that the real server serves.</summary>
internal static class BundleFolder
{
    private static readonly string Folder = Path.Combine(BuiltContent.Folder, "assetbundles");

    /// <summary>Writes bundles and their list, in place of all former ones.</summary>
    public static void Write(params BundleDraft[] drafts)
    {
        // Without this, bundles of an earlier test would still be found although the new list
        // doesn't name them.
        if (Directory.Exists(Folder))
        {
            Directory.Delete(Folder, recursive: true);
        }

        var list = new JsonArray();
        foreach (var draft in drafts)
        {
            // Serialised once, so that the hash and size in the list are those of the very bytes
            // on disk.
            var bytes = draft.ToArray();
            Write(draft.File, bytes);
            list.Add(new JsonObject
            {
                ["name"] = draft.File,
                ["hash"] = Hash128.Of(bytes).ToString(),
                ["size"] = bytes.Length,
                ["dependencies"] = new JsonArray([.. draft.Dependencies.Select(d => (JsonNode)d)]),
            });
        }

        // The manifest is a bundle too, but isn't in its own list.
        var manifest = new BundleDraft("manifest.vbundle");
        manifest.Add("Manifest", "AssetBundleManifest", ".json", JsonSerializer.SerializeToUtf8Bytes(new JsonObject { ["bundles"] = list }));
        Write(manifest.File, manifest.ToArray());
    }

    /// <summary>A table of pictures.</summary>
    public static BundleDraft Table(string file, params string[] names)
    {
        var draft = new BundleDraft(file);
        // The folder is dropped: icons/item.vbundle holds an atlas and a BindAsset both called
        // item.
        var name = Path.GetFileNameWithoutExtension(file);
        draft.AddAtlas(name, [.. names.Select(n => new AtlasPicture(n, Picture(8, 8), 1))]);
        draft.Add("BindAsset", name, new() { ["objects"] = new JsonArray([.. names.Select(n => (JsonNode)n)]) });
        return draft;
    }

    /// <summary>One texture, or one sprite that needs the texture of another bundle.</summary>
    public static BundleDraft Texture(string file, int width = 8, int height = 8)
    {
        var draft = new BundleDraft(file);
        using var data = Picture(width, height).Encode(SKEncodedImageFormat.Png, 100);
        draft.Add("Texture", Path.GetFileNameWithoutExtension(file), ".png", data.ToArray());
        return draft;
    }

    public static BundleDraft SpriteOf(string file, BundleDraft texture)
    {
        var draft = new BundleDraft(file);
        // The dependency is the file, such as shared.vbundle, while the sprite refers to the
        // texture by its bare name, shared. This works because Texture names its asset after the
        // file.
        draft.Dependencies.Add(texture.File);
        draft.Add("Sprite", Path.GetFileNameWithoutExtension(file), new() { ["texture"] = Path.GetFileNameWithoutExtension(texture.File) });
        return draft;
    }

    private static SKImage Picture(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Clear(SKColors.Coral);
        return surface.Snapshot();
    }

    private static void Write(string file, byte[] bytes)
    {
        var path = Path.Combine(Folder, file);
        // Bundle names may hold folders, as icons/a.vbundle does, and WriteAllBytes doesn't create
        // them.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }
}
