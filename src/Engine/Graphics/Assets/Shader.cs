using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// How pixels get their colour: a GLSL 330 text around which the engine puts what all shaders share. Within
/// <c>#ifdef FRAGMENT</c> it defines <c>vec4 paint()</c>, which gives a colour multiplied by alpha and may use
/// <c>_MainTex</c>, <c>uv</c>, <c>tint</c>, <c>world</c> and <c>_Time</c>; it needn't care about clip regions. One that
/// moves corners says <c>#define MOVES</c> and defines <c>vec2 place(vec2 at)</c> within <c>#ifdef VERTEX</c>.
/// Lines for the engine:
/// <c>#item vec4 _Name</c> makes a material's value travel with the corners, so that objects with different values are still
/// drawn in one go; <c>#marks</c> lets the picture's alpha sink where something solid is drawn, for filters that treat those
/// pixels differently.
/// </summary>
public sealed class Shader : EngineObject
{
    private static readonly Dictionary<string, Shader> Known = [];
    private static readonly string Prelude = BuiltIn("Prelude");

    private static int lastSerial;
    private readonly string body;

    /// <summary>Tells it from all others in the signatures of materials.</summary>
    internal readonly int Serial = Interlocked.Increment(ref lastSerial);

    public Shader(string name, string source)
    {
        Name = name;
        var body = new StringBuilder();
        var items = new List<string>();
        foreach (var line in source.Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            switch (words)
            {
                case ["#item", var type, var value]:
                    if (items.Count == 2)
                    {
                        throw new FormatException($"Shader '{name}' lets more than two values travel with the corners.");
                    }
                    body.AppendLine($"#ifdef VERTEX\n#define {value} vertexItem{items.Count}{(type == "float" ? ".x" : type == "vec2" ? ".xy" : type == "vec3" ? ".xyz" : "")}\n#endif");
                    items.Add(string.Intern(value));
                    break;
                case ["#marks"]:
                    Marks = true;
                    break;
                default:
                    body.Append(line).Append('\n');
                    break;
            }
        }
        ItemValues = [.. items];
        this.body = body.ToString();
    }

    /// <summary>Names of the material's values that travel with the corners.</summary>
    internal string[] ItemValues { get; }

    /// <summary>Whether solid pixels are marked for the screen filter.</summary>
    internal bool Marks { get; }

    internal bool HasFailed { get; set; }

    /// <summary>The plain sprite shader, "Sprites/Default".</summary>
    public static Shader Default { get; } = Find("Sprites/Default")!;

    /// <summary>One of the engine's own shaders, by its name; null when there is none.</summary>
    public static Shader? Find(string name)
    {
        lock (Known)
        {
            if (Known.TryGetValue(name, out var shader))
            {
                return shader;
            }
            var file = name.Replace("/", "").Replace(" ", "");
            if (typeof(Shader).Assembly.GetManifestResourceInfo(ResourceName(file)) is null)
            {
                return null;
            }
            shader = new Shader(name, BuiltIn(file));
            Known.Add(name, shader);
            return shader;
        }
    }

    /// <summary>Whether the device can run it. Compiles it if that hasn't been done yet.</summary>
    public bool IsSupported
    {
        get
        {
            if (Gpu.Current is not { } gpu || IsDestroyed)
            {
                return false;
            }
            gpu.Program(this, false);
            return !HasFailed;
        }
    }

    public void Destroy()
    {
        if (!Known.ContainsValue(this))
        {
            MarkDestroyed();
        }
    }

    /// <summary>The texts of both stages, for drawing with or without a clip region.</summary>
    internal (string Vertex, string Fragment) Sources(bool clips)
    {
        return (Stage("VERTEX"), Stage("FRAGMENT"));

        string Stage(string stage) =>
            $"#version 330\n#define {stage}\n{(clips ? "#define CLIPS\n" : "")}{Prelude}\n{body}\n#define MAIN\n{Prelude}";
    }

    private static string ResourceName(string file) => $"Shaders.{file}.glsl";

    private static string BuiltIn(string file)
    {
        using var stream = typeof(Shader).Assembly.GetManifestResourceStream(ResourceName(file))
            ?? throw new InvalidOperationException($"The shader text '{file}' is missing from the engine.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
