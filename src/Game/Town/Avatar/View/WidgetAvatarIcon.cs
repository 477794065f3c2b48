/*
 * Keeps a mark in front of the figure it is given, or of a dummy widget while no figure lives, by
 * raising its render queue.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A mark that lies right above a figure in a screen.</summary>
public class WidgetAvatarIcon : WidgetOverlapLeaf
{
    [Authored("Stands for the figure where there is none.", Optional = true)]
    private Widget? avatarDummy;

    private WidgetAvatarBase? widgetAvatar;

    public bool IsSet => widgetAvatar.IsAlive();

    public void SetWidgetAvatar(WidgetAvatarBase widgetAvatar)
    {
        this.widgetAvatar = widgetAvatar;
        Deconstruct();
    }

    /// <summary>
    /// Only ever raises the queue: with the figure at 10, a mark at 5 goes to 11, and one at 20
    /// stays.
    /// </summary>
    protected override int AdjustRenderQueue(int before) =>
        widgetAvatar.IsAlive() ? Math.Max(widgetAvatar.RenderQueue + 1, before)
        : avatarDummy.IsAlive() && avatarDummy.HasRenderQueue ? Math.Max(avatarDummy.RenderQueue + 1, before)
        : before;

    protected override void OnUpdate()
    {
        if (!HasRenderers)
        {
            Object.SetActive(false);
        }
    }
}
