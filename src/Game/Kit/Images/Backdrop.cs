/*
 * Loads a sprite once on creation and scales it to cover the widget root. The two halves meet in
 * the picture field: it stays null until the load succeeds, and each late update does nothing
 * until then.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A painted scene behind everything. It fills windows of any shape; what has no room is cut off evenly.</summary>
public class Backdrop : Component
{
    [Authored("The scene's picture.")]
    private string painting = "";

    private Picture? picture;
    private Vector2 window;

    protected override void OnCreated() => _ = Show();

    protected override void OnLateUpdate()
    {
        if (picture?.Sprite is { } sprite && WidgetRoot.Current is { } root && new Vector2(root.Width, root.Height) != window)
        {
            window = new Vector2(root.Width, root.Height);
            // The larger ratio leaves no side uncovered: 1000x500 in a 1000x1000 root gives max(1,
            // 2) = 2, so 2000x1000.
            var scale = MathF.Max(root.Width / sprite.Size.X, root.Height / sprite.Size.Y);
            picture.Size = sprite.Size * scale;
        }
    }

    private async Task Show()
    {
        try
        {
            var sprite = await Resources.LoadAsync<Sprite>(painting);
            if (!IsDestroyed && sprite is not null)
            {
                picture = GetComponent<Picture>();
                picture!.Sprite = sprite;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
