/*
 * Runs both hosts: HeadlessHost, whose time is simulated, and WindowHost, which opens a real
 * window on a VirtualDisplay. Tests that follow frames attach a Watcher, count in EachFrame and
 * act at chosen frames. WindowHost.Run comes back only after EngineLoop.Quit, so a callback or
 * task must call it or the test hangs. The display is declared before the host because using
 * declarations are disposed in reverse, and the window must go before its display. Push and Write
 * put SDL events into the queue as if the system had sent them.
 */
using System.Drawing;
using Microsoft.Extensions.Time.Testing;
using SDL;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

public class HostTests
{
    /// <summary>
    /// Lets a test run its own code inside a frame or a pause. Both delegates may stay null.
    /// </summary>
    private sealed class Watcher : Component
    {
        public Action? EachFrame;
        public Action<bool>? Paused;
        protected override void OnUpdate() => EachFrame?.Invoke();
        protected override void OnApplicationPause(bool paused) => Paused?.Invoke(paused);
    }

    [Fact]
    public void HoursPassWithoutAWindowInNoTime()
    {
        using var host = new HeadlessHost(new HostOptions { Draws = false, FrameRate = 30 });
        var frames = 0;
        new SceneObject("watcher").AddComponent<Watcher>().EachFrame = () => frames++;
        var begin = host.Time.GetUtcNow();
        host.RunFor(10);
        // Ten seconds at 30 frames make 300; one more or less is allowed for rounding at the ends.
        Assert.InRange(frames, 299, 301);
        host.Skip(TimeSpan.FromHours(8));
        Assert.True(host.RunUntil(() => host.Time.GetUtcNow() > begin.AddHours(8)));
        // A condition that never holds ends in false once its seconds are over, not in an
        // exception.
        Assert.False(host.RunUntil(() => false, seconds: 1));
    }

    [Fact]
    public void SimulatedTimeWaitsForRequests()
    {
        using var host = new HeadlessHost(new HostOptions { Draws = false });
        var asked = host.Time.GetUtcNow();
        double? took = null;
        // Runs up to the await and returns, so the test can go on to RunUntil while the work is
        // under way.
        async void Ask()
        {
            // The work sleeps 30 ms of real time, but at most 20 ms may pass on the host's clock.
            // Track is what tells the host to hold its time; without it, simulated frames would
            // race ahead of the request.
            await OutsideWork.Track(Task.Run(() => Thread.Sleep(30)));
            took = (host.Time.GetUtcNow() - asked).TotalSeconds;
        }

        Ask();
        Assert.True(host.RunUntil(() => took is not null));
        Assert.InRange(took!.Value, 0, 0.02);
    }

    [Fact]
    public void DrawsIntoMemoryWithoutADisplay()
    {
        using var host = new HeadlessHost(new HostOptions { Size = new Size(64, 48) });
        Assert.True(host.HasGraphics);
        new SceneObject("camera").AddComponent<Camera>().Background = Color.FromBytes(10, 200, 30);
        host.Step();
        var picture = Screenshot.Take();
        Assert.Equal((64, 48), (picture.Width, picture.Height));
        // The last pixel of 64 x 48, which shows that the background fills the picture to its far
        // corner.
        Assert.Equal(Color.FromBytes(10, 200, 30), picture.GetPixel(63, 47));
    }

