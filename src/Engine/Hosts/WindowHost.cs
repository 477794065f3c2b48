using System.Drawing;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// Runs the game in a window at an even pace, asleep between two frames. While the window is minimised the application
/// is paused and no frame runs. F11 and Alt+Enter switch full screen.
/// </summary>
public sealed unsafe class WindowHost : Host
{
    /// <summary>So long after the last input, the player counts as resting.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>Between two frames the clock never moves so far by itself: the computer slept, or the clock was set.</summary>
    private static readonly TimeSpan LeapForward = TimeSpan.FromMinutes(1), LeapBack = TimeSpan.FromSeconds(-15);

    /// <summary>While the player waits: from one picture to the next, and the longest sleep between two frames.</summary>
    private static readonly TimeSpan HurriedPicture = TimeSpan.FromSeconds(0.1), HurriedSleep = TimeSpan.FromMilliseconds(4);

    /// <summary>Seconds between two clicks of the mouse at one point. No hand is so quick.</summary>
    private const double EchoTime = 0.03;

    private readonly GraphicsContext graphics;
    private readonly Fingers fingers = new();
    private readonly SDL_Cursor*[] cursors = new SDL_Cursor*[3];
    private CursorShape cursor;
    private string title;

    /// <summary>What the input method has underlined, and what was kept of it when the method had to stop.</summary>
    private string unfinished = "", kept = "";
    private Size pixelSize;
    private long due, pictureDue;
    private DateTimeOffset seen;
    private (Vector2 At, double Time) released = (Vector2.Zero, double.MinValue);
    private bool isMinimised, isFullScreen, isInFrame, isPictureDue;

    /// <summary>Opens the window. Throws <see cref="HostException"/> when there is no display or too old a driver.</summary>
    public WindowHost(HostOptions options) : base(options, options.Time ?? TimeProvider.System)
    {
        try { graphics = new GraphicsContext(options, hidden: false); }
        catch
        {
            base.Dispose();
            throw;
        }

        title = options.Title;
        isFullScreen = options.IsFullScreen;
        pixelSize = graphics.PixelSize;
        SDL_SetWindowMinimumSize(graphics.Window, options.SmallestSize.Width, options.SmallestSize.Height);
        // Under Wayland a swap that waits for the screen would wait for ever once the desktop has ended.
        SDL_GL_SetSwapInterval(graphics.IsWayland ? 0 : 1);
        SDL_AddEventWatch(&WhileResizing, 0);
        InputMethodRest.HandOver(graphics.Window);
        AudioOutput.Prepare();
    }

    public override bool HasPlayer => true;
    public override Size PixelSize => pixelSize;
    public override float DotsPerInch => 96 * SDL_GetWindowDisplayScale(graphics.Window);
    public override bool HasGraphics => true;
    internal override bool IsPictureDue => isPictureDue || !IsHurried;

    public override string Title
    {
        get => title;
        set
        {
            title = value;
            SDL_SetWindowTitle(graphics.Window, value);
        }
    }

    public override bool IsFullScreen
    {
        get => isFullScreen;
        set => SDL_SetWindowFullscreen(graphics.Window, value);
    }

    public override CursorShape Cursor
    {
        get => cursor;
        set
        {
            if (cursor == value)
            {
                return;
            }

            cursor = value;
            ref var shape = ref cursors[(int)value];
            if (shape is null)
            {
                shape = SDL_CreateSystemCursor(value switch
                {
                    CursorShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                    CursorShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                    _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
                });
            }

            SDL_SetCursor(shape);
        }
    }

    /// <summary>Runs frames until the game or the player ends it.</summary>
    public void Run()
    {
        due = Now;
        seen = Time.GetUtcNow();
        while (!EngineLoop.IsQuitting)
        {
            Rest();
            if (isMinimised)
            {
                Sleep();
            }
            else
            {
                TellLeap();
                Draw();
            }
        }
    }

    /// <summary>A game that was open all the time must learn, too, that hours have passed.</summary>
    private void TellLeap()
    {
        var now = Time.GetUtcNow();
        var passed = now - seen;
        seen = now;
        if (passed > LeapForward || passed < LeapBack)
        {
            EngineLoop.SetPaused(true);
            EngineLoop.SetPaused(false);
            graphics.DrawAnew();

            // The computer may have woken with another window in front.
            Platform.Notifications.SetFocus(SDL_GetWindowFlags(graphics.Window).HasFlag(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS));
        }
    }

    private static long Now => (long)SDL_GetTicksNS();

