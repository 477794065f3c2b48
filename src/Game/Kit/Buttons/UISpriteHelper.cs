using Marrowby.Engine;

namespace Marrowby;

public static class UISpriteHelper
{
    /// <summary>For people who can't be chosen now, and for clothes on a doll: grey would give them another skin.</summary>
    public static readonly Color Faded = new(1, 1, 1, 0.5f);

    /// <summary>For what can't be used now.</summary>
    public static void ToneDown(Widget sprite) => sprite.Color = new Color(0.5f, 0.5f, 0.5f);

    public static void ToneUp(Widget sprite) => sprite.Color = Color.White;
}
