/*
 * Renders pieces of music and sound effects to .ogg files and prints one line of measurements for
 * each. Run handles the music first, judged by its loudness as a whole, its repeated openings and
 * the complaints of a Listener, and then the effects, judged by their loudest moment against the
 * band of their file. Line formats the columns both share, and Mark adds the warning sign. A
 * warning is only printed; it doesn't stop the run or keep a file from being saved.
 */
extern alias Client;
using Client::Marrowby;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>
/// Renders sounds into a folder and measures them, for an author who composes without hearing. What lies outside of its band is
/// marked with "!".
/// </summary>
public static class SoundCommand
{
    /// <summary>
    /// Limits for the marks: decibels between left and right, openings heard per hour, and the
    /// loudness of twenty reaped fields at once.
    /// </summary>
    private const double MostLean = 1, MostOpeningsAnHour = 90, LoudestFields = -14;

    /// <summary>How loud the effects of a file may be in their loudest 0.4 seconds, beside music at -18.</summary>
    private static readonly Dictionary<string, (double Low, double High)> Bands = new()
    {
        ["interface"] = (-25, -14),
        ["work"] = (-25, -14),
        ["rewards"] = (-27, -11),
        ["draw"] = (-27, -11),
        ["sea"] = (-26, -10),
        ["parade"] = (-24, -10),
        ["town"] = (-26, -10),
        ["jingles"] = (-15, -10),
    };

    /// <summary>
    /// An empty wanted list means everything; otherwise only pieces and effects with exactly these
    /// names are rendered.
    /// </summary>
    public static void Run(ContentFolder content, string output, IReadOnlyList<string> wanted)
    {
        Directory.CreateDirectory(output);
        Console.WriteLine($"{"",-42}{"s",6}{"LUFS",8}{"peak",8}{"lean",8}  opening bar an hour");
        foreach (string name in SoundLibrary.PiecesOf(content).Where(IsWanted))
        {
            var score = SoundLibrary.Read(content, name);
            var recording = new Recording(score);
            var mix = recording.Mix();
            // Scales the count to an hour of looping: 3 openings in a mix of 120 seconds make 90,
            // which just passes. Visits get a remark instead of a mark.
            double openings = score.MostOpenings() * 3600 / Seconds(mix);
            Save(name, mix, score.Loops);
            Console.WriteLine(Line(name, mix, Loudness.Integrated(mix)) + $"{openings,8:F0}{(score.IsVisit ? "  short visits" : Mark(openings > MostOpeningsAnHour))}"
                + (wanted.Count > 0 ? recording.Balance() : "") + string.Concat(new Listener(score).Complaints().Select(complaint => "\n  ! " + complaint)));
        }

        foreach (string file in SoundLibrary.EffectFilesOf(content))
        {
            // An effect file without a band of its own gets this wider one.
            var (low, high) = Bands.GetValueOrDefault(Path.GetFileNameWithoutExtension(file), (-28, -10));
            // Each file is read whole before the names are filtered, so a faulty line stops the
            // run even if its effect wasn't asked for.
            foreach (var effect in EffectReader.Read(file).Where(effect => IsWanted(effect.Name)))
            {
                var sound = Workshop.Make(effect);
                double loudest = Loudness.Loudest(sound);
                Save(effect.Name, sound, effect.Loops);
                Console.WriteLine(Line(effect.Name, sound, loudest) + Mark(loudest < low || loudest > high));
                if (effect.Name == "se_farm_reap")
                {
                    double fields = Loudness.Loudest(Twenty(sound));
                    Console.WriteLine($"{"  twenty fields in a stroke",-48}{fields,8:F1}{Mark(fields > LoudestFields)}");
                }
            }
        }

        bool IsWanted(string name) => wanted.Count == 0 || wanted.Contains(name);

        void Save(string name, Stereo sound, bool loops) => File.WriteAllBytes(Path.Combine(output, name + ".ogg"), OggFile.Encode(sound, loops));
    }

    private static string Line(string name, Stereo sound, double loudness)
    {
        // The root turns the ratio of powers into one of amplitudes. Positive values lean left:
        // twice the power on the left is about 3 dB and gets marked. The lower bound covers a
        // silent right channel.
        double lean = Decibel.FromGain(Math.Sqrt(Power(sound.Left) / Math.Max(Power(sound.Right), 1e-12)));
        return $"{name,-42}{Seconds(sound),6:F1}{loudness,8:F1}{Decibel.FromGain(sound.Peak()),8:F1}{lean,8:F1}{Mark(Math.Abs(lean) > MostLean)}";
    }

    /// <summary>
    /// Both results are two characters wide, so the columns after them stay aligned.
    /// </summary>
    private static string Mark(bool isWrong) => isWrong ? " !" : "  ";

    private static double Seconds(Stereo sound) => (double)sound.Length / Stereo.Rate;

    private static double Power(float[] channel) => channel.Sum(static sample => (double)sample * sample);

    /// <summary>A stroke of the sickle over twenty fields, as the game mixes it.</summary>
    private static Stereo Twenty(Stereo reap)
    {
        // Starts are 0.033 to 0.12 seconds apart, so the last of twenty comes before 2.4 seconds
        // and has at least 0.6 seconds to sound.
        var all = new Stereo(Stereo.Samples(3));
        // The fixed seed gives the same spacing on each run, so measurements can be compared after
        // a change to the sound.
        var (repeats, chance, at) = (new SoundRepeats(), new Chance("fields"), 0.0);
        for (int field = 0; field < 20; field++)
        {
            at += 0.033 + (0.087 * chance.Unit());
            // SoundRepeats decides from the time how loud each repeat is; at zero the field adds
            // nothing, but time still moves on.
            if (repeats.VolumeOf("reap", at) is > 0 and var volume)
            {
                all.Add(reap, volume, Stereo.Samples(at));
            }
        }

        return all;
    }
}