    private void Draw()
    {
        if (isInFrame)
        {
            return;
        }

        isInFrame = true;
        isPictureDue = Now >= pictureDue;
        if (isPictureDue)
        {
            pictureDue = Now + (long)HurriedPicture.TotalNanoseconds;
        }

        FrameEvents.Begin();
        try { RunFrame(); }
        finally { isInFrame = false; }

        graphics.Show();
        FrameEvents.End();
    }

    /// <summary>
    /// Takes in events until the next frame is due. Due times follow each other exactly; only after falling behind by
    /// more than a frame the count begins anew, so a hitch isn't followed by a rush.
    /// </summary>
    private void Rest()
    {
        if (graphics.IsDesktopGone)
        {
            EngineLoop.Quit();
        }

        SDL_Event e;
        while (!EngineLoop.IsQuitting && SDL_PollEvent(&e))
        {
            Take(e);
        }

        if (IsHurried)
        {
            MainThread.WaitForPosted(HurriedSleep);
            due = Now;
            return;
        }
        // The first touch ends a rest at once.
        for (var left = due + Step - Now; left > 0 && !EngineLoop.IsQuitting; left = due + Step - Now)
        {
            if (left < 1_000_000)
            {
                SDL_DelayNS((ulong)left);
            }
            else if (SDL_WaitEventTimeout(&e, (int)(left / 1_000_000)))
            {
                Take(e);
            }
        }

        due += Step;
        if (due < Now - Step)
        {
            due = Now;
        }
    }

    /// <summary>Nanoseconds from frame to frame.</summary>
    private long Step => 1_000_000_000L / Math.Clamp(QuietFor > Patience && !HasNewInput ? Math.Min(FrameRate, RestingFrameRate) : FrameRate, 1, 1000);

    private void Sleep()
    {
        EngineLoop.SetPaused(true);
        SDL_Event e;
        while (isMinimised && !EngineLoop.IsQuitting)
        {
            // The system may end the program meanwhile, which is no event.
            if (SDL_WaitEventTimeout(&e, 500))
            {
                Take(e);
            }
        }

        EngineLoop.SetPaused(false);
        graphics.DrawAnew();
        due = Now;
        seen = Time.GetUtcNow();
    }

