/*
 * Turns a text file of sound recipes into a list of Effect records. Read goes through the lines in
 * order: a line that starts with "effect " opens a new effect, and each later setting or layer
 * line applies to the effect opened last, so the order of lines matters. ReadLine handles the
 * settings of an effect and passes other lines to ReadLayer, which takes the word before the first
 * bar line as the source and the rest as notes. A line that fails ends the reading with a fault
 * that carries its file and number.
 */
using System.Globalization;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Reads a .effects file; content/sound/README.md describes the format.</summary>
public static class EffectReader
{
    public static IReadOnlyList<Effect> Read(string path)
    {
        var effects = new List<Effect>();
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            // A "#" starts a remark only with a space on both sides, or as the first character of
            // the line.
            string text = line.Split(" # ")[0].Trim();
            if (text is "" or ['#', ..])
            {
                continue;
            }

            try
            {
                if (text.StartsWith("effect "))
                {
                    effects.Add(new Effect(text[7..].Trim()));
                }
                else
                {
                    // Records are replaced, not changed, so the new copy must go back into the
                    // list. The copy shares its Layers list with the old one, which is why layers
                    // read before a setting survive it. With no effect opened yet, the index
                    // throws and the line is reported like any other mistake.
                    effects[^1] = ReadLine(effects[^1], text);
                }
            }
            catch (Exception error)
            {
                throw new FaultException(new($"content/sound/effects/{Path.GetFileName(path)}", number), error.Message);
            }
        }

        return effects;
    }

    private static Effect ReadLine(Effect effect, string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "length": return effect with { Length = Number(words[1]) };
            case "peak": return effect with { Peak = Number(words[1]) };
            case "step": return effect with { Step = Number(words[1]) };
            case "room": return effect with { Room = words[1] };
            case "loops": return effect with { Loops = true };
            default:
                // Any first word that isn't a setting counts as the source of a layer; its name
                // isn't checked here.
                effect.Layers.Add(ReadLayer(text));
                return effect;
        }
    }

    /// <summary>Reads such as <c>marimba  at 40  volume -6  | A d2 |</c> or <c>swish  from 600 to 2400  lasting 180</c>.</summary>
    private static Layer ReadLayer(string text)
    {
        int bar = text.IndexOf('|');
        string[] words = (bar < 0 ? text : text[..bar]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var layer = new Layer(words[0], bar < 0 ? "" : text[bar..]);
        // After the source, words come in pairs of name and number. "marimba at 40 volume -6"
        // gives At = 40 and Volume = -6, and "left 30" gives Place = -0.3.
        for (int i = 1; i + 1 < words.Length; i += 2)
        {
            double value = Number(words[i + 1]);
            layer = words[i] switch
            {
                "at" => layer with { At = value },
                "volume" => layer with { Volume = value },
                "left" => layer with { Place = -value / 100 },
                "right" => layer with { Place = value / 100 },
                "from" => layer with { From = value },
                "to" => layer with { To = value },
                "lasting" => layer with { Lasting = value },
                "scatter" => layer with { Scatter = (int)value },
                _ => throw new FormatException($"'{words[i]}' says nothing about a layer"),
            };
        }

        return layer;
    }

    /// <summary>
    /// The invariant culture keeps the point as decimal separator on every machine.
    /// </summary>
    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
