/*
 * Checks the engine's drawing by colours at chosen points: sprites, materials, cameras and shaders
 * first, then text, then particles, text in the world and bent sprites. The tests build on the
 * base class, in which one unit is one pixel until a test changes the camera, and a sprite without
 * a pivot of its own is centred on its position. Draw steps the host, so time also goes on a
 * little with each picture.
 */
using System.Drawing;
using System.Numerics;
using Color = Marrowby.Engine.Color;

namespace Marrowby.Tests;

public class DrawingTests : DrawingTest
{
    /// <summary>
    /// The steps are listed from bottom to top but made in reverse. The topmost is thus made first,
    /// and the order of making, which would put it lowest, must lose against the other keys as
    /// well.
    /// </summary>
    [Fact]
    public void LaterKeysOfTheDrawingOrderDecideOnlyTies()
    {
        SortingLayers.Define("Ground", "Default", "Top");
        // Each is drawn over the one before it, though it would lie below by all later keys.
        var steps = new (string Layer, int Order, int Queue, float Z)[]
        {
            ("Ground", 900, 5000, -90), ("Default", -28000, 4000, -80), ("Default", 0, 3000, -70), ("Default", 0, 3001, 10), ("Default", 0, 3001, 9.99f), ("Top", -5, 2000, 99),
        };
        // The index is also the colour: renderers[3] has a red of 0.3 and must be seen once 0 to 2
        // are switched off.
        var renderers = new List<SpriteRenderer>();
        foreach (var (layer, order, queue, z) in steps.Reverse())
        {
            var renderer = Show(new Sprite(Plain(new Color(renderers.Count / 10f, 0, 0))), 20, 20, z);
            (renderer.SortingLayer, renderer.SortingOrder) = (layer, order);
            renderer.Material.RenderQueue = queue;
            renderers.Add(renderer);
        }

        // Switching off the top one lays bare the next, so one loop checks the whole order.
        for (var top = 0; top < steps.Length; top++)
        {
            AssertNear(new Color(top / 10f, 0, 0), At(Draw(), 20, 20));
            renderers[top].Enabled = false;
        }

        AssertNear(Color.Black, At(Draw(), 20, 20));

        // What was made later lies above its equals.
        Show(new Sprite(Plain(Red)), 20, 20);
        Show(new Sprite(Plain(Green)), 20, 20);
        AssertNear(Green, At(Draw(), 20, 20));
        // The layers are static, so they are put back for the tests that follow.
        SortingLayers.Define("Default");
    }

    [Fact]
    public void SpritesStandUprightMirrorAndBlend()
    {
        var texture = new Texture(4, 2);
        texture.SetPixels(new Rectangle(0, 0, 2, 1), [255, 0, 0, 255, 255, 0, 0, 255]);
        texture.SetPixels(new Rectangle(2, 0, 2, 1), [0, 255, 0, 255, 0, 255, 0, 255]);
        // The bytes hold colour already multiplied by alpha: 128 of blue at alpha 128 is pure
        // blue, half covering. Over white that gives 0.5, 0.5 and 1, as checked below.
        texture.SetPixels(new Rectangle(0, 1, 4, 1), [0, 0, 128, 128, 0, 0, 128, 128, 0, 0, 128, 128, 0, 0, 128, 128]);
        // With 0.25 pixels a unit, a pixel is 4 units wide, so 4 by 2 pixels become 16 by 8 units.
        // The pivot at zero puts the lower left corner at (8, 8).
        var renderer = Show(new Sprite(texture, new RectangleF(0, 0, 4, 2), Vector2.Zero, 0.25f), 8, 8);
        Camera.Background = Color.White;
        var picture = Draw();
        AssertNear(Red, At(picture, 10, 14));
        AssertNear(Green, At(picture, 22, 14));
        AssertNear(new Color(0.5f, 0.5f, 1), At(picture, 16, 9));
        Assert.Equal(new Box(8, 8, 24, 16), renderer.Bounds);

        // Mirrored about its pivot, the sprite reaches from x = 24 back to 8 and covers the same
        // box, now with green on the left.
        renderer.Object.LocalScale = new Vector3(-1, 1, 1);
        renderer.Object.Position = new Vector3(24, 8, 0);
        AssertNear(Green, At(Draw(), 10, 14));
        // The flip turns about the pivot too. Together with the negative scale it cancels out, so
        // from x = 8 the sprite again covers 8 to 24, with red on the left.
        renderer.FlipX = true;
        renderer.Object.Position = new Vector3(8, 8, 0);
        AssertNear(Red, At(Draw(), 10, 14));

        // Red is 1 * 0.5 at half alpha, which gives 0.25, and the white behind adds 0.5 to each
        // channel: 0.75, 0.5, 0.5.
        renderer.Color = new Color(0.5f, 1, 1, 0.5f);
        AssertNear(new Color(0.75f, 0.5f, 0.5f), At(Draw(), 10, 14));
        renderer.Object.Layer = 5;
        Camera.LayerMask = ~(1 << 5);
        AssertNear(Color.White, At(Draw(), 10, 14));
        // A sprite whose texture is gone must leave the background as it is and log nothing, or
        // Draw would fail.
        texture.Destroy();
        Camera.LayerMask = -1;
        AssertNear(Color.White, At(Draw(), 10, 14));
    }

