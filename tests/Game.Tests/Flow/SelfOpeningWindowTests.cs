/*
 * Sends a finger's presses, moves and releases to the town while windows open, and checks that the
 * camera and the windows respond to the right one. Touch turns a step into a position and Draw
 * strings moves together; the camera's position tells whether a drag had any effect.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>Windows that open by themselves while a finger is on the town.</summary>
public sealed class SelfOpeningWindowTests : FlowTest
{
    /// <summary>
    /// Step s puts the finger at x = 560 - 12 * s, so step 10 is at 440 and step 30 at 200, all at
    /// the same height.
    /// </summary>
    private static readonly Vector2 From = new(560, 300);

    private static Vector3 Place => IngameCamera.Instance.Object.Position;

    [Fact]
    public void ADragEndsUnderANewWindowAndLeavesItOpen()
    {
        Enter();
        var before = Place;
        Touch(InputKind.Press, 0);
        Draw(0, 10);
        Assert.NotEqual(before, Place);

        var window = UIManager.Instance.PresentUI<SettingWindow>();
        Draw(10, 20);
        Host.RunFor(1);
        // Read again after a second, when the camera has had time to come to rest, so only the
        // moves from 20 to 30 are judged.
        before = Place;
        Draw(20, 30);
        Touch(InputKind.Release, 30);
        Host.RunFor(1);
        Assert.Equal(before.X, Place.X, 0.1f);
        Assert.Equal((1, false), (UIManager.Instance.UICount, window.AlreadyDestroyed()));

        window.Close();
        WaitForTown();
        // A new press must move the camera again, which shows that the drag cut short has left
        // nothing stuck.
        Touch(InputKind.Press, 0);
        Draw(0, 10);
        Touch(InputKind.Release, 10);
        Assert.NotEqual(before, Place);
    }

    [Fact]
    public void ATapDoesNotCloseWhatHasComeUnderTheFinger()
    {
        Enter();
        Touch(InputKind.Press, 0);
        UIManager.Instance.PresentUI<SettingWindow>();
        Host.RunFor(0.3);
        // Released at the step where it was pressed, so this is a tap and not a drag, and the
        // window has opened between the two.
        Touch(InputKind.Release, 0);
        Host.RunFor(1);
        Assert.Equal(1, UIManager.Instance.UICount);
    }

    [Fact]
    public void ADragPutsBubblesAway()
    {
        Enter();
        var house = FacilityManager.Instance.Find(static facility => facility.Category == FacilityCategory.House)!;
        UIManager.Instance.PresentUI<AvatarNamePlate>(plate => plate.Initialize(house.Object, Vector3.Zero, "Hazel"));
        Host.RunFor(0.5);
        // The name plate counts as UI, so the drag starts outside the normal state and must still
        // put the plate away.
        Assert.Equal(IngameController.SceneState.State.UI, IngameController.CurrentState);
        Touch(InputKind.Press, 0);
        Draw(0, 10);
        Touch(InputKind.Release, 10);
        WaitForTown();
        Assert.Equal(0, UIManager.Instance.UICount);
    }

    /// <summary>
    /// The step from is where the finger already is and is not sent again: Draw(0, 10) sends steps
    /// 1 to 10.
    /// </summary>
    private void Draw(int from, int to)
    {
        for (var step = from + 1; step <= to; step++)
        {
            Touch(InputKind.Move, step);
        }
    }

    /// <summary>The finger goes to the left in steps.</summary>
    private void Touch(InputKind kind, int step)
    {
        Host.Send(new InputEvent(kind) { Position = From - new Vector2(step * 12, 0), Time = FrameClock.RealTime });
        Host.Step();
    }
}
