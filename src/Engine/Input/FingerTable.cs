using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// The one table of fingers, for widgets and field alike. Each frame takes in what the player did, in its order: widgets
/// hear of it first, then the gestures.
/// </summary>
public static class FingerTable
{
    public const int Count = 10;

    private static readonly Finger[] All = new Finger[Count];
    private static readonly List<InputEvent> Waiting = [];
    private static IInputSource? source;

    static FingerTable()
    {
        for (var i = 0; i < Count; i++)
        {
            All[i] = new Finger(i);
        }
    }

    /// <summary>Where input comes from: the running host unless something else is set.</summary>
    public static IInputSource? Source
    {
        get => source ?? Host.Current;
        set => source = value;
    }

    /// <summary>
    /// Asked each frame for each finger that is down whether gestures may use it; without one they may wherever no widget is
    /// under it. A finger that began on a widget is taken up where it first gets through, for drags but not for taps.
    /// </summary>
    public static Func<int, Vector2, bool>? ShouldProcessTouch { get; set; }

    public static Finger Get(int index) => All[index];

    /// <summary>Notches that the wheel turned over the field in this frame; forwards is positive.</summary>
    internal static float FieldWheel { get; private set; }

    public static Size ScreenSize => Source?.PixelSize ?? new Size(1138, 640);
    public static float DotsPerInch => Source?.DotsPerInch ?? 96;
    public static float PixelsPerCentimeter => DotsPerInch / 2.54f;

    private static bool isInstalled;

    internal static void Start()
    {
        if (isInstalled)
        {
            return;
        }

        isInstalled = true;
        EngineLoop.Add(FramePhase.Input, RunFrame);
    }

    private static void RunFrame()
    {
        FieldWheel = 0;
        TakeIn();
        foreach (var finger in All)
        {
            if (!finger.IsDown && finger.Phase is not FingerPhase.Ended)
            {
                continue;
            }

            finger.LongestWay = MathF.Max(finger.LongestWay, finger.DistanceFromStart);
            finger.IsOverField = IsField(finger, finger.Position);
            if (finger.Phase is FingerPhase.Began)
            {
                finger.WasFreeAtStart = finger.IsOverField;
            }

            finger.IsFree = (finger.IsFree || finger.IsOverField) && !WidgetEvents.Holds(finger);
        }

        WidgetEvents.RunFrame();
        GestureInput.RunFrame();
    }

    /// <summary>Nothing of the interface lies there.</summary>
    internal static bool IsField(Finger finger, Vector2 point) => ShouldProcessTouch?.Invoke(finger.Index, point) ?? WidgetEvents.Pick(point) is null;

    private static void TakeIn()
    {
        foreach (var finger in All)
        {
            finger.PreviousPosition = finger.Position;
            finger.PreviousPhase = finger.Phase;
            finger.Phase = finger.IsDown ? FingerPhase.Stationary : FingerPhase.None;
        }

        if (Source is { } source)
        {
            foreach (ref readonly var input in source.Input)
            {
                Waiting.Add(input);
            }
        }

        var kept = 0;
        // Reactions may send more input to the list; it belongs to the next frame.
        var count = Waiting.Count;
        for (var i = 0; i < count; i++)
        {
            var input = Waiting[i];
            if (MustWait(input, kept))
            {
                Waiting[kept++] = input;
            }
            else
            {
                Take(input);
            }
        }

        Waiting.RemoveRange(kept, count - kept);
    }

    /// <summary>A release in the frame of its press waits for the next one, and so does all that this finger does after it.</summary>
    private static bool MustWait(in InputEvent input, int kept)
    {
        if (input.Kind is not (InputKind.Press or InputKind.Move or InputKind.Release) || (uint)input.Finger >= Count)
        {
            return false;
        }

        for (var i = 0; i < kept; i++)
        {
            if (Waiting[i].Finger == input.Finger && Waiting[i].Kind is InputKind.Press or InputKind.Move or InputKind.Release)
            {
                return true;
            }
        }

        var finger = All[input.Finger];
        return input.Kind switch
        {
            InputKind.Release => finger.Phase is FingerPhase.Began,
            // Between two touches there is a frame without any, so that code watching the phases sees the first one end.
            InputKind.Press => finger.Phase is FingerPhase.Ended || finger.PreviousPhase is FingerPhase.Ended,
            _ => false,
        };
    }

    private static void Take(in InputEvent input)
    {
        if (input.Kind is InputKind.KeyDown or InputKind.KeyUp or InputKind.Text or InputKind.Composition)
        {
            Keyboard.Take(input);
            return;
        }

        if ((uint)input.Finger >= Count)
        {
            return;
        }

        var finger = All[input.Finger];
        switch (input.Kind)
        {
            case InputKind.Press:
                finger.Position = finger.PreviousPosition = finger.StartPosition = input.Position;
                finger.StartTime = FrameClock.Time;
                finger.IsDown = true;
                finger.IsFree = false;
                finger.LongestWay = 0;
                finger.Phase = FingerPhase.Began;
                WidgetEvents.Press(finger);
                break;
            case InputKind.Move:
                var delta = input.Position - finger.Position;
                finger.Position = input.Position;
                if (finger.Phase is FingerPhase.Stationary)
                {
                    finger.Phase = FingerPhase.Moving;
                }

                if (!finger.IsDown)
                {
                    WidgetEvents.NoteMouse();
                }
                else if (delta != Vector2.Zero)
                {
                    WidgetEvents.Move(finger, delta);
                }

                break;
            case InputKind.Release:
                if (!finger.IsDown)
                {
                    break;
                }

                finger.Position = input.Position;
                finger.IsDown = false;
                finger.Phase = FingerPhase.Ended;
                WidgetEvents.Release(finger);
                break;
            case InputKind.Wheel:
                finger.Position = input.Position;
                if (!WidgetEvents.Turn(finger, input.Wheel) && IsField(finger, finger.Position))
                {
                    FieldWheel += input.Wheel.Y;
                }

                break;
        }
    }

    /// <summary>Lifts all fingers without a click: the application goes to sleep, and their release may never be heard.</summary>
    internal static void LetGo()
    {
        Waiting.Clear();
        foreach (var finger in All)
        {
            if (!finger.IsDown)
            {
                continue;
            }

            WidgetEvents.Cancel(finger);
            finger.IsDown = false;
            finger.Phase = FingerPhase.Ended;
        }
    }

    internal static void Clear()
    {
        WidgetEvents.Clear();
        Keyboard.Clear();
        Waiting.Clear();
        source = null;
        ShouldProcessTouch = null;
        for (var i = 0; i < Count; i++)
        {
            All[i] = new Finger(i);
        }
    }
}
