/*
 * Checks which touches become gestures on the field and which are kept by widgets lying over it.
 * The constructor sets up one camera for the world, one for the UI, and a town with a bed to
 * touch. Watch adds a recognizer to the town and binds its event to a method of Field, which
 * writes one line per call. Tests send input through WidgetTest's helpers and compare the result
 * of Lines, which empties the list, so each check sees only what came since the last.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class GestureTests : WidgetTest
{
    /// <summary>Takes what templates bind gestures to, by name.</summary>
    private sealed class Field : Component
    {
        public readonly List<string> Lines = [];
        /// <summary>
        /// Selection is null where no object lies under the finger, which leaves the name empty:
        /// "tap ".
        /// </summary>
        public void OnTap(TapGesture tap) => Lines.Add($"tap {tap.Selection?.Name}");
        /// <summary>
        /// Writes the phase, the object under the finger, the sideways movement in whole units and
        /// the number of fingers still down.
        /// </summary>
        public void OnDrag(DragGesture drag) => Lines.Add($"{drag.Phase} {drag.Selection?.Name} {drag.DeltaMove.X:0} ({drag.Fingers.Count})");
        public void OnPinch(PinchGesture pinch) => Lines.Add($"{pinch.Phase} {pinch.Delta:0}");
        public void OnFingerDown(FingerEvent e) => Lines.Add($"down {e.Finger.Index} {e.Selection?.Name}");
    }

    private readonly Field field;
    private readonly SceneObject town;

    /// <summary>The field's camera sees 1100 x 640 units of the world; a bed of 200 x 200 lies in its middle.</summary>
    public GestureTests()
    {
        var camera = new SceneObject("field camera").AddComponent<Camera>();
        // Half the visible height: 2 x 320 gives the 640 units.
        camera.OrthographicSize = 320;
        // Only layer 0, while the UI camera sees only its own layer, so neither draws what belongs
        // to the other.
        camera.LayerMask = 1;
        var ui = new SceneObject("UI camera").AddComponent<Camera>();
        (ui.OrthographicSize, ui.LayerMask, ui.Depth) = (1, 1 << Layers.UI, 5);
        town = new SceneObject("town");
        new SceneObject("bed", town).AddComponent<BoxShape>().Size = new Vector2(200);
        field = town.AddComponent<Field>();
        town.AddComponent<ScreenRaycaster>();
    }

    /// <summary>
    /// The method is bound by name, as a template would do it. The recognizer is returned so that a
    /// test can switch it off and on.
    /// </summary>
    private T Watch<T>(Func<T, EventList> events, string operation) where T : Component, new()
    {
        var listener = town.AddComponent<T>();
        events(listener).Bind(field, operation);
        return listener;
    }

    private string[] Lines()
    {
        var lines = field.Lines.ToArray();
        field.Lines.Clear();
        return lines;
    }

    [Fact]
    public void TapsBeginAndEndOnTheField()
    {
        Watch<TapRecognizer>(r => r.Recognized, nameof(Field.OnTap));
        Tap(default);
        Tap(new(300, 0));
        Assert.Equal(["tap bed", "tap "], Lines());
        // A movement, a second finger and a widget in between make it something else.
        Send(Press(default));
        // Coming back to the starting point does not turn the movement into a tap again.
        Send(Move(new(60, 0)));
        Send(Move(default));
        Send(Release(default));
        Frames();
        Send(Press(default), Press(new(50, 0), 1));
        Send(Release(default), Release(new(50, 0), 1));
        AddBox(null, 100, 100).Object.AddComponent<TouchBox>();
        Frames();
        Tap(default);
        Assert.Empty(Lines());
        // The box covers -50 to 50 and the bed -100 to 100, so this point is on the bed beside the
        // widget.
        Tap(new(80, 0));
        Assert.Equal(["tap bed"], Lines());
    }

    [Fact]
    public void ADragOutOfAWidgetGoesOnOverTheField()
    {
        var recognizer = Watch<DragRecognizer>(r => r.Recognized, nameof(Field.OnDrag));
        var tooltip = AddBox(null, 100, 100);
        tooltip.Object.LocalPosition = new Vector3(300, 0, 0);
        tooltip.Object.AddComponent<TouchBox>();
        Frames();
        Send(Press(new(300, 0)));
        Send(Move(new(270, 0)));
        Assert.Empty(Lines());
        // The tooltip spans 250 to 350, so at 270 the finger still belongs to it. At 200 it is
        // over the field and the drag starts there with a movement of 0; the way across the widget
        // is not counted. The step to 50 then gives 50 - 200 = -150.
        Send(Move(new(200, 0)));
        Send(Move(new(50, 0)));
        Assert.Equal(["Started  0 (1)", "Updated bed -150 (1)"], Lines());
        // Back over the widget nothing of the field lies under the finger, but the drag goes on.
        Send(Move(new(300, 0)));
        Send(Release(new(300, 0)));
        // The finger is already out of the list when the end is told, hence 0.
        Assert.Equal(["Updated  250 (1)", "Ended  0 (0)"], Lines());

        // Switched on in the middle of a touch, it takes the finger up at once; switched off, it ends.
        recognizer.Enabled = false;
        Send(Press(default));
        Send(Move(new(40, 0)));
        // Press and movement came while it was off, so the drag starts at 40, on the bed, with no
        // movement. Switching it off ends the drag though the finger is still down.
        recognizer.Enabled = true;
        Frames();
        recognizer.Enabled = false;
        Assert.Equal(["Started bed 0 (1)", "Ended bed 0 (1)"], Lines());
    }

    [Fact]
    public void AListKeepsItsFinger()
    {
        Watch<DragRecognizer>(r => r.Recognized, nameof(Field.OnDrag));
        var view = Add<ScrollView>(AddBox(null, 200, 100).Object);
        (view.Panel.Depth, view.Panel.Clips) = (1, true);
        AddBox(view.Object, 200, 500).Object.AddComponent<TouchBox>();
        Frames(2);
        Send(Press(default));
        Send(Move(new(0, 30)));
        // Far outside the list, which reaches only to 50. Unlike the tooltip above, a list that is
        // being dragged keeps the finger, and the field hears nothing.
        Send(Move(new(0, 200)));
        Assert.True(view.IsDragging);
        Send(Release(new(0, 200)));
        Assert.Empty(Lines());
    }

    [Fact]
    public void FingersAndWheelPinch()
    {
        Watch<PinchRecognizer>(r => r.Recognized, nameof(Field.OnPinch));
        Watch<FingerDownDetector>(r => r.Detected, nameof(Field.OnFingerDown));
        Send(Press(default), Press(new(100, 0), 1));
        // The fingers were 100 apart and are now 160 apart, which gives the 60.
        Send(Move(new(160, 0), 1));
        Send(Release(new(160, 0), 1));
        Assert.Equal(["Started 0", "down 0 bed", "down 1 bed", "Updated 60", "Ended 0"], Lines());
        Send(Release(default));
        Send(new InputEvent(InputKind.Wheel) { Position = Pixel(default), Wheel = new(0, 2) });
        // Two notches of the wheel count as one centimetre of pinching, told as a single update
        // without start or end.
        Assert.Equal([$"Updated {FingerTable.PixelsPerCentimeter:0}"], Lines());

        // The object on which all gestures hang switches them off together.
        var input = new SceneObject("gestures").AddComponent<GestureInput>();
        input.Object.SetActive(false);
        Send(Press(default));
        Assert.Empty(Lines());
    }

    [Fact]
    public void ShapesFollowTheirObject()
    {
        var node = new SceneObject("shape");
        node.LocalPosition = new Vector3(1000, 0, 0);
        var polygon = node.AddComponent<PolygonShape>();
        polygon.SetPath(0, [new(0, 0), new(100, 0), new(0, 100)]);
        // The second path lies inside the first and cuts a hole, so (1020, 20), which is (20, 20)
        // to the object, finds nothing. (1060, 60) lies beyond the slanted side, where x + y
        // passes 100.
        polygon.SetPath(1, [new(10, 10), new(30, 10), new(30, 30), new(10, 30)]);
        var circle = node.AddComponent<CircleShape>();
        (circle.Offset, circle.Radius) = (new(200, 0), 20);
        var found = new List<TouchArea>();
        // The list is used again for each query, so the result is copied; the last check joins two
        // results and needs both.
        TouchArea[] At(float x, float y)
        {
            TouchQuery.ShapesAt(new(x, y), found);
            return [.. found];
        }

        Assert.Equal([polygon], At(1040, 40));
        Assert.Empty(At(1020, 20));
        Assert.Empty(At(1060, 60));
        Assert.Equal([circle], At(1215, 0));

        // Mirrored, the circle's middle moves from 1200 to 800, and 785 is 15 away from it, within
        // the radius of 20. The bounds must still run from the smaller to the larger side.
        node.LocalScale = new Vector3(-1, 1, 1);
        Assert.Equal([polygon], At(960, 40));
        Assert.Equal([circle], At(785, 0));
        Assert.Equal(new Box(780, -20, 820, 20), circle.Bounds);
        polygon.Enabled = false;
        circle.Radius = 0;
        // (800, 0) is the circle's own middle, but a radius of 0 can't be touched even there.
        Assert.Empty(At(960, 40).Concat(At(800, 0)));
    }
}
