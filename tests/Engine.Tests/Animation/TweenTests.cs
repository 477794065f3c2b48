/*
 * Checks tweens and paths by letting frames of known length pass and comparing positions with
 * values worked out by hand. Linear easing makes progress equal to the time passed divided by the
 * duration.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class TweenTests : EngineTest
{
    [Fact]
    public void OneCallMovesAnObjectAndTellsTheEnd()
    {
        var node = new SceneObject("node") { LocalPosition = new Vector3(10, 0, 5) };
        var tween = TweenPosition.Begin(node, 0.3f, new Vector3(20, 0, 5));
        tween.Ease = Ease.Linear;
        var ended = 0;
        tween.Finished.Add(() => ended++);
        Frames(1, 0.1);
        Frames(1, 0.05);
        Assert.InRange(tween.Progress, 0.49f, 0.51f);
        Assert.InRange(node.LocalPosition.X, 14.9f, 15.1f);

        // Turned round it goes on from there.
        tween.PlayReverse();
        // Progress was 0.15 / 0.3 = 0.5; going back 0.1 s leaves about 0.167, so x is near 11.67.
        Frames(1, 0.1);
        Assert.InRange(node.LocalPosition.X, 11.5f, 11.8f);
        Frames(2, 0.1);
        Assert.Equal((10f, 1, false), (node.LocalPosition.X, ended, tween.Enabled));

        // Beginning again reuses the component with its listener, which is why the count of ends
        // rises to 2.
        Assert.Same(tween, TweenPosition.Begin(node, 0.1f, Vector3.Zero));
        Frames(2, 0.1);
        Assert.Equal((Vector3.Zero, 2), (node.LocalPosition, ended));
    }

    [Fact]
    public void LoopsGoOnAndPingPongsComeBack()
    {
        var node = new SceneObject("node");
        var tween = TweenScale.Begin(node, 1, new Vector3(2, 2, 1));
        (tween.Style, tween.Ease) = (TweenStyle.PingPong, Ease.Linear);
        // After 1.5 s of a 1 s tween it is half way back, near 1.5.
        Frames(15, 0.1);
        Assert.InRange(node.LocalScale.X, 1.3f, 1.7f);
        tween.Style = TweenStyle.Loop;
        Frames(50, 0.1);
        Assert.True(tween.Enabled);
    }

    [Fact]
    public void PathsAreMeasuredByLength()
    {
        var path = new SceneObject("path") { LocalPosition = new Vector3(100, 0, 0) }.AddComponent<BezierPath>();
        // A straight line whose handles bunch up at its beginning.
        path.Points = [0, 0, 0, 0, 1, 0, 2, 0, 90, 0, 90, 0];
        Assert.InRange(path.Length, 89.9f, 90.1f);
        // Half the length is 45, plus the node's 100. Positions outside 0 to 1 stop at the ends.
        Assert.InRange(path.PointAt(0.5f).X, 144.9f, 145.1f);
        Assert.Equal(190, path.PointAt(3).X, 0.01f);
        Assert.Equal(100, path.PointAt(-1).X, 0.01f);
    }
}
