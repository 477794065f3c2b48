using Marrowby.Engine;

namespace Marrowby;

public static class UISpriteHelper
{
    /// <summary>For what can't be used now.</summary>
    public static void ToneDown(Widget sprite) => sprite.Color = new Color(0.5f, 0.5f, 0.5f);

    public static void ToneUp(Widget sprite) => sprite.Color = Color.White;
}
