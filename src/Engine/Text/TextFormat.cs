using System.Numerics;

namespace Marrowby.Engine;

public enum TextAlign { Left, Center, Right }

/// <summary>What happens to a text that needs more room than it has.</summary>
public enum TextFit
{
    /// <summary>It reaches out.</summary>
    Spill,
    /// <summary>Letters without room are left out.</summary>
    Cut,
    /// <summary>Letters without room are left out, and three dots take their place.</summary>
    Shorten,
    /// <summary>It gets smaller, to four fifths at most; what still has no room is shortened.</summary>
    Shrink,
}

/// <summary>All that decides where letters stand. Lengths are units.</summary>
public readonly record struct TextFormat(Font Font, float Size)
{
    /// <summary>Room across; 0: as much as the text takes. Lines end here.</summary>
    public float Width { get; init; }

    /// <summary>Room from top to bottom; 0: as much as the text takes.</summary>
    public float Height { get; init; }

    /// <summary>A text that doesn't wrap has a line for each line break of its own.</summary>
    public bool Wraps { get; init; } = true;
    public TextFit Fit { get; init; }
    public TextAlign Align { get; init; }
    public TextMarkup Markup { get; init; } = TextMarkup.Brackets;

    /// <summary>From one line to the next, as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.5f;

    /// <summary>Added between two letters.</summary>
    public float Spacing { get; init; }
}

public enum TextEffect { None, Shadow, Outline }

/// <summary>Colours and effect, which don't move any letter.</summary>
public readonly record struct TextLook(Color Color)
{
    public TextEffect Effect { get; init; }
    public Color EffectColor { get; init; } = Color.Black;

    /// <summary>How far the outline reaches out of the letters, in units.</summary>
    public float Rim { get; init; } = 2;

    /// <summary>Where the shadow lies, in units; y upwards.</summary>
    public Vector2 ShadowOffset { get; init; } = new(1, -1);
}

/// <summary>Takes shapes in their order; those that share material and texture follow each other without a break.</summary>
public interface IShapes
{
    /// <summary>What is added to the result until the next call is drawn with this material and texture.</summary>
    Geometry Use(Material? material, Texture texture);
}
