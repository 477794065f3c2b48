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
    private SceneObject? _target;
    private float _relative, _absolute;
    // Set until a widget takes the side: only it knows which side that is.
    private bool _isInset;

    public AnchorSide() { }

    public AnchorSide(float relative, float absolute, SceneObject? target = null)
    {
        _relative = relative;
        _absolute = absolute;
        _target = target;
    }

    /// <summary>A distance inwards from the side that it is given to.</summary>
    public static AnchorSide Inset(float distance) => new(0, distance) { _isInset = true };

    internal Widget? Owner { get; set; }

    public SceneObject? Target
    {
        get => _target;
        set
        {
            _target = value;
            Owner?.MarkLayout();
        }
    }

    public float Relative
    {
        get => _relative;
        set
        {
            _relative = value;
            Owner?.MarkLayout();
        }
    }

    public float Absolute
    {
        get => _absolute;
        set
        {
            _absolute = value;
            Owner?.MarkLayout();
        }
    }

    public void Set(SceneObject? target, float relative, float absolute)
    {
        (_target, _relative, _absolute) = (target, relative, absolute);
        Owner?.MarkLayout();
    }

    /// <summary>Tells the record whose side it is, and whether that is a far one (right or top).</summary>
    internal AnchorSide For(Widget owner, bool far)
    {
        Owner = owner;
        if (!_isInset) return this;
        _isInset = false;
        if (far) (_relative, _absolute) = (1, -_absolute);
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
            if (!Number(rest, out var inset)) return false;
            side = Inset(inset);
            return true;
        }
        if (!Number(rest[..percent], out var relative)) return false;
        rest = rest[(percent + 1)..].Trim();
        var absolute = 0f;
        if (!rest.IsEmpty && !Number(rest, out absolute)) return false;
        side = new AnchorSide(relative / 100, absolute);
        return true;

        static bool Number(ReadOnlySpan<char> text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }
}
