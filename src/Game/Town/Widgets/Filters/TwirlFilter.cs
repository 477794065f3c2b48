/*
 * Turns the picture around a point by an angle that follows the base class's AnimeRate, computed
 * anew for every picture.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Twirls the picture around a point.</summary>
public class TwirlFilter : AnimeFilterBase
{
    [Authored("How far it reaches, as parts of the picture.")]
    private Vector2 radius = new(0.3f);

    [Authored("Degrees by which the middle is turned at the end.")]
    private float angle = 50;

    [Authored("The point, as parts of the picture from its lower left corner.")]
    private Vector2 center = new(0.5f);

    public override Material GetAppliedMaterial(Texture image)
    {
        // The matrix wants radians: 50 degrees at a rate of 0.5 give 25 degrees, about 0.436.
        copy.SetMatrix("_RotationMatrix", Matrix4x4.CreateRotationZ(angle * AnimeRate * (MathF.PI / 180)));
        copy.SetVector("_CenterRadius", new Vector4(center, radius.X, radius.Y));
        return copy;
    }
}
