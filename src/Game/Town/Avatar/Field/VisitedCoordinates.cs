using System.Numerics;

namespace Marrowby;

/// <summary>The part of the field in which a visitor walks about.</summary>
/// <param name="StartPos">Its top corner.</param>
/// <param name="SizeU">How far it reaches along the grid, in units.</param>
/// <param name="SizeV">Its length along the other side.</param>
public readonly record struct VisitedCoordinates(Vector2 StartPos, float SizeU, float SizeV)
{
    public Vector2 Center => At(SizeU / 2, SizeV / 2);

    /// <summary>The point so far along both sides.</summary>
    public Vector2 At(float u, float v)
    {
        var way = FarmRoot.Territory.Tiles.AxisU * u + FarmRoot.Territory.Tiles.AxisV * v;
        return StartPos + new Vector2(way.X, way.Y);
    }
}
