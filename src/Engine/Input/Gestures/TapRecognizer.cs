namespace Marrowby.Engine;

/// <summary>
/// Recognises taps: one finger that began on the field, stayed where it was and was lifted soon. A second finger, or one
/// that came from a widget, makes no tap, and neither does one over which a widget has come meanwhile.
/// </summary>
public sealed class TapRecognizer : GestureRecognizer<TapGesture>
{
    [Authored("Centimetres that the finger may move.")] private float reach = 0.5f;
    [Authored("Seconds that the finger may stay down.")] private float longest = 1;

    private bool isSpoilt;

    protected internal override void Listen()
    {
        var down = 0;
        for (var i = 0; i < FingerTable.Count; i++)
        {
            if (FingerTable.Get(i).IsDown)
            {
                down++;
            }
        }

        if (down > 1)
        {
            isSpoilt = true;
        }

        for (var i = 0; i < FingerTable.Count; i++)
        {
            var finger = FingerTable.Get(i);
            if (finger.Phase is not FingerPhase.Ended || !finger.WasFreeAtStart || !finger.IsOverField || isSpoilt)
            {
                continue;
            }

            if (finger.LongestWay > reach * FingerTable.PixelsPerCentimeter || FrameClock.Time - finger.StartTime > longest)
            {
                continue;
            }

            var tap = new TapGesture { Position = finger.Position, StartPosition = finger.StartPosition, Hit = Look(finger) };
            tap.Fingers.Add(finger);
            tap.StartSelection = tap.Selection;
            Tell(tap, GesturePhase.Ended);
        }

        if (down == 0)
        {
            isSpoilt = false;
        }
    }
}

/// <summary>Recognises a finger that rests on the field: once for each touch, after a time.</summary>
public sealed class LongPressRecognizer : GestureRecognizer<TapGesture>
{
    [Authored("Centimetres that the finger may move.")] private float reach = 0.5f;
    [Authored("Seconds that it must rest.")] private float duration = 0.7f;

    private double told = -1;

    protected internal override void Listen()
    {
        var finger = FingerTable.Get(0);
        if (!finger.IsDown || !finger.WasFreeAtStart || told == finger.StartTime || FrameClock.Time - finger.StartTime < duration)
        {
            return;
        }

        told = finger.StartTime;
        if (finger.LongestWay > reach * FingerTable.PixelsPerCentimeter)
        {
            return;
        }

        var press = new TapGesture { Position = finger.Position, StartPosition = finger.StartPosition, Hit = Look(finger) };
        press.Fingers.Add(finger);
        press.StartSelection = press.Selection;
        Tell(press, GesturePhase.Started);
    }
}
