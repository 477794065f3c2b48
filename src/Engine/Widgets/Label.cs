/*
 * Breaks a text into lines and draws them, in steps that build on each other: ContentWidth
 * measures without limits, OnWidthSettled lays the lines out for the width if need be,
 * ContentHeight reports their height, and OnSizeSettled fits them into a limited height. These go
 * through Set, which fills the one shared layout and remembers the room it was made for. A change
 * of text or format makes that result stale, while a change of look only marks the shape. Sizes,
 * text places and drawing read the same layout, after a read of Size.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Shows a text. Without a width it is as wide as the text, without a height as high as its lines; a changed text can be
/// measured at once.
/// </summary>
public class Label : Widget
{
    [Authored("What it says; \"@Common.OK\" comes from the text table.")] private string text = "";
    [Authored("The font; the interface's own if none is given.", Optional = true)] private Font? font;
    [Authored("Size of the letters.")] private float fontSize = 17;
    [Authored("Where the lines stand from left to right.")] private TextAlign textAlign;
    [Authored("Where the text stands from top to bottom.")] private Align rise = Align.Center;
    [Authored("What happens to a text that has too little room.")] private TextFit fit;
    [Authored("Breaks lines that are longer than the width.")] private bool wraps = true;
    [Authored("Which marks in the text colour it.")] private TextMarkup markup = TextMarkup.Brackets;
    [Authored("From one line to the next, as a multiple of the font size.")] private float lineHeight = 1.5f;
    [Authored("Added between two letters.")] private float spacing;
    [Authored("Shadow or outline.")] private TextEffect effect;
    [Authored("Colour of the shadow or outline.")] private Color effectColor = Color.Black;
    [Authored("How far the outline reaches.")] private float rim = 2;
    [Authored("Where the shadow lies.")] private Vector2 shadowOffset = new(1, -1);
    [Authored("The most that it takes in width when the text decides it; 0: any.")] private float mostWidth;

    private readonly TextLayout layout = new();
    /// <summary>
    /// The limits passed to the last Set; (0, 0) is a measurement without any, which OnWidthSettled
    /// and TextOrigin treat differently from a real width.
    /// </summary>
    private (float Width, float Height) roomGiven;
    private float natural;
    /// <summary>
    /// False from a change of text or format until the next Set, which then can't skip its work
    /// even if the room is the same.
    /// </summary>
    private bool isRead;

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value)
            {
                return;
            }

            text = value;
            MarkText();
        }
    }

    public Font? Font { get => font; set => SetFormat(ref font, value); }
    public float FontSize { get => fontSize; set => SetFormat(ref fontSize, value); }
    public TextAlign TextAlign { get => textAlign; set => SetFormat(ref textAlign, value); }
    public TextFit Fit { get => fit; set => SetFormat(ref fit, value); }
    public bool Wraps { get => wraps; set => SetFormat(ref wraps, value); }
    public TextMarkup Markup { get => markup; set => SetFormat(ref markup, value); }
    public float LineHeight { get => lineHeight; set => SetFormat(ref lineHeight, value); }
    public float Spacing { get => spacing; set => SetFormat(ref spacing, value); }
    public float MostWidth { get => mostWidth; set => SetFormat(ref mostWidth, value); }
    /// <summary>
    /// Only moves the origin in TextOrigin; the lines stay as they are, so a new shape is enough.
    /// </summary>
    public Align Rise { get => rise; set => SetLook(ref rise, value); }
    public TextEffect Effect { get => effect; set => SetLook(ref effect, value); }
    public Color EffectColor { get => effectColor; set => SetLook(ref effectColor, value); }
    public float Rim { get => rim; set => SetLook(ref rim, value); }
    public Vector2 ShadowOffset { get => shadowOffset; set => SetLook(ref shadowOffset, value); }

    /// <summary>The room that the letters really take.</summary>
    public Vector2 TextSize
    {
        get
        {
            // Read for its effect alone: after a change, layout still holds the previous result
            // until the sizes are settled.
            _ = Size;
            return layout.Size;
        }
    }

    /// <summary>Something of the text doesn't show for want of room.</summary>
    public bool IsCut
    {
        get
        {
            _ = Size;
            return layout.IsCut;
        }
    }

    private void SetFormat<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return;
        }

        field = value;
        MarkText();
    }

    private void SetLook<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return;
        }

        field = value;
        MarkShape();
    }

    private void MarkText()
    {
        isRead = false;
        MarkContent();
    }

    // ---- Layout

    protected internal override bool CanShrink => wraps || fit is not TextFit.Spill;

    /// <summary>
    /// Lays the text out for this room, where 0 is no limit, unless the current result was made for
    /// exactly these numbers. The shape is marked only after real work, so repeating a step costs
    /// no redraw.
    /// </summary>
    private void Set(float width, float height)
    {
        if (isRead && roomGiven == (width, height))
        {
            return;
        }

        isRead = true;
        roomGiven = (width, height);
        layout.Set(text, new TextFormat(font.Alive() ?? Font.Usual, fontSize)
        {
            Width = width,
            Height = height,
            Wraps = wraps,
            Fit = fit,
            Align = textAlign,
            Markup = markup,
            LineHeight = lineHeight,
            Spacing = spacing,
        });
        MarkShape();
    }

    protected override float ContentWidth()
    {
        // Needed even if the lines already stand for some width, because natural must be the width
        // without limits.
        Set(0, 0);
        natural = layout.Size.X;
        // With natural at 300 and mostWidth at 200 it asks for 200; if it gets that,
        // OnWidthSettled lays the text out for 200.
        return mostWidth > 0 ? MathF.Min(natural, mostWidth) : natural;
    }

    protected override void OnWidthSettled()
    {
        // With natural at 120, a width of 120 keeps the measured lines and 80 lays them out anew;
        // 0.01 allows for rounding. A fixed width skips this shortcut, so that layout knows the
        // width to align in.
        var width = SettledSize.X;
        // A text that has the room it wants stands as it was measured.
        if (isRead && roomGiven == default && width >= natural - 0.01f && FixedWidth <= 0)
        {
            return;
        }

        // A width of 0 would count as no limit, hence the small minimum.
        Set(MathF.Max(width, 0.01f), 0);
    }

    /// <summary>
    /// Relies on OnWidthSettled having run, so that the lines are those of the settled width, with
    /// no limit on height.
    /// </summary>
    protected override float ContentHeight() => layout.Size.Y;

    protected override void OnSizeSettled()
    {
        // Lines that are too high are laid out a second time, now with the height as a limit; with
        // Spill they keep their size and reach over.
        if (fit is not TextFit.Spill && layout.Size.Y > SettledSize.Y + 0.01f)
        {
            Set(MathF.Max(SettledSize.X, 0.01f), SettledSize.Y);
        }
    }

    // ---- Places in the text

    /// <summary>Upper end of the gap before a character, in the widget's own space.</summary>
    public Vector2 CursorAt(int index)
    {
        _ = Size;
        return TextOrigin + layout.CursorAt(index);
    }

    /// <summary>The character before which a point of the widget's own space lies.</summary>
    public int IndexAt(Vector2 point)
    {
        _ = Size;
        return layout.IndexAt(point - TextOrigin);
    }

    /// <summary>Upper left corner of the text's own space.</summary>
    private Vector2 TextOrigin
    {
        get
        {
            var box = LocalBox;
            // A box 40 high with 24 of text leaves 16, so centred text starts 8 below the top. If
            // the text is higher than the box this is negative, and centred text sticks out
            // equally at both ends.
            var free = box.Height - layout.Size.Y;
            var top = box.Top - (rise is Align.Start ? 0 : rise is Align.End ? free : free / 2);
            // Measured without a width, the lines are aligned among themselves only.
            var spare = roomGiven.Width > 0 ? 0 : box.Width - layout.Size.X;
            return new Vector2(box.Left + (textAlign is TextAlign.Right ? spare : textAlign is TextAlign.Center ? spare / 2 : 0), top);
        }
    }

    // ---- Drawing

    protected internal override void Draw(WidgetShape shape)
    {
        if (text.Length == 0)
        {
            return;
        }

        var look = new TextLook(Color) { Effect = effect, EffectColor = effectColor, Rim = rim, ShadowOffset = shadowOffset };
        // Has to come before TextOrigin, which uses the height and room of the settled layout.
        _ = Size;
        layout.Draw(shape, Matrix3x2.CreateTranslation(TextOrigin), PixelDensity, look);
    }
}
