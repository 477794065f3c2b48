using System.Drawing;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// Shows a window without losing what was drawn for it, as the X window system can. Then only what is new has to be copied there,
/// which matters to a processor that draws by itself.
/// </summary>
internal sealed unsafe class LastingWindow
{
    private readonly delegate* unmanaged<nint, nuint, int, int, int, int, void> show;
    private readonly nint display;
    private readonly nuint window;

    private LastingWindow(nint show, nint display, nuint window)
    {
        this.show = (delegate* unmanaged<nint, nuint, int, int, int, int, void>)show;
        (this.display, this.window) = (display, window);
    }

    /// <summary>That of the graphics context which is current now; null where the system has no such thing.</summary>
    public static LastingWindow? Find()
    {
        if (SDL_GetCurrentVideoDriver() != "x11")
        {
            return null;
        }

        var getDisplay = (delegate* unmanaged<nint>)SDL_GL_GetProcAddress("glXGetCurrentDisplay");
        var getWindow = (delegate* unmanaged<nuint>)SDL_GL_GetProcAddress("glXGetCurrentDrawable");
        var getExtensions = (delegate* unmanaged<nint, int, nint>)SDL_GL_GetProcAddress("glXQueryExtensionsString");
        var show = SDL_GL_GetProcAddress("glXCopySubBufferMESA");
        if (getDisplay is null || getWindow is null || getExtensions is null || show == 0)
        {
            return null;
        }

        var display = getDisplay();
        var extensions = display == 0 ? null : Marshal.PtrToStringUTF8(getExtensions(display, 0));
        return extensions?.Contains("GLX_MESA_copy_sub_buffer") == true ? new LastingWindow(show, display, getWindow()) : null;
    }

    public void Show(Size size) => show(display, window, 0, 0, size.Width, size.Height);
}
