/*
 * Drives a HeadlessHost through Driver, which taps and saves pictures as a player would tap and
 * see, and checks what is on screen while one view gives way to the next. The constructor builds
 * the camera and a UI panel, which the tests fill through AddButton and AddView. Clicks are noted
 * in clicked by the button's object name, and SeenNow reads back what is drawn. xUnit makes a new
 * instance for each test, so each has its own host, which Dispose ends.
 */
using System.Numerics;
using Size = System.Drawing.Size;

namespace Marrowby.Tests;

public sealed class DriverTests : IDisposable
{
    public sealed class Sign : Picture
    {
        public string Text { get; set; } = "";
    }

    /// <summary>Shows a picture that takes its time.</summary>
    public sealed class SlowSign : Picture
    {
        public bool HasPicture { get; set; }

        /// <summary>
        /// Until a test sets HasPicture the sign counts as not ready, which stands in for a picture
        /// that is still loading.
        /// </summary>
        protected override bool GetReady() => HasPicture;
    }

    private readonly HeadlessHost host = new(new HostOptions { Size = new Size(640, 360) });
    private readonly Driver driver;
    private readonly SceneObject panel;
    private readonly List<string> clicked = [];

    public DriverTests()
    {
        // Bounds how long Tap waits for its target. The cover in the first test goes after 1,
        // within this patience of 2, while a button that stays switched off runs into the
        // TimeoutException.
        driver = new Driver(host) { Patience = 2 };
        // The root stays switched off until its panel is in place, so the UI wakes up complete.
        var root = new SceneObject("UI", active: false) { Layer = Layers.UI };
        root.AddComponent<WidgetRoot>();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.OrthographicSize, camera.Background) = (1, Color.FromBytes(20, 40, 60));
        panel = new SceneObject("Panel", root) { Layer = Layers.UI };
        panel.AddComponent<Panel>();
        root.SetActive(true);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The name goes into clicked and the text is what the sign shows; Tap finds a button by
    /// either. The node is switched on last, when picture, touch box and click are all set.
    /// </summary>
    private SceneObject AddButton(string name, string text, Vector2 at, Color color)
    {
        var node = new SceneObject(name, panel, active: false) { Layer = Layers.UI, LocalPosition = new Vector3(at, 0) };
        var sign = node.AddComponent<Sign>();
        (sign.Text, sign.Texture, sign.Size, sign.Color) = (text, Texture.White, new Vector2(200, 80), color);
        node.AddComponent<TouchBox>();
        node.AddComponent<Button>().Click.Add(() => clicked.Add(name));
        node.SetActive(true);
        return node;
    }

    [Fact]
    public void TapsWhatItSeesAndWaitsForWhatComes()
    {
        AddButton("Deliver", "とどける", new Vector2(-200, 0), Color.White);
        driver.Tap("とどける");
        Assert.Equal(["Deliver"], clicked);

        // Something lies above it, and goes away after a while.
        var cover = AddButton("Cover", "Loading", new Vector2(-150, 0), Color.Grey);
        // The cover spans -250 to -50 and so lies over the middle of Deliver at -200. Tap has to
        // wait until it is gone; a tap that came too early would put "Cover" into the list.
        cover.Destroy(1);
        driver.Tap("Deliver");
        Assert.Equal(["Deliver", "Deliver"], clicked);

        // Switched off, it can't be tapped however long the driver waits. The message then names
        // the texts that can be seen, here the one of Deliver.
        AddButton("Late", "Later", new Vector2(200, 0), Color.Grey).SetActive(false);
        var failure = Assert.Throws<TimeoutException>(() => driver.Tap("Later"));
        Assert.Contains("とどける", failure.Message);
    }

    [Fact]
    public void SavesWhatAPlayerWouldSee()
    {
        AddButton("Red", "", Vector2.Zero, new Color(1, 0, 0));
        var picture = SeenNow();
        Assert.Equal((640, 360), (picture.Width, picture.Height));
        // The middle of 640 x 360 lies on the button, while (5, 5) lies outside its 200 x 80 and
        // shows the camera's background.
        Assert.Equal(new Color(1, 0, 0), picture.GetPixel(320, 180));
        Assert.Equal(Color.FromBytes(20, 40, 60), picture.GetPixel(5, 5));
    }

