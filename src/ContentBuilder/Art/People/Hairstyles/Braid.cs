namespace Marrowby.ContentBuilder.People;

public static class Braid
{
    /// <summary>A plait from one point to another, its strands crossing from side to side, with a loose end.</summary>
    public static Tuft[] Down(float fromX, float fromY, float toX, float toY)
    {
        const int strands = 7;
        var locks = new List<Tuft> { new(24, (toX, toY - 12), (toX - 3, toY + 4), (toX + 2, toY + 24)) };
        for (int i = strands - 1; i >= 0; i--)
        {
            float t = (float)i / strands, x = fromX + (toX - fromX) * t, y = fromY + (toY - fromY) * t, side = i % 2 == 0 ? 1 : -1;
            locks.Add(new(27 - 6 * t, (x - side * 15, y - 6), (x + side * 4, y - 4), (x + side * 12, y + 12), (x + side * 3, y + 25)));
        }

        return [.. locks];
    }
}
