/*
 * Each frame Listen reports the wheel first, then follows the first two fingers in table order
 * that are down and free. A finger pair runs Started, Updated, Ended on one record held in
 * Current, while the wheel has its own record that only ever sends Updated. Forget ends the pair,
 * whether a finger left, the pair changed or listening was switched off.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Recognises two fingers on the field that part or come together. The mouse wheel over the field does the same.</summary>
public sealed class PinchRecognizer : GestureRecognizer<PinchGesture>
{
    [Authored("Centimetres of pinching that one notch of the wheel stands for.")] private float wheelStep = 0.5f;

    private readonly PinchGesture wheel = new();

    protected internal override void Listen()
    {
        if (FingerTable.FieldWheel is var wheel and not 0)
        {
            this.wheel.Position = this.wheel.StartPosition = FingerTable.Get(0).Position;
            // At 40 pixels per centimetre, one notch with a step of 0.5 gives a Delta of 20
            // pixels.
            this.wheel.Delta = wheel * wheelStep * FingerTable.PixelsPerCentimeter;
            Tell(this.wheel, GesturePhase.Updated);
        }

        Finger? first = null, second = null;
        for (var i = 0; i < FingerTable.Count && second is null; i++)
        {
            var finger = FingerTable.Get(i);
            if (!finger.IsDown || !finger.IsFree)
            {
                continue;
            }

            if (first is null)
            {
                first = finger;
            }
            else
            {
                second = finger;
            }
        }

        if (first is null || second is null)
        {
            Forget();
            return;
        }

        var gap = Vector2.Distance(first.Position, second.Position);
        // A third finger in an earlier slot changes the pair, which ends this pinch and starts
        // another, so the gap never jumps between different fingers.
        if (Current is { } pinch && pinch.Fingers[0] == first && pinch.Fingers[1] == second)
        {
            pinch.Delta = gap - pinch.Gap;
            pinch.Gap = gap;
            pinch.Position = (first.Position + second.Position) / 2;
            if (pinch.Delta != 0)
            {
                Tell(pinch, GesturePhase.Updated);
            }

            return;
        }

        Forget();
        Current = new PinchGesture { Gap = gap, Position = (first.Position + second.Position) / 2 };
        Current.StartPosition = Current.Position;
        Current.Fingers.Add(first);
        Current.Fingers.Add(second);
        Tell(Current, GesturePhase.Started);
    }

    protected internal override void Forget()
    {
        if (Current is not { } pinch)
        {
            return;
        }

        // Cleared before telling, so that a listener that switches this recogniser off doesn't
        // cause a second Ended.
        Current = null;
        pinch.Delta = 0;
        Tell(pinch, GesturePhase.Ended);
    }
}
