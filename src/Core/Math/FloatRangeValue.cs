namespace Brackwood;

/// <summary>A range with a selected value, which may lie outside.</summary>
public class FloatRangeValue(float min, float max, float value)
{
    private readonly float min = min;
    private readonly float max = max;
    private float value = value;

    public FloatRangeValue(float min, float max)
        : this(min, max, min)
    {
    }

    public float Min => min;

    public float Max => max;

    public float Value => value;

    public float Length => max - min;

    /// <summary>Where the value lies between the ends, as 0 to 1.</summary>
    public float NormalizedValue => (value - min) / (max - min);

    public float SelectValue(float value) => this.value = value;

    public float SelectNormalizedValue(float normalized) => value = min + (max - min) * normalized;
}
