/*
 * Movers, path tracers and hue arithmetic are checked against numbers worked out by hand at ten
 * frames a second. The private Step runs a host frame before the mover's two update calls, so that
 * the mover sees the time that has passed. Movers get a node and a target, tracers a ground object
 * and a path.
 */
using System.Numerics;
using Brackwood;

namespace Marrowby.Tests;

public class MovementTests : CoreTest
{
    [Fact]
    public void AUniformMoverLandsExactlyOnItsTarget()
    {
        // The parent's offset of 100 must not enter local movement, and the depth of 7 must
        // outlast it.
        var node = new SceneObject("", new SceneObject { LocalPosition = new Vector3(100, 0, 0) }) { LocalPosition = new Vector3(0, 0, 7) };
        // Speed 10 at ten frames a second is 1 a frame, so the way to 2.5 goes 1, 2, 2.5 and the
        // last step is cut short.
        var mover = new Move2DUniformLinear(node, 10, Move2DBase.Mode.Local);
        Assert.True(mover.IsArrivedTarget);
        mover.SetTarget(new Vector2(2.5f, 0));

        Step(mover);
        Assert.Equal(new Vector2(1, 0), mover.Velocity);
        Step(mover, 2);
        Assert.Equal(new Vector3(2.5f, 0, 7), node.LocalPosition);

        mover.SetTarget(new Vector2(2.8f, 0));
        mover.SpeedScale = 0.1f;
        Step(mover);
        // A target 0.3 away already counts as reached, so the node is not moved towards it.
        Assert.Equal((true, 2.5f), (mover.IsArrivedTarget, node.LocalPosition.X));
    }

    [Fact]
    public void ADeceleratingMoverGoesByTheClock()
    {
        var node = new SceneObject();
        var mover = new Move2DDeceleratingLinear(node, 0.5f, Move2DBase.Mode.World);
        mover.SetTarget(new Vector2(64, 0));
        Step(mover);
        // One frame leaves an eighth of the way: 64 - 8 = 56.
        Assert.Equal(56, mover.Position.X, 2);
        // A frame passes without updating the mover; its next update has to cover that time as
        // well and lands on 64.
        Host.Step();
        Step(mover);
        Assert.Equal(64, mover.Position.X);
    }

    [Theory]
    [InlineData(false, 2, true)]
    [InlineData(true, 0, false)]
    public void ATracerStaysAtTheEndOrBeginsAnew(bool loop, int index, bool ends)
    {
        var tracer = new PathTracer();
        Assert.True(tracer.IsEndPoint);
        var ground = new SceneObject { LocalPosition = new Vector3(10, 0, 0) };
        tracer.SetPath(ground, new Path2D([new(0, 0), new(1, 0), new(2, 0)], loop));
        // From index 0 three steps go 1, 2 and then either stay at 2 or, in a loop, return to 0.
        for (var i = 0; i < 3; i++)
        {
            tracer.Next();
        }

        Assert.Equal((index, ends), (tracer.CurrentIndex, tracer.IsEndPoint));
        // The path's points are relative to the ground object, hence the 10 added to x.
        Assert.Equal(new Vector2(10 + index, 0), tracer.Point);
    }

    [Fact]
    public void ColoursTurnTheirHue()
    {
        foreach (var (color, h, s, v) in new[]
        {
            (new Color(1, 0, 0), 0, 255, 255),
            (new Color(0, 0, 1), 240, 255, 255),
            (new Color(0.5f, 0.5f, 0.5f), 0, 0, 127),
            (Color.Black, 0, 0, 0),
        })
        {
            var hsv = HSVColor.FromRGBColor(color);
            // Half grey gives 127 because 127.5 is cut, not rounded.
            Assert.Equal((h, s, v), (hsv.H, hsv.S, hsv.V));
        }

        Assert.Equal(new Color(0, 1, 0), (Color)new HSVColor(120, 255, 255));
        Assert.Equal(new Color(1, 0, 0), (Color)new HSVColor(360, 255, 255));
        // Hues wrap round the circle: 10 - 30 becomes 340, and 725 loses two turns and leaves 5.
        Assert.Equal((340, 5), (new HSVColor(10, 0, 0).AddH(-30).H, new HSVColor(0, 0, 0).AddH(725).H));
    }

    private void Step(Move2DBase mover, int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Host.Step();
            mover.BeforeUpdate();
            mover.Update();
        }
    }
}
