/*
 * Checks how touches find their target and how rests, holds, flicks and clicks are told apart,
 * along with selectors and safe area margins. Input comes from the simulated player or, where two
 * fingers are needed, as single events sent to the host. The small components at the end take part
 * as targets and write down what they are told, which the tests then compare.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class TouchTests() : UiTest("""
    <Template name="TouchPad" use="Widget" width="200" height="200"><TouchBox/><UILongPress/><UIFlick delegateObject="."/><TouchNotes/></Template>
    """)
{
    [Fact]
    public void TheThingThatWantsATouchMostGetsIt()
    {
        var field = new SceneObject("field").AddComponent<Camera>();
        field.OrthographicSize = 5;
        field.LayerMask = 1;
        var caster = new SceneObject("caster").AddComponent<ScreenPriorityRaycaster>();
        Place("tile", 1, z: 0);
        Place("house", 5, z: 10);
        Place("plain", null, z: -5);
        Host.Step();
        // All three boxes lie under this point. The house wins by its priority of 5, although the
        // others differ in depth and one has no priority at all. Its Seen of 3 shows that the box
        // without a priority was among the hits it was given.
        Assert.True(caster.Raycast(new Vector2(569, 320), out var hit));
        Assert.Equal("house", hit.Object!.Name);
        Assert.Equal(3, hit.Object.GetComponent<Wish>()!.Seen);
        Assert.False(caster.Raycast(new Vector2(2, 2), out _));

        static void Place(string name, int? priority, float z)
        {
            var node = new SceneObject(name) { LocalPosition = new Vector3(0, 0, z) };
            node.AddComponent<TouchBox>().Size = Vector3.One;
            if (priority is { } wanted)
            {
                node.AddComponent<Wish>().Priority = wanted;
            }
        }
    }

    [Fact]
    public void ARestingFingerIsToldUntilItStrays()
    {
        new SceneObject("field").AddComponent<Camera>().LayerMask = 1;
        var detector = new SceneObject("detector").AddComponent<FingerConcentrationDetector>();
        var told = new List<string>();
        detector.OnFingerConcentration += e => told.Add($"{e.phase} {e.ElapsedTime:0.00}");
        var centimetre = FingerTable.PixelsPerCentimeter;
        Player.Drag(new Vector2(300, 300), new Vector2(300 + centimetre, 300), 0.1);
        Assert.Equal("Started 0.00", told[0]);
        Assert.Equal("Updated 0.02", told[1]);
        Assert.StartsWith("Ended", told[^1]);
        // Together with the check before it, this shows that the end is told once and that nothing
        // follows it.
        Assert.Single(told, one => one.StartsWith("Ended"));
        Assert.True(told.Count < 6);
    }

    [Fact]
    public void EachFingerRestsForItself()
    {
        new SceneObject("field").AddComponent<Camera>().LayerMask = 1;
        var detector = new SceneObject("detector").AddComponent<FingerConcentrationDetector>();
        var last = new FingerConcentrationPhase[2];
        detector.OnFingerConcentration += e => last[e.Finger.Index] = e.phase;
        // Both fingers go down and only the second is lifted, so the first must go on being
        // updated. The array keeps the latest phase of each finger by its index.
        foreach (var (kind, finger) in new[] { (InputKind.Press, 0), (InputKind.Press, 1), (InputKind.Release, 1) })
        {
            Host.Send(new InputEvent(kind) { Finger = finger, Position = new Vector2(300 + finger * 200, 300), Time = FrameClock.RealTime });
            Host.Step();
        }

        Host.RunFor(0.1);
        Assert.Equal([FingerConcentrationPhase.Updated, FingerConcentrationPhase.Ended], last);
        // No finger is named here, so the event belongs to finger 0.
        Host.Send(new InputEvent(InputKind.Release) { Position = new Vector2(300, 300), Time = FrameClock.RealTime });
        Host.RunFor(0.1);
        Assert.Equal(FingerConcentrationPhase.Ended, last[0]);
    }

    [Fact]
    public void AHeldButtonRepeatsAndAFastSwipeIsAFlick()
    {
        var pad = ShippedContent.Templates.Create("TouchPad", Screens.Camera.Object);
        var notes = pad.GetComponent<TouchNotes>()!;
        Player.Hold("TouchPad", 1);
        // The first call comes at once and the next after 0.72 seconds; then the gaps shrink, to
        // 0.12 and 0.10.
        Assert.Equal(["held 0.00", "held 0.72", "held 0.84", "held 0.94"], notes.Told.Take(4));

        notes.Told.Clear();
        // The long press would write its own notes during the drags, so it is switched off to
        // leave only flicks.
        pad.GetComponent<UILongPress>()!.Enabled = false;
        var middle = Driver.PointOf(pad);
        Player.Drag(middle, middle - new Vector2(150, 0), 0.1);
        Player.Drag(middle, middle + new Vector2(0, 150), 0.1);
        Player.Drag(middle, middle + new Vector2(40, 0), 0.5);
        Assert.Equal(["flick Left", "flick Right"], notes.Told);
    }

    [Fact]
    public void WhatAnswersToARestHearsNoClickAfterIt()
    {
        var pad = ShippedContent.Templates.Create("TouchPad", Screens.Camera.Object);
        var (press, clicks, rests) = (pad.GetComponent<UILongPress>()!, 0, 0);
        pad.AddComponent<UITapEvent>().Click.Add(() => clicks++);
        press.onPressedEvent.Add(() => rests++);
        Player.Hold("TouchPad", 1);
        Assert.Equal(1, clicks);

        (press.sendEventOnPress, rests) = (false, 0);
        // With sendEventOnPress off, a long hold counts as a rest and must not end in a click as
        // well, so clicks stays at 1.
        Player.Hold("TouchPad", 1);
        Assert.True(clicks == 1 && rests > 0);
        // This is too short for a rest, so it is a click again.
        Player.Hold("TouchPad", 0.2);
        Assert.Equal(2, clicks);

        // A key presses, too.
        (press.sendEventOnPress, rests) = (true, 0);
        pad.AddComponent<Button>();
        Keyboard.Focus(pad);
        Player.Press(Key.Enter);
        Assert.Equal((3, 1), (clicks, rests));
    }

    [Fact]
    public void ChoicesCompareByValue()
    {
        var one = new SingleSelector<string>();
        Assert.Throws<ArgumentNullException>(() => one.Select(null!));
        one.Select("a");
        one.Select("b");
        // The string is built anew, so it equals "b" without being the same object. A comparison
        // by reference would fail here.
        Assert.True(one.IsSelected(new string('b', 1)) && !one.IsSelected("a"));
        var many = new MultiSelector<string>();
        many.Select("a");
        // Selecting an equal value twice keeps it once, since a single Unselect removes it.
        // Unselecting "c", which was never selected, does nothing.
        many.Select(new string('a', 1));
        many.Select("b");
        many.Unselect("c");
        many.Unselect("a");
        Assert.Equal(["b"], many.Selecteds);
    }

    [Theory]
    [InlineData(Pivot.Right, 0, 0, 1036, -22, 0)]
    [InlineData(Pivot.Left, 0, 0, 1036, 0, 0)]
    [InlineData(Pivot.Left, 45, 0, 1035, 22, 0)]
    [InlineData(Pivot.BottomLeft, 45, 31, 1035, 22, 15)]
    [InlineData(Pivot.Center, 45, 31, 1000, 0, 0)]
    public void AnchorsKeepClearOfWhatTheDeviceCovers(Pivot pivot, int left, int bottom, int width, int x, int y) =>
        Assert.Equal((x, y), SafeAreaAnchor.MarginOf(pivot, new(left, bottom, width, 500), new(1080, 531)));

    public class Wish : Component, IRaycasterPriority
    {
        public int Priority { get; set; }

        public int Seen { get; private set; }

        public int RaycastPriority(List<SceneObject> hitObjs)
        {
            // Keeping the count lets the test see how many hits were handed over for the decision.
            Seen = hitObjs.Count;
            return Priority;
        }
    }

    /// <summary>
    /// The template puts this on the same object as UILongPress and UIFlick, which reach these
    /// methods there. Seconds are cut to two decimals so that the tests can compare plain text.
    /// </summary>
    public class TouchNotes : Component
    {
        public List<string> Told { get; } = [];

        public void OnLongPressInterval(float seconds) => Told.Add($"held {seconds:0.00}");

        public void OnFlick(UIFlick.Direction direction) => Told.Add($"flick {direction}");
    }
}
