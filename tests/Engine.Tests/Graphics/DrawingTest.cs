/*
 * Gives drawing tests a headless host, a camera and helpers to show sprites and read colours back.
 * A test shows something, calls Draw to run one frame and get the picture, and looks at points of
 * it through At, which counts y from the bottom while the rows of a texture count from the top.
 * Anything logged since the constructor makes the next Draw fail.
 */
using System.Drawing;
using System.Numerics;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

/// <summary>A small picture drawn into memory, one unit a pixel, with the origin in its lower left corner.</summary>
public abstract class DrawingTest : IDisposable
{
    protected const int Width = 64, Height = 48;
    protected static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    protected readonly HeadlessHost Host = new(new HostOptions { Size = new Size(Width, Height) });
    protected readonly Camera Camera;
    private readonly List<LogEntry> troubles = [];

    protected DrawingTest()
    {
        Log.Output = null;
        // The host was made by its initialiser before this, so what it logged while starting isn't
        // kept.
        Log.Written += Keep;
        Camera = new SceneObject("camera") { Position = new Vector3(Width / 2f, Height / 2f, 0) }.AddComponent<Camera>();
        Camera.OrthographicSize = Height / 2f;
    }

    protected void Keep(LogEntry entry) => troubles.Add(entry);

    /// <summary>
    /// The entries are checked after the step, so trouble in this very frame is noticed too.
    /// </summary>
    protected Texture Draw()
    {
        Host.Step();
        Assert.Empty(troubles);
        return Screenshot.Take();
    }

    /// <summary>The colour at a point of the world.</summary>
    protected static Color At(Texture picture, int x, int y) => picture.GetPixel(x, picture.Height - 1 - y);

    protected static Texture Plain(Color color, int width = 8, int height = 8)
    {
        var texture = new Texture(width, height);
        texture.Fill(color);
        return texture;
    }

    protected static SpriteRenderer Show(Sprite sprite, float x, float y, float z = 0)
    {
        var renderer = new SceneObject("sprite") { Position = new Vector3(x, y, z) }.AddComponent<SpriteRenderer>();
        renderer.Sprite = sprite;
        return renderer;
    }

    protected static void AssertNear(Color expected, Color seen, float tolerance = 0.01f) =>
        Assert.True(MathF.Abs(expected.R - seen.R) <= tolerance && MathF.Abs(expected.G - seen.G) <= tolerance
            && MathF.Abs(expected.B - seen.B) <= tolerance && MathF.Abs(expected.A - seen.A) <= tolerance, $"{expected} was expected, {seen} seen.");

    public void Dispose()
    {
        // The event is static and would otherwise hold on to this test and go on filling its list.
        Log.Written -= Keep;
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
