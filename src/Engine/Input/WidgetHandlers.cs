using System.Numerics;

namespace Marrowby.Engine;

// What components hear of fingers on their object's touch area. Every component of the touched object that has the
// operation hears the event, in the order in which they were added.

/// <summary>Down (true), and up again wherever the finger is by then (false).</summary>
public interface IPressHandler
{
    void OnPress(bool isPressed);
}

/// <summary>Pressed and let go on the same object, without a drag in between.</summary>
public interface IClickHandler
{
    void OnClick();
}

/// <summary>The mouse came over the object (true) or left it (false).</summary>
public interface IHoverHandler
{
    void OnHover(bool isOver);
}

/// <summary>A press became a drag. An object that handles drags gives no click after one.</summary>
public interface IDragStartHandler
{
    void OnDragStart();
}

/// <summary>The dragging finger moved by so many pixels.</summary>
public interface IDragHandler
{
    void OnDrag(Vector2 delta);
}

public interface IDragEndHandler
{
    void OnDragEnd();
}

/// <summary>Another object was dragged here and let go.</summary>
public interface IDropHandler
{
    void OnDrop(SceneObject dragged);
}

/// <summary>The wheel turned over the object, or over something below it that doesn't handle it.</summary>
public interface IWheelHandler
{
    void OnWheel(Vector2 notches);
}

/// <summary>Wants a certain shape of the mouse's arrow over its object.</summary>
public interface ICursorHandler
{
    CursorShape Cursor { get; }
}

/// <summary>May keep a drag for itself, so that the list around it doesn't scroll.</summary>
public interface IDragTaker
{
    /// <summary>Asked when a press becomes a drag, with the movement so far in pixels.</summary>
    bool TakesDrag(Vector2 moved);

    /// <summary>The drag may go on over the field, whose gestures then hear of it.</summary>
    bool LeavesInterface => false;
}
