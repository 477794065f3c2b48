namespace Marrowby;

/// <summary>What a balloon is worth when it leaves.</summary>
public static class BalloonRules
{
    /// <summary>Places for cargo in a new balloon.</summary>
    public const int CargosCount = 10;

    public static int WithFever(int point, float magnification) => (int)MathF.Ceiling(point * magnification);

    /// <summary>What the king's favourite decorations add to the points of a shipment.</summary>
    public static int TrendBonus(int point, int totalPoint, float totalRate) => (int)MathF.Ceiling(point * totalRate) + totalPoint;
}
