namespace Marrowby.Engine;

/// <summary>Makes assets of one type. Decoding runs on a worker; only the last step needs the main thread.</summary>
public interface IAssetLoader
{
    /// <summary>The class of what it makes; who asks for another class gets none.</summary>
    Type Makes { get; }

    /// <summary>Names of assets in the same bundle that must stand first, with the class wanted of each.</summary>
    IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry) => [];

    /// <summary>Whether the file is read only when the asset is used; <see cref="Make"/> then gets a <see cref="LateFile"/>.</summary>
    bool ReadsLate(AssetEntry entry) => false;

    /// <summary>Any thread. Throws when the data is damaged; the bundle then says so and gives none.</summary>
    object? Decode(AssetEntry entry, byte[] data);

    /// <summary>
    /// Any thread. Decodes a file that lies unpacked within another one, without reading all of it; null: it wants all the bytes.
    /// </summary>
    object? DecodeInPlace(AssetEntry entry, string path, long offset, long length) => null;

    /// <summary>Main thread. Gets what <see cref="Decode"/> gave (null for assets without a file) and the needed assets in their order.</summary>
    object Make(AssetEntry entry, object? decoded, object[] needed);
}

/// <summary>The asset types that bundles may hold. Each layer adds its own.</summary>
public static class AssetLoaders
{
    private static readonly Dictionary<string, IAssetLoader> Known = new()
    {
        ["Text"] = new TextLoader(),
        ["Data"] = new TextLoader(),
        ["Template"] = new TextLoader(),
        ["Manifest"] = new ManifestLoader(),
        ["Sound"] = new SoundLoader(),
        ["Animator"] = new AnimationLoader<AnimatorController>(static (text, name) => text.Controllers.GetValueOrDefault(name)),
        ["Clip"] = new AnimationLoader<AnimationClip>(static (text, name) => text.Clips.GetValueOrDefault(name)),
        ["Texture"] = new TextureLoader(),
        ["Sprite"] = new SpriteLoader(),
        ["Font"] = new FontLoader(),
        ["Shader"] = new ShaderLoader(),
        ["Material"] = new MaterialLoader(),
    };

    public static void Register(string type, IAssetLoader loader)
    {
        lock (Known)
        {
            Known[type] = loader;
        }
    }

    public static IAssetLoader? Find(string type)
    {
        lock (Known)
        {
            return Known.GetValueOrDefault(type);
        }
    }

    private sealed class TextLoader : IAssetLoader
    {
        public Type Makes => typeof(TextAsset);
        public object Decode(AssetEntry entry, byte[] data) => new TextAsset(entry.Name, data);
        public object Make(AssetEntry entry, object? decoded, object[] needed) => decoded!;
    }

    private sealed class SoundLoader : IAssetLoader
    {
        public Type Makes => typeof(AudioClip);
        public object Decode(AssetEntry entry, byte[] data) => AudioClip.Decode(entry.Name, data);

        /// <summary>Most sounds aren't heard for long, and music is read while it plays.</summary>
        public object DecodeInPlace(AssetEntry entry, string path, long offset, long length) => AudioClip.Decode(entry.Name, new FilePart(path, offset, length).Open);

        public object Make(AssetEntry entry, object? decoded, object[] needed) => decoded!;
    }

    private sealed class ManifestLoader : IAssetLoader
    {
        public Type Makes => typeof(BundleManifest);
        public object Decode(AssetEntry entry, byte[] data) => BundleManifest.Parse(data);
        public object Make(AssetEntry entry, object? decoded, object[] needed) => decoded!;
    }

    /// <summary>The one in the file that is named like the asset, folders left out. What the file lacks comes from elsewhere.</summary>
    private sealed class AnimationLoader<T>(Func<AnimationText, string, T?> find) : IAssetLoader where T : class
    {
        public Type Makes => typeof(T);
        public object Decode(AssetEntry entry, byte[] data) => new TextAsset(entry.Name, data).Text;

        public object Make(AssetEntry entry, object? decoded, object[] needed)
        {
            var name = entry.Name[(entry.Name.LastIndexOf('/') + 1)..];
            var read = AnimationText.Parse(entry.File!, (string)decoded!, static other =>
                (object?)StandardAnimations.FindClip(other) ?? StandardAnimations.FindController(other)
                ?? (object?)Resources.Load<AnimationClip>(other) ?? Resources.Load<AnimatorController>(other));
            return find(read, name) ?? throw new FormatException($"its file names no '{name}'");
        }
    }
}
