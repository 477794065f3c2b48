using System.Diagnostics;
using SDL;

namespace Marrowby.Tests;

/// <summary>A display in memory, for tests that need a real window.</summary>
public sealed class VirtualDisplay : IDisposable
{
    private readonly Process server;

    public VirtualDisplay()
    {
        server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1280x800x24 -nolisten tcp")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Name = ":" + server.StandardOutput.ReadLine();
        // The system library reads the process's own environment, which .NET's setter does not change.
        SDL3.SDL_setenv_unsafe("DISPLAY", Name, 1);
        // Not on the desktop of whoever runs the tests.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
    }

    public string Name { get; }

    /// <summary>Moves the real pointer, presses real keys.</summary>
    public void Do(string actions)
    {
        var start = new ProcessStartInfo("xdotool", actions) { Environment = { ["DISPLAY"] = Name } };
        using var tool = Process.Start(start)!;
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
    }

    public void Dispose()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        SDL3.SDL_unsetenv_unsafe("DISPLAY");
        server.Kill();
        server.Dispose();
    }
}
