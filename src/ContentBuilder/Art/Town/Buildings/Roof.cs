namespace Marrowby.ContentBuilder.Town;

public enum RoofForm { Gable, Hip }

/// <summary>A roof over a block. Height is from wall top to ridge; a gable shows on the given side.</summary>
public sealed record Roof(Ramp Ramp, float Height)
{
    public RoofForm Form { get; init; } = RoofForm.Gable;
    public Side Gable { get; init; } = Side.Right;
    public Cover Cover { get; init; } = Cover.Tiles;
    public float Overhang { get; init; } = 0.16f;
    public Ramp Trim { get; init; } = Palette.Wood;

    /// <summary>How much the eaves swing outward; storybook roofs are never straight.</summary>
    public float Flare { get; init; } = 0.24f;

    /// <summary>A chimney at this part of the ridge (0..1), or none.</summary>
    public float? Chimney { get; init; }

    /// <summary>Dormer windows at these parts of the eave (0..1).</summary>
    public float[] Dormers { get; init; } = [];
}
