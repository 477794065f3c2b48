namespace Marrowby.ContentBuilder.Sound;

/// <summary>Sounds without an instrument, made of moving air.</summary>
public static class Air
{
    /// <summary>Noise in a band that travels from one frequency to another.</summary>
    public static float[] Swish(double from, double to, double seconds, Chance chance)
    {
        var sound = new float[Stereo.Samples(seconds)];
        double low = 0, band = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double way = (double)i / sound.Length;
            double speed = 2 * Math.Sin(Math.PI * Travel(from, to, way) / Stereo.Rate);
            low += speed * band;
            band += speed * (chance.Noise() - low - (0.9 * band));
            sound[i] = (float)(band * Swell(way));
        }

        return sound;
    }

    /// <summary>A round tone that travels from one frequency to another.</summary>
    public static float[] Glide(double from, double to, double seconds)
    {
        var sound = new float[Stereo.Samples(seconds)];
        double phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double way = (double)i / sound.Length;
            phase += 2 * Math.PI * Travel(from, to, way) / Stereo.Rate;
            sound[i] = (float)((Math.Sin(phase) + (0.12 * Math.Sin(2 * phase))) * Swell(way));
        }

        return sound;
    }

    private static double Travel(double from, double to, double way) => from * Math.Pow(to / from, way);

    /// <summary>Loudness along the way from 0 to 1: rises in the first third, then dies away.</summary>
    private static double Swell(double way) => Math.Pow(Math.Sin(Math.PI * Math.Pow(way, 0.65)), 2);
}
