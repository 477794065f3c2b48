using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Recognises drags over the field and reports them every frame until they end. A finger that comes from a widget is taken
/// up where it leaves it. Fingers that join or leave change the gesture's list, not its course.
/// </summary>
public sealed class DragRecognizer : GestureRecognizer<DragGesture>
{
    [Authored("Centimetres that a finger must move first.")] private float threshold = 0.25f;

    private Vector2 lastMiddle;

    protected internal override void Listen()
    {
        if (Current is null)
        {
            TryBegin();
        }
        else
        {
            Follow(Current);
        }
    }

    private void TryBegin()
    {
        for (var i = 0; i < FingerTable.Count; i++)
        {
            var finger = FingerTable.Get(i);
            if (!finger.IsDown || !finger.IsFree || finger.LongestWay < threshold * FingerTable.PixelsPerCentimeter)
            {
                continue;
            }

            var drag = new DragGesture();
            Current = drag;
            Collect(drag);
            drag.StartPosition = drag.Position = lastMiddle = Middle(drag);
            drag.Hit = Look(drag.Fingers[0]);
            drag.StartSelection = drag.Selection;
            Tell(drag, GesturePhase.Started);
            return;
        }
    }

    private void Follow(DragGesture drag)
    {
        var count = drag.Fingers.Count;
        Collect(drag);
        if (drag.Fingers.Count == 0)
        {
            End(drag);
            return;
        }

        var middle = Middle(drag);
        // The middle jumps when a finger comes or goes; that is no movement.
        drag.DeltaMove = drag.Fingers.Count == count ? middle - lastMiddle : Vector2.Zero;
        lastMiddle = middle;
        drag.Position = middle;
        drag.Hit = Look(drag.Fingers[0]);
        Tell(drag, GesturePhase.Updated);
    }

    private static void Collect(DragGesture drag)
    {
        for (var i = drag.Fingers.Count - 1; i >= 0; i--)
        {
            if (!drag.Fingers[i].IsDown)
            {
                drag.Fingers.RemoveAt(i);
            }
        }

        for (var i = 0; i < FingerTable.Count; i++)
        {
            var finger = FingerTable.Get(i);
            if (finger.IsDown && finger.IsFree && !drag.Fingers.Contains(finger))
            {
                drag.Fingers.Add(finger);
            }
        }
    }

    private static Vector2 Middle(DragGesture drag)
    {
        var sum = Vector2.Zero;
        foreach (var finger in drag.Fingers)
        {
            sum += finger.Position;
        }

        return sum / drag.Fingers.Count;
    }

    private void End(DragGesture drag)
    {
        Current = null;
        drag.DeltaMove = Vector2.Zero;
        Tell(drag, GesturePhase.Ended);
    }

    protected internal override void Forget()
    {
        if (Current is { } drag)
        {
            End(drag);
        }
    }
}
