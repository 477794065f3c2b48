using System.Buffers.Binary;
using System.Diagnostics;
using SkiaSharp;

namespace Marrowby.Tests;

/// <summary>A screen in memory with its own mouse and keyboard.</summary>
internal sealed class VirtualScreen : IDisposable
{
    public const int Width = 1280, Height = 720;

    private readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;
    private readonly Process server;

    public VirtualScreen()
    {
        var start = new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder, "-nolisten", "tcp"]) { RedirectStandardOutput = true, RedirectStandardError = true };
        server = Process.Start(start)!;
        Display = ":" + server.StandardOutput.ReadLine();
    }

    /// <summary>What programs must find in their environment to appear here.</summary>
    public string Display { get; }

    /// <summary>Presses for longer than a frame takes, wherever it is drawn.</summary>
    public void Click(int x, int y)
    {
        Do("mousemove", $"{x}", $"{y}");
        Thread.Sleep(100);
        Do("mousedown", "1");
        Thread.Sleep(150);
        Do("mouseup", "1");
    }

    /// <summary>Presses a key, by its name in the X window system.</summary>
    public void Press(string key) => Do("key", key);

    public void Drag(int fromX, int fromY, int toX, int toY)
    {
        const int steps = 12;
        Do("mousemove", $"{fromX}", $"{fromY}");
        Do("mousedown", "1");
        for (var i = 1; i <= steps; i++)
        {
            Thread.Sleep(30);
            Do("mousemove", $"{fromX + (toX - fromX) * i / steps}", $"{fromY + (toY - fromY) * i / steps}");
        }

        Do("mouseup", "1");
    }

    /// <summary>The picture on the screen now. The server keeps it in a file: a header that tells its own length, colours, rows.</summary>
    public SKBitmap Look()
    {
        var file = ReadShared(Path.Combine(folder, "Xvfb_screen0"));
        int Number(int index) => (int)BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(index * 4));
        const int bytesOfColour = 12;
        var rows = Number(0) + Number(19) * bytesOfColour;
        var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        System.Runtime.InteropServices.Marshal.Copy(file, rows, picture.GetPixels(), Width * Height * 4);
        return picture;
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    private void Do(params string[] what)
    {
        var start = new ProcessStartInfo("xdotool", what) { Environment = { ["DISPLAY"] = Display } };
        using var tool = Process.Start(start)!;
        tool.WaitForExit();
        if (tool.ExitCode != 0)
        {
            throw new InvalidOperationException($"xdotool {what[0]} failed.");
        }
    }
}
