/*
 * Plays the input device for widget tests: the class itself is the source that FingerTable reads,
 * and a test sends events through it and lets frames pass. The constructor registers the source
 * before it builds the root, which is switched on only when its components are in place. Events
 * made by the helpers do nothing until Send gets them. What the engine reports back, the cursor
 * and the wish for text, lands in fields that a test can read.
 */
using System.Drawing;
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>An interface of 1000 x 640 units in a window of the same size, and hands to use it.</summary>
public abstract class WidgetTest : EngineTest, IInputSource
{
    private readonly List<InputEvent> input = [];

    protected readonly WidgetRoot Root;
    protected Size Window = new(1100, 640);
    protected CursorShape Cursor;
    protected bool WantsText;

    protected WidgetTest()
    {
        FingerTable.Source = this;
        var root = new SceneObject("UI", active: false);
        Root = root.AddComponent<WidgetRoot>();
        root.AddComponent<Panel>();
        root.SetActive(true);
    }

    ReadOnlySpan<InputEvent> IInputSource.Input => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(input);
    Size IInputSource.PixelSize => Window;
    float IInputSource.DotsPerInch => 96;
    CursorShape IInputSource.Cursor { set => Cursor = value; }
    void IInputSource.StartTextInput(RectangleF area) => WantsText = true;
    void IInputSource.StopTextInput() => WantsText = false;

    /// <summary>
    /// The object stays inactive until set has run, so the component is configured before it is
    /// switched on.
    /// </summary>
    protected T Add<T>(SceneObject? parent = null, string name = "", Action<T>? set = null) where T : Component, new()
    {
        var node = new SceneObject(name.Length > 0 ? name : typeof(T).Name, parent ?? Root.Object, active: false);
        var component = node.AddComponent<T>();
        set?.Invoke(component);
        node.SetActive(true);
        return component;
    }

    protected Widget AddBox(SceneObject? parent, float width, float height, Action<Widget>? set = null) => Add<Widget>(parent, "", w =>
    {
        w.Size = new Vector2(width, height);
        set?.Invoke(w);
    });

    // ---- Hands. Positions are units from the middle of the window.

    protected void Send(params ReadOnlySpan<InputEvent> inputs)
    {
        input.AddRange(inputs);
        Frames();
        // Without this the next call would deliver the same events again.
        input.Clear();
    }

    /// <summary>
    /// In a window of 1100 x 640 the point (0, 0) becomes pixel (550, 320).
    /// </summary>
    protected Vector2 Pixel(Vector2 at) => at + new Vector2(Window.Width, Window.Height) / 2;
    protected InputEvent Press(Vector2 at, int finger = 0) => new(InputKind.Press) { Position = Pixel(at), Finger = finger };
    protected InputEvent Move(Vector2 at, int finger = 0) => new(InputKind.Move) { Position = Pixel(at), Finger = finger };
    protected InputEvent Release(Vector2 at, int finger = 0) => new(InputKind.Release) { Position = Pixel(at), Finger = finger };
    protected static InputEvent Down(Key key, KeyModifiers modifiers = KeyModifiers.None) => new(InputKind.KeyDown) { Key = key, Modifiers = modifiers };
    protected static InputEvent Type(string text) => new(InputKind.Text) { Text = text };

    protected void Tap(Vector2 at)
    {
        Send(Press(at), Release(at));
        Frames(2);
    }
}
