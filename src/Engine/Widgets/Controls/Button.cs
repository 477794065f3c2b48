/*
 * Turns the press, hover and enabled flags into one state and paints a picture to match. The press
 * and hover handlers and the setters of the looks end in Show, which works out State, lets Note
 * record the picture's own sprite and colour before the first change, and then writes sprite, tint
 * and content shift. The look is worked out anew from those noted values each time, so states
 * don't pile up on each other. Outside a scene nothing is noted or shown, and a normal look set by
 * code goes straight to the picture.
 */
using System.Collections;
using System.Numerics;

namespace Marrowby.Engine;

public enum ButtonState { Normal, Hover, Pressed, Disabled }

/// <summary>
/// Answers to clicks, and shows its state on a picture: by the state's sprite if it has one, and by its colour. Switch off
/// the component to disable the button: it still takes the touch, so nothing below is hit, but gives no click.
/// </summary>
public class Button : Component, IPressHandler, IHoverHandler, IClickHandler, IFocusable
{
    [Authored("Runs when the button is clicked.")] private EventList click = new();
    [Authored("The picture that shows the state; the one on the same object if none is given.", Optional = true)] private Picture? target;
    [Authored("Sprite under the mouse.", Optional = true)] private Sprite? hoverSprite;
    [Authored("Sprite while pressed.", Optional = true)] private Sprite? pressedSprite;
    [Authored("Sprite while disabled.", Optional = true)] private Sprite? disabledSprite;
    [Authored("Colour under the mouse.")] private Color hoverColor = Color.White;
    [Authored("Colour while pressed.")] private Color pressedColor = Color.White;
    [Authored("Colour while disabled.")] private Color disabledColor = Color.White;
    [Authored("How far what stands on the button sinks while it is pressed.")] private float sink;
    [Authored("The main action of its screen: Enter clicks it.")] private bool main;
    // The normal look is the picture's own, noted before the first state changes it. Copies of a pressed button need it, too.
    [Authored(Optional = true)] private Sprite? normalSprite;
    [Authored] private Color normalColor;
    /// <summary>
    /// Once true, normalSprite and normalColor are the source and the picture is only output: a
    /// sprite or colour set on the picture itself is overwritten by the next Show.
    /// </summary>
    [Authored] private bool isNoted;
    /// <summary>
    /// What the inks were last told. ButtonInk.Show(true) stores the present colours as the usual
    /// ones, so telling it twice would store the disabled colours and lose the real ones.
    /// </summary>
    [Authored] private bool isQuiet;

    private bool isPressed, isOver;

    /// <summary>Who hears of clicks.</summary>
    public EventList Click => click;

    /// <summary>
    /// Set by Show alone, so it keeps its last value while the object is in no scene.
    /// </summary>
    public ButtonState State { get; private set; }

    public bool IsMain
    {
        get => main;
        set => main = value;
    }

    /// <summary>
    /// The first picture found is kept; while there is none, each call looks again.
    /// </summary>
    public Picture? Target => target ??= Object.GetComponent<Picture>();

    public Sprite? NormalSprite
    {
        get
        {
            Note();
            return normalSprite;
        }
        set
        {
            // Outside a scene Note does nothing and isNoted stays false. The sprite must then go
            // onto the picture, because the later Note reads it from there and would replace the
            // value stored here with the old one.
            Note();
            normalSprite = value;
            if (!isNoted && Target is { } picture)
            {
                picture.Sprite = value;
            }

            Show();
        }
    }

    public Color NormalColor
    {
        get
        {
            Note();
            return normalColor;
        }
        set
        {
            Note();
            normalColor = value;
            if (!isNoted && Target is { } picture)
            {
                picture.Color = value;
            }

            Show();
        }
    }

    public Sprite? HoverSprite { get => hoverSprite; set => SetLook(ref hoverSprite, value); }
    public Sprite? PressedSprite { get => pressedSprite; set => SetLook(ref pressedSprite, value); }
    public Sprite? DisabledSprite { get => disabledSprite; set => SetLook(ref disabledSprite, value); }
    public Color HoverColor { get => hoverColor; set => SetLook(ref hoverColor, value); }
    public Color PressedColor { get => pressedColor; set => SetLook(ref pressedColor, value); }
    public Color DisabledColor { get => disabledColor; set => SetLook(ref disabledColor, value); }

    // The same by name, from the atlas of the picture.
    public string NormalSpriteName { get => NormalSprite?.Name ?? ""; set => NormalSprite = Find(value); }
    public string HoverSpriteName { get => hoverSprite?.Name ?? ""; set => HoverSprite = Find(value); }
    public string PressedSpriteName { get => pressedSprite?.Name ?? ""; set => PressedSprite = Find(value); }
    public string DisabledSpriteName { get => disabledSprite?.Name ?? ""; set => DisabledSprite = Find(value); }

