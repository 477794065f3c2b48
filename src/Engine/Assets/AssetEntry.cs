using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>
/// What a bundle's index says about one asset: <c>{"name":"Icons/Corn","type":"Sprite","texture":"Icons", ...}</c>.
/// Which further values there are depends on the type.
/// </summary>
public sealed class AssetEntry
{
    private readonly JsonElement values;

    internal AssetEntry(JsonElement values)
    {
        this.values = values;
        Name = Text("name") ?? throw new FormatException("An asset has no name.");
        Type = string.Intern(Text("type") ?? throw new FormatException($"'{Name}' has no type."));
        File = Text("file");
    }

    public string Name { get; }
    public string Type { get; }

    /// <summary>The file within the bundle; assets that are made of others have none.</summary>
    public string? File { get; }

    public string? Text(string key) => values.TryGetProperty(key, out var value) && value.ValueKind is JsonValueKind.String ? value.GetString() : null;

    public float Number(string key, float otherwise = 0) =>
        values.TryGetProperty(key, out var value) && value.TryGetSingle(out var number) ? number : otherwise;

    public bool Flag(string key) => values.TryGetProperty(key, out var value) && value.ValueKind is JsonValueKind.True;

    /// <summary>A row of numbers of exactly this length, or null when the key is absent.</summary>
    public float[]? Numbers(string key, int count)
    {
        if (!values.TryGetProperty(key, out var value))
        {
            return null;
        }

        if (value.ValueKind is not JsonValueKind.Array || value.GetArrayLength() != count)
        {
            throw new FormatException($"'{key}' of '{Name}' needs {count} numbers.");
        }

        return [.. value.EnumerateArray().Select(static n => n.GetSingle())];
    }

    /// <summary>Any value, for types that keep more than a few of them.</summary>
    public JsonElement? Value(string key) => values.TryGetProperty(key, out var value) ? value : null;

    /// <summary>The loaded asset while it is referred to, so that two callers who ask for it share one.</summary>
    internal WeakReference<object>? Made;
    internal Task<object?>? Loading;

    /// <summary>The asset decoded ahead of its loading, or the decoding under way; null if neither.</summary>
    internal Task<object?>? Ahead;
}
