/*
 * Lays children over each other in two passes: widths are given first, then heights, after which
 * each child is placed by its settled size inside the padding. The height pass walks the flow that
 * the width pass collected, so it has to come second.
 */
namespace Marrowby.Engine;

/// <summary>Children on top of each other, each in the whole room: centred unless told otherwise.</summary>
public sealed class Stack : Container
{
    [Authored("How the children stand from top to bottom; stretched ones fill the height, too.")] private Align rise = Align.Center;

    public Align Rise
    {
        get => rise;
        set
        {
            if (rise == value)
            {
                return;
            }

            rise = value;
            MarkLayout();
        }
    }

    private protected override Align UsualAlign(Widget child) => Align.Center;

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

    protected override float ContentHeight() => HighestChild() + Padding.Height;

    protected override void OnSizeSettled()
    {
        var box = SettledBox.Less(Padding);
        foreach (var child in Flow)
        {
            var across = AlignOf(child);
            // A child stretched sideways is stretched in height too, whatever rise says; others
            // follow rise.
            var down = across is Align.Stretch ? Align.Stretch : rise;
            // The height comes before the place, because the shift is taken from the settled
            // height.
            child.GiveHeight(HeightIn(child, box.Height, down));
            child.PutAt(box.Left + Shift(across, box.Width - child.SettledSize.X), box.Top - Shift(down, box.Height - child.SettledSize.Y));
        }
    }
}
