/*
 * Turns a line of ABC-like text into a Passage in one pass from left to right. Read acts on each
 * sign: some set fields that announce something for the next note, while notes and chords go
 * through Add, which reads the length, writes ornaments and notes, and moves the time on. Pitches
 * come from the pitchOf delegate, so the caller decides what a letter means at a given time.
 * Position and time are not reset, so one reader serves one text.
 */
using System.Globalization;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Finds the MIDI note of a letter that stands at a time of the passage.</summary>
public delegate int PitchOf(char letter, int? accidental, double time);

/// <summary>
/// Reads notes in the manner of ABC notation, where 1 is an eighth note: <c>| B3A G2d2 | .e.e z2 [GBd]4 |</c>.
/// </summary>
public sealed class NoteReader(string text, Meter meter, PitchOf pitchOf)
{
    private const string Letters = "CDEFGABcdefgab";
    private const double GraceLength = 0.2, TrillLength = 0.26;

    private readonly List<Note> notes = [];
    private readonly List<int> graces = [];
    private int at;
    private double time;

    // What the signs before a note have announced for it
    private char ornament;
    private bool isShort, isTied, inSlur, opensSlur;
    private int above, tupletLeft;
    private double tuplet = 1, nextLength = 1;

    public Passage Read(double strength)
    {
        var dynamics = new Dynamics(strength);
        double bar = 0;
        while (at < text.Length)
        {
            char sign = text[at++];
            switch (sign)
            {
                case ' ': break;
                case '|':
                    CheckBar(bar);
                    bar = time;
                    break;
                case '!': dynamics.Add(ReadUntil('!'), time); break;
                case '(' when char.IsDigit(text[at]): StartTuplet(text[at++] - '0'); break;
                case '(': (inSlur, opensSlur) = (true, true); break;
                case ')': inSlur = false; break;
                case '{': graces.AddRange(ReadPitches('}')); break;
                case '.': isShort = true; break;
                case '~' or 'T' or '%': ornament = sign; break;
                case '-': isTied = true; break;
                case '>': BreakRhythm(1.5); break;
                case '<': BreakRhythm(0.5); break;
                // A rest leaves ornaments and other announced signs waiting for the next note, but
                // uses up nextLength and a place in a tuplet.
                case 'z': time += ReadLength(); break;
                case '[': Add(ReadPitches(']')); break;
                default:
                    at--;
                    Add([ReadPitch()]);
                    break;
            }
        }

        CheckBar(bar);
        // Strengths are filled in last, since a growing or fading stretch needs the mark that ends
        // it, which stands later in the text.
        return new Passage(time, [.. notes.Select(note => note with { Strength = dynamics.At(note.Start) })]);
    }

    private void Add(int[] pitches)
    {
        double length = ReadLength();
        if (isTied)
        {
            // A tie adds no notes but lengthens as many of the last ones as there are pitches
            // here: G2-G gives one note of 3 eighths.
            for (int i = notes.Count - pitches.Length; i < notes.Count; i++)
            {
                notes[i] = notes[i] with { Length = notes[i].Length + length };
            }
        }
        else
        {
            // Ornaments take their time from the note itself: in {A}G2 the grace fills 0.2 and G
            // keeps the remaining 1.8.
            double start = AddOrnament(time, time + length, pitches[0]);
            // After an ornament the main note is bound to it, except in a roll, where it gets a
            // new stroke. The first note of a slur is not slurred, because the flag binds a note
            // to the one before it.
            bool slurred = start > time ? ornament != '%' : inSlur && !opensSlur;
            for (int i = 0; i < pitches.Length; i++)
            {
                notes.Add(new Note(start, time + length - start, pitches[i], 0, isShort, slurred, i));
            }
        }

        time += length;
        graces.Clear();
        (isShort, isTied, opensSlur, ornament) = (false, false, false, default);
    }

