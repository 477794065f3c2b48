using System.Drawing;

namespace Marrowby.Engine;

public enum CursorShape { Arrow, Hand, Text }

/// <summary>What a host needs to know before it begins.</summary>
public sealed record HostOptions
{
    public string Title { get; init; } = "";

    /// <summary>Size in screen units; more pixels on dense displays.</summary>
    public Size Size { get; init; } = new(1138, 640);
    public Size SmallestSize { get; init; } = new(640, 360);
    public bool IsFullScreen { get; init; }

    /// <summary>Frames a second, on any display.</summary>
    public int FrameRate { get; init; } = 60;

    /// <summary>False: nothing is drawn and no graphics driver is needed.</summary>
    public bool Draws { get; init; } = true;

    /// <summary>
    /// Shows the frames of a <see cref="HeadlessHost"/> in a window, so many times as fast as they happen, so that a person
    /// can follow what is played there. 0: no window, and frames run as fast as the processor allows.
    /// </summary>
    public double WatchedSpeed { get; init; }

    /// <summary>The one clock of the game. None: the system's in a window, a simulated one without.</summary>
    public TimeProvider? Time { get; init; }
}

/// <summary>
/// What runs the frames: a window, or the same frames without one. There is one at a time. Opening it starts the engine
/// on the calling thread.
/// </summary>
public abstract class Host : IInputSource, IDisposable
{
    private readonly List<InputEvent> arrived = [], present = [];
    private long lastInput = Environment.TickCount64;

    protected Host(HostOptions options, TimeProvider time)
    {
        if (Current is not null)
        {
            throw new InvalidOperationException("A host runs already.");
        }

        Time = time;
        FrameRate = options.FrameRate;
        Current = this;
        EngineLoop.Start(time);
    }

    public static Host? Current { get; private set; }

    public TimeProvider Time { get; }

    /// <summary>The drawing area in pixels.</summary>
    public abstract Size PixelSize { get; }

    /// <summary>Dots per inch as the display tells them; a plain one has 96.</summary>
    public abstract float DotsPerInch { get; }

    /// <summary>True when a graphics context stands, so that textures and shaders can be made.</summary>
    public abstract bool HasGraphics { get; }

    /// <inheritdoc cref="Gpu.MemorySize"/>
    public static int GraphicsMemorySize => Gpu.Current?.MemorySize ?? 0;

    /// <summary>
    /// Whether the window's picture is handed to the graphics driver. False spares the driver that work; all else is drawn as
    /// ever.
    /// </summary>
    public bool IsWatched { get; set; } = true;

    /// <summary>
    /// A player looks on: what isn't decoded yet may appear some frames later, because a late frame would be worse. Without one,
    /// every frame is whole.
    /// </summary>
    public virtual bool HasPlayer => false;

    /// <summary>Frames a second; may change at any time.</summary>
    public virtual int FrameRate { get; set; }

    /// <summary>Frames a second while the player leaves the window alone; a scene that can do with few sets it.</summary>
    public int RestingFrameRate { get; set; } = int.MaxValue;

    /// <summary>
    /// The player waits behind a loading screen. A load goes on from frame to frame, so frames follow each other at once then, and
    /// few of them draw the window, because the renderer would take the processor from the load.
    /// </summary>
    public bool IsHurried { get; set; }

    /// <summary>Whether the present frame draws the window.</summary>
    internal virtual bool IsPictureDue => true;

    public virtual string Title { get; set; } = "";
    public virtual bool IsFullScreen { get; set; }
    public virtual CursorShape Cursor { get; set; }

    /// <summary>What the player did since the last frame, oldest first. The input layer reads it once a frame.</summary>
    public ReadOnlySpan<InputEvent> Input => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(present);

    /// <summary>Real time since the player last did anything. Any thread may ask.</summary>
    internal TimeSpan QuietFor => TimeSpan.FromMilliseconds(Environment.TickCount64 - lastInput);

    /// <summary>Something has come that the next frame will tell.</summary>
    protected bool HasNewInput => arrived.Count > 0;

    /// <summary>The back key went down in this frame.</summary>
    public bool IsBackPressed { get; private set; }

    /// <summary>Uses the back key up: for the rest of the frame it counts as not pressed.</summary>
    internal void TakeBack() => IsBackPressed = false;

    /// <summary>Adds an event as if the player had made it; it belongs to the next frame.</summary>
    public void Send(in InputEvent input) => arrived.Add(input);

    /// <summary>
    /// Text is wanted: opens the system's input method beside the given area (pixels, from the lower left corner).
    /// Calling it again moves the area.
    /// </summary>
    public virtual void StartTextInput(RectangleF area) { }

    public virtual void StopTextInput() { }

    /// <summary>The window's sign in task bars: a readable texture.</summary>
    public virtual void SetIcon(Texture icon) { }

    /// <summary>Brings the window before all others. Can be called on any thread, because no frame runs while the window is minimised.</summary>
    public virtual void Raise() { }

    /// <summary>Lets the window's sign in the task bar ask for a look. Can be called on any thread, like <see cref="Raise"/>.</summary>
    public virtual void CallAttention() { }

    /// <summary>One whole frame.</summary>
    protected void RunFrame()
    {
        present.Clear();
        present.AddRange(arrived);
        arrived.Clear();
        if (present.Count > 0)
        {
            lastInput = Environment.TickCount64;
        }

        IsBackPressed = false;
        foreach (ref readonly var input in Input)
        {
            if (input is { Kind: InputKind.KeyDown, Key: Key.Escape, IsRepeat: false })
            {
                IsBackPressed = true;
            }
        }

        EngineLoop.RunFrame();
    }

    public virtual void Dispose()
    {
        if (Current != this)
        {
            return;
        }

        EngineLoop.Clear();
        Current = null;
        GC.SuppressFinalize(this);
    }
}

/// <summary>The host can't run here; the message is one line for the player.</summary>
public sealed class HostException(string message) : Exception(message);
