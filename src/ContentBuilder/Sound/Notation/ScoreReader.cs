/*
 * Builds a Score from line-based text in two stages. ReadFile sends each unindented line to
 * ReadHead, which sets a property or opens a block, and each indented one to ReadBlockLine, which
 * adds to the block opened last. Build then interprets the stored section lines, once everything
 * has been read. Players must still come before the section lines that name them. What is read
 * piles up in fields, so one reader serves one piece.
 */
using System.Globalization;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Reads a .score file; content/sound/README.md describes the format.</summary>
public sealed class ScoreReader(string folder)
{
    private readonly Songbook book = new();
    private readonly List<Player> players = [];
    private readonly Dictionary<string, SectionText> sections = [];
    private string[] order = [];
    private string block = "", name = "";
    private Score score = new("");

    /// <summary>
    /// Lines holds unparsed text by player name or "chords"; Rewritten holds the names for which
    /// this section has lines of its own, not just those taken over with like.
    /// </summary>
    private sealed record SectionText(int Up, Dictionary<string, List<string>> Lines, HashSet<string> Rewritten);

    public Score Read(string piece)
    {
        score = new Score(piece);
        ReadFile(piece + ".score");
        // Without an order line each section is played once; an order may name a section several
        // times.
        IEnumerable<string> names = order.Length > 0 ? order : sections.Keys;
        return score with { Meter = book.Meter, Players = players, Sections = [.. names.Select(Build)], Openings = [.. book.Openings] };
    }

