namespace Marrowby.Desktop;

/// <summary>What stands on the command line: switches with or without a value, and names.</summary>
internal sealed class Options
{
    private static readonly string[] WithValue = ["to", "edition", "size", "content", "data", "fault", "port"];
    private readonly Dictionary<string, string> _values = [];

    public Options(IReadOnlyList<string> args)
    {
        for (var i = 0; i < args.Count; i++)
        {
            if (!args[i].StartsWith("--"))
            {
                Names.Add(args[i]);
                continue;
            }
            var parts = args[i][2..].Split('=', 2);
            if (parts.Length == 2) _values[parts[0]] = parts[1];
            else _values[parts[0]] = WithValue.Contains(parts[0]) && i + 1 < args.Count ? args[++i] : "";
        }
    }

    public List<string> Names { get; } = [];

    public bool Has(string name) => _values.ContainsKey(name);
    public string? Value(string name) => _values.GetValueOrDefault(name);

    /// <summary>The built content: beside the program, or in the project's output.</summary>
    public string ContentFolder => Value("content") ?? (Directory.Exists(Path.Combine(AppContext.BaseDirectory, "content")) ? Path.Combine(AppContext.BaseDirectory, "content") : "out/content");
}
