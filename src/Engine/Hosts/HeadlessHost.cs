using System.Diagnostics;
using System.Drawing;
using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Engine;

/// <summary>
/// Runs the same frames without a window, on simulated time, as fast as the processor allows. If it draws, it draws into
/// memory and needs no display.
/// </summary>
public sealed class HeadlessHost : Host
{
    /// <summary>Real time after which work outside counts as stuck; then simulated time goes on and the game's own time-outs judge.</summary>
    private static readonly TimeSpan LongestWork = TimeSpan.FromMinutes(2);

    private readonly FakeTimeProvider time;
    private readonly GraphicsContext? graphics;
    private readonly Size size;
    private readonly double watchedSpeed;
    private long shownAt;

    /// <summary>How many pieces of outside work were waited for in vain; the host doesn't wait for them again.</summary>
    private int stuck;

    /// <summary>Throws <see cref="HostException"/> if the options ask for drawing and no driver can draw.</summary>
    public HeadlessHost(HostOptions options) : this(options, options.Time as FakeTimeProvider ?? new FakeTimeProvider(DateTimeOffset.UtcNow)) { }

    private HeadlessHost(HostOptions options, FakeTimeProvider time) : base(options, time)
    {
        this.time = time;
        size = options.Size;
        watchedSpeed = options.WatchedSpeed;
        Title = options.Title;
        if (!options.Draws)
        {
            return;
        }

        try { graphics = new GraphicsContext(options, hidden: watchedSpeed == 0); }
        catch
        {
            base.Dispose();
            throw;
        }
    }

    /// <summary>Screens then wait for their pictures as they do in a player's window.</summary>
    public bool PlaysAsInWindow { get; set; }

    public override bool HasPlayer => PlaysAsInWindow;
    public override Size PixelSize => size;
    public override float DotsPerInch => 96;
    public override bool HasGraphics => graphics is not null;

    /// <summary>Runs one frame after its share of simulated time has passed.</summary>
    public void Step()
    {
        FinishOutsideWork();
        time.Advance(TimeSpan.FromSeconds(1.0 / FrameRate));
        RunFrame();
        // Left to itself, the driver gathers frame after frame before it draws any.
        graphics?.Show();
        if (watchedSpeed > 0)
        {
            KeepPace();
        }
    }

    /// <summary>Waits until the next frame is due in real time, so that a person can follow what the window shows.</summary>
    private void KeepPace()
    {
        SDL.SDL3.SDL_PumpEvents();
        var left = TimeSpan.FromSeconds(1 / (FrameRate * watchedSpeed)) - Stopwatch.GetElapsedTime(shownAt);
        if (left > TimeSpan.Zero)
        {
            Thread.Sleep(left);
        }

        shownAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Runs frames for a span of simulated time.</summary>
    public void RunFor(double seconds)
    {
        for (var end = time.GetUtcNow().AddSeconds(seconds); time.GetUtcNow() < end && !EngineLoop.IsQuitting;)
        {
            Step();
        }
    }

    /// <summary>Runs frames until the condition holds; false if the span of simulated time ends first.</summary>
    public bool RunUntil(Func<bool> condition, double seconds = 30)
    {
        for (var end = time.GetUtcNow().AddSeconds(seconds); !condition();)
        {
            if (time.GetUtcNow() >= end || EngineLoop.IsQuitting)
            {
                return false;
            }

            Step();
        }

        return true;
    }

    /// <summary>Lets the calendar jump without running the frames in between: the player was away. What was asked before is answered before.</summary>
    public void Skip(TimeSpan span)
    {
        FinishOutsideWork();
        time.Advance(span);
    }

    private void FinishOutsideWork()
    {
        stuck = Math.Min(stuck, OutsideWork.Count);
        if (OutsideWork.Count == stuck)
        {
            return;
        }

        var begin = Stopwatch.GetTimestamp();
        while (OutsideWork.Count > stuck)
        {
            if (Stopwatch.GetElapsedTime(begin) > LongestWork)
            {
                stuck = OutsideWork.Count;
            }

            MainThread.WaitForPosted(TimeSpan.FromMilliseconds(50));
            MainThread.RunPosted();
        }
    }

    public override void Dispose()
    {
        if (Current != this)
        {
            return;
        }

        base.Dispose();
        graphics?.Dispose();
    }
}