    /// <summary>
    /// Without a picture, or an atlas on it, the common atlas is searched.
    /// </summary>
    private Sprite? Find(string name) => (Target?.Atlas ?? SpriteAtlas.Common).Find(name);

    /// <summary>
    /// Takes the field by reference and shows again, so that a new look for the present state is
    /// seen at once.
    /// </summary>
    private void SetLook<T>(ref T field, T value)
    {
        field = value;
        Show();
    }

    /// <summary>
    /// Runs once, and must run before Show first writes to the picture; later the picture may carry
    /// a state's sprite and tint, which would be taken for the normal look.
    /// </summary>
    private void Note()
    {
        if (isNoted || Object?.Scene is null || Target is not { } picture)
        {
            return;
        }

        isNoted = true;
        normalSprite = picture.Sprite;
        normalColor = picture.Color;
    }

    protected internal override void OnCreated()
    {
        Object.NeedComponent<TouchBox>();
        Show();
    }

    protected internal override void OnEnabled() => Show();

    private protected override void OnSwitchedAsleep() => Show();

    protected internal override void OnDisabled()
    {
        // Cleared here so that a button enabled again doesn't start out pressed or hovered from
        // before.
        isPressed = isOver = false;
        if (!Object.IsDestroyed)
        {
            Show();
        }
    }

    public virtual void OnPress(bool isPressed)
    {
        this.isPressed = isPressed;
        Show();
    }

    public virtual void OnHover(bool isOver)
    {
        this.isOver = isOver;
        Show();
    }

    public virtual void OnClick() => click.Invoke(this);

    private void Show()
    {
        // Templates set the looks one by one, before the picture has its own.
        if (Object?.Scene is null)
        {
            return;
        }

        // Disabled wins over pressed, and pressed over hover: a pressed button under the mouse is
        // Pressed, and goes back to Hover when it is let go there.
        State = !Enabled ? ButtonState.Disabled : isPressed ? ButtonState.Pressed : isOver ? ButtonState.Hover : ButtonState.Normal;
        if (Target is not { } picture)
        {
            return;
        }

        Note();
        // A missing pressed sprite falls back to the hover sprite and then to the normal one.
        // Colours have no such fallback: they are multiplied with the normal colour, so white
        // leaves it unchanged.
        var (sprite, color) = State switch
        {
            ButtonState.Disabled => (disabledSprite, disabledColor),
            ButtonState.Pressed => (pressedSprite ?? hoverSprite, pressedColor),
            ButtonState.Hover => (hoverSprite, hoverColor),
            _ => (null, Color.White),
        };
        picture.Sprite = sprite ?? normalSprite;
        picture.Color = normalColor * color;
        // The inks turn quiet only where a disabled sprite really replaces the normal one; a
        // button that is merely tinted keeps its usual ink.
        ShowInk(State is ButtonState.Disabled && disabledSprite is not null && disabledSprite != normalSprite);
        if (sink == 0)
        {
            return;
        }

        if (State is ButtonState.Pressed)
        {
            picture.ContentShift = new Vector2(0, -sink);
        }
        else if (picture.ContentShift != Vector2.Zero)
        {
            // Rise takes several frames, so an inactive object or a destroyed button has its shift
            // cleared at once instead.
            if (Object.IsActive && !IsDestroyed)
            {
                StartRoutine(Rise(picture));
            }
            else
            {
                picture.ContentShift = Vector2.Zero;
            }
        }
    }

    /// <summary>Words and signs for a bright button would be hard to read on the dull picture of a disabled one.</summary>
    private void ShowInk(bool isQuiet)
    {
        if (this.isQuiet == isQuiet)
        {
            return;
        }

        this.isQuiet = isQuiet;
        foreach (var child in Object.Children)
        {
            child.GetComponent<ButtonInk>()?.Show(isQuiet);
        }
    }

    /// <summary>Down at once, up again gently.</summary>
    private IEnumerator Rise(Picture picture)
    {
        const float time = 0.12f;
        // Starts from the present shift, not from the full sink. With a shift of -4, 0.06 of the
        // 0.12 seconds bring it to -2.
        var from = picture.ContentShift;
        for (var passed = FrameClock.Delta; passed < time && !isPressed; passed += FrameClock.Delta)
        {
            picture.ContentShift = from * (1 - passed / time);
            yield return null;
        }

        // A new press ends the loop early; the shift then belongs to Show, which has set it to the
        // full sink again.
        if (!isPressed)
        {
            picture.ContentShift = Vector2.Zero;
        }
    }
}
