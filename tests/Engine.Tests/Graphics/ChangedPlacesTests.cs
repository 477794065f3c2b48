/*
 * Changes a crowded scene at random, lets the engine draw it frame by frame, and compares what is
 * then on the screen with the same scene drawn afresh. The constructor sets up two cameras, Fill
 * makes the things they see, and the test alternates Change with host.Step before it takes two
 * pictures through Look. The random numbers come from one generator with a fixed seed, so a
 * failure repeats, but one more call to it alters the whole course after that call.
 */
using System.Drawing;
using System.Numerics;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

/// <summary>Frames in which only the changed places were drawn anew must equal frames drawn as a whole.</summary>
public class ChangedPlacesTests : IDisposable
{
    private const int Width = 320, Height = 200;

    /// <summary>Drivers have several ways to draw a sprite, which depend on what lies near it and don't round alike.</summary>
    private const int Rounding = 3;

    private readonly Random dice = new(5);
    private readonly HeadlessHost host = new(new HostOptions { Size = new Size(Width, Height), FrameRate = 15 });
    private readonly Camera camera, screen;
    private readonly List<SpriteRenderer> things = [];

    public ChangedPlacesTests()
    {
        // The layers are static and other tests define their own, so they are set before anything
        // is shown.
        SortingLayers.Define("Default");
        // Seen from the middle with half the height as its size, the world has one unit a pixel
        // and (0, 0) in the lower left corner.
        camera = new SceneObject("camera") { Position = new Vector3(Width / 2f, Height / 2f, 0) }.AddComponent<Camera>();
        (camera.OrthographicSize, camera.LayerMask) = (Height / 2f, 1);
        // It clears nothing and has the greater depth, so the UI layer comes on top of what the
        // first camera drew.
        screen = new SceneObject("screen").AddComponent<Camera>();
        (screen.OrthographicSize, screen.LayerMask, screen.Clear, screen.Depth) = (1, 1 << Layers.UI, CameraClear.Nothing, 1);
    }

    private SpriteRenderer Show(Texture texture, Vector2 at, float z = 0)
    {
        var shown = new SceneObject("thing") { Position = new Vector3(at, z) }.AddComponent<SpriteRenderer>();
        shown.Sprite = new Sprite(texture);
        things.Add(shown);
        return shown;
    }

    private Vector2 Anywhere => new(dice.Next(Width), dice.Next(Height));
    private Color AnyColor => new(dice.NextSingle(), dice.NextSingle(), dice.NextSingle(), dice.Next(3) == 0 ? 0.6f : 1);

    private Texture Painted(int width, int height)
    {
        var texture = new Texture(width, height) { HasMipmaps = true };
        Paint(texture);
        return texture;
    }

    private void Paint(Texture texture)
    {
        texture.Fill(AnyColor);
        // This writes columns 1 and 2 of rows 2 and 3, so a texture must be at least 3 by 4; the
        // smallest made here is 6 by 6.
        texture.SetPixels(new Rectangle(1, 2, 2, 2), [255, 255, 255, 255, 0, 0, 0, 255, 0, 0, 0, 255, 90, 90, 90, 90]);
    }

    private static byte[] Look()
    {
        var shot = Screenshot.Take();
        var pixels = shot.GetPixels(new Rectangle(0, 0, Width, Height));
        shot.Destroy();
        return pixels;
    }

    [Fact]
    public void ABusyPictureIsTheSameAsOneDrawnAsAWhole()
    {
        Fill();
        host.Step();
        var partial = 0;
        for (var round = 0; round < 120; round++)
        {
            // One to five frames pass before the picture is looked at, so mistakes left by several
            // partial drawings can add up.
            for (var frames = dice.Next(1, 6); frames > 0; frames--)
            {
                Change(round);
                host.Step();
                partial += DrawReport.Redrawn is > 0 and < 0.7f ? 1 : 0;
            }

            // This must be taken before the two Render calls draw over the picture. No step lies
            // between the two looks, so both show the same state of the scene.
            var partly = Look();
            camera.Render();
            screen.Render();
            Assert.True(MostDifference(partly, Look()) <= Rounding, $"The picture differs in round {round}.");
        }

        // Without this count the test would also pass if the frames were simply drawn as a whole.
        Assert.True(partial > 100, $"Only {partial} pictures were drawn in part.");
    }

