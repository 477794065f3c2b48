/*
 * Works out the start second of each bar once, in the constructor; Seconds then finds the bar of a
 * time and interpolates within it.
 */
namespace Marrowby.ContentBuilder.Sound;

/// <summary>Turns written time into seconds: tempo, a lilt within the beat, and a breath at the end of each section.</summary>
public sealed class Clock
{
    private readonly Score score;
    /// <summary>
    /// Holds one entry more than there are bars; the last is the end of the piece.
    /// </summary>
    private readonly List<double> barStarts = [0];

    public Clock(Score score)
    {
        this.score = score;
        double bar = 60 / score.Tempo * score.Meter.Beats;
        foreach (Section section in score.Sections)
        {
            int bars = (int)Math.Round(section.Harmony.Length / score.Meter.Bar);
            for (int left = bars; left > 0; left--)
            {
                // With a breath of 0.1, a section's last bar lasts 1.1 bars and the one before it
                // 1.05.
                double broader = left switch { 1 => score.Breath, 2 => score.Breath / 2, _ => 0 };
                barStarts.Add(barStarts[^1] + (bar * (1 + broader)));
            }
        }
    }

    public double End => barStarts[^1];

    public double Seconds(double eighths)
    {
        // Clamping lets the very end of the piece, and times beyond it, be reckoned at the last
        // bar's speed.
        int bar = Math.Clamp((int)(eighths / score.Meter.Bar), 0, barStarts.Count - 2);
        double within = Lilt(eighths - (bar * score.Meter.Bar)) / score.Meter.Bar;
        return barStarts[bar] + (within * (barStarts[bar + 1] - barStarts[bar]));
    }

    private double Lilt(double eighths)
    {
        if (score.Meter.EighthsPerBeat != 2)
        {
            return eighths;
        }

        // With a swing of 0.6, eighth 1 lands at 1.2 and 1.5 at 1.6, while whole beats stay put.
        double beat = 2 * Math.Floor(eighths / 2), rest = eighths - beat;
        return beat + (rest < 1 ? rest * 2 * score.Swing : (2 * score.Swing) + ((rest - 1) * 2 * (1 - score.Swing)));
    }
}
