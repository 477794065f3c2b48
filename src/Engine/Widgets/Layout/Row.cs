namespace Marrowby.Engine;

/// <summary>
/// Children side by side, from the left. Containers without a height of their own are as high as the row, all others
/// stand in its middle.
/// </summary>
public sealed class Row : Line
{
    private protected override Align UsualAlign(Widget child) => child is Container && child.FixedHeight <= 0 ? Align.Stretch : Align.Center;

    /// <summary>A child without width closes its gap: an empty text, say.</summary>
    private protected override bool HasPlace(Widget child) => child.Grow > 0 || child.NeededWidth > 0;

    protected override float ContentWidth()
    {
        CollectFlow();
        var sum = Padding.Width + Gaps;
        foreach (var child in Flow)
        {
            sum += child.NeededWidth;
        }

        return sum;
    }

    protected override void OnWidthSettled()
    {
        CollectFlow();
        float free = SettledSize.X - Padding.Width - Gaps, flexible = 0;
        foreach (var child in Flow)
        {
            if (child.Grow > 0)
            {
                continue;
            }

            free -= child.NeededWidth;
            if (IsFlexible(child))
            {
                flexible += child.NeededWidth;
            }
        }

        var share = ShareOf(free, true);
        // Texts give way in proportion when the row is too short.
        var squeeze = free < 0 && flexible > 0 ? MathF.Max(0, 1 + free / flexible) : 1;
        foreach (var child in Flow)
        {
            child.GiveWidth(child.Grow > 0 ? MathF.Max(child.FixedWidth, share * child.Grow) : IsFlexible(child) ? child.NeededWidth * squeeze : child.NeededWidth);
        }
    }

    private static bool IsFlexible(Widget child) => child.CanShrink && child.FixedWidth <= 0;

    protected override float ContentHeight() => HighestChild() + Padding.Height;

    protected override void OnSizeSettled()
    {
        var box = SettledBox.Less(Padding);
        var used = Gaps;
        foreach (var child in Flow)
        {
            used += child.SettledSize.X;
        }

        var (x, gap) = Spread(box.Width - used);
        x += box.Left;
        foreach (var child in Flow)
        {
            var align = AlignOf(child);
            child.GiveHeight(HeightIn(child, box.Height, align));
            child.PutAt(x, box.Top - Shift(align, box.Height - child.SettledSize.Y));
            x += child.SettledSize.X + gap;
        }
    }
}
