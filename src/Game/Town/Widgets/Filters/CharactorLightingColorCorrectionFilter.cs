using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Changes the colours of everything but two people and the ground around them.</summary>
public class CharactorLightingColorCorrectionFilter : ColorCorrection2DLutFilter
{
    private static readonly string[] Names = ["_CharactorPosition00", "_CharactorPosition01"];

    /// <summary>Where the people stand, in pixels of a picture of <see cref="Width"/> and <see cref="Height"/>.</summary>
    public List<Vector4> Positions { get; set; } = [];

    public int Width { get; set; }

    public int Height { get; set; }

    public override Material GetAppliedMaterial(Texture image)
    {
        base.GetAppliedMaterial(image);
        for (var i = 0; i < Names.Length && i < Positions.Count; i++)
        {
            copy.SetVector(Names[i], new Vector4(Positions[i].X / Width, Positions[i].Y / Height, 0, 0));
        }

        return copy;
    }
}
