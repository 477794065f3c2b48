namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// The field's dimetric 2:1 projection. On the ground one unit is one tile: x runs to the lower right, y to the lower left.
/// Heights are pixels at scale 1.
/// </summary>
public static class Iso
{
    public const float HalfWidth = 64, HalfHeight = 32;

    public static SKPoint At(float x, float y, float height = 0) =>
        new((x - y) * HalfWidth, (x + y) * HalfHeight - height);

    /// <summary>A plane lying on the ground: draw flat things in it with 64 units to the tile.</summary>
    public static SKMatrix Ground(float x, float y, float height = 0)
    {
        var at = At(x, y, height);
        return new SKMatrix(1, -1, at.X, 0.5f, 0.5f, at.Y, 0, 0, 1);
    }
}
