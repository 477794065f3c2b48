namespace Marrowby.ContentBuilder.Sound;

/// <summary>Loudness as ears judge it (ITU-R BS.1770), in LUFS.</summary>
public static class Loudness
{
    private const double Silence = -70;

    /// <summary>Loudness of the whole sound in LUFS, leaving out pauses.</summary>
    public static double Integrated(Stereo sound)
    {
        double[] blocks = Blocks(sound);
        double[] heard = [.. blocks.Where(power => ToLufs(power) > Silence)];
        if (heard.Length == 0)
        {
            return Silence;
        }

        double gate = ToLufs(heard.Average()) - 10;
        return ToLufs(heard.Where(power => ToLufs(power) > gate).Average());
    }

    /// <summary>Loudness of the loudest 0.4 seconds in LUFS: how loud a short sound seems.</summary>
    public static double Loudest(Stereo sound) => ToLufs(Blocks(sound).Max());

    /// <summary>The mean power of overlapping blocks of 0.4 seconds.</summary>
    private static double[] Blocks(Stereo sound)
    {
        const int Hop = Stereo.Rate / 10;
        var hops = new double[(sound.Length / Hop) + 1];
        foreach (float[] channel in sound.Channels)
        {
            // The two standard filters at 44100 Hz: a raised top, as a head gives it, and a low cut.
            var head = new Filter(1.5308412300498355, -2.6509799951536985, 1.1690790799210682, 1, -1.6636551132560204, 0.7125954280732254);
            var lowCut = new Filter(1, -2, 1, 1, -1.9891696736297957, 0.9891990357870394);
            for (int i = 0; i < channel.Length; i++)
            {
                double weighted = lowCut.Next(head.Next(channel[i]));
                hops[i / Hop] += weighted * weighted / Hop;
            }
        }

        return hops.Length < 4 ? [hops.Sum() / 4] : [.. Enumerable.Range(0, hops.Length - 3).Select(i => (hops[i] + hops[i + 1] + hops[i + 2] + hops[i + 3]) / 4)];
    }

    private static double ToLufs(double power) => -0.691 + (10 * Math.Log10(Math.Max(power, 1e-12)));
}
