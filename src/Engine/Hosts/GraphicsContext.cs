using System.Drawing;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// A system window with an OpenGL 3.3 context, current on the thread that made it. Without a display ("hidden") it draws
/// into memory.
/// </summary>
internal sealed unsafe partial class GraphicsContext : IDisposable
{
    private SDL_GLContextState* context;
    private readonly Gpu? gpu;

    /// <summary>The connection to a Wayland desktop; 0 on any other.</summary>
    private readonly nint wayland;

    public GraphicsContext(HostOptions options, bool hidden)
    {
        // The mouse stays the mouse and fingers stay fingers; the host tells them apart itself.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen is a mouse; as a finger, too, it would press everything twice.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // Fields show unfinished text themselves; the list of choices stays the system's.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (OperatingSystem.IsLinux())
        {
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, hidden ? "offscreen"u8 : FindDesktops());
        }

        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            var reason = SDL_GetError();
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
            throw new HostException(MissingLibrary(hidden ? ["libEGL.so.1"] : DisplayLibraries()) ?? (hidden
                ? $"Nothing can be drawn without a display here ({reason})."
                : $"No display was found ({reason}). Start {options.Title} from a desktop session."));
        }

        if (!Open(options, hidden))
        {
            var reason = SDL_GetError();
            var isWayland = SDL_GetCurrentVideoDriver() == "wayland";
            Dispose();

            // Some graphics drivers draw only through X11, which nearly every Wayland desktop offers as well.
            if (!isWayland || !SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8) || !SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || !Open(options, hidden))
            {
                Dispose();
                throw new HostException(MissingLibrary(hidden ? "libEGL.so.1" : "libGL.so.1") ?? $"The graphics driver can't open OpenGL 3.3 ({reason}). A newer driver will help.");
            }
        }

        try
        {
            Gl.Load(static name => SDL_GL_GetProcAddress(name));
            gpu = new Gpu();
            wayland = SDL_GetPointerProperty(SDL_GetWindowProperties(Window), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Opens the window with its context. False when the driver can't.</summary>
    private bool Open(HostOptions options, bool hidden)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (!hidden)
        {
            flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE;
        }
        else if (!OperatingSystem.IsLinux())
        {
            // Other systems draw only where there is a window.
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        }

        if (options.IsFullScreen)
        {
            flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        }

        var scale = hidden || options.WatchedSpeed > 0 ? 1 : FindScale(options.Size);
        Window = SDL_CreateWindow(options.Title, (int)(options.Size.Width * scale), (int)(options.Size.Height * scale), flags);
        context = Window is null ? null : SDL_GL_CreateContext(Window);
        return context is not null;
    }

    /// <summary>The kinds of desktop to look for, the best first; empty leaves it to the library.</summary>
    private static ReadOnlySpan<byte> FindDesktops()
    {
        // Without the folder of its sockets there is no Wayland, and its library would complain in the terminal.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")) && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is not ['/', ..])
        {
            return "x11"u8;
        }

        // Left to itself, the library takes X11 under many Wayland desktops, which is blurred on fine screens. But an input method that
        // is set up for X11 mostly reaches no other window there, and a Japanese name matters more.
        return string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XMODIFIERS")) ? "wayland,x11"u8 : default;
    }

    /// <summary>
    /// Some systems measure windows in pixels, however fine the screen is, and only tell how much larger everything should be there. The
    /// window follows as far as it fits on the screen with its title bar, and is smaller where the screen is. Where there is neither panel
    /// nor dock, it may fill the screen.
    /// </summary>
    private static float FindScale(Size size)
    {
        const float room = 0.94f;
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect free, whole;
        if (!SDL_GetDisplayUsableBounds(display, &free) || !SDL_GetDisplayBounds(display, &whole))
        {
            return 1;
        }

        var fit = Math.Min((float)free.w / size.Width, (float)free.h / size.Height);
        var isBare = (free.w, free.h) == (whole.w, whole.h);
        return Math.Min(Math.Max(1, SDL_GetDisplayContentScale(display)), isBare && fit is >= 1 and < 1 / room ? 1 : fit * room);
    }

    /// <summary>What the desktop that runs speaks through; nothing when none runs.</summary>
    private static string[] DisplayLibraries() =>
        Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 } ? ["libwayland-client.so.0", "libxkbcommon.so.0"]
        : Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } ? ["libX11.so.6", "libXext.so.6"]
        : [];

    /// <summary>A missing library looks like a missing display, or like an old driver. Returns what to say about the first one that is missing.</summary>
    private static string? MissingLibrary(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad(name, out _))
            {
                return $"The system's library {name} is missing. Install it and start again.";
            }
        }

        return null;
    }

    public SDL_Window* Window { get; private set; }

    /// <summary>Wayland shows whole pictures one after the other, whether a swap waits for the screen or not.</summary>
    public bool IsWayland => wayland != 0;

    /// <summary>The desktop has ended. Who asks its libraries for events now may wait for ever.</summary>
    public bool IsDesktopGone => IsWayland && WaylandError(wayland) != 0;

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_error")]
    private static partial int WaylandError(nint display);

    public Size PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Window, &width, &height);
            return new Size(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>Brings what was drawn onto the screen; does nothing when nothing was.</summary>
    public void Show()
    {
        if (gpu is { Window.IsNew: true })
        {
            gpu.Window.CopyToWindow();
            SDL_GL_SwapWindow(Window);
        }
    }

    /// <summary>The system has lost what the window showed.</summary>
    public void ShowAgain() => gpu!.Window.IsNew = true;

    /// <summary>The driver may have lost every picture that was drawn, as some do while the computer sleeps.</summary>
    public void DrawAnew() => gpu!.Window.Changes.ForgetAll();

    public void Dispose()
    {
        if (context is not null)
        {
            gpu?.Dispose();
            SDL_GL_DestroyContext(context);
            context = null;
        }

        if (Window is not null)
        {
            SDL_DestroyWindow(Window);
            Window = null;
        }

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
    }
}