    private void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                EngineLoop.Quit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                isMinimised = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                isMinimised = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // Behind another window the game goes on, but the player doesn't see what happens.
                Platform.Notifications.SetFocus(e.Type is SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                if (unfinished.Length > 0)
                {
                    // The input method forgets it now.
                    Send(new InputEvent(InputKind.Text) { Text = unfinished, Time = Seconds(e) });
                    KeepUnfinished();
                }

                break;
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                // Wayland tells of a minimised window only that nobody sees it.
                isMinimised |= graphics.IsWayland;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                isMinimised &= !graphics.IsWayland;
                graphics.ShowAgain();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                pixelSize = graphics.PixelSize;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                isFullScreen = e.Type is SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED:
                AudioOutput.Retry();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Send(new InputEvent(InputKind.Move) { Position = Pixel(e.motion.x, e.motion.y), Time = Seconds(e) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button is SDLButton.SDL_BUTTON_LEFT:
                TakeMouseButton(e);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // Who has turned its direction round in the system's settings wants it so here, too.
                Send(new InputEvent(InputKind.Wheel) { Position = Pixel(e.wheel.mouse_x, e.wheel.mouse_y), Wheel = new Vector2(e.wheel.x, e.wheel.y), Time = Seconds(e) });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Touch(InputKind.Press, e, fingers.Take(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(InputKind.Move, e, fingers.Find(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(InputKind.Release, e, fingers.Free(e.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(e);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                TakeText(e);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                unfinished = e.edit.GetText() ?? "";
                if (unfinished.Length > 0)
                {
                    kept = "";
                }

                Send(new InputEvent(InputKind.Composition) { Text = unfinished, Cursor = e.edit.start, Time = Seconds(e) });
                break;
        }
    }

    /// <summary>
    /// Leaves out the echo of a click: under some window managers the system tells a very quick one twice, and a switch would be
    /// back where it was.
    /// </summary>
    private void TakeMouseButton(in SDL_Event e)
    {
        var (at, time) = (Pixel(e.button.x, e.button.y), Seconds(e));
        var isEcho = e.button.down ? at == released.At && time - released.Time < EchoTime : !fingers.IsMouseDown;
        if (isEcho)
        {
            return;
        }

        fingers.IsMouseDown = e.button.down;
        if (!e.button.down)
        {
            released = (at, time);
        }

        Send(new InputEvent(e.button.down ? InputKind.Press : InputKind.Release) { Position = at, Time = time });
    }

    private void TakeText(in SDL_Event e)
    {
        var text = e.text.GetText() ?? "";
        // Some input methods still hand over what they had when they were stopped. The field has it already.
        var isEcho = kept.Length > 0 && text == kept;
        unfinished = kept = "";
        if (!isEcho)
        {
            Send(new InputEvent(InputKind.Text) { Text = text, Time = Seconds(e) });
        }
    }

    private void KeepUnfinished() => (kept, unfinished) = (unfinished, "");

    private void TakeKey(in SDL_Event e)
    {
        if (e.key.down)
        {
            kept = "";
        }

        var key = Keys.From(e.key.key);
        var modifiers = Keys.From(e.key.mod);
        if (e.key.down && !e.key.repeat && (key is Key.F11 || key is Key.Enter && modifiers.HasFlag(KeyModifiers.Alt)))
        {
            IsFullScreen = !IsFullScreen;
            return;
        }

        if (key is Key.None)
        {
            return;
        }

        Send(new InputEvent(e.key.down ? InputKind.KeyDown : InputKind.KeyUp) { Key = key, Modifiers = modifiers, IsRepeat = e.key.repeat, Time = Seconds(e) });
    }

    private void Touch(InputKind kind, in SDL_Event e, int finger)
    {
        if (finger < 0)
        {
            return;
        }

        var at = new Vector2(e.tfinger.x * pixelSize.Width, (1 - e.tfinger.y) * pixelSize.Height);
        Send(new InputEvent(kind) { Finger = finger, Position = at, Time = Seconds(e) });
    }

    private static double Seconds(in SDL_Event e) => e.common.timestamp * 1e-9;

    /// <summary>Window units count from the upper left corner, pixels from the lower left one.</summary>
    private Vector2 Pixel(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(graphics.Window);
        return new Vector2(x * density, pixelSize.Height - y * density);
    }

    public override void StartTextInput(RectangleF area)
    {
        var density = SDL_GetWindowPixelDensity(graphics.Window);
        var place = new SDL_Rect
        {
            x = (int)(area.X / density),
            y = (int)((pixelSize.Height - area.Bottom) / density),
            w = (int)(area.Width / density),
            h = (int)(area.Height / density),
        };
        SDL_SetTextInputArea(graphics.Window, &place, 0);
        if (!SDL_TextInputActive(graphics.Window))
        {
            SDL_StartTextInput(graphics.Window);
        }
    }

    public override void StopTextInput()
    {
        KeepUnfinished();
        SDL_StopTextInput(graphics.Window);
    }

    public override void SetIcon(Texture icon)
    {
        var pixels = icon.GetPixels(new Rectangle(0, 0, icon.Width, icon.Height));
        fixed (byte* data = pixels)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)data, icon.Width * 4);
            SDL_SetWindowIcon(graphics.Window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public override void Raise() => SDL_RunOnMainThread(&Raise, (nint)graphics.Window, false);

    public override void CallAttention() => SDL_RunOnMainThread(&Flash, (nint)graphics.Window, false);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Raise(nint window)
    {
        // A maximised window would be made smaller by it.
        if (SDL_GetWindowFlags((SDL_Window*)window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
        {
            SDL_RestoreWindow((SDL_Window*)window);
        }

        SDL_RaiseWindow((SDL_Window*)window);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Flash(nint window) => SDL_FlashWindow((SDL_Window*)window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    /// <summary>Some systems keep the program inside their own loop while the player drags the window's edge; frames go on there.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool WhileResizing(nint _, SDL_Event* e)
    {
        if (e->Type is not SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || e->window.data1 != 1 || !MainThread.IsCurrent)
        {
            return true;
        }

        if (Current is not WindowHost { isInFrame: false } host)
        {
            return true;
        }

        try
        {
            host.pixelSize = host.graphics.PixelSize;
            host.Draw();
        }
        catch (Exception failure) { Log.Exception(failure); }

        return true;
    }

    public override void Dispose()
    {
        if (Current != this)
        {
            return;
        }

        base.Dispose();
        AudioOutput.Close();
        SDL_RemoveEventWatch(&WhileResizing, 0);
        foreach (var cursor in cursors)
        {
            if (cursor is not null)
            {
                SDL_DestroyCursor(cursor);
            }
        }

        graphics.Dispose();
    }
}
