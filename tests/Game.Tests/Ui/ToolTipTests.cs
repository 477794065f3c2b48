/*
 * Checks that a bubble opened for a thing in the field follows it on screen, ends when it is
 * destroyed, and has the camera make room for it. The tests place the camera first, open the
 * bubble, and then compare positions after some frames.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class ToolTipTests() : FieldTest("""
    <Template name="SeedBubble" use="Bubble" component="ToolTipUI" enableUIDrag="true"><Widget name="seed" width="200" height="90"><TouchBox/></Widget></Template>
    """)
{
    [Fact]
    public void ABubbleGoesWithItsThingAndEndsWithIt()
    {
        var thing = Put(20, 20);
        Eye.ToNormalCamera(NormalCamera.Mode.Fixed, thing.Object.Position, 0, true);
        Host.RunFor(0.5);
        var bubble = Open(thing);
        Host.RunFor(0.5);
        Assert.Equal(4000, bubble.BaseRenderQueue);
        Assert.Equal(Vector2.Zero, Seen(bubble), Near);

        // The camera moves and the thing stays, so the bubble has to slide to the left of the
        // middle.
        Eye.ToNormalCamera(NormalCamera.Mode.Fixed, thing.Object.Position + new Vector3(200, 0, 0), 0, true);
        Host.Step();
        Host.Step();
        Assert.True(Seen(bubble).X < -0.1f);

        thing.Object.Destroy();
        Host.RunFor(1);
        Assert.True(bubble.AlreadyDestroyed());
    }

    [Fact]
    public void TheTownMakesRoomForABubbleAndStandsStillUnderADrag()
    {
        var thing = Put(20, 20);
        Eye.ToNormalCamera(NormalCamera.Mode.Fixed, thing.Object.Position + new Vector3(0, -330, 0), 0, true);
        Host.RunFor(0.5);
        var bubble = Open(thing);
        Host.RunFor(0.5);
        Eye.ToToolTipUICamera(bubble);
        Host.RunFor(2);
        var screen = FingerTable.ScreenSize;
        // The upper edge is the bubble's place plus its scaled bounds. It must meet the top of the
        // screen within three units.
        var top = WidgetRoot.WorldToScreen(Seen(bubble) + new Vector2(0, bubble.GetBounds().Max.Y * bubble.Object.Scale.Y));
        Assert.Equal(screen.Height, top.Y, 3f);

        var detector = bubble.Object.FindDeep("seed")!.GetComponent<ToolTipDragDetector>()!;
        detector.OnDragStart();
        Assert.False(Eye.IsToolTipUICamera);
        detector.OnDragEnd();
        Assert.True(Eye.IsToolTipUICamera);
    }

    private static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.01f;

    private static Vector2 Seen(BaseUI ui) => new(ui.Object.Position.X, ui.Object.Position.Y);

    /// <summary>
    /// Initialize runs as the fill callback, so the bubble knows its thing before it opens.
    /// </summary>
    private static ToolTipUI Open(FieldObject thing) => Screens.PresentUI<ToolTipUI>("SeedBubble", ui => ui.Initialize(thing.Object, Vector3.Zero));
}
