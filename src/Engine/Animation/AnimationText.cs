/*
 * Turns the text of a file into clips, controllers and variants that are found by name. Parse
 * first cuts the text into blocks, each a head with its indented lines. It then reads the blocks
 * twice: clips first, then the controllers and variants that refer to them. Names that the file
 * doesn't hold go to the function given by the caller. The readers share one field, the present
 * line, and throw plain messages; Parse alone puts file and line in front.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Marrowby.Engine;

/// <summary>
/// Clips and state machines as people write them. A name begins at the line's start, what belongs to it is indented:
/// <code>
/// clip WindowOpens
///     MainPanel scale  0: 0.92  0.2: 1 pop
///     MainPanel alpha  0: 0     0.12: 1
///     at 0.2 OnOpened
/// controller Window
///     trigger show hide
///     layer Base Layer
///     state Waiting
///     state Opening  clip WindowOpens  then Shown
///     state Shown
///     any -> Opening  on show
///     Shown -> Waiting  if count > 3  at 1  blend 0.1
/// variant Bubble of Window
///     WindowOpens = BubbleGrows
/// </code>
/// A track names a node by its path from the animated object (none: the object itself), then a value: position, x, y, z,
/// rotation, scale, scaleX, scaleY, active, or anything that a template can set on a component there. "+x" adds to the
/// present value and "*alpha" multiplies it. A clip lasts until its last key unless a length follows its name; "loop"
/// repeats it. The first state of a layer is its default.
/// </summary>
public sealed partial class AnimationText
{
    private readonly Func<string, object?>? elsewhere;
    /// <summary>
    /// The line that an error will name. Each loop over lines sets it before it reads one, since
    /// Parse looks here only after something has thrown.
    /// </summary>
    private int line;

    private AnimationText(Func<string, object?>? elsewhere) => this.elsewhere = elsewhere;

    /// <summary>
    /// A name that comes twice keeps the later block, as the entry is overwritten.
    /// </summary>
    public Dictionary<string, AnimationClip> Clips { get; } = [];
    public Dictionary<string, AnimatorController> Controllers { get; } = [];

    /// <summary>
    /// Reads a file. Clips and controllers that it doesn't hold itself are asked for by name. Throws
    /// <see cref="FormatException"/> with file and line.
    /// </summary>
    public static AnimationText Parse(string file, string text, Func<string, object?>? elsewhere = null)
    {
        var read = new AnimationText(elsewhere);
        var blocks = new List<(int Line, string[] Head, List<(int Line, string Text)> Body)>();
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            // Counted before anything is skipped, so that blank lines and comments don't shift the
            // numbers in messages. The first line is 1.
            number++;
            // This also takes the carriage return off lines that end the Windows way. A "#" makes
            // a comment only as the first sign of a line; further on it is text.
            var line = raw.TrimEnd();
            if (line.Length == 0 || line.TrimStart().StartsWith('#'))
            {
                continue;
            }

            if (!char.IsWhiteSpace(line[0]))
            {
                blocks.Add((number, line.Split(' ', StringSplitOptions.RemoveEmptyEntries), []));
            }
            else if (blocks.Count > 0)
            {
                // Indented lines above the first head belong to no block and are dropped without
                // an error.
                blocks[^1].Body.Add((number, line.Trim()));
            }
        }

        try
        {
            // Clips come first, so a controller may stand above the clips it names. Heads of an
            // unknown shape also fail here, before any controller is read.
            foreach (var (line, head, body) in blocks)
            {
                read.line = line;
                if (head is ["clip", var name, ..])
                {
                    read.Clips[name] = read.ReadClip(name, head, body);
                }
                else if (head is not (["controller", _] or ["variant", _, "of", _]))
                {
                    throw new FormatException("\"clip NAME\", \"controller NAME\" or \"variant NAME of CONTROLLER\" is wanted.");
                }
            }

            // This pass goes in the order of the file: a variant finds a controller of the same
            // file only if that stands above it. Otherwise the name goes to the outside function.
            foreach (var (line, head, body) in blocks)
            {
                read.line = line;
                if (head is ["controller", var name])
                {
                    read.Controllers[name] = read.ReadController(name, body);
                }

                if (head is ["variant", var other, "of", var machine])
                {
                    read.Controllers[other] = read.ReadVariant(other, machine, body);
                }
            }
        }
        catch (FormatException e) { throw new FormatException($"{file}({read.line}): {e.Message}", e); }

        return read;
    }

    /// <summary>
    /// The file's own clip hides one of the same name elsewhere. A missing function, or an answer
    /// that isn't a clip, counts as not found.
    /// </summary>
    private AnimationClip Clip(string name) =>
        Clips.GetValueOrDefault(name) ?? elsewhere?.Invoke(name) as AnimationClip ?? throw new FormatException($"There is no clip '{name}'.");

    // ---- Clips

    private AnimationClip ReadClip(string name, string[] head, List<(int Line, string Text)> body)
    {
        var tracks = new List<AnimationTrack>();
        var events = new List<ClipEvent>();
        foreach (var (line, text) in body)
        {
            this.line = line;
            // At most four pieces, so that the last keeps its blanks: "at 0.2 Say Hello there"
            // calls Say with the text "Hello there".
            var words = text.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries);
            // The colon tells an event from a track whose value is called "at": "at 0.2 OnOpened"
            // is an event, "at 0: 1" a track.
            if (words is ["at", var time, var operation, ..] && !time.EndsWith(':'))
            {
                events.Add(new(Number(time), operation, words.Length > 3 ? words[3] : null));
            }
            else
            {
                tracks.Add(ReadTrack(text));
            }
        }

        var loops = head[^1] == "loop";
        // "clip Walk 0.8 loop" lasts 0.8 seconds. Without a number the latest key or event
        // decides: keys up to 0.12 and an event at 0.2 give 0.2. A clip with neither lasts 0.
        var length = head.Length > 2 && head[2] != "loop" ? Number(head[2])
            : Math.Max(tracks.Select(static t => t.LastTime).DefaultIfEmpty().Max(), events.Select(static e => e.Time).DefaultIfEmpty().Max());
        return new(name, length, loops, [.. tracks], [.. events]);
    }

    private static AnimationTrack ReadTrack(string text)
    {
        // The first key ends the target, so names of nodes may hold blanks: "Main Panel alpha 0:
        // 0" has the path "Main Panel" and the property "alpha".
        var start = FirstKey().Match(text);
        var target = text[..(start.Success ? start.Index : text.Length)].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (target.Length == 0)
        {
            throw new FormatException("A track needs the name of a value.");
        }

        var (path, property) = (string.Join(' ', target[..^1]), target[^1]);
        var keys = KeyText.Read(text[(start.Success ? start.Index : text.Length)..]);
        var numbers = keys.Select(static k => KeyText.Numbers(k.Words)).ToArray();
        // One key that isn't numbers makes the whole track one of things. Then the words of each
        // key are joined to a text, even where they are digits, and the easing is dropped.
        if (numbers.Contains(null))
        {
            return new(path, property, [.. keys.Select(static k => (k.Time, (object?)string.Join(' ', k.Words)))]);
        }

        // The first key sets the size for all. It is kept in the track, because slots that weren't
        // given are filled with 0 and couldn't be told from a written 0 later.
        var size = numbers[0]!.Length;
        if (numbers.Any(n => n!.Length != size))
        {
            throw new FormatException($"All keys of '{property}' need {size} numbers.");
        }

        return new(path, property, size, [.. keys.Select((k, i) =>
        {
            var n = numbers[i]!;
            return (k.Time, new System.Numerics.Vector4(n[0], size > 1 ? n[1] : 0, size > 2 ? n[2] : 0, size > 3 ? n[3] : 0), k.Ease);
        })]);
    }

    // ---- Controllers

    private AnimatorController ReadController(string name, List<(int Line, string Text)> body)
    {
        var parameters = new List<AnimatorParameter>();
        var layers = new List<AnimatorLayer>();
        // Ways wait here until the whole body is read, so they may lead to states, and ask for
        // parameters, that stand further down. Each keeps its own line for messages.
        var ways = new List<(int Line, AnimatorLayer Layer, string From, string[] Words)>();
        foreach (var (line, text) in body)
        {
            this.line = line;
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // The kind may be written in any case, and one line may declare several: "trigger show
            // hide" makes two. A start value follows "=", as in "count=3"; without it the value is
            // 0.
            if (Enum.TryParse<ParameterKind>(words[0], true, out var kind) && words.Length > 1)
            {
                foreach (var word in words[1..])
                {
                    var parts = word.Split('=', 2);
                    parameters.Add(new(parts[0], kind, parts.Length > 1 ? Number(parts[1]) : 0));
                }

                continue;
            }

            if (words[0] == "layer")
            {
                // Cut from the text and not from the words, so that the name keeps its blanks: 6
                // is the length of "layer" and one blank.
                layers.Add(new(text[6..].Trim()));
                continue;
            }

            // A controller with a single layer needn't name it. States and ways go to the layer
            // begun last.
            if (layers.Count == 0)
            {
                layers.Add(new("Base Layer"));
            }

            var layer = layers[^1];
            if (words is ["state", var state, .. var rest])
            {
                ReadState(layer, state, rest, ways);
            }
            else if (words is [var from, "->", ..])
            {
                ways.Add((line, layer, from, words[2..]));
            }
            else
            {
                throw new FormatException($"'{words[0]}' means nothing in a controller.");
            }
        }

        foreach (var (line, layer, from, rest) in ways)
        {
            // The field still points at the last line of the body, so it goes back to the line of
            // this way. Names are looked up in the way's own layer only, and "any" isn't looked up
            // as a state at the start of one.
            this.line = line;
            (from == "any" ? layer.FromAny : Find(layer, from).Transitions).Add(ReadWay(layer, rest, parameters));
        }

        return new(name, [.. parameters], [.. layers]);
    }

    /// <summary>
    /// The options come in pairs of word and value. Only "then" takes all that follows, so "clip",
    /// "speed" and "runs" must stand before it.
    /// </summary>
    private void ReadState(AnimatorLayer layer, string name, string[] rest, List<(int, AnimatorLayer, string, string[])> ways)
    {
        AnimationClip? clip = null;
        var speed = 1f;
        var behaviours = new List<Type>();
        for (var i = 0; i + 1 < rest.Length; i += 2)
        {
            switch (rest[i])
            {
                case "clip": clip = Clip(rest[i + 1]); break;
                case "speed": speed = Number(rest[i + 1]); break;
                case "runs": behaviours.Add(ComponentCatalogue.FindBehaviour(rest[i + 1]) ?? throw new FormatException($"There is no state behaviour '{rest[i + 1]}'.")); break;
                // "then Shown blend 0.1" becomes the way "Shown at 1 blend 0.1". An "at" written
                // after it replaces the 1, because ReadWay keeps the last one.
                case "then":
                    // The rest of the line says how it goes on.
                    ways.Add((line, layer, name, [rest[i + 1], "at", "1", .. rest[(i + 2)..]]));
                    // Ends the loop, as what follows has gone into the way.
                    i = rest.Length;
                    break;
                default: throw new FormatException($"'{rest[i]}' means nothing for a state.");
            }
        }

        var state = new AnimatorState(layer.Name, name, clip, speed);
        state.Behaviours.AddRange(behaviours);
        layer.States.Add(state);
    }

    private static AnimatorState Find(AnimatorLayer layer, string name) =>
        layer.Find(AnimatorController.HashOf(name)) ?? throw new FormatException($"'{layer.Name}' has no state '{name}'.");

    /// <summary>
    /// The first word is the goal, the others are options. Goal and parameters must be known by
    /// now, which is why ReadController calls this only after its loop over the body.
    /// </summary>
    private AnimatorTransition ReadWay(AnimatorLayer layer, string[] words, List<AnimatorParameter> parameters)
    {
        if (words.Length == 0)
        {
            throw new FormatException("The way leads nowhere.");
        }

        var conditions = new List<AnimatorCondition>();
        float? at = null;
        var blend = 0f;
        for (var i = 1; i < words.Length; i++)
        {
            // No option stands alone, so a last word without a value fails here, before it is
            // known what it means.
            var next = i + 1 < words.Length ? words[i + 1] : throw new FormatException($"Something is missing after '{words[i]}'.");
            switch (words[i])
            {
                case "at": at = Number(next); i++; break;
                case "blend": blend = Number(next); i++; break;
                case "on": conditions.Add(new(Parameter(next), Comparison.IsTrue)); i++; break;
                // Tried before the plain "if", which would take "count" alone and stumble over
                // ">". With "if count > 3" the index moves on by 3, and the loop's own step leads
                // to the next option.
                case "if" when i + 3 < words.Length && CompareOf(words[i + 2]) is { } comparison:
                    conditions.Add(new(Parameter(next), comparison, Number(words[i + 3])));
                    i += 3;
                    break;
                // A test for true or false: "if !open blend 0.1" comes here since "blend" is no
                // sign of comparison, and asks that open is false.
                case "if":
                    conditions.Add(new(Parameter(next.TrimStart('!')), next[0] == '!' ? Comparison.IsFalse : Comparison.IsTrue));
                    i++;
                    break;
                default: throw new FormatException($"'{words[i]}' means nothing for a way.");
            }
        }

        // Without either, nothing would say when the way is to be taken.
        if (at is null && conditions.Count == 0)
        {
            throw new FormatException("A way needs a time or a condition.");
        }

        return new() { To = Find(layer, words[0]), Conditions = [.. conditions], At = at, Blend = blend };

        // Conditions hold the position in the list, not the name. ReadController makes the
        // controller's array from the same list in the same order, so the list mustn't be sorted
        // or thinned out in between.
        int Parameter(string name) => parameters.FindIndex(p => p.Name == name) is >= 0 and var index ? index : throw new FormatException($"There is no parameter '{name}'.");
    }

    /// <summary>
    /// Null isn't an error: it sends "if" on to the test for true or false.
    /// </summary>
    private static Comparison? CompareOf(string sign) => sign switch
    {
        "=" => Comparison.Is,
        "!=" => Comparison.IsNot,
        ">" => Comparison.Greater,
        "<" => Comparison.Less,
        _ => null,
    };

    /// <summary>
    /// Takes the controller as it is and exchanges clips by name: "WindowOpens = BubbleGrows" puts
    /// the second where the first was. Clips that aren't named keep their place.
    /// </summary>
    private AnimatorController ReadVariant(string name, string machine, List<(int Line, string Text)> body)
    {
        var over = Controllers.GetValueOrDefault(machine) ?? elsewhere?.Invoke(machine) as AnimatorController ?? throw new FormatException($"There is no controller '{machine}'.");
        var made = new AnimatorOverrides(over, name);
        foreach (var (line, text) in body)
        {
            this.line = line;
            if (text.Split('=', StringSplitOptions.TrimEntries) is not [var old, var by])
            {
                throw new FormatException("\"CLIP = OTHER CLIP\" is wanted.");
            }

            // The old clip must be one that the controller has, so a mistyped name fails instead
            // of changing nothing. The new one may come from this file or from elsewhere.
            made[made.Clips.Keys.FirstOrDefault(c => c.Name == old) ?? throw new FormatException($"'{machine}' has no clip '{old}'.")] = Clip(by);
        }

        return made;
    }

    /// <summary>
    /// Independent of the computer's language: "0.5" reads the same where a comma parts the
    /// decimals.
    /// </summary>
    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number.");

    /// <summary>
    /// A key's time stands between blanks and ends with a colon. In "Row 2 x 0: 1" the 2 has no
    /// colon and stays in the path; in "Panel2: 1" no blank stands before the digit, so that is no
    /// time either.
    /// </summary>
    [GeneratedRegex(@"(?<=\s|^)-?[\d.]+:(?=\s)")]
    private static partial Regex FirstKey();
}
