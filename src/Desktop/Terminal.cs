using System.Runtime.InteropServices;
using SDL;

namespace Marrowby.Desktop;

/// <summary>Where the program tells what keeps it from starting.</summary>
internal static unsafe class Terminal
{
    private static bool isGone;

    /// <summary>
    /// Windows opens a terminal beside a program like this one when it is started by a double click. Only the game is in it then, and it
    /// goes. The terminal from which a player has started the game stays.
    /// </summary>
    public static void LetGoOfOwn()
    {
        uint process;
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(&process, 1) == 1 && FreeConsole() != 0)
        {
            isGone = true;
            Console.SetOut(TextWriter.Null);
            Console.SetError(TextWriter.Null);
        }
    }

    public static void Tell(string message)
    {
        Console.Error.WriteLine(message);
        if (isGone)
        {
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Marrowby Folk", message, null);
        }
    }

    [DllImport("kernel32")]
    private static extern uint GetConsoleProcessList(uint* processes, uint room);

    [DllImport("kernel32")]
    private static extern int FreeConsole();
}
