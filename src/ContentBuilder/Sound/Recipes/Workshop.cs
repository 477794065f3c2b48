/*
 * Renders a recipe into finished stereo samples. Make has MakeLayer render each layer separately,
 * brings it to its own volume and mixes it in at its start time, then adds the room's echo to the
 * dry sound. The result is folded into a circle for a loop or cut and faded otherwise, and
 * mastering to the effect's peak comes last, since the earlier steps all change the level.
 * Randomness comes only from a Chance made for each layer, so the order of its draws is part of
 * the sound.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Makes the sound of an effect from its recipe.</summary>
public static class Workshop
{
    /// <summary>
    /// Room for notes to die away after their last start. In a loop it also keeps the tail that is
    /// folded back onto the beginning.
    /// </summary>
    private const double RingSeconds = 4;
    private static readonly Key Key = new("G");

    public static Stereo Make(Effect effect)
    {
        int length = Stereo.Samples(effect.Length / 1000);
        var direct = new Stereo(length + (effect.Loops ? Stereo.Samples(RingSeconds) : 0));
        for (int i = 0; i < effect.Layers.Count; i++)
        {
            Layer layer = effect.Layers[i];
            // Seeded by effect name and layer index, so a recipe renders the same each time, while
            // renaming the effect or reordering its layers changes the random details.
            Stereo sound = MakeLayer(layer, effect.Step / 1000, new Chance(effect.Name, i));
            // Dividing by the layer's own peak makes Volume a peak level, however loud the source
            // is. The lower bound avoids dividing by zero when a layer is silent.
            direct.Add(sound, Decibel.ToGain(layer.Volume) / Math.Max(1e-6, sound.Peak()), Stereo.Samples(layer.At / 1000));
        }

        Stereo mix = Room.Named(effect.Room).Echo(direct);
        mix.Add(direct);
        mix = effect.Loops ? mix.FoldedTo(length) : FadedAt(mix, length);
        Mastering.FinishEffect(mix, effect.Peak);
        return mix;
    }

    private static Stereo MakeLayer(Layer layer, double step, Chance chance)
    {
        double lasting = layer.Lasting / 1000;
        if (layer.Source is "swish" or "glide")
        {
            var air = new Stereo(Stereo.Samples(lasting));
            air.Add(layer.Source == "swish" ? Air.Swish(layer.From, layer.To, lasting, chance) : Air.Glide(layer.From, layer.To, lasting), 0, 1, layer.Place);
            return air;
        }

        Instrument instrument = Orchestra.Named(layer.Source);
        Passage part = new NoteReader(layer.Notes, Meter.Free, (letter, accidental, _) => Key.Pitch(letter, accidental)).Read(Dynamics.Usual);
        var sound = new Stereo(Stereo.Samples((part.Length * step) + lasting + RingSeconds));
        if (layer.Scatter == 0)
        {
            foreach (Note note in part.Notes)
            {
                Play(note, note.Start * step, layer.Place);
            }
        }

        // Thrown down: many at first, then fewer and softer ones.
        for (int i = 0; i < layer.Scatter; i++)
        {
            // The exponent crowds the starts towards 0: half of the draws fall below 0.5^1.5 =
            // 0.35, so with Lasting at 150 half of the notes start within 53 ms. The strength
            // below falls from full to a quarter along the same scale.
            double late = Math.Pow(chance.Unit(), 1.5);
            // Unit stays below 1, so the index is within the list as long as the layer has notes.
            Note note = part.Notes[(int)(chance.Unit() * part.Notes.Count)];
            Play(note with { Strength = note.Strength * (1 - (0.75 * late)) }, late * lasting, layer.Place + (0.3 * chance.Noise()));
        }

        instrument.ApplyBody(sound);
        return sound;

        void Play(Note note, double start, double place)
        {
            // Pitch 69 is 440 Hz and 12 steps double it, so 81 gives 880 Hz. The divisor must be
            // 12.0 to keep fractions of an octave.
            double frequency = 440 * Math.Pow(2, (note.Pitch - 69) / 12.0);
            var tone = new Tone(frequency, note.Length * step * (note.Short ? 0.5 : 0.95), note.Strength, chance);
            sound.Add(instrument.Play(tone), Stereo.Samples(start), 1, place);
        }
    }

    private static Stereo FadedAt(Stereo sound, int length)
    {
        var cut = new Stereo(length);
        cut.Add(sound);
        // The fade-out takes 0.4 seconds but at most half of the sound, so a 200 ms effect fades
        // over its last 100 ms. The 2 ms rise (88 samples) shares the loop and starts the sound
        // from zero, which prevents a click.
        int fade = Math.Min(length / 2, Stereo.Samples(0.4)), rise = Stereo.Samples(0.002);
        foreach (float[] channel in cut.Channels)
        {
            for (int i = 0; i < fade; i++)
            {
                channel[length - 1 - i] *= (float)Math.Pow(Math.Sin(Math.PI / 2 * i / fade), 2);
                channel[i] *= Math.Min(1, (float)i / rise);
            }
        }

        return cut;
    }
}
