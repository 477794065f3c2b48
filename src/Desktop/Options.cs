/*
 * Sorts the command line once, in the constructor, into a dictionary of options and a list of
 * plain names. Parsing rejects nothing: unknown options are stored too, and Mistake reports the
 * first one when asked. The other members read the dictionary on each call, and Size and
 * ContentFolder add fallbacks.
 */
using System.Drawing;
using System.Globalization;

namespace Marrowby.Desktop;

/// <summary>What stands on the command line: switches with or without a value, and names.</summary>
internal sealed class Options
{
    public const string Help = """
        Marrowby Folk

          --full-screen          fills the screen; F11 switches back and forth
          --size 1280x720        the window's size
          --data FOLDER          keeps everything in that folder: another player on this machine
          --new-household        a new player begins with the prologue, as usual
          --sample-household     a new player begins with a household of some weeks
          --calendar-day DAYS    the calendar of events is so many days ahead
          --fault FAULTS         trouble on purpose: latency=800ms,drop=5%,status=503
          --gallery [NAMES]      draws templates into pictures
                                 [--edition zh-tw] [--to FOLDER] [--size 1280x720]
                                 --watch: again whenever a template is saved
          --server               runs the game server alone
                                 [--port NUMBER] [--listen ADDRESS]
          --join ADDRESS         plays on such a server, together with others
                                 --secret FILE: a copy of its secret.txt
          marrowbyfolk://...     follows a link from another player, also in the game
                                 that runs already with the same --data
          --content FOLDER       where the built content lies
        """;

    /// <summary>
    /// An option listed here takes the next argument as its value. A new option must stand here or
    /// in Switches, or Mistake reports it as unknown.
    /// </summary>
    private static readonly string[] WithValue = ["to", "edition", "size", "content", "data", "fault", "calendar-day", "port", "listen", "join", "secret"];
    private static readonly string[] Switches = ["help", "full-screen", "new-household", "sample-household", "gallery", "watch", "server"];
    /// <summary>
    /// "size" is left out because it also sets the window's size, so it is valid without --gallery.
    /// </summary>
    private static readonly string[] ForGallery = ["to", "edition", "watch"];
    private readonly Dictionary<string, string> values = [];

    /// <summary>
    /// A repeated option keeps its last value, while names add up in the order given.
    /// </summary>
    public Options(IReadOnlyList<string> args)
    {
        for (var i = 0; i < args.Count; i++)
        {
            if (!args[i].StartsWith("--"))
            {
                Names.Add(args[i]);
                continue;
            }

            // Only the first "=" splits, so --fault=latency=800ms gives "fault" the value
            // "latency=800ms".
            var parts = args[i][2..].Split('=', 2);
            if (parts.Length == 2)
            {
                values[parts[0]] = parts[1];
            }
            else
            {
                // Taking the value advances i, so "--to pics" doesn't leave "pics" among the
                // names. A switch takes nothing: in "--gallery Shop", "Shop" becomes a name. A
                // value option at the very end gets empty text.
                values[parts[0]] = WithValue.Contains(parts[0]) && i + 1 < args.Count ? args[++i] : "";
            }
        }
    }

    public List<string> Names { get; } = [];

    /// <summary>What is wrong with the first option that means nothing here; null when all do.</summary>
    public string? Mistake =>
        values.Keys.FirstOrDefault(static name => !WithValue.Contains(name) && !Switches.Contains(name)) is { } unknown ? $"There is no option --{unknown}."
        : !Has("gallery") && Array.Find(ForGallery, Has) is { } drawing ? $"--{drawing} goes only with --gallery."
        : null;

    /// <summary>
    /// Only presence counts, so --watch=false still turns watching on.
    /// </summary>
    public bool Has(string name) => values.ContainsKey(name);
    /// <summary>
    /// Null means the option is absent; one given without a value yields empty text, which a ??
    /// fallback doesn't replace.
    /// </summary>
    public string? Value(string name) => values.GetValueOrDefault(name);

    /// <summary>The window's size, or that of pictures. A size that makes no sense counts as none.</summary>
    public Size Size
    {
        get
        {
            var parts = (Value("size") ?? "").Split('x');
            // Both numbers must parse and be positive: "800x600" is taken, while "800", "0x600"
            // and "8x6x4" all give 1280x720.
            return parts.Length == 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var width) && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var height) && width > 0 && height > 0
                ? new Size(width, height)
                : new Size(1280, 720);
        }
    }

    /// <summary>The built content: with the program, or beside it where the project was built.</summary>
    public string ContentFolder =>
        Value("content")
        ?? Array.Find([Path.Combine(AppContext.BaseDirectory, "content"), Path.Combine(AppContext.BaseDirectory, "..", "content")], Directory.Exists)
        ?? Path.Combine("out", "content");
}
