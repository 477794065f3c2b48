namespace Brackwood;

/// <summary>A range of whole numbers with a selected one, which may lie outside.</summary>
public class IntRangeValue(int min, int max, int value)
{
    private readonly int min = min;
    private readonly int max = max;
    private int value = value;

    public IntRangeValue(int min, int max)
        : this(min, max, min)
    {
    }

    public int Min => min;

    public int Max => max;

    public int Value => value;

    public int Length => max - min;

    /// <summary>Where the value lies between the ends, as 0 to 1.</summary>
    public float NormalizedValue => (float)(value - min) / (max - min);

    public int SelectValue(int value) => this.value = value;

    public void SelectValueClamped(int val) => value = val > max ? max : val < min ? min : val;

    /// <summary>Rounds halves to the even neighbour.</summary>
    public int SelectNormalizedValue(float normalized) => value = (int)MathF.Round(min + (max - min) * normalized);
}
