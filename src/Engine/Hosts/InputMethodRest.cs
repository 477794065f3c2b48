using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Marrowby.Engine;

/// <summary>
/// In the X window system an input method that is stopped answers with one more key event, which has no key. Its library waits for
/// that event, but the window's library hands it nothing while no text is wanted. Without it the first letter typed next would go
/// past the input method.
/// </summary>
internal static unsafe partial class InputMethodRest
{
    private const int KeyPress = 2;

    /// <summary>The beginning of the system's event for a key.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct KeyEvent
    {
        public int Type;
        public CULong Serial;
        public int IsSent;
        public nint Display;
        public CULong Window, Root, Child, Time;
        public int X, Y, RootX, RootY;
        public uint State, KeyCode;
    }

    public static void HandOver(SDL_Window* window)
    {
        if (SDL_GetCurrentVideoDriver() == "x11")
        {
            SDL_SetX11EventHook(&Look, (nint)window);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Look(nint window, nint e)
    {
        if (*(KeyEvent*)e is not { Type: KeyPress, KeyCode: 0 } || SDL_TextInputActive((SDL_Window*)window))
        {
            return true;
        }

        XFilterEvent(e, default);
        return false;
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(nint e, CULong window);
}
