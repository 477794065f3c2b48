/*
 * Exercises toggles, buttons, sliders, popup lists and draggable items by sending presses, moves
 * and keys through the helpers inherited from WidgetTest and then reading the controls' state.
 * Controls mostly come from AddControl, which configures them while their object is inactive and
 * then lets frames run. Callbacks append to local lists, so the assertions cover the order and
 * number of notifications as well as the final values. Carried does the same for dragging by
 * noting each lift and drop. Positions are in interface units with the origin in the middle, so a
 * default position hits a control placed at zero.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class ControlTests : WidgetTest
{
    /// <summary>
    /// The object is switched off before the component is added and on again after the set
    /// callback, so whatever the control does on activation already finds its group, labels or
    /// thumb in place. The closing Frames call lets it settle before the test sends input.
    /// </summary>
    private T AddControl<T>(Vector2 at, Action<T>? set = null, float width = 100, float height = 50) where T : Component, new()
    {
        var box = AddBox(null, width, height);
        box.Object.LocalPosition = new Vector3(at, 0);
        box.Object.SetActive(false);
        var control = box.Object.AddComponent<T>();
        set?.Invoke(control);
        box.Object.SetActive(true);
        Frames();
        return control;
    }

    [Fact]
    public void TogglesOfAGroupExcludeEachOther()
    {
        var told = new List<string>();
        // Three toggles of width 100 stand at x = -120, 0 and 120, so they don't overlap and a tap
        // at zero can only hit the second. Change is subscribed after Set, which keeps the initial
        // choice out of the list.
        var toggles = Enumerable.Range(0, 3).Select(i => AddControl<Toggle>(new(i * 120 - 120, 0), t =>
        {
            t.Group = 7;
            t.Set(i == 0);
            t.Change.Add(() => told.Add($"{i}:{Toggle.Current!.Value}"));
        })).ToArray();
        Tap(new(0, 0));
        // The toggle that loses its place reports before the one that gains it, so a listener
        // hearing "1:True" has already heard "0:False".
        Assert.Equal(["0:False", "1:True"], told);
        Assert.Equal(toggles[1], Toggle.Chosen(7));

        // The chosen one stays; code is heard like a click, but only on a real change.
        told.Clear();
        // Neither the tap nor the assignment of true changes the chosen toggle, so both stay
        // silent. The list then holds just the two lines caused by choosing the third one.
        Tap(new(0, 0));
        toggles[1].Value = true;
        toggles[2].Value = true;
        Assert.Equal(["1:False", "2:True"], told);
        // AllowsNone has to come first: it is what lets the chosen toggle be switched off with no
        // other taking over, leaving the group without a choice.
        toggles[2].AllowsNone = true;
        toggles[2].Value = false;
        Assert.Null(Toggle.Chosen(7));
        toggles[0].Set(true, notify: false);
        // Two lines came from choosing the third toggle and one from switching it off. The silent
        // Set on the first adds no fourth.
        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void WordsOnDisabledButtonsAreQuiet()
    {
        var (red, rim) = (new Color(1, 0, 0), new Color(0, 0, 1));
        var texture = new Texture(4, 4);
        // Both sprites share one texture, so the two cases below differ only in which sprite
        // object the button is given, not in what is drawn.
        Sprite usual = new(texture), dull = new(texture);
        var picture = Add<Picture>(set: p => p.Sprite = usual);
        var label = Add<Label>(picture.Object, set: l => (l.Color, l.EffectColor) = (red, rim));
        label.Object.AddComponent<ButtonInk>();
        var button = picture.Object.AddComponent<Button>();

        // One that only waits for a moment keeps its picture, and its words with it.
        button.DisabledSprite = usual;
        button.Enabled = false;
        Assert.Equal((red, rim), (label.Color, label.EffectColor));
        // The button is already disabled here. Changing its sprite alone must recolour the words,
        // without a frame in between.
        button.DisabledSprite = dull;
        Assert.Equal((Color.White, default), (label.Color, label.EffectColor));

        // Copies of a disabled one know how they looked.
        var copy = picture.Object.Copy();
        foreach (var one in new[] { picture.Object, copy })
        {
            // The copy was made while the words were white, so it can only return to red and blue
            // if the remembered colours were copied along with the visible ones.
            one.GetComponent<Button>()!.Enabled = true;
            var words = one.GetChild(0).GetComponent<Label>()!;
            Assert.Equal((red, rim), (words.Color, words.EffectColor));
        }

        texture.Destroy();
    }

    [Fact]
    public void SlidersFollowTheFinger()
    {
        var values = new List<float>();
        // The bar is 200 wide around zero and runs from -100 to 100. A press at -50 gives (-50 +
        // 100) / 200 = 0.25, and a move to 50 gives 0.75.
        var slider = AddControl<Bar>(default, b =>
        {
            b.Thumb = Add<Widget>(b.Object);
            b.Front = Add<Widget>(b.Object, set: w => w.Height = 10);
            b.Change.Add(v => values.Add((float)v!));
        }, width: 200);
        Send(Press(new(-50, 0)));
        // The finger is now far above the bar, which is only 50 high, but a drag that began on it
        // still counts. The release at the same spot adds no further value.
        Send(Move(new(50, 200)));
        Send(Release(new(50, 200)));
        Assert.Equal([0.25f, 0.75f], values.Select(v => MathF.Round(v, 3)));
        Assert.Equal(150, slider.Front!.Width, 0.1f);
        // Five steps allow 0, 0.25, 0.5, 0.75 and 1, so 0.6 lands on 0.5.
        slider.Steps = 5;
        slider.Value = 0.6f;
        Assert.Equal(0.5f, slider.Value);
        // NaN becomes 0 rather than being stored, where it would spoil every later comparison and
        // width.
        slider.Value = float.NaN;
        Assert.Equal(0, slider.Value);
    }

    [Fact]
    public void ListsPopUpOverEverything()
    {
        var chosen = new List<string>();
        var clicks = 0;
        AddControl<Button>(new(0, 60)).Click.Add(() => clicks++);
        var popup = AddControl<PopupList>(default, p =>
        {
            p.Label = Add<Label>(p.Object);
            p.List = new SceneObject("list", p.Object);
            var column = Add<Column>(p.List, set: c => c.Width = 100);
            // The item stays inactive because it serves as the pattern for the entries; its row
            // height of 30 fixes where they can be tapped.
            p.Item = new SceneObject("item", column.Object, active: false);
            p.Item.AddComponent<Row>().Height = 30;
            new SceneObject("text", p.Item).AddComponent<Label>();
            foreach (var text in new[] { "one", "two", "three" })
            {
                p.Add(text);
            }

            p.Change.Add(v => chosen.Add((string)v!));
        });
        Tap(default);
        Assert.True(popup.IsOpen);
        Frames();
        // The list opens below the control, whose lower edge is at -25. With entries of 30, the
        // middle of the second lies another 30 + 15 = 45 down.
        Tap(new(0, -25 - 45));
        Assert.Equal(["two"], chosen);
        Assert.Equal((false, "two", 1), (popup.IsOpen, popup.Label.Text, popup.Index));

        // A press beside it closes it and does nothing else; so does Escape.
        Tap(default);
        Tap(new(0, 60));
        Assert.False(popup.IsOpen);
        Assert.Equal(0, clicks);
        Tap(default);
        Send(Down(Key.Escape));
        Assert.False(popup.IsOpen);
        Frames(2);
        Tap(new(0, 60));
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Both overrides call the base first and write their line afterwards, so the parent they name
    /// is the one the item has after the base has moved it.
    /// </summary>
    private sealed class Carried : DragItem
    {
        public readonly List<string> Lines = [];

        protected override void Lift()
        {
            base.Lift();
            Lines.Add("lift " + Object.Parent!.Name);
        }

        protected override void Drop(SceneObject? surface)
        {
            base.Drop(surface);
            Lines.Add($"drop on {surface?.Name ?? "nothing"} in {Object.Parent!.Name}");
        }
    }

    [Fact]
    public void WhatHasReturnedToItsPlaceCanBeLiftedAgain()
    {
        Add<Panel>(name: "above", set: p => p.Depth = 50).Object.AddComponent<DragRoot>();
        AddControl<TouchBox>(default).Object.Name = "background";
        var item = AddControl<Carried>(default);
        item.Object.AddComponent<TouchBox>();
        Frames();
        // Every round ends exactly where it began and must add one lift and one drop, hence 2, 4
        // and 6 lines. An item that couldn't be lifted a second time would fail in round two.
        for (var i = 1; i <= 3; i++)
        {
            Send(Press(default));
            Send(Move(new(20, 0)));
            Frames();
            Assert.True(item.IsCarried);
            Send(Move(default));
            Send(Release(default));
            Frames();
            Assert.Equal(i * 2, item.Lines.Count);
        }
    }

    [Fact]
    public void ItemsAreCarriedAndDropped()
    {
        Add<Panel>(name: "above", set: p => p.Depth = 50).Object.AddComponent<DragRoot>();
        var item = AddControl<Carried>(default);
        item.Object.AddComponent<TouchBox>();
        item.Object.Name = "item";
        var field = AddControl<TouchBox>(new(200, 0));
        field.Object.Name = "bed";
        Frames();
        Send(Press(default));
        Send(Move(new(20, 0)));
        Assert.True(item.IsCarried);
        Send(Move(new(200, 10)));
        Frames();
        // The tolerance of 21 leaves room for the 20 units the finger had already gone when the
        // carrying began.
        Assert.Equal(200, item.Object.LocalPosition.X, 21f);
        Send(Release(new(200, 10)));
        Assert.Equal(["lift above", "drop on bed in UI"], item.Lines);

        // Code may stop it; the finger's release then means nothing.
        field.Object.SetActive(false);
        // The item need not lie exactly at 200, so the next press aims at the place it really has.
        var at = item.Object.LocalPosition;
        Send(Press(new(at.X, at.Y)));
        Send(Move(new(at.X - 200, at.Y)));
        item.Stop();
        Send(Release(new(0, 0)));
        // Two lines stem from the first carry and two from the second: Stop and the release after
        // it make one drop between them, not two.
        Assert.Equal(4, item.Lines.Count);
    }
}