    [Fact]
    public void AWindowHearsPressesShorterThanAFrame()
    {
        using var display = new VirtualDisplay();
        using var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(800, 600), FrameRate = 30 });
        var heard = new List<InputEvent>();
        var watcher = new SceneObject("watcher").AddComponent<Watcher>();
        var frames = 0;
        watcher.EachFrame = () =>
        {
            // The input belongs to the current frame, so it is copied for the checks after the
            // run.
            heard.AddRange(host.Input.ToArray());
            switch (++frames)
            {
                case 10:
                    // Both happen while this frame holds everything up.
                    display.Do("mousemove 640 400 click 1 key a key Escape");
                    break;
                // Ten frames after the presses, which leaves the window time to pass them on
                // before the end.
                case 20:
                    EngineLoop.Quit();
                    break;
            }
        };
        host.Run();
        var press = heard.Find(e => e.Kind is InputKind.Press);
        var release = heard.Find(e => e.Kind is InputKind.Release);
        // A position other than default shows that a press was heard at all and that it carries
        // the pointer's place.
        Assert.NotEqual(default, press.Position);
        Assert.Equal(press.Position, release.Position);
        Assert.Contains(heard, e => e is { Kind: InputKind.KeyDown, Key: Key.Escape });
        Assert.True(host.HasGraphics);
    }

    /// <summary>What the window tells while a name is written with an input method and the player looks at another window.</summary>
    [Fact]
    public void AnotherWindowTakesNoUnfinishedText()
    {
        using var display = new VirtualDisplay();
        using var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(300, 200) });
        var written = "";
        var watcher = new SceneObject("watcher").AddComponent<Watcher>();
        var frames = 0;
        watcher.EachFrame = () =>
        {
            foreach (ref readonly var input in host.Input)
            {
                // Finished text ends in a full stop and unfinished text in a comma, so one string
                // shows kind, content and order. An emptied composition appears as a lone comma.
                written += input.Kind switch { InputKind.Text => $"{input.Text}. ", InputKind.Composition => $"{input.Text}, ", _ => "" };
            }

            switch (++frames)
            {
                case 3:
                    // Drops whatever the window told in the first two frames. The steps lie three
                    // frames apart, so the events of one are heard before the next begins.
                    written = "";
                    Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "はな\0"u8);
                    Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
                    // Some input methods hand it over themselves then.
                    Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "\0"u8);
                    Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "はな\0"u8);
                    Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                    break;
                case 6:
                    // The usual order, with the text finished before the focus goes. Losing the
                    // focus must then add nothing.
                    Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "はな\0"u8);
                    Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "\0"u8);
                    Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "はな\0"u8);
                    Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST);
                    break;
                case 9:
                    EngineLoop.Quit();
                    break;
            }
        };
        host.Run();
        // The first three entries belong to frame 3: composition, finished text, emptied
        // composition. The text comes once, although the input method hands it over as well. The
        // last three belong to frame 6 and keep the order in which they were sent.
        Assert.Equal("はな, はな. , はな, , はな. ", written);

        // Pass only u8 literals that end in \0: SDL reads up to the zero byte, and the queued
        // event keeps the pointer after the fixed block has ended. An array on the heap could have
        // moved by then.
        static unsafe void Write(SDL_EventType type, ReadOnlySpan<byte> text)
        {
            // Literals stay where they are.
            fixed (byte* first = text)
            {
                var e = type is SDL_EventType.SDL_EVENT_TEXT_INPUT
                    ? new SDL_Event { text = new SDL_TextInputEvent { type = type, text = first } }
                    : new SDL_Event { edit = new SDL_TextEditingEvent { type = type, text = first } };
                SDL3.SDL_PushEvent(&e);
            }
        }
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of a local is enough. It may be called
    /// from another thread, on which AMinimisedWindowSleeps relies.
    /// </summary>
    private static unsafe void Push(SDL_EventType type)
    {
        var e = new SDL_Event { window = new SDL_WindowEvent { type = type } };
        SDL3.SDL_PushEvent(&e);
    }

    [Fact]
    public void AMinimisedWindowSleeps()
    {
        using var display = new VirtualDisplay();
        using var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(300, 200) });
        host.SetIcon(new Texture(32, 32));
        var told = new List<string>();
        var watcher = new SceneObject("watcher").AddComponent<Watcher>();
        var frames = 0;
        watcher.Paused = paused =>
        {
            told.Add($"{paused} {frames}");
            if (paused)
            {
                // No frame runs while the window sleeps, so EachFrame could not wake it. The event
                // has to come from outside the loop.
                Task.Delay(100).ContinueWith(static _ => Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED));
            }
        };
        watcher.EachFrame = () =>
        {
            if (++frames == 3)
            {
                Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            }

            if (frames == 6)
            {
                EngineLoop.Quit();
            }
        };
        host.Run();
        // The same count in both lines shows that no frame ran between falling asleep and waking.
        Assert.Equal(["True 3", "False 3"], told);
    }

    /// <summary>Otherwise the system would kill the program at its end, and what the player did last would be lost.</summary>
    [Fact]
    public void AMinimisedGameEndsWhenTheSystemAsks()
    {
        using var display = new VirtualDisplay();
        using var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(300, 200) });
        var told = new List<bool>();
        var watcher = new SceneObject("watcher").AddComponent<Watcher>();
        watcher.Paused = paused =>
        {
            told.Add(paused);
            if (paused)
            {
                Task.Delay(100).ContinueWith(static _ => EngineLoop.Quit());
            }
        };
        // Queued before Run, so the window is asleep almost from the start and Quit reaches a
        // sleeping loop.
        Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        host.Run();
        // The false at the end shows that components hear the pause end before the program does.
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void AGameLeftOpenLearnsThatTheClockHasLeapt()
    {
        using var display = new VirtualDisplay();
        // This clock moves only when the test moves it; reading it adds nothing.
        var time = new FakeTimeProvider { AutoAdvanceAmount = TimeSpan.Zero };
        using var host = new WindowHost(new HostOptions { Title = "Test", Size = new Size(300, 200), Time = time });
        var told = new List<string>();
        var watcher = new SceneObject("watcher").AddComponent<Watcher>();
        var frames = 0;
        watcher.Paused = paused => told.Add($"{paused} {frames}");
        watcher.EachFrame = () =>
        {
            frames++;
            switch (frames)
            {
                // Fifty seconds forward and ten seconds back pass unnoticed, while nine hours
                // forward and five minutes back each bring a pause and its end before the next
                // frame. AdjustTime is used for going back because Advance refuses negative steps.
                case 2: time.Advance(TimeSpan.FromSeconds(50)); break;
                case 4: time.Advance(TimeSpan.FromHours(9)); break;
                case 6: time.AdjustTime(time.GetUtcNow().AddSeconds(-10)); break;
                case 8: time.AdjustTime(time.GetUtcNow().AddMinutes(-5)); break;
                case 10: EngineLoop.Quit(); break;
            }
        };
        host.Run();
        Assert.Equal(["True 4", "False 4", "True 8", "False 8"], told);
    }

    [Fact]
    public void NoDisplayIsOneClearLine()
    {
        // Both variables must go, since SDL could otherwise open its window through the one that
        // is left.
        SDL3.SDL_unsetenv_unsafe("DISPLAY");
        SDL3.SDL_unsetenv_unsafe("WAYLAND_DISPLAY");
        var failure = Assert.Throws<HostException>(() => new WindowHost(new HostOptions { Title = "Test" }));
        Assert.DoesNotContain('\n', failure.Message);
        // A host that fails in its constructor must not stay behind as the current one, where
        // later tests would find it.
        Assert.Null(Host.Current);
    }
}
