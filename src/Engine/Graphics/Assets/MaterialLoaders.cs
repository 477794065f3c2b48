/*
 * Turns bundle entries into shaders and materials. A shader is built in Decode from its UTF-8
 * text, and Make only hands it on. A material is described by its entry alone: Needs names the
 * shader and textures it refers to, and Make takes them from an array by position while it walks
 * the same values again.
 */
using System.Numerics;
using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>A GLSL text.</summary>
internal sealed class ShaderLoader : IAssetLoader
{
    public Type Makes => typeof(Shader);
    public object Decode(AssetEntry entry, byte[] data) => new Shader(entry.Name, System.Text.Encoding.UTF8.GetString(data));
    public object Make(AssetEntry entry, object? decoded, object[] needed) => decoded!;
}

/// <summary>
/// "shader" by its name, "color", "queue", and "values": a number, two to four numbers, a colour, or the name of a texture in
/// the same bundle for each.
/// </summary>
internal sealed class MaterialLoader : IAssetLoader
{
    public Type Makes => typeof(Material);

    /// <summary>
    /// The order is a contract with Make: the shader first, if it has to be loaded, then one
    /// texture for each string without '#', repeats included. Change the test here and in Make
    /// together, or textures land under the wrong names.
    /// </summary>
    public IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry)
    {
        if (OwnShader(entry) is { } shader)
        {
            yield return (shader, typeof(Shader));
        }

        foreach (var value in Values(entry))
        {
            if (value.Value.ValueKind is JsonValueKind.String && !value.Value.GetString()!.StartsWith('#'))
            {
                yield return (value.Value.GetString()!, typeof(Texture));
            }
        }
    }

    public object? Decode(AssetEntry entry, byte[] data) => null;

    public object Make(AssetEntry entry, object? decoded, object[] needed)
    {
        var next = 0;
        // With an engine shader nothing is taken, so the first texture is needed[0]; with a loaded
        // one it is needed[1].
        var shader = OwnShader(entry) is null ? Shader.Find(entry.Text("shader") ?? "Sprites/Default")! : (Shader)needed[next++];
        var material = new Material(shader, entry.Name) { RenderQueue = (int)entry.Number("queue", Material.DefaultQueue) };
        if (entry.Text("color") is { } color)
        {
            material.Color = Color.Parse(color);
        }

        foreach (var value in Values(entry))
        {
            if (value.Value.ValueKind is JsonValueKind.Number)
            {
                material.SetFloat(value.Name, value.Value.GetSingle());
            }
            else if (value.Value.ValueKind is JsonValueKind.Array)
            {
                material.SetVector(value.Name, Numbers(value.Value));
            }
            else if (value.Value.GetString()!.StartsWith('#'))
            {
                material.SetColor(value.Name, Color.Parse(value.Value.GetString()!));
            }
            else
            {
                material.SetTexture(value.Name, (Texture)needed[next++]);
            }
        }

        return material;
    }

    /// <summary>The name of a shader that isn't one of the engine's.</summary>
    private static string? OwnShader(AssetEntry entry) => entry.Text("shader") is { } name && Shader.Find(name) is null ? name : null;

    /// <summary>
    /// Without an object under "values" the default enumerator yields nothing, so the material
    /// simply gets no values.
    /// </summary>
    private static JsonElement.ObjectEnumerator Values(AssetEntry entry) => entry.Value("values") is { ValueKind: JsonValueKind.Object } values ? values.EnumerateObject() : default;

    /// <summary>
    /// Missing numbers stay zero and those after the fourth are ignored: [0.5, 2] becomes (0.5, 2,
    /// 0, 0).
    /// </summary>
    private static Vector4 Numbers(JsonElement array)
    {
        var vector = Vector4.Zero;
        var index = 0;
        foreach (var number in array.EnumerateArray())
        {
            if (index < 4)
            {
                vector[index++] = number.GetSingle();
            }
        }

        return vector;
    }
}
