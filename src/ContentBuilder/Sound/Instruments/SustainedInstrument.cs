/*
 * Renders one note, or several bound together, as a single run of samples. Play works in blocks of
 * Step samples: for each block it finds the current tone and works out pitch, loudness, brightness
 * and noise, then an inner loop reads the wave tables and adds filtered noise. The tables come
 * from Timbre through WavesOf and are kept per semitone for the life of the instrument. Oscillator
 * phases and the last loudness carry over between blocks and tones, which keeps the joins smooth.
 */
using System.Collections.Concurrent;

namespace Marrowby.ContentBuilder.Sound;

/// <summary>Everything blown, bowed or squeezed: the player shapes the note as long as it lasts.</summary>
public sealed class SustainedInstrument : Instrument
{
    private const int Step = 32;
    private const double SlideSeconds = 0.035;

    /// <summary>
    /// Keyed by semitone. Threads that miss the same key together may both build it, which does no
    /// harm because the result depends only on the timbre and the key.
    /// </summary>
    private readonly ConcurrentDictionary<int, Waves> waves = new();

    public required Timbre Timbre { get; init; }

    public double AttackSeconds { get; init; } = 0.05;
    public double ReleaseSeconds { get; init; } = 0.09;

    /// <summary>Cents below the note from which the player slides up at the start.</summary>
    public double Scoop { get; init; } = 8;

    public double VibratoCents { get; init; } = 12;
    public double VibratoRate { get; init; } = 5.2;
    public double VibratoAfter { get; init; } = 0.28;

    /// <summary>How much the vibrato also moves the loudness, 0 to 1.</summary>
    public double Throb { get; init; } = 0.08;

    /// <summary>Decibels of the steady air or bow noise against the tone.</summary>
    public double Breath { get; init; } = -40;

    /// <summary>Decibels of the short noise with which a note speaks.</summary>
    public double Chiff { get; init; } = -30;

    public double NoiseFrequency { get; init; } = 2500;

    /// <summary>Several reeds or pipes per key, each this many cents off the note.</summary>
    public IReadOnlyList<double> Unison { get; init; } = [0];

    public override double Lead => 0.4 * AttackSeconds;

    /// <summary>One period of the tone, played softly and loudly.</summary>
    private sealed record Waves(float[] Soft, float[] Loud)
    {
        public double At(double phase, double brightness) =>
            (Timbre.Read(Soft, phase) * (1 - brightness)) + (Timbre.Read(Loud, phase) * brightness);
    }

    public override float[] Play(Tone tone) => Play([tone]);

