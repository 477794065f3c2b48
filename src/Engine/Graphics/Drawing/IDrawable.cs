namespace Marrowby.Engine;

/// <summary>What a camera looks at.</summary>
public readonly struct Sight(int layerMask, Box view, bool moves)
{
    /// <summary>How far around the view things get ready, as a share of its size: while the camera moves, and while only they do.</summary>
    private const float MovingMargin = 0.25f, RestingMargin = 0.03f;

    public readonly Box View = view;

    /// <summary>What may be seen next.</summary>
    public readonly Box Near = Around(view, moves ? MovingMargin : RestingMargin);

    public bool Has(int layer) => (layerMask >> layer & 1) != 0;

    private static Box Around(in Box view, float margin) =>
        new(view.Left - view.Width * margin, view.Bottom - view.Height * margin, view.Right + view.Width * margin, view.Top + view.Height * margin);
}

/// <summary>Anything that cameras draw, from <see cref="Drawables.Add"/> to <see cref="Drawables.Remove"/>.</summary>
public interface IDrawable
{
    /// <summary>Whether it shows before a camera, and where in the drawing order. Asked once for each camera and frame.</summary>
    bool IsSeen(in Sight sight, out DrawOrder order);

    /// <summary>Called in the drawing order. One that fails is logged and not drawn any more.</summary>
    void Draw(Painter painter);
}

/// <summary>Everything that can be drawn. All cameras look into this one world.</summary>
public static class Drawables
{
    private static readonly Dictionary<IDrawable, int> Places = [];
    private static IDrawable[] all = new IDrawable[256];
    private static int count;

    internal static ReadOnlySpan<IDrawable> All => all.AsSpan(0, count);

    public static void Add(IDrawable it)
    {
        if (!Places.TryAdd(it, count))
        {
            return;
        }

        if (count == all.Length)
        {
            Array.Resize(ref all, count * 2);
        }

        all[count++] = it;
    }

    public static void Remove(IDrawable it)
    {
        if (!Places.Remove(it, out var place))
        {
            return;
        }
        // The last one takes its place: the drawing order doesn't come from here.
        var last = all[--count];
        all[count] = null!;
        if (last == it)
        {
            return;
        }

        all[place] = last;
        Places[last] = place;
    }
}
