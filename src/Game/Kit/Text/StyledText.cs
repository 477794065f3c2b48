/*
 * Builds its text from child objects, one TextMesh for the text and more for the effect, all made
 * from one Style. The properties only write to that Style; ApplyStyle, which also runs on
 * creation, destroys the old meshes and makes new ones through AddText. AddEffect gives a shadow
 * one copy, an outline four and Outline8 eight. Listeners of onApply have to fetch the meshes
 * again, as those from before are gone.
 */
using System.Drawing;
using System.Numerics;
using Marrowby.Engine;
using Color = Marrowby.Engine.Color;
using Font = Marrowby.Engine.Font;

namespace Marrowby;

/// <summary>
/// A line of text outside the interface: on the field, or among the figures in a screen. Shadow and outline are copies of the
/// text right behind it. Setting a value changes nothing that is seen until <see cref="ApplyStyle"/> is called.
/// </summary>
public class StyledText : Component
{
    /// <summary>How far behind the text its copies stand.</summary>
    private const float depthBehind = 0.1f;

    /// <summary>The line height of a text mesh at a spacing of 1.</summary>
    private const float lineHeight = 2;

    /// <summary>
    /// Holds the children made by the last ApplyStyle, the main text first; textMeshList hands out
    /// this same list, so it changes with the next call.
    /// </summary>
    private readonly List<TextMesh> textMeshes = [];

    [Authored]
    private Style style = new();

    /// <summary>The text has been made anew, with other renderers than before.</summary>
    public Action? onApply { get; set; }

    public enum Alignment
    {
        Center = 0,
        Left = 1,
        Right = 2,
    }

    public enum Effect
    {
        None = 0,
        Shadow = 1,
        Outline = 2,

        /// <summary>An outline for large letters.</summary>
        Outline8 = 3,
    }

    /// <summary>
    /// Bits, so that BoldAndItalic (3) is Bold (1) plus Italic (2) and AddText can test each by
    /// itself.
    /// </summary>
    [Flags]
    public enum FontStyle
    {
        Normal = 0,
        Bold = 1,
        Italic = 2,
        BoldAndItalic = 3,
    }

    /// <summary>Without a font nothing is drawn.</summary>
    public Font? font { get => style.font; set => style.font = value; }

    public int fontSize { get => style.fontSize; set => style.fontSize = value; }

    public FontStyle fontStyle { get => style.fontStyle; set => style.fontStyle = value; }

    public string text { get => style.text; set => style.text = value; }

    public float lineSpacing { get => style.lineSpacing; set => style.lineSpacing = value; }

    /// <summary>
    /// Width and height don't wrap or clip the text here: width places left and right text, and
    /// both make up the box in bounce.
    /// </summary>
    public float width { get => style.size.X; set => style.size.X = value; }

    public float height { get => style.size.Y; set => style.size.Y = value; }

    public Alignment alignment { get => style.alignment; set => style.alignment = value; }

    public Effect effectStyle { get => style.effectStyle; set => style.effectStyle = value; }

    public Color effectColor { get => style.effectColor; set => style.effectColor = value; }

    public Vector2 effectDistance { get => style.effectDistance; set => style.effectDistance = value; }

    public Color color { get => style.color; set => style.color = value; }

    /// <summary>The text itself, then the copies behind it.</summary>
    public List<TextMesh> textMeshList => textMeshes;

    /// <summary>The text's box around the component.</summary>
    public RectangleF bounce => new(-width / 2, -height / 2, width, height);

    public void ApplyStyle()
    {
        foreach (var mesh in textMeshes)
        {
            mesh.Object.DestroyNow();
        }

        textMeshes.Clear();
        // Without a font the old text is already gone, the list stays empty and onApply isn't
        // called.
        if (!style.font.IsAlive())
        {
            return;
        }

        // The component stands at the middle of the box, so at a width of 120 left text starts at
        // -60, right text ends at 60 and centred text sits at 0.
        var place = new Vector3(style.alignment switch { Alignment.Left => -width / 2, Alignment.Right => width / 2, _ => 0 }, 0, 0);
        AddText("mainText", style, place);
        if (style.effectStyle != Effect.None)
        {
            AddEffect(place);
        }

        onApply?.Invoke();
    }

    protected override void OnCreated() => ApplyStyle();

    private void AddEffect(Vector3 place)
    {
        // A copy, so that the effect colour doesn't get into the style of the main text.
        var behind = new Style(style) { color = style.effectColor };
        var (x, y) = (style.effectDistance.X, style.effectDistance.Y);
        // The shadow, which is also one corner of an outline; a distance of (1, 1) puts it at (1,
        // -1) from the text.
        Add("effectBottomRight", x, -y);
        if (style.effectStyle is Effect.Outline or Effect.Outline8)
        {
            Add("effectTopLeft", -x, y);
            Add("effectTopRight", x, y);
            Add("effectBottomLeft", -x, -y);
        }

        // Fills in the four sides between the corners.
        if (style.effectStyle == Effect.Outline8)
        {
            Add("effectLeft", -x, 0);
            Add("effectRight", x, 0);
            Add("effectTop", 0, y);
            Add("effectBottom", 0, -y);
        }

        void Add(string name, float dx, float dy) => AddText(name, behind, place + new Vector3(dx, dy, depthBehind));
    }

    private void AddText(string name, Style style, Vector3 position)
    {
        // A child of this object, on its layer, so it moves along with the component.
        var mesh = new SceneObject(name, Object) { Layer = Object.Layer, LocalPosition = position }.AddComponent<TextMesh>();
        mesh.Font = style.font;
        mesh.Size = style.fontSize;
        mesh.Bold = style.fontStyle.HasFlag(FontStyle.Bold);
        mesh.Italic = style.fontStyle.HasFlag(FontStyle.Italic);
        mesh.Text = style.text;
        // The default spacing of 0.6 gives a line height of 1.2.
        mesh.LineHeight = style.lineSpacing * lineHeight;
        mesh.Color = style.color;
        (mesh.Anchor, mesh.Align) = style.alignment switch
        {
            Alignment.Left => (new Vector2(0, 0.5f), TextAlign.Left),
            Alignment.Right => (new Vector2(1, 0.5f), TextAlign.Right),
            _ => (new Vector2(0.5f), TextAlign.Center),
        };
        textMeshes.Add(mesh);
    }

    [AuthoredRecord]
    public sealed class Style
    {
        public Font? font;
        public int fontSize = 12;
        public FontStyle fontStyle;
        public string text = "";
        public float lineSpacing = 0.6f;
        public Vector2 size = new(120, 20);
        public Alignment alignment;
        public Effect effectStyle;
        public Color effectColor = Color.Black;
        public Vector2 effectDistance = Vector2.One;
        public Color color = Color.White;

        public Style()
        {
        }

        /// <summary>
        /// The font is shared with the source, not duplicated. A new field must be copied here too,
        /// or the effect's meshes would get its default instead of the value that was set.
        /// </summary>
        public Style(Style source)
        {
            (font, fontSize, fontStyle, text) = (source.font, source.fontSize, source.fontStyle, source.text);
            (lineSpacing, size, alignment, color) = (source.lineSpacing, source.size, source.alignment, source.color);
            (effectStyle, effectColor, effectDistance) = (source.effectStyle, source.effectColor, source.effectDistance);
        }
    }
}