    /// <summary>Notes bound together on one bow or breath.</summary>
    public float[] Play(IReadOnlyList<Tone> tones)
    {
        // The first tone supplies the randomness, attack and chiff for the whole phrase, so the
        // list must not be empty.
        Tone first = tones[0];
        Chance chance = first.Chance;
        double attack = AttackSeconds * (1.3 - (0.5 * first.Strength));
        // A very short note is held until its attack is complete, or the release would begin
        // before full loudness.
        double held = Math.Max(tones.Sum(tone => tone.Seconds), attack);
        var sound = new float[Stereo.Samples(held + ReleaseSeconds)];
        double[] phases = [.. Unison.Select(_ => chance.Unit())];
        double[] reeds = [.. Unison.Select(Cents)];
        double vibratoRate = VibratoRate * (1 + (0.06 * chance.Slip())), vibratoPhase = 0, vibrato = 0, drift = 0, loudnessBefore = 0;
        var noiseBand = Filter.Band(NoiseFrequency, 0.8);

        int now = 0;
        double since = 0;
        for (int block = 0; block < sound.Length; block += Step)
        {
            double time = (double)block / Stereo.Rate;
            if (now + 1 < tones.Count && time >= since + tones[now].Seconds)
            {
                since += tones[now++].Seconds;
            }

            // Where the player is between the tone before and this one
            Tone tone = tones[now], before = tones[Math.Max(0, now - 1)];
            // The first tone has nothing to slide from and starts at 1. Later ones go from 0 to 1
            // in 35 ms; halfway from 440 to 880 Hz the pitch is 440 * 2^0.5, about 622 Hz.
            double slid = now == 0 ? 1 : Smooth((time - since) / SlideSeconds);
            double strength = before.Strength + ((tone.Strength - before.Strength) * slid);

            // Vibrato fades in and out over about 0.15 s instead of switching. A new tone resets
            // the wait, so it ebbs after each change.
            vibrato += ((time - since > VibratoAfter ? 1 : 0) - vibrato) * Step / (0.15 * Stereo.Rate);
            vibratoPhase += vibratoRate * Step / Stereo.Rate;
            double wobble = vibrato * Math.Sin(2 * Math.PI * vibratoPhase);
            drift += (0.02 * chance.Noise()) - (0.01 * drift);
            double cents = (VibratoCents * wobble) + (12 * drift) - (Scoop * Math.Exp(-time / 0.03));
            double frequency = before.Frequency * Math.Pow(tone.Frequency / before.Frequency, slid) * Cents(cents);

            double rise = Smooth(time / attack), fall = 1 - Smooth((time - held) / ReleaseSeconds);
            double bloom = 1 - (0.2 * Math.Exp(-time / 0.12)) + (0.12 * Math.Min(1, tone.Seconds) * Math.Sin(Math.PI * Math.Min(1, (time - since) / tone.Seconds)));
            double shape = rise * fall * bloom * (1 + (Throb * wobble) + (0.5 * drift));
            double loudness = Math.Pow(strength, 1.5) * shape;
            double brightness = Math.Clamp(strength * (0.4 + (0.6 * shape)) * (1 + (2 * Throb * wobble)), 0, 1);
            double noise = (Decibel.ToGain(Breath) * loudness) + (Decibel.ToGain(Chiff) * first.Loudness * Math.Exp(-time / 0.025) * Smooth(time / 0.004));

            Waves wavesNow = WavesOf(tone), wavesBefore = WavesOf(before);
            int end = Math.Min(block + Step, sound.Length);
            for (int i = block; i < end; i++)
            {
                double wave = 0;
                for (int reed = 0; reed < phases.Length; reed++)
                {
                    double phase = phases[reed] + (frequency * reeds[reed] / Stereo.Rate);
                    // Wrapping to below 1 keeps Timbre.Read inside the table, whose one extra
                    // sample serves the last interpolation.
                    phases[reed] = phase -= Math.Floor(phase);
                    wave += slid < 1
                        ? (wavesBefore.At(phase, brightness) * (1 - slid)) + (wavesNow.At(phase, brightness) * slid)
                        : wavesNow.At(phase, brightness);
                }

                // Loudness changes once per block; this ramp reaches the new value on the block's
                // last sample, avoiding audible steps.
                double smoothLoudness = loudnessBefore + ((loudness - loudnessBefore) * (i - block + 1) / Step);
                sound[i] = (float)((wave * smoothLoudness) + (noise * noiseBand.Next(chance.Noise())));
            }

            loudnessBefore = loudness;
        }

        return sound;
    }

    /// <summary>
    /// Picks the table of the nearest semitone, but pitch still comes from the phase step. For 440
    /// Hz, 12 * log2 is 105.4, so the table is built for 2^(105 / 12), about 430.5 Hz, and played
    /// at 440.
    /// </summary>
    private Waves WavesOf(Tone tone) => waves.GetOrAdd((int)Math.Round(12 * Math.Log2(tone.Frequency)), semitone =>
    {
        double near = Math.Pow(2, semitone / 12.0);
        return new Waves(Timbre.Wave(near, soft: true), Timbre.Wave(near, soft: false));
    });

    private static double Smooth(double x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - (2 * x));
    }
}
