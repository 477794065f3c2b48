namespace Marrowby.ContentBuilder.Sound;

/// <summary>Several sounds that start together and make one instrument, such as a skin and the snares under it.</summary>
public sealed class LayeredInstrument(params (Instrument Sound, double Decibels)[] layers) : Instrument
{
    public override float[] Play(Tone tone)
    {
        var sounds = layers.Select(layer => (Samples: layer.Sound.Play(tone), Gain: (float)Decibel.ToGain(layer.Decibels))).ToArray();
        var sum = new float[sounds.Max(sound => sound.Samples.Length)];
        foreach (var (samples, gain) in sounds)
        {
            for (int i = 0; i < samples.Length; i++)
            {
                sum[i] += gain * samples[i];
            }
        }

        return sum;
    }
}
