/*
 * Shows a text in the world by keeping its settings and one reused layout. Setters that can move
 * letters only mark the layout stale; the next reading of its size, bounds or drawing sets it
 * anew, so several changes in a row cost one layout. Drawing then places the letters by the anchor
 * and the object's matrix.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>A text that stands in the world like a sprite. Marks are angle-bracket tags.</summary>
public sealed class TextMesh : MeshRenderer
{
    [Authored("What it says.")] private string text = "";
    [Authored("Its letters; none: any of the system.", Optional = true)] private Font? font;
    [Authored("Height of the letters in units of the world.")] private float size = 13;
    [Authored("Colour of the letters.")] private Color color = Color.White;
    [Authored("The point of the text that lies on its object, as shares from the lower left corner.")] private Vector2 anchor = new(0.5f);
    [Authored("How lines stand to each other.")] private TextAlign align = TextAlign.Center;
    [Authored("From one line to the next, as a multiple of the size.")] private float lineHeight = 1.2f;
    [Authored("Slanted or thickened throughout.")] private bool bold, italic;

    private readonly TextLayout layout = new();
    private bool isStale = true;
    /// <summary>
    /// The scale of the last draw, and the one for which letters are requested, in pixels per unit
    /// of the text.
    /// </summary>
    private float seenScale, letterScale;

    public string Text { get => text; set => Change(ref text, value); }
    public Font? Font { get => font; set => Change(ref font, value); }
    public float Size { get => size; set => Change(ref size, value); }
    public Vector2 Anchor { get => anchor; set => Change(ref anchor, value); }
    public TextAlign Align { get => align; set => Change(ref align, value); }
    public float LineHeight { get => lineHeight; set => Change(ref lineHeight, value); }
    public bool Bold { get => bold; set => Change(ref bold, value); }
    public bool Italic { get => italic; set => Change(ref italic, value); }

    /// <summary>
    /// Colour enters only at drawing and moves no letter, so a change leaves the layout valid.
    /// </summary>
    public Color Color
    {
        get => color;
        set => color = value;
    }

    /// <summary>Width and height in units, known as soon as the text is set.</summary>
    public Vector2 TextSize => Layout.Size;

    private TextLayout Layout
    {
        get
        {
            if (!isStale)
            {
                return layout;
            }

            isStale = false;
            // Styles become tags around the whole text: "Hi" with both set is laid out as
            // <i><b>Hi</b></i>.
            var marked = bold ? $"<b>{text}</b>" : text;
            if (italic)
            {
                marked = $"<i>{marked}</i>";
            }

            // Without a width, lines align within the widest one.
            layout.Set(marked, new TextFormat(font.Alive() ?? Font.Usual, size) { Wraps = false, Align = align, LineHeight = lineHeight, Markup = TextMarkup.Tags });
            return layout;
        }
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
        {
            return;
        }

        field = value;
        isStale = true;
    }

    protected override Material UsualMaterial => TextLayout.Material;

    protected override bool IsEmpty => text.Length == 0;

    protected override Box LocalBounds
    {
        get
        {
            var extent = Layout.Size;
            // An anchor of (0.5, 0.5) and a text of 40 by 20 give a box from (-20, -10) to (20,
            // 10).
            var corner = -anchor * extent;
            return new Box(corner.X, corner.Y, corner.X + extent.X, corner.Y + extent.Y);
        }
    }

    protected override void Draw(Painter painter)
    {
        var box = LocalBounds;
        // The root of the area's growth gives one scale for uneven stretching: 2 by 8 counts as 4.
        // Mirroring makes the determinant negative, hence Abs.
        var scale = painter.PixelsPerUnit * MathF.Sqrt(MathF.Abs(Object.WorldMatrix.GetDeterminant()));
        if (scale <= 0)
        {
            return;
        }
        // While the view zooms, the letters there are get stretched; new ones are drawn when it rests.
        if (scale == seenScale || letterScale == 0 || scale / letterScale is < 0.6f or > 1.7f)
        {
            // From 2 to 3 the ratio is 1.5, so letters stretch until a second draw at 3; a jump to
            // 4 renews them at once.
            letterScale = scale;
        }

        seenScale = scale;
        var material = SharedMaterial;
        // The layout's origin is its upper left corner, so it moves there before the object's
        // matrix applies.
        Layout.Draw(painter, Matrix3x2.CreateTranslation(box.Left, box.Top) * Object.WorldMatrix, letterScale, new TextLook(color * material.Color), material);
    }
}