    private void ReadFile(string file)
    {
        int number = 0;
        foreach (string line in File.ReadLines(Path.Combine(folder, file)))
        {
            number++;
            // A trailing comment needs a space on both sides of its #, which leaves the # in a
            // chord such as F#m alone.
            string[] words = line.Split(" # ")[0].Trim().Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries);
            // Skipping empty lines here also ensures that line[0] exists below.
            if (words.Length == 0 || words[0][0] == '#')
            {
                continue;
            }

            try
            {
                string rest = words.Length > 1 ? words[1].Trim() : "";
                if (char.IsWhiteSpace(line[0]))
                {
                    ReadBlockLine(words[0], rest);
                }
                else
                {
                    ReadHead(words[0], rest);
                }
            }
            catch (Exception error) when (error is not FaultException)
            {
                // A fault from a file read through use is not caught here, so it keeps its own
                // file and line number.
                throw new FaultException(new($"content/sound/scores/{file}", number), error.Message);
            }
        }
    }

    private void ReadHead(string word, string rest)
    {
        string[] words = rest.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (block, name) = (word, words.FirstOrDefault(""));
        switch (word)
        {
            // Reads into the same fields, as if those lines stood here. The file name is taken as
            // written, without adding .score.
            case "use": ReadFile(rest); break;
            case "key": book.Key = new Key(rest); break;
            case "meter": book.Meter = Meter.Read(rest); break;
            case "tempo": score = score with { Tempo = Number(rest) }; break;
            // Swing and breath are written in per cent: 60 gives 0.6.
            case "swing": score = score with { Swing = Number(rest) / 100 }; break;
            case "breath": score = score with { Breath = Number(rest) / 100 }; break;
            case "room": score = score with { Room = rest }; break;
            case "once": score = score with { Loops = false }; break;
            case "visit": score = score with { IsVisit = true }; break;
            case "pattern": book.AddPattern(name, rest[name.Length..]); break;
            case "section": sections[name] = StartSection(words); break;
            case "order": order = words; break;
            case "tune" or "players": break;
            default: throw new FormatException($"'{word}' is not known here");
        }
    }

    /// <summary>Reads such as <c>section again like first up 2</c>.</summary>
    private SectionText StartSection(string[] words)
    {
        // Index 0 is the section's own name, so a word that is found lies above 0 and a missing
        // one gives -1.
        int like = Array.IndexOf(words, "like"), up = Array.IndexOf(words, "up");
        // The copy is shallow: it shares its lists with the older section, so a list must be
        // replaced before anything is added to it. The older section has to be read first, and its
        // up is not taken over.
        Dictionary<string, List<string>> lines = like > 0 ? new(sections[words[like + 1]].Lines) : [];
        return new SectionText(up > 0 ? int.Parse(words[up + 1]) : 0, lines, []);
    }

    private void ReadBlockLine(string word, string rest)
    {
        switch (block)
        {
            case "tune" when word == "chords": book.AddChords(name, rest); break;
            case "tune": book.AddTune(word == "melody" ? name : $"{name}.{word}", rest); break;
            case "players":
                // A second definition replaces the first, so a piece can override a player that
                // came in through use.
                players.RemoveAll(player => player.Name == word);
                players.Add(ReadPlayer(word, rest));
                break;
            case "section" when word == "chords" || players.Any(player => player.Name == word):
                SectionText section = sections[name];
                // The first line for a name gets a fresh list, which drops the lines taken over
                // with like and leaves the older section's list untouched; further lines add to
                // it.
                if (section.Rewritten.Add(word))
                {
                    section.Lines[word] = [];
                }

                section.Lines[word].Add(rest);
                break;
            case "section": throw new FormatException($"no player '{word}'");
            default: throw new FormatException("an indented line must belong to a tune, the players or a section");
        }
    }

    /// <summary>Reads such as <c>strings  violin x4  volume -6  left 40  far 3  around c</c>.</summary>
    private static Player ReadPlayer(string name, string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Orchestra.Named(words[0]);
        var player = new Player(name, words[0]);
        for (int i = 1; i < words.Length; i++)
        {
            // A word that takes a value moves i past it: left 40 gives a place of -0.4.
            player = words[i] switch
            {
                ['x', ..] => player with { Copies = int.Parse(words[i][1..]) },
                "volume" => player with { Volume = Number(words[++i]) },
                "left" => player with { Place = -Number(words[++i]) / 100 },
                "right" => player with { Place = Number(words[++i]) / 100 },
                "far" => player with { Far = Number(words[++i]) },
                "strum" => player with { Strum = Number(words[++i]) },
                "around" => player with { Around = Key.OfDrums.Read(words[++i]) },
                _ => throw new FormatException($"'{words[i]}' says nothing about a player"),
            };
        }

        return player;
    }

    private Section Build(string section)
    {
        try
        {
            var (up, lines, _) = sections[section];
            // A section without chords fails here, since their length measures all its parts.
            Harmony harmony = lines["chords"].Select(book.ReadChords).Aggregate(Harmony.Empty, (all, line) => all.Then(line));
            var parts = new Dictionary<string, Passage>();
            foreach (Player player in players.Where(player => lines.ContainsKey(player.Name)))
            {
                // Voices are laid on the harmony as written; part and harmony are moved by up
                // together afterwards. Unpitched parts have no voicing and are not moved.
                Voicing? voicing = Orchestra.Named(player.Instrument).Unpitched ? null : new Voicing(harmony, player.Around);
                Passage part = lines[player.Name].Aggregate(Passage.Empty, (before, line) =>
                    before.Then(book.ReadPart(line, before.Length, harmony.Length, voicing)));
                // A part may be shorter than the chords, as Score.PartOf extends it to their
                // length; a longer one would run into the next section.
                if (part.Length > harmony.Length + 0.01)
                {
                    throw new FormatException($"{player.Name} has {part.Length / book.Meter.Bar} bars, the chords {harmony.Length / book.Meter.Bar}");
                }

                parts[player.Name] = voicing is null ? part : part.Up(up);
            }

            return new Section(section, harmony.Up(up), parts);
        }
        catch (Exception error) when (error is not FaultException)
        {
            // Line numbers are no longer known at this stage, so the fault names the section
            // instead.
            throw new FaultException(new($"content/sound/scores/{score.Name}.score"), $"section {section}: {error.Message}");
        }
    }

    /// <summary>
    /// The decimal sign is a point, whatever the culture of the machine.
    /// </summary>
    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
