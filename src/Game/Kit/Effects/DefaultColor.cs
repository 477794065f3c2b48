using Marrowby.Engine;

namespace Marrowby;

/// <summary>Colours that code gives to texts.</summary>
public static class DefaultColor
{
    public static Color ocher { get; } = new(0.545f, 0.49f, 0.309f);

    public static Color warningRed { get; } = new(0.764f, 0, 0);

    /// <summary>Where words are light.</summary>
    public static Color warningOnDark { get; } = new(1, 0.6f, 0.52f);
}