    /// <summary>Adds grace notes, then ~ one quick turn to the note above, T a trill that lasts, or % a roll.</summary>
    private double AddOrnament(double start, double end, int pitch)
    {
        bool slurred = inSlur && !opensSlur;
        foreach (int grace in graces)
        {
            notes.Add(new Note(start, GraceLength, grace, 0, Slurred: slurred));
            (start, slurred) = (start + GraceLength, true);
        }

        // A turn on G plays G and A before the main G. A trill or roll goes on until about 0.52 is
        // left for the main note; on a note no longer than that, it adds nothing.
        double until = ornament switch { '~' => start + (2 * TrillLength), 'T' or '%' => end - (2 * TrillLength), _ => start };
        // In a roll above equals pitch, so one pitch is struck again and again. The 0.01 keeps
        // rounding from adding one note too many.
        for (bool upper = ornament == 'T'; start < until - 0.01; upper = !upper, start += TrillLength)
        {
            notes.Add(new Note(start, TrillLength, upper ? above : pitch, 0, Slurred: slurred));
            slurred = ornament != '%';
        }

        return start;
    }

    private int[] ReadPitches(char end)
    {
        var pitches = new List<int>();
        // A digit in here is rejected as no note, so the length of a chord stands after its
        // closing bracket.
        while (text[at] != end)
        {
            pitches.Add(ReadPitch());
        }

        at++;
        return [.. pitches];
    }

    private int ReadPitch()
    {
        int? accidental = null;
        // Null leaves the key signature in force, while = gives 0 and so cancels it; ^^ adds up to
        // 2.
        for (; "^_=".Contains(text[at]); at++)
        {
            accidental = (accidental ?? 0) + (text[at] == '^' ? 1 : text[at] == '_' ? -1 : 0);
        }

        char letter = text[at++];
        if (!char.IsLetter(letter))
        {
            throw new FormatException($"'{letter}' is no note in {text}");
        }

        int octave = 0;
        for (; at < text.Length && text[at] is '\'' or ','; at++)
        {
            octave += text[at] == '\'' ? 12 : -12;
        }

        int pitch = pitchOf(letter, accidental, time) + octave;
        // The upper neighbour follows the key signature, whatever accidental the note itself has.
        // Letters ends at b, so its neighbour is c raised by an octave.
        above = ornament switch
        {
            '~' or 'T' when letter == 'b' => pitchOf('c', null, time) + octave + 12,
            '~' or 'T' => pitchOf(Letters[Letters.IndexOf(letter) + 1], null, time) + octave,
            _ => pitch,
        };
        return pitch;
    }

    private double ReadLength()
    {
        // G3/2 gives 1.5 and G/ gives 0.5. A chord reads its length once and so takes one place in
        // a tuplet.
        double length = (ReadNumber() ?? 1) * nextLength;
        nextLength = 1;
        if (at < text.Length && text[at] == '/')
        {
            at++;
            length /= ReadNumber() ?? 2;
        }

        return tupletLeft-- > 0 ? length * tuplet : length;
    }

    private double? ReadNumber()
    {
        int from = at;
        while (at < text.Length && char.IsDigit(text[at]))
        {
            at++;
        }

        return at > from ? double.Parse(text.AsSpan(from, at - from), CultureInfo.InvariantCulture) : null;
    }

    private string ReadUntil(char end)
    {
        int from = at;
        at = text.IndexOf(end, from) + 1;
        return text[from..(at - 1)];
    }

    /// <summary>(3 puts three notes into the time of two, (2 two into the time of three.</summary>
    private void StartTuplet(int count) => (tupletLeft, tuplet) = (count, count == 2 ? 1.5 : (count - 1.0) / count);

    /// <summary>a>b dots the first of two equal notes and halves the second.</summary>
    private void BreakRhythm(double factor)
    {
        Note last = notes[^1];
        // With a>b in plain eighths, a grows to 1.5, the time moves on by another 0.5 and b
        // shrinks to 0.5, so the pair still fills 2.
        notes[^1] = last with { Length = last.Length * factor };
        time += last.Length * (factor - 1);
        nextLength = 2 - factor;
    }

    private void CheckBar(double start)
    {
        double length = time - start;
        // A length of 0 is passed over, which allows bar lines at the start and end of the text.
        // Free meter has a bar of 0 and is not checked.
        if (meter.Bar > 0 && length > 0 && Math.Abs(length - meter.Bar) > 0.01)
        {
            throw new FormatException($"bar {1 + (int)(start / meter.Bar)} has {length} eighths instead of {meter.Bar}: {text}");
        }
    }
}
