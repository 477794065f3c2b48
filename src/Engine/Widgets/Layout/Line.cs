namespace Marrowby.Engine;

/// <summary>Where the children of a row or column gather when there is more length than they need.</summary>
public enum Pack { Start, Center, End, Spread }

/// <summary>Children one after the other. Those with a share of <see cref="Widget.Grow"/> divide what the others leave.</summary>
public abstract class Line : Container
{
    [Authored("Where the children gather when there is length left.")] private Pack pack;

    public Pack Pack
    {
        get => pack;
        set
        {
            if (pack == value)
            {
                return;
            }

            pack = value;
            MarkLayout();
        }
    }

    private protected float Gaps => Math.Max(0, Flow.Count - 1) * Gap;

    /// <summary>Where the first child begins, and the distance between two.</summary>
    private protected (float Offset, float Gap) Spread(float free)
    {
        if (free <= 0)
        {
            return (0, Gap);
        }

        return pack switch
        {
            Pack.Center => (free / 2, Gap),
            Pack.End => (free, Gap),
            Pack.Spread when Flow.Count > 1 => (0, Gap + free / (Flow.Count - 1)),
            Pack.Spread => (free / 2, Gap),
            _ => (0, Gap),
        };
    }

    /// <summary>The length of one share. Growing children whose fixed length is more than theirs keep it, and the others divide the rest.</summary>
    private protected float ShareOf(float free, bool horizontal)
    {
        float shares = 0;
        foreach (var child in Flow)
        {
            shares += MathF.Max(0, child.Grow);
        }

        if (shares == 0)
        {
            return 0;
        }

        var share = MathF.Max(0, free) / shares;
        foreach (var child in Flow)
        {
            var least = horizontal ? child.FixedWidth : child.FixedHeight;
            if (child.Grow <= 0 || least <= share * child.Grow)
            {
                continue;
            }

            free -= least;
            shares -= child.Grow;
        }

        return shares > 0 ? MathF.Max(0, free) / shares : 0;
    }
}
