/*
 * Loads two avatars and keeps both transparent until both are ready. Load hides them and registers
 * OnReady with each control; whichever finishes last makes the pair visible.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Two people side by side, who come at the same moment.</summary>
public class UIPairAvatarView : Component
{
    [Authored("Where one of them stands.")]
    private UIAvatarView first = null!;

    [Authored("Where the other one stands.")]
    private UIAvatarView second = null!;

    public WidgetAvatarBase? FirstAvatarControl => first.Control;

    public WidgetAvatarBase? SecondAvatarControl => second.Control;

    public bool FirstAvatarFlip
    {
        set => first.Flip = value;
    }

    public bool SecondAvatarFlip
    {
        set => second.Flip = value;
    }

    public void Load(AvatarModel firstAvatar, bool isFirstAvatarFlip, AvatarModel secondAvatar, bool isSecondAvatarFlip)
    {
        first.Load(firstAvatar);
        second.Load(secondAvatar);
        (first.Flip, second.Flip) = (isFirstAvatarFlip, isSecondAvatarFlip);
        // Hiding needs the controls, so it follows both loads. It precedes the callbacks, because
        // one that ran at once would otherwise be undone by it.
        Show(false);
        first.Control!.OnReady(OnReady);
        second.Control!.OnReady(OnReady);
    }

    private void OnReady()
    {
        // Called once for each figure; the earlier call finds the other one unfinished and does
        // nothing.
        if (first.IsReady && second.IsReady)
        {
            Show(true);
        }
    }

    private void Show(bool isShown)
    {
        var color = isShown ? Color.White : Color.Clear;
        (first.Control!.Color, second.Control!.Color) = (color, color);
    }
}
