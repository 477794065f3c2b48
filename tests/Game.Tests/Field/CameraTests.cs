/*
 * Drives the field camera with synthetic finger events and simulated time, and checks where it
 * ends up. Look puts the camera into drag mode at a known point, Send delivers one input event,
 * and both step the host once so that the effect can be read straight away. Place reads the
 * camera's position afresh, so a test has to store it before acting if it wants to compare.
 */
using System.Numerics;

namespace Marrowby.Tests;

public sealed class CameraTests : FieldTest
{
    private static readonly Vector3 Middle = new(1000, 300, 0);

    private Vector3 Place => Eye.Object.Position;

    [Fact]
    public void TheTownSticksToTheFingerAndGlidesOn()
    {
        Look(Middle);
        Send(InputKind.Press, 500, 300);
        for (var x = 500; x <= 700; x += 20)
        {
            Send(InputKind.Move, x, 300);
        }

        // World units per screen pixel, with CurrentSize taken as half the height of the view. It
        // turns the limit of the glide, 200 pixels, into world units.
        var units = 2 * Eye.CurrentSize / Host.PixelSize.Height;
        var under = Eye.Camera.ScreenToWorld(new Vector2(700, 300));
        Send(InputKind.Move, 720, 300);
        Assert.Equal(under.X, Eye.Camera.ScreenToWorld(new Vector2(720, 300)).X, 0.05f);

        var left = Place.X;
        Send(InputKind.Release, 720, 300);
        Host.RunFor(0.3);
        // The finger went right, so the camera runs on to the left and the difference is positive.
        Assert.InRange(left - Place.X, 5, 200 * units);

        left = Place.X;
        Send(InputKind.Press, 500, 300);
        Host.RunFor(0.2);
        // Exact equality: the new press has to stop the glide at once.
        Assert.Equal(left, Place.X);
    }

    [Fact]
    public void NoEdgeOfTheFieldComesIntoView()
    {
        Look(new Vector3(-9000, 9000, 0));
        Host.RunFor(5);
        var (view, area) = (Eye.Camera.WorldBounds, Farm.MoveBounds);
        Assert.True(view.Left > area.Min.X && view.Top < area.Max.Y);
        Assert.InRange(view.Left - area.Min.X, 0, 2);

        Eye.OnFingerPinch(new PinchGesture());
        // A positive amount shrinks the view down to MinSize, a negative one widens it up to
        // MaxSize.
        CameraBase.IdealZoomAmount = 500;
        Host.RunFor(4);
        Assert.Equal(Eye.MinSize, Eye.CurrentSize, 0.5f);
        CameraBase.IdealZoomAmount = -500;
        Host.RunFor(6);
        Assert.Equal(Eye.MaxSize, Eye.CurrentSize, 0.5f);
        Assert.True(Eye.Camera.WorldBounds.Left > area.Min.X);
    }

    [Fact]
    public void TheCameraFollowsWhatMovesAndTellsWhenItIsThere()
    {
        Look(Middle);
        var target = new SceneObject("boat") { Position = Middle + new Vector3(600, 0, 0) };
        var arrivals = 0;
        Eye.ToFollowCamera(target, 100, () => arrivals++);
        Host.RunFor(0.2);
        Assert.True(Eye.IsAiming && arrivals == 0);
        Host.RunFor(2);
        Assert.Equal(1, arrivals);
        target.Position += new Vector3(0, 200, 0);
        Host.RunFor(2);
        Assert.Equal(target.Position.Y, Place.Y, 1f);

        // Beyond the field's edge it goes as far as it can, and is there.
        target.Position = new Vector3(99999, 0, 0);
        Eye.ToFollowCamera(target, () => arrivals++);
        Host.RunFor(3);
        // The earlier shift of the target by 200 must not count as an arrival, or this would be 3.
        Assert.Equal(2, arrivals);
    }

    [Fact]
    public void AFingerThatCarriesSomethingMovesTheTownOnlyFromTheEdge()
    {
        Look(Middle);
        Eye.ToNormalCamera(NormalCamera.Mode.FingerPoint, clearDrag: false);
        var size = Host.PixelSize;
        Send(InputKind.Press, size.Width / 2, size.Height / 2);
        Send(InputKind.Move, size.Width * 0.6f, size.Height / 2);
        Host.RunFor(0.5);
        // At 60 percent of the width the town must not move at all; at 98 percent it has to.
        Assert.Equal(Middle, Place);
        Send(InputKind.Move, size.Width * 0.98f, size.Height / 2);
        Host.RunFor(0.5);
        Assert.True(Place.X > Middle.X + 50);
        Assert.Equal(Middle.Y, Place.Y, 0.01f);
    }

    private void Look(Vector3 at)
    {
        Eye.ToNormalCamera(NormalCamera.Mode.Drag, at, FarmRoot.startCameraZoom, clearDrag: true);
        Host.Step();
    }

    private void Send(InputKind kind, float x, float y)
    {
        Host.Send(new InputEvent(kind) { Position = new Vector2(x, y), Time = FrameClock.RealTime });
        Host.Step();
    }
}
