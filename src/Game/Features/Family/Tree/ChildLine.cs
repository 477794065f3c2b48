using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The branch from a couple down to one of its children.</summary>
public class ChildLine : Component
{
    [Authored("How thick it is.")]
    private int lineWidth;

    [Authored("How far above the middle of the parents it begins.")]
    private int verticalOffset;

    [Authored("Drawn for a child at the left; its upper left corner lies on its object.")]
    private Picture sprite = null!;

    /// <param name="start">Between the parents.</param>
    /// <param name="endX">The middle of the child.</param>
    public void Layout(Vector2 start, float endX)
    {
        var half = lineWidth / 2;
        var isLeft = start.X >= endX;
        Object.LocalScale = new Vector3(isLeft ? 1 : -1, 1, 1);
        Object.LocalPosition = new Vector3(isLeft ? endX - half : endX + lineWidth - half, start.Y + verticalOffset, 0);
        sprite.Width = MathF.Round(MathF.Abs(start.X - endX) + lineWidth);
    }
}
