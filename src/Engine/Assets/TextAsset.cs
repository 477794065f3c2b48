using System.Text;
using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>A file taken as it is: a text, a table, a template, or authored data in JSON.</summary>
public sealed class TextAsset(string name, byte[] bytes)
{
    private static readonly JsonSerializerOptions Lenient = new() { IncludeFields = true, PropertyNameCaseInsensitive = true };
    private string? text;

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes read as UTF-8, without a mark at their beginning.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan().StartsWith("\uFEFF"u8) ? Bytes.AsSpan(3) : Bytes);

    /// <summary>Fills a plain class from authored JSON. Throws <see cref="JsonException"/> where they don't fit.</summary>
    public T Read<T>() => JsonSerializer.Deserialize<T>(Bytes, Lenient) ?? throw new JsonException($"'{Name}' is empty.");
}