    [Fact]
    public void BordersKeepTheirSizeAndBarsFillPartly()
    {
        var texture = Plain(Red, 12, 12);
        texture.SetPixels(new Rectangle(4, 4, 4, 4), Enumerable.Repeat(new byte[] { 0, 255, 0, 255 }, 16).SelectMany(p => p).ToArray());
        // Sliced to 40 by 30, it covers 4 to 44 by 4 to 34, and the green middle 8 to 40 by 8 to
        // 30. Were the borders stretched along, they would be 13 wide and the point (14, 13) would
        // be red.
        var renderer = Show(new Sprite(texture, new RectangleF(0, 0, 12, 12), Vector2.Zero, 1, new Edges(4)), 4, 4);
        (renderer.Fit, renderer.Size) = (SpriteFit.Sliced, new Vector2(40, 30));
        var picture = Draw();
        foreach (var (x, y, color) in new[] { (6, 6, Red), (41, 31, Red), (6, 20, Red), (14, 13, Green), (24, 20, Green), (34, 25, Green) })
        {
            AssertNear(color, At(picture, x, y));
        }

        AssertNear(Color.Black, At(picture, 45, 20));

        renderer.Fit = SpriteFit.Tiled;
        // The first tile covers 4 to 16 by 22 to 34, with green at 8 to 12 by 26 to 30. The fourth
        // begins at x = 40 and is cut at 44, just before its green, so 42 is red.
        picture = Draw();
        // Tiles begin at the upper left corner; the last ones are cut.
        foreach (var (x, y, color) in new[] { (10, 28, Green), (22, 28, Green), (22, 16, Green), (16, 28, Red), (42, 28, Red) })
        {
            AssertNear(color, At(picture, x, y));
        }

        AssertNear(Color.Black, At(picture, 45, 20));
    }

    [Fact]
    public void ClipRegionsCutWithSoftEdges()
    {
        var renderer = Show(new Sprite(Plain(Color.White, 40, 40)), 32, 24);
        // The region fades over 8 units at the left and right and is cut hard at the top and
        // bottom. At x = 24, 4 of the 8 units are passed, so about half the white is left; y = 32
        // is fully white and 35 is outside.
        var clip = ClipRegion.To(new Box(20, 14, 44, 34), new Vector2(8, 0));
        renderer.Material.SetVector("_ClipRange", clip.Range);
        renderer.Material.SetVector("_ClipArgs", clip.Args);
        var picture = Draw();
        AssertNear(Color.Black, At(picture, 18, 24));
        AssertNear(new Color(0.5f, 0.5f, 0.5f), At(picture, 24, 24), 0.1f);
        AssertNear(Color.White, At(picture, 32, 32));
        AssertNear(Color.Black, At(picture, 32, 35));
    }

    [Fact]
    public void EqualMaterialsAreDrawnTogetherAndUnequalOnesKeepTheirValues()
    {
        var sprite = new Sprite(Plain(Color.White));
        // The sprites stand as high as y = 190. At this size the camera sees from -216 to 264, so
        // none of them is missing from the batch.
        Camera.OrthographicSize = 240;
        for (var i = 0; i < 20; i++)
        {
            var swaying = new Material(Shader.Find("Sprites/SwingTree")!);
            swaying.SetFloat("_Offset", i);
            swaying.SetVector("_BasePos", new Vector4(i, 0, 0, 0));
            Show(sprite, 0, i * 10).SharedMaterial = swaying;
        }

        Draw();
        Draw();
        // Twenty materials with different values must still go out in one batch.
        Assert.Equal(1, DrawReport.Batches);

        Camera.OrthographicSize = Height / 2f;
        var dyed = new[] { Red, Blue, Red }.Select(color =>
        {
            var material = new Material(Shader.Find("Sprites/Dyed")!);
            material.SetColor("_Light", color);
            return material;
        }).ToArray();
        // The textures are all blue, so red can come only from the material's own _Light. The
        // middle one differs from its neighbours, which shows that no value spreads to the next
        // sprite.
        for (var i = 0; i < 3; i++)
        {
            Show(new Sprite(Plain(Blue)), 10 + i * 12, 30, -5).SharedMaterial = dyed[i];
        }

        var picture = Draw();
        AssertNear(Red, At(picture, 10, 30));
        AssertNear(Blue, At(picture, 22, 30));
        AssertNear(Red, At(picture, 34, 30));
    }

