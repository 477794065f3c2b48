namespace Marrowby.ContentBuilder;

/// <summary>A picture that becomes a sprite of an atlas. Lengths are its own pixels.</summary>
public sealed record AtlasPicture(string Name, SKImage Image, float PixelsPerUnit)
{
    /// <summary>The point, from the upper left corner, that sits where the sprite is put; its middle when not given.</summary>
    public SKPoint? Pivot { get; init; }

    /// <summary>Left, top, right and bottom of a nine-slice: what keeps its size.</summary>
    public (float Left, float Top, float Right, float Bottom) Border { get; init; }

    /// <summary>How far shadow and outline reach over the box that the sprite fills.</summary>
    public float Margin { get; init; }
}
