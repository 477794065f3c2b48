using System.Drawing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Moves a widget inwards from the side of the screen on which it stands, out of what the device covers.</summary>
public class SafeAreaAnchor : Component
{
    [Authored("The side or corner on which the widget stands.")]
    public Pivot targetPivot = Pivot.Center;

    /// <summary>Half of what is covered at its side, as the anchors count it; 0 in the middle.</summary>
    public static (int X, int Y) MarginOf(Pivot pivot, RectangleF safe, Size screen)
    {
        var (column, row) = ((int)pivot % 3, (int)pivot / 3);
        return (
            column == 2 ? (int)(safe.Width + safe.X - screen.Width) / 2 : column == 0 ? (int)safe.X / 2 : 0,
            row == 0 ? (int)(safe.Height + safe.Y - screen.Height) / 2 : row == 2 ? (int)safe.Y / 2 : 0);
    }

    protected override void OnStarted() => SetSafeArea();

    private void SetSafeArea()
    {
        var (x, y) = MarginOf(targetPivot, SafeAreaUtil.GetSafeArea(), FingerTable.ScreenSize);
        if ((x, y) == (0, 0) || Object.GetComponent<Widget>() is not { } rect)
        {
            return;
        }

        rect.LeftAnchor = Moved(rect.LeftAnchor, x);
        rect.RightAnchor = Moved(rect.RightAnchor, x);
        rect.TopAnchor = Moved(rect.TopAnchor, y);
        rect.BottomAnchor = Moved(rect.BottomAnchor, y);
        rect.UpdateAnchors();
    }

    private static AnchorSide? Moved(AnchorSide? side, int margin)
    {
        if (side is not null)
        {
            side.Absolute += margin;
        }

        return side;
    }
}