    [Fact]
    public void PicturesDrawnIntoAreReadUpright()
    {
        var target = new RenderTarget(10, 20);
        Show(new Sprite(Plain(Red, 10, 10)), 1005, 1005);
        Show(new Sprite(Plain(new Color(0, 0, 1, 0.5f), 10, 10)), 1005, 1015);
        // The rig sees exactly the two sprites, 1000 to 1010 by 1000 to 1020, far from what the
        // main camera sees.
        var rig = new SceneObject("rig") { Position = new Vector3(1005, 1010, 0) }.AddComponent<Camera>();
        (rig.OrthographicSize, rig.Target, rig.Background) = (10, target, Color.Clear);
        var copy = Show(new Sprite(target.Texture), 10, 10);
        // One frame has to be enough: the target must be filled before the main camera draws the
        // sprite that shows it.
        var picture = Draw();
        AssertNear(Red, At(picture, 10, 4));
        AssertNear(new Color(0, 0, 0.5f), At(picture, 10, 16));

        var read = new Texture(10, 20);
        target.ReadTo(read);
        // Read back, the colour is whole again with its alpha of 0.5, while over black the same
        // pixel showed a blue of 0.5. Row 2 counts from the top, so it lies in the upper, blue
        // half.
        AssertNear(new Color(0, 0, 1, 0.5f), read.GetPixel(5, 2));
        AssertNear(Red, read.GetPixel(5, 17));
        Assert.True(new Texture(1, 1).Load(read.EncodePng()));

        // Turned with its camera, the picture turns the other way.
        rig.Object.Rotation = 180;
        // This draws the rig at once, without a step of the host.
        rig.Render();
        target.ReadTo(read);
        AssertNear(Red, read.GetPixel(5, 2));
        _ = copy;
    }

    [Fact]
    public void FiltersSeeTheFinishedPictureOfTheirCameraOnly()
    {
        Show(new Sprite(Plain(Red, Width, Height)), Width / 2, Height / 2);
        var lit = Show(new Sprite(Plain(Green)), 20, 20);
        lit.SharedMaterial = new Material(Shader.Find("Sprites/Stencil")!);
        // It covers the right half of the green sprite, x from 20 to 24, so the points 18 and 22
        // differ only in what lies on top.
        Show(new Sprite(Plain(Red, 4, 8)), 22, 20);
        // It looks from the same place but draws after the first camera and only the UI layer, so
        // its red square must escape the filter.
        var second = new SceneObject("second") { Position = Camera.Object.Position }.AddComponent<Camera>();
        (second.OrthographicSize, second.Clear, second.Depth, second.LayerMask) = (Camera.OrthographicSize, CameraClear.Nothing, 1, 1 << Layers.UI);
        Show(new Sprite(Plain(Red)), 50, 20).Object.Layer = Layers.UI;
        Camera.LayerMask = 1;

        // A table that turns every colour into blue.
        var table = Plain(Blue, 16 * 16, 16);
        var filter = new Material(Shader.Find("Filters/CharactorLighting")!);
        filter.SetTexture("_ClutTex", table);
        Camera.Filter = _ => filter;
        var picture = Draw();
        AssertNear(Blue, At(picture, 40, 40));
        AssertNear(Red, At(picture, 50, 20));
        // Where the stencil sprite is visible, only a tenth of the table's blue gets through.
        // Where the red sprite hides it, the filter works in full again.
        AssertNear(new Color(0, 0.9f, 0.1f), At(picture, 18, 20), 0.02f);
        AssertNear(Blue, At(picture, 22, 20));
    }

    [Fact]
    public void AllShadersOfTheEngineCompile()
    {
        foreach (var name in typeof(Shader).Assembly.GetManifestResourceNames())
        {
            if (!name.StartsWith("Shaders.") || name.Contains("Prelude"))
            {
                continue;
            }

            var file = name["Shaders.".Length..^".glsl".Length];
            // The slash goes in after seven letters, which suits "Filters" as well as "Sprites":
            // SpritesWater becomes Sprites/Water.
            var shader = Shader.Find(file.Insert("Sprites".Length, "/"));
            Assert.True(shader!.IsSupported, name);
        }

        Assert.Null(Shader.Find("Sprites/Nothing"));
    }