    /// <summary>
    /// The largest difference in a single channel of a single pixel counts, so one wrong spot can't
    /// vanish in an average. Both arrays must have the same length.
    /// </summary>
    private static int MostDifference(byte[] a, byte[] b)
    {
        var most = 0;
        for (var i = 0; i < a.Length; i++)
        {
            most = Math.Max(most, Math.Abs(a[i] - b[i]));
        }

        return most;
    }

    private readonly List<Label> labels = [];
    private Texture drawnInto = null!;
    private Camera painter = null!;

    private void Fill()
    {
        // The backdrop lies at z 50, behind the others at 0 to 19. It must stay first in the list,
        // because Change picks from index 1 on and so leaves it alone.
        Show(Painted(Width, Height), new Vector2(Width, Height) / 2, 50);
        for (var i = 0; i < 40; i++)
        {
            Show(Painted(dice.Next(6, 50), dice.Next(6, 50)), Anywhere, dice.Next(20));
        }

        foreach (var shader in new[] { "Sprites/SwingTree", "Sprites/SwingFarm", "Sprites/SwingCherryTree", "Sprites/Water" })
        {
            var moving = Show(Painted(30, 60), Anywhere, dice.Next(20));
            moving.SharedMaterial = new Material(Shader.Find(shader)!);
            moving.SharedMaterial.SetVector("_BasePos", new Vector4(moving.Bounds.Center.X, moving.Bounds.Bottom, 0, 0));
            moving.SharedMaterial.SetVector("_DepthPlace", new Vector4(0, 0, 1f / Width, 1f / Height));
        }

        var target = new RenderTarget(40, 30);
        // At x = 5000 it sees none of the things, so its target holds nothing but its background,
        // which Change recolours.
        painter = new SceneObject("painter") { Position = new Vector3(5000, 0, 0) }.AddComponent<Camera>();
        (painter.OrthographicSize, painter.Target) = (15, target);
        Show(drawnInto = target.Texture, Anywhere, 2);
        var root = new SceneObject("root").AddComponent<WidgetRoot>().Object;
        root.AddComponent<Panel>();
        for (var i = 0; i < 6; i++)
        {
            var label = new SceneObject($"label{i}", root).AddComponent<Label>();
            label.Object.LocalPosition = new Vector3(dice.Next(-200, 200), dice.Next(-150, 150), 0);
            label.Text = $"Number {i}";
            labels.Add(label);
        }
    }

    private void Change(int round)
    {
        var thing = things[dice.Next(1, things.Count)];
        var place = thing.Object.Position;
        // Where the condition of case 5, 9 or 10 isn't met, nothing changes, and the frame must
        // leave the picture as it was.
        switch (dice.Next(12))
        {
            case 0: thing.Object.Position = new Vector3(Anywhere, place.Z); break;
            case 1: thing.Object.Position = place + new Vector3(0.4f, -0.7f, 0); break;
            case 2: thing.Object.Position = place with { Z = dice.Next(20) }; break;
            case 3: thing.Color = AnyColor; break;
            case 4: thing.Enabled = !thing.Enabled; break;
            case 5 when thing.Sprite!.Texture is { IsReadable: true, IsDestroyed: false }: Paint(thing.Sprite.Texture); break;
            case 6: thing.Object.Rotation += 30; break;
            case 7: labels[dice.Next(labels.Count)].Text = $"Now {round}"; break;
            // The sprite that shows the target isn't touched here, yet its place has to be drawn
            // anew.
            case 8: painter.Background = AnyColor; break;
            case 9 when round % 10 == 0: camera.Object.Position += new Vector3(dice.Next(-5, 5), dice.Next(-5, 5), 0); break;
            case 10 when round % 10 == 0: thing.Sprite!.Texture.Destroy(); break;
            case 11: thing.Object.Position = place with { X = -40 }; break;
        }
    }

    public void Dispose()
    {
        host.Dispose();
        GC.SuppressFinalize(this);
    }
}
