using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>A typhoon moves in a straight line, grows for half of its time and shrinks for the other.</summary>
public class TyphoonCurve(MstTyphoonRoute mstTyphoonRoute)
{
    private const float MaxRadiusProgress = 0.5f;

    public Vector2 Evalute(float progress)
    {
        var (from, to) = (mstTyphoonRoute.Points[0], mstTyphoonRoute.Points[1]);
        return Vector2.Lerp(SeaChart.Current.FromCorner(from.X, from.Y), SeaChart.Current.FromCorner(to.X, to.Y), Math.Clamp(progress, 0, 1));
    }

    public int Radius(float progress) =>
        (int)float.Lerp(mstTyphoonRoute.MaxRadius, mstTyphoonRoute.MinRadius, Math.Min(Math.Abs(progress - MaxRadiusProgress) / MaxRadiusProgress, 1));
}