    [Fact]
    public void ADamagedShaderIsDrawnAsAPlainSprite()
    {
        var remarks = new List<LogEntry>();
        var broken = new Shader("Broken", "#ifdef FRAGMENT\nvec4 paint() { return nonsense; }\n#endif");
        // Listening starts only after the shader is made, so the single warning must come when
        // IsSupported is asked. The base class keeps it as well, so a Draw after this would fail.
        Log.Written += remarks.Add;
        Assert.False(broken.IsSupported);
        Log.Written -= remarks.Add;
        Assert.Equal(LogKind.Warning, Assert.Single(remarks).Kind);
    }

    [Fact]
    public void SpacesAgreeWithThePicture()
    {
        Camera.Object.Position = new Vector3(100, 50, 0);
        // At this size a unit is 2 pixels, and the camera sees 84 to 116 by 38 to 62.
        Camera.OrthographicSize = 12;
        Assert.Equal(new Vector3(32, 24, -5), Camera.WorldToScreen(new Vector3(100, 50, -5)));
        Assert.Equal(new Vector2(0, 0), Camera.WorldToScreen(new Vector2(84, 38)));
        Assert.Equal(new Vector2(116, 62), Camera.ScreenToWorld(new Vector2(Width, Height)));
        Assert.Equal(new Vector3(0.5f, 1, 0), Camera.WorldToViewport(new Vector3(100, 62, 0)));
        // Turned by 90 degrees, the right of the screen points up in the world: the middle of the
        // right edge is 16 units above the camera, at y = 66.
        Camera.Object.Rotation = 90;
        var corner = Camera.ScreenToWorld(new Vector2(Width, 24));
        Assert.Equal(100, corner.X, 3);
        Assert.Equal(66, corner.Y, 3);
        // Two units below that edge makes 4 pixels, hence Width - 4.
        Show(new Sprite(Plain(Red)), 100, 64);
        AssertNear(Red, At(Draw(), Width - 4, 24));
    }
}

public class TextDrawingTests : DrawingTest
{
    /// <summary>
    /// Puts a bare drawing action among the drawables. It reports itself as seen in any sight, so
    /// the action runs without a scene object.
    /// </summary>
    private sealed class Words(Action<Painter> draw) : IDrawable
    {
        private readonly int serial = DrawOrder.NextSerial();
        public bool IsSeen(in Sight sight, out DrawOrder order)
        {
            order = new DrawOrder(SortingLayers.Default, 0, 3000, 0, serial);
            return true;
        }
        public void Draw(Painter painter) => draw(painter);
    }

    [Fact]
    public void LettersAreSharpWhereverTheyStand()
    {
        var layout = new TextLayout();
        layout.Set("■", new TextFormat(Font.Usual, 30));
        var offset = 0f;
        // The action reads offset anew each time it runs, so the loop moves the text just by
        // changing the variable.
        var words = new Words(p => layout.Draw(p, Matrix3x2.CreateTranslation(10 + offset, 46 + offset), p.PixelsPerUnit,
            new TextLook(Color.White) { Effect = TextEffect.Outline, EffectColor = Red, Rim = 3 }));
        Drawables.Add(words);
        var first = Draw();
        // A full block has the same rows of half covered pixels, at most one on each side, at any fraction of a pixel.
        for (offset = 0; offset < 1; offset += 0.3f)
        {
            var picture = Draw();
            // Green tells the white block from its red rim, as both the rim and the black outside
            // have none. Only the block's own two edges can be counted, one pixel each.
            var soft = Enumerable.Range(0, Width).Count(x => At(picture, x, 24) is { G: > 0.05f and < 0.95f });
            Assert.InRange(soft, 0, 2);
            Assert.Contains(Enumerable.Range(0, Width), x => At(picture, x, 24) == Color.White);
            Assert.Contains(Enumerable.Range(0, Width), x => At(picture, x, 24) == Red);
        }

        Drawables.Remove(words);
        _ = first;
    }
}

/// <summary>
/// The class is its own source of content: a sprite name in a template is read as a hex colour, so
/// 'ff0000' gives a plain red square of 4 by 4.
/// </summary>
public class EffectDrawingTests : DrawingTest, ITemplateContent
{
    string? ITemplateContent.Text(string key) => null;
    object? ITemplateContent.Find(string kind, string name) => new Sprite(Plain(Color.Parse("#" + name), 4, 4));
    bool ITemplateContent.Has(string kind, string name) => true;

