using System.Drawing;

namespace Marrowby.Engine;

/// <summary>Where input comes from, and what goes back to the player's desk. The host is one; tests bring their own.</summary>
public interface IInputSource
{
    /// <summary>What the player did since the last frame, oldest first.</summary>
    ReadOnlySpan<InputEvent> Input { get; }

    /// <summary>The drawing area in pixels.</summary>
    Size PixelSize { get; }

    float DotsPerInch { get; }
    CursorShape Cursor { set; }

    /// <summary>Text is wanted beside this area (pixels, from the lower left corner).</summary>
    void StartTextInput(RectangleF area);

    void StopTextInput();
}
