/*
 * Renders one player's whole part into a stereo buffer. Play goes through the notes once for each
 * copy of the player, turns them into tones with pitch, length and strength, and mixes the sound
 * in at the second that Clock gives. Each copy has its own Chance, whose slips vary timing, tuning
 * and strength. The instrument's body is applied once, after all copies are mixed.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Plays one part as a person would: a little early or late, stressing the beat, leaning into high notes.</summary>
public sealed class Performer(Score score, Clock clock)
{
    /// <summary>Silence before the first beat, for notes that begin a little early.</summary>
    public const double UpbeatSeconds = 0.1;

    private const double RingSeconds = 6;

    public Stereo Play(Player player)
    {
        Instrument instrument = Orchestra.Named(player.Instrument);
        var sound = new Stereo(Stereo.Samples(UpbeatSeconds + clock.End + RingSeconds));
        IReadOnlyList<Note> notes = score.PartOf(player).Notes;
        double middle = notes.Select(note => (double)note.Pitch).DefaultIfEmpty().Average();
        bool alone = player.Copies == 1;

        for (int copy = 0; copy < player.Copies; copy++)
        {
            var chance = new Chance(score.Name + player.Name, copy);
            // Four copies stand at -0.22, -0.07, 0.08 and 0.23 from the player's place. A lone
            // player is kept out of the division by zero.
            double place = player.Place + (alone ? 0 : (0.45 * copy / (player.Copies - 1)) - 0.22);
            double detune = alone ? 0 : 12 * chance.Slip();
            for (int i = 0; i < notes.Count; i++)
            {
                Note first = notes[i];
                double late = (first.Place * player.Strum / 1000) + ((alone ? 0.007 : 0.014) * chance.Slip()) - instrument.Lead;
                var tones = new List<Tone> { ToTone(first, BindsOn(notes, i)) };
                // A slurred run becomes one call with several tones; moving i on here keeps its
                // notes from being played again.
                while (instrument is SustainedInstrument && BindsOn(notes, i))
                {
                    i++;
                    tones.Add(ToTone(notes[i], BindsOn(notes, i)));
                }

                float[] played = instrument is SustainedInstrument sustained ? sustained.Play(tones) : instrument.Play(tones[0]);
                // Dividing by the root keeps a group about as loud as one player: four copies play
                // at half gain each.
                sound.Add(played, Stereo.Samples(UpbeatSeconds + clock.Seconds(first.Start) + late), 1 / Math.Sqrt(player.Copies), place);
            }

            Tone ToTone(Note note, bool bindsOn) => new(
                440 * Math.Pow(2, (note.Pitch - 69 + ((detune + (2 * chance.Slip())) / 100)) / 12),
                Held(note, bindsOn),
                Math.Clamp(note.Strength + Stress(note) + Math.Clamp((note.Pitch - middle) * 0.006, -0.05, 0.07) + (0.05 * chance.Slip()), 0.08, 1),
                chance);
        }

        instrument.ApplyBody(sound);
        return sound;
    }

    /// <summary>
    /// Notes of one chord share a start, so they do not bind to each other.
    /// </summary>
    private static bool BindsOn(IReadOnlyList<Note> notes, int i) =>
        i + 1 < notes.Count && notes[i + 1].Slurred && Math.Abs(notes[i + 1].Start - notes[i].End) < 0.01;

    private double Held(Note note, bool bindsOn)
    {
        double seconds = clock.Seconds(note.End) - clock.Seconds(note.Start);
        // A plain note ends a little early to part it from the next: 1 second is held for 0.95,
        // 0.2 for 0.176.
        return bindsOn ? seconds : note.Short ? Math.Min(0.45 * seconds, 0.2) : seconds - Math.Min(0.05, 0.12 * seconds);
    }

    private double Stress(Note note)
    {
        // In a 4/4 bar, eighth 0 gains 0.05, eighths 2, 4 and 6 gain 0.01, and those between lose
        // 0.05.
        double inBar = note.Start % score.Meter.Bar;
        return inBar < 0.01 ? 0.05 : inBar % score.Meter.EighthsPerBeat < 0.01 ? 0.01 : -0.05;
    }
}
