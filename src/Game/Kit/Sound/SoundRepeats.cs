namespace Marrowby;

/// <summary>
/// Keeps the same effect from piling up: twenty fields are reaped within a second. Repeats come at least 70 ms apart, and each
/// that follows within 0.3 seconds is 2 dB softer than the one before, down to -8 dB.
/// </summary>
public sealed class SoundRepeats
{
    private const double leastGap = 0.07, memory = 0.3;
    private const int mostSteps = 4;
    private const float step = 0.794f;

    private readonly Dictionary<string, (double At, int Steps)> last = [];

    /// <summary>The volume by which an effect that begins now is to be multiplied; 0 when it is to be left out.</summary>
    public float VolumeOf(string name, double now)
    {
        var steps = 0;
        if (last.TryGetValue(name, out var before) && now - before.At < memory)
        {
            if (now - before.At < leastGap)
            {
                return 0;
            }

            steps = Math.Min(before.Steps + 1, mostSteps);
        }

        last[name] = (now, steps);
        return MathF.Pow(step, steps);
    }
}
