using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// A shader with its values, a colour, and the render queue of whatever is drawn with it. A copy never affects its source.
/// Materials with equal values are drawn together, whether they are one object or many.
/// </summary>
public sealed class Material : EngineObject
{
    /// <summary>The queue of everything that asks for no other.</summary>
    public const int DefaultQueue = 3000;

    private struct Value
    {
        public string Name;
        public Matrix4x4 Numbers;
        public Texture? Texture;
    }

    private Value[] values = [];
    private int count;
    private Shader shader;
    private ulong signature;
    private bool isSignatureStale = true;

    public Material(Shader shader, string name = "")
    {
        this.shader = shader;
        Name = name.Length > 0 ? name : shader.Name;
    }

    /// <summary>A copy with all values.</summary>
    public Material(Material source) : this(source.shader, source.Name) => CopyFrom(source);

    /// <summary>What sprites are drawn with when nothing else is said. Shared by all: copy it before changing anything.</summary>
    public static Material Default { get; } = new(Shader.Default, "Sprites-Default");

    /// <summary>Multiplied with the colour of everything drawn.</summary>
    public Color Color { get; set; } = Color.White;

    public int RenderQueue { get; set; } = DefaultQueue;

    public Shader Shader
    {
        get => shader.IsDestroyed ? Shader.Default : shader;
        set
        {
            shader = value;
            isSignatureStale = true;
        }
    }

    /// <summary>Takes over shader, colour, queue and all values; the name stays.</summary>
    public void CopyFrom(Material source)
    {
        Shader = source.shader;
        (Color, RenderQueue) = (source.Color, source.RenderQueue);
        CopyValuesFrom(source);
    }

    /// <summary>Takes over colour and values but keeps the shader and the queue.</summary>
    public void CopyPropertiesFrom(Material source)
    {
        Color = source.Color;
        CopyValuesFrom(source);
    }

    private void CopyValuesFrom(Material source)
    {
        if (source == this)
        {
            return;
        }

        values = source.values.AsSpan(0, source.count).ToArray();
        count = source.count;
        isSignatureStale = true;
    }

    public bool Has(string name) => Find(name) >= 0;

    public float GetFloat(string name) => TryGet(name, out var value) ? value.M11 : 0;
    public Vector4 GetVector(string name) => TryGet(name, out var value) ? new Vector4(value.M11, value.M12, value.M13, value.M14) : default;
    public Texture? GetTexture(string name) => Find(name) is >= 0 and var index ? values[index].Texture.Alive() : null;

    public void SetFloat(string name, float value) => Set(name, new Matrix4x4 { M11 = value }, null);
    public void SetVector(string name, Vector4 value) => Set(name, new Matrix4x4 { M11 = value.X, M12 = value.Y, M13 = value.Z, M14 = value.W }, null);
    public void SetColor(string name, Color value) => SetVector(name, new Vector4(value.R, value.G, value.B, value.A));
    public void SetMatrix(string name, in Matrix4x4 value) => Set(name, value, null);
    public void SetTexture(string name, Texture? value) => Set(name, default, value);

    public void Destroy()
    {
        if (this != Default)
        {
            MarkDestroyed();
        }
    }

    /// <summary>Equal for materials that can be drawn in one go.</summary>
    internal ulong Signature
    {
        get
        {
            if (isSignatureStale)
            {
                Sign();
            }

            return signature;
        }
    }

    /// <summary>Changes whenever one of its textures shows something else. Textures that are asked for count as seen.</summary>
    internal long SeeTextures()
    {
        var sum = 0L;
        for (var i = 0; i < count; i++)
        {
            if (values[i].Texture is { } texture)
            {
                sum = sum * 31 + texture.See();
            }
        }

        return sum;
    }

    /// <summary>The clip region written into the material's values, as figures inside screens do.</summary>
    internal ClipRegion Clip { get; private set; }

    internal bool TryGet(string name, out Matrix4x4 value)
    {
        var index = Find(name);
        value = index >= 0 ? values[index].Numbers : default;
        return index >= 0;
    }

    private int Find(string name)
    {
        for (var i = 0; i < count; i++)
        {
            if (ReferenceEquals(values[i].Name, name) || values[i].Name == name)
            {
                return i;
            }
        }

        return -1;
    }

    private void Set(string name, in Matrix4x4 numbers, Texture? texture)
    {
        var index = Find(name);
        if (index < 0)
        {
            if (count == values.Length)
            {
                Array.Resize(ref values, Math.Max(4, count * 2));
            }

            values[index = count++].Name = string.Intern(name);
        }
        else if (values[index].Texture == texture && values[index].Numbers == numbers)
        {
            return;
        }

        values[index].Numbers = numbers;
        values[index].Texture = texture;
        isSignatureStale = true;
    }

    private void Sign()
    {
        isSignatureStale = false;
        // Order doesn't matter, so that materials filled in different ways still match.
        var sum = (ulong)shader.Painted.Serial << 32;
        for (var i = 0; i < count; i++)
        {
            ref readonly var value = ref values[i];
            // What goes into the corners or has a place of its own doesn't part the drawing.
            if (shader.Sway is not null && value.Name is (Wind.Foot or Wind.Offset) || value.Name is "_ClipRange" or "_ClipArgs")
            {
                continue;
            }

            var numbers = MemoryMarshal.AsBytes(new ReadOnlySpan<Matrix4x4>(in value.Numbers));
            var seed = ((long)value.Name.GetHashCode() << 32) + (value.Texture?.Serial ?? 0);
            sum += XxHash3.HashToUInt64(numbers, seed);
        }

        signature = sum;
        Clip = new ClipRegion(GetVector("_ClipRange"), GetVector("_ClipArgs"));
    }
}
