using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public enum FingerConcentrationPhase
{
    None = 0,
    Started = 1,
    Updated = 2,
    Ended = 3,
}

/// <summary>A finger rests on the field.</summary>
public class FingerConcentrationEvent : FingerEvent
{
    public FingerConcentrationPhase phase { get; set; }

    /// <summary>Frame time at which the finger went down.</summary>
    public double StartTime { get; set; }

    /// <summary>Seconds for which it has rested.</summary>
    public float ElapsedTime => (float)Math.Max(0, FrameClock.Time - StartTime);
}

/// <summary>
/// Tells of a finger on the field each frame for as long as it stays where it went down. Once it has left that place, nothing
/// more is told until it touches anew.
/// </summary>
public class FingerConcentrationDetector : FingerDetector<FingerConcentrationEvent>
{
    [Authored("Name of the message to the touched object's components.")]
    public string MessageName = "OnFingerConcentration";

    [Authored]
    public bool TrackConcentration = true;

    [Authored("How far the finger may stray.")]
    public float ThresholdDist = 0.5f;

    [Authored]
    public DistanceUnit DistanceUnit = DistanceUnit.Centimeters;

    public event Action<FingerConcentrationEvent>? OnFingerConcentration;

    public float ToPixels(float distance) => DistanceUnit switch
    {
        DistanceUnit.Pixels => distance,
        DistanceUnit.Inches => distance * FingerTable.DotsPerInch,
        _ => distance * FingerTable.PixelsPerCentimeter,
    };

    public float ToSqrPixels(float distance) => ToPixels(distance) * ToPixels(distance);

    protected override void ProcessFinger(Finger finger)
    {
        var e = GetEvent(finger);
        var started = e.phase is FingerConcentrationPhase.Started or FingerConcentrationPhase.Updated;
        if (finger.Phase == FingerPhase.Began)
        {
            FireEvent(e, FingerConcentrationPhase.Started, finger.Position, updateSelection: true);
        }
        else if (started && (!finger.IsDown || Vector2.DistanceSquared(finger.Position, finger.StartPosition) > ToSqrPixels(ThresholdDist)))
        {
            FireEvent(e, FingerConcentrationPhase.Ended, finger.Position, updateSelection: true);
        }
        else if (started)
        {
            FireEvent(e, FingerConcentrationPhase.Updated, finger.Position, updateSelection: true);
        }
    }

    private void FireEvent(FingerConcentrationEvent e, FingerConcentrationPhase phase, Vector2 position, bool updateSelection)
    {
        if (!TrackConcentration)
        {
            return;
        }

        e.phase = phase;
        e.Position = position;
        if (phase == FingerConcentrationPhase.Started)
        {
            e.StartTime = FrameClock.Time;
        }

        if (updateSelection)
        {
            UpdateSelection(e);
        }

        OnFingerConcentration?.Invoke(e);
        Tell(e, MessageName);
    }
}

public enum DistanceUnit
{
    Pixels = 0,
    Inches = 1,
    Centimeters = 2,
}
