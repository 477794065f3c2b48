using Marrowby.Engine;

namespace Marrowby;

/// <summary>Keeps the arrow over something that hears clicks but isn't meant as a button.</summary>
public class PlainCursor : Component, ICursorHandler
{
    public CursorShape Cursor => CursorShape.Arrow;
}
