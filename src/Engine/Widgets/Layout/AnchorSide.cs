using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Marrowby.Engine;

/// <summary>
/// Ties one side of a widget to another rectangle: to a fraction of it (0 left or bottom, 1 right or top) plus a distance
/// (positive to the right and upwards). Without a target it is the nearest widget above. Templates write "12" (that far
/// inwards from the same side), "50%" or "50%-20".
/// </summary>
[AuthoredRecord]
public sealed class AnchorSide : IParsable<AnchorSide>
{
    private SceneObject? target;
    private float relative, absolute;
    // Set until a widget takes the side: only it knows which side that is.
    private bool isInset;

    public AnchorSide() { }

    public AnchorSide(float relative, float absolute, SceneObject? target = null)
    {
        this.relative = relative;
        this.absolute = absolute;
        this.target = target;
    }

    /// <summary>A distance inwards from the side that it is given to.</summary>
    public static AnchorSide Inset(float distance) => new(0, distance) { isInset = true };

    internal Widget? Owner { get; set; }

    public SceneObject? Target
    {
        get => target;
        set
        {
            target = value;
            Owner?.MarkLayout();
        }
    }

    public float Relative
    {
        get => relative;
        set
        {
            relative = value;
            Owner?.MarkLayout();
        }
    }

    public float Absolute
    {
        get => absolute;
        set
        {
            absolute = value;
            Owner?.MarkLayout();
        }
    }

    public void Set(SceneObject? target, float relative, float absolute)
    {
        (this.target, this.relative, this.absolute) = (target, relative, absolute);
        Owner?.MarkLayout();
    }

    /// <summary>Tells the record whose side it is, and whether that is a far one (right or top).</summary>
    internal AnchorSide For(Widget owner, bool far)
    {
        Owner = owner;
        if (!isInset)
        {
            return this;
        }

        isInset = false;
        if (far)
        {
            (relative, absolute) = (1, -absolute);
        }

        return this;
    }

    public static AnchorSide Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var side) ? side : throw new FormatException($"'{text}' is no anchor: \"12\", \"50%\" or \"50%-20\" is.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out AnchorSide side)
    {
        side = null;
        var rest = text.AsSpan().Trim();
        var percent = rest.IndexOf('%');
        if (percent < 0)
        {
            if (!Number(rest, out var inset))
            {
                return false;
            }

            side = Inset(inset);
            return true;
        }

        if (!Number(rest[..percent], out var relative))
        {
            return false;
        }

        rest = rest[(percent + 1)..].Trim();
        var absolute = 0f;
        if (!rest.IsEmpty && !Number(rest, out absolute))
        {
            return false;
        }

        side = new AnchorSide(relative / 100, absolute);
        return true;

        static bool Number(ReadOnlySpan<char> text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }
}