    /// <summary>Whether the one before sleeps or is destroyed, nothing else flashes up between two views of a window.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AViewStaysUntilTheNextOneCanBeSeen(bool isDestroyed)
    {
        host.PlaysAsInWindow = true;
        var (before, _) = AddView(new Color(1, 0, 0), hasPicture: true);
        host.RunFor(0.1);
        Assert.Equal(new Color(1, 0, 0), SeenNow().GetPixel(320, 180));

        if (isDestroyed)
        {
            before.Destroy();
        }
        else
        {
            before.SetActive(false);
        }

        // Added before the host steps again, so no frame passes in which neither view exists.
        var (_, sign) = AddView(new Color(0, 1, 0), hasPicture: false);
        for (var i = 0; i < 4; i++)
        {
            host.Step();
            // The old view's object is already off or destroyed, yet its picture must stay in each
            // frame until the new sign is ready.
            Assert.Equal(new Color(1, 0, 0), SeenNow().GetPixel(320, 180));
        }

        sign.HasPicture = true;
        host.RunFor(0.1);
        Assert.Equal(new Color(0, 1, 0), SeenNow().GetPixel(320, 180));
        // With no other view awaited, nothing is held back, and the background shows after one
        // step.
        sign.Object.SetActive(false);
        host.Step();
        Assert.Equal(Color.FromBytes(20, 40, 60), SeenNow().GetPixel(320, 180));
    }

    /// <summary>An animator lets go of its screen when that is switched off. What it had faded out must not flash up by that.</summary>
    [Fact]
    public void AScreenThatHasFadedOutStaysSoWhileTheNextOneIsAwaited()
    {
        host.PlaysAsInWindow = true;
        var (view, _) = AddView(new Color(1, 0, 0), hasPicture: true);
        var screen = new SceneObject("Screen", panel);
        view.Name = "MainPanel";
        view.SetParent(screen);
        var animator = screen.AddComponent<Animator>();
        animator.Controller = StandardAnimations.FindController("Fade");
        host.RunFor(0.1);
        Assert.Equal(new Color(1, 0, 0), SeenNow().GetPixel(320, 180));

        animator.SetTrigger("hide");
        // Gives the fade time to finish before the screen is switched off. What may be held from
        // then on is the faded state, so the background must show and not red.
        host.RunFor(0.5);
        screen.SetActive(false);
        AddView(new Color(0, 1, 0), hasPicture: false);
        for (var i = 0; i < 4; i++)
        {
            host.Step();
            Assert.Equal(Color.FromBytes(20, 40, 60), SeenNow().GetPixel(320, 180));
        }
    }

    /// <summary>
    /// The panel's depth of 1 puts the view above the common panel. HasPicture is set before the
    /// view is switched on, so its first frame already knows whether to wait.
    /// </summary>
    private (SceneObject View, SlowSign Sign) AddView(Color color, bool hasPicture)
    {
        var view = new SceneObject("View", panel, active: false) { Layer = Layers.UI };
        view.AddComponent<Panel>().Depth = 1;
        var sign = new SceneObject("Sign", view) { Layer = Layers.UI }.AddComponent<SlowSign>();
        (sign.Texture, sign.Size, sign.Color, sign.HasPicture) = (Texture.White, new Vector2(200, 80), color, hasPicture);
        view.SetActive(true);
        return (view, sign);
    }

    /// <summary>
    /// Goes through the file that Driver.Save writes, so the saved picture itself is tested. The
    /// Guid keeps runs at the same time apart, and the file is read whole before it is deleted.
    /// </summary>
    private Texture SeenNow()
    {
        var file = Path.Combine(Path.GetTempPath(), Guid.NewGuid() + ".png");
        driver.Save(file);
        var picture = Texture.Decode("picture", File.ReadAllBytes(file), readable: true);
        File.Delete(file);
        return picture;
    }
}
