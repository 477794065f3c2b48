using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// A piece of the painted ground, or of the water in it. It is divided into eight by eight cells, so that the moving water
/// costs time only where there is some.
/// </summary>
public sealed class GroundPiece : MeshRenderer
{
    private const int side = 8;

    private readonly List<(Box Box, Vector4 Part)> strips = [];
    private Texture? texture;
    private Box box;

    protected override bool IsEmpty => !texture.IsAlive() || strips.Count == 0;

    protected override Box LocalBounds => box;

    /// <param name="cells">One bit for each cell that is shown, the upper left one first, row by row.</param>
    public void Initialize(Texture texture, Box box, ulong cells)
    {
        (this.texture, this.box) = (texture, box);
        strips.Clear();
        for (var row = 0; row < side; row++)
        {
            for (var column = 0; column < side; column++)
            {
                var start = column;
                while (column < side && (cells >> (row * side + column) & 1) != 0)
                {
                    column++;
                }

                if (column > start)
                {
                    strips.Add(Strip(start, column, row));
                }
            }
        }
    }

    protected override void Draw(Painter painter)
    {
        var geometry = painter.Use(SharedMaterial, texture!);
        foreach (var (part, place) in strips)
        {
            geometry.AddQuad(Object.WorldMatrix, part, place, uint.MaxValue);
        }
    }

    private (Box Box, Vector4 Part) Strip(int from, int to, int row)
    {
        float left = (float)from / side, right = (float)to / side, top = (float)row / side, bottom = (float)(row + 1) / side;
        return (
            new Box(box.Left + left * box.Width, box.Top - bottom * box.Height, box.Left + right * box.Width, box.Top - top * box.Height),
            new Vector4(left, top, right, bottom));
    }
}
