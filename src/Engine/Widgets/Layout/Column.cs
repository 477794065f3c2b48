/*
 * Stacks children in steps that build on each other: widths are collected and handed out first,
 * since needed heights may depend on them, then heights are summed, shared out and turned into
 * places.
 */
namespace Marrowby.Engine;

/// <summary>Children one below the other, from the top; as wide as the column unless they have a width of their own.</summary>
public sealed class Column : Line
{
    protected override float ContentWidth()
    {
        CollectFlow();
        return WidestChild() + Padding.Width;
    }

    protected override void OnWidthSettled()
    {
        CollectFlow();
        var room = SettledSize.X - Padding.Width;
        foreach (var child in Flow)
        {
            child.GiveWidth(WidthIn(child, room, AlignOf(child)));
        }
    }

    protected override float ContentHeight()
    {
        var sum = Padding.Height + Gaps;
        foreach (var child in Flow)
        {
            sum += child.NeededHeight;
        }

        return sum;
    }

    protected override void OnSizeSettled()
    {
        var box = SettledBox.Less(Padding);
        var free = box.Height - Gaps;
        foreach (var child in Flow)
        {
            // Growing children take nothing here; they divide what the others and the gaps leave.
            if (child.Grow <= 0)
            {
                free -= child.NeededHeight;
            }
        }

        var share = ShareOf(free, false);
        var used = Gaps;
        foreach (var child in Flow)
        {
            child.GiveHeight(child.Grow > 0 ? MathF.Max(child.FixedHeight, share * child.Grow) : child.NeededHeight);
            // Adds what each child really got, as a fixed height can exceed its share.
            used += child.SettledSize.Y;
        }

        var (y, gap) = Spread(box.Height - used);
        foreach (var child in Flow)
        {
            // Here y counts downwards from the top, while the box has y pointing up, so it is
            // subtracted.
            child.PutAt(box.Left + Shift(AlignOf(child), box.Width - child.SettledSize.X), box.Top - y);
            y += child.SettledSize.Y + gap;
        }
    }
}