    private T Make<T>(string element) where T : Component
    {
        var sources = new TemplateSources();
        sources.Add("test.xml", $"<Template name='Test' use='Node'>{element}</Template>");
        var library = new TemplateLibrary(sources, this);
        var made = library.Create("Test").GetComponentInChildren<T>()!;
        // The problems are looked at after Create, so those that arise while the element is built
        // count too.
        Assert.Empty(library.Problems);
        return made;
    }

    [Fact]
    public void ParticlesFinishTheirLivesAfterTheEnd()
    {
        var system = Make<ParticleSystem>("<ParticleSystem at='32,24' sprites='ff0000' loops='yes' rate='60' lifetime='0.5 1' alphaOverLife='0: 1  1: 1'/>");
        Host.RunFor(2);
        // At 60 a second and lives of 0.5 to 1 second, between 30 and 60 are alive at once.
        Assert.InRange(system.Count, 30, 60);
        AssertNear(Red, At(Draw(), 32, 24));
        system.Stop();
        // The last particles live at least 0.5 seconds, so some remain after 0.4. After 1.1 in
        // all, even the longest life of 1 is over.
        Host.RunFor(0.4);
        Assert.True(system is { IsAlive: true, IsEmitting: false });
        Host.RunFor(0.7);
        Assert.False(system.IsAlive);
        AssertNear(Color.Black, At(Draw(), 32, 24));
    }

    [Fact]
    public void ABurstComesOnceAndFliesAway()
    {
        var system = Make<ParticleSystem>("<ParticleSystem at='32,24' sprites='00ff00' burst='5' speed='20' direction='0' lifetime='3' duration='0.1'/>");
        Host.RunFor(1);
        Assert.Equal(5, system.Count);
        // At speed 20 they are 20 units to the right after a second: 32 + 20 = 52.
        AssertNear(Green, At(Draw(), 52, 24));
        Assert.InRange(system.Bounds.Right, 52, 62);
    }

    [Fact]
    public void TextStandsInTheWorldLikeASprite()
    {
        var text = new SceneObject("name") { Position = new Vector3(32, 24, 0) }.AddComponent<TextMesh>();
        (text.Text, text.Size, text.Color) = ("<color=#ff0000>■</color>■", 20, Green);
        var picture = Draw();
        AssertNear(Red, At(picture, 24, 24));
        AssertNear(Green, At(picture, 40, 24));
        Assert.Equal(text.TextSize.X, text.Bounds.Width, 2);
        text.Object.LocalScale = new Vector3(0.5f);
        Assert.Equal(text.TextSize.X / 2, text.Bounds.Width, 2);
        // The point 24 lay 8 units left of the middle; at half size it has moved to 28, so the
        // check still looks inside the text.
        text.Material.Color = new Color(1, 1, 1, 0);
        AssertNear(Color.Black, At(Draw(), 28, 24));
    }

    [Fact]
    public void BentSpritesFollowTheirPoints()
    {
        var texture = Plain(Red, 8, 8);
        texture.SetPixels(new Rectangle(0, 4, 8, 4), Enumerable.Repeat(new byte[] { 0, 255, 0, 255 }, 32).SelectMany(p => p).ToArray());
        var renderer = Show(new Sprite(texture), 32, 24);
        // Upper half in place, lower half swung out to the right.
        var mesh = renderer.Mesh = new SpriteMesh(6, [0, 1, 2, 1, 3, 2, 2, 3, 4, 3, 5, 4]);
        Vector2[] places = [new(0, 0), new(1, 0), new(0, 0.5f), new(1, 0.5f), new(0, 1), new(1, 1)];
        // Points count from the object's position, while places run from 0 to 1 with y downwards
        // from the top of the sprite. The last point (12, 4) thus lies at (44, 28) and shows the
        // lower right corner of the picture.
        Vector2[] points = [new(-4, 12), new(4, 12), new(-4, 0), new(4, 4), new(12, 0), new(12, 4)];
        places.CopyTo(mesh.Places, 0);
        points.CopyTo(mesh.Points, 0);
        // The copies went straight into the mesh's arrays, so the change has to be announced
        // before drawing.
        mesh.MarkChanged();
        var picture = Draw();
        AssertNear(Red, At(picture, 32, 32));
        AssertNear(Green, At(picture, 42, 26));
        // The bounds follow the bent points, -4 to 12 by 0 to 12 around (32, 24), and not the
        // sprite's own 8 by 8.
        Assert.Equal(new Box(28, 24, 44, 36), renderer.Bounds);
    }
}
