using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// How pixels get their colour: a GLSL 330 text around which the engine puts what all shaders share. Within
/// <c>#ifdef FRAGMENT</c> it defines <c>vec4 paint()</c>, which gives a colour multiplied by alpha and may use
/// <c>_MainTex</c>, <c>uv</c>, <c>tint</c>, <c>world</c> and <c>_Time</c>; it needn't care about clip regions.
/// Lines for the engine: <c>#sways Name</c> lets the corners sway as <see cref="Wind"/> knows; <c>#marks</c> lets the picture's
/// alpha sink where something solid is drawn, for filters that treat those pixels differently.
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
        foreach (var line in source.Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            switch (words)
            {
                case ["#sways", var way]:
                    Sway = Wind.Find(way);
                    break;
                case ["#marks"]:
                    Marks = true;
                    break;
                case ["//", ..]:
                    break;
                default:
                    body.Append(line).Append('\n');
                    break;
            }
        }

        this.body = body.ToString();
        Moves = this.body.Contains("_Time");
        Snaps = this.body.Contains("SNAPS");
        Painted = this;
    }

    /// <summary>
    /// The first shader that colours pixels just so, perhaps this one. What only sways differently is drawn by one program, and in
    /// one go.
    /// </summary>
    internal Shader Painted { get; private set; }

    /// <summary>How corners sway; null when they stand still.</summary>
    internal Wind.Sway? Sway { get; }

    /// <summary>Whether its pixels change with the time.</summary>
    internal bool Moves { get; }

    /// <summary>Whether its corners are moved to whole pixels.</summary>
    internal bool Snaps { get; }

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
            shader.Painted = Known.Values.FirstOrDefault(known => known.body == shader.body && known.Marks == shader.Marks)?.Painted ?? shader;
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
            return !Painted.HasFailed;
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
