/*
 * Draws a sprite, or a texture where no drawable sprite is set, into the widget's box. Setters
 * store a value and mark either the shape or, where the natural size may change, the content. The
 * natural size feeds the content measures, and Draw later turns mode, fill, flip and proportions
 * into one call on the shape. Sprites are prepared when they are set on an active widget or when
 * the widget is enabled.
 */
using System.Numerics;

namespace Marrowby.Engine;

public enum PictureMode
{
    /// <summary>Stretched over the whole widget; a sprite with borders is sliced.</summary>
    Automatic,
    /// <summary>Stretched over the whole widget.</summary>
    Simple,
    /// <summary>Corners keep their size, sides and middle are stretched.</summary>
    Sliced,
    /// <summary>Repeated in its own size.</summary>
    Tiled,
    /// <summary>Only a part is shown, as large as the fill.</summary>
    Filled,
}

/// <summary>The side from which a filled picture fills.</summary>
public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Shows a sprite, or a whole texture. Without a size of its own it is as large as the sprite.</summary>
public class Picture : Widget
{
    [Authored("What it shows.", Optional = true)] private Sprite? sprite;
    [Authored("A whole texture instead of a sprite.", Optional = true)] private Texture? texture;
    [Authored("Where sprites are found by name; the common atlas if none is given.", Optional = true)] private SpriteAtlas? atlas;
    [Authored("How the sprite covers the widget.")] private PictureMode mode;
    [Authored("The part that a filled picture shows, 0 to 1.")] private float fill = 1;
    [Authored("Where the filling begins.")] private FillFrom fillFrom;
    [Authored("Mirrors the picture.")] private bool flip;
    [Authored("Keeps the sprite's proportions inside the widget.")] private bool keepsShape;
    [Authored("Draws with this material instead of the usual one.", Optional = true)] private Material? material;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
            {
                return;
            }

            // Compared before the field changes. Sprites of equal size need only a new shape;
            // going from or to no sprite compares a size with null, so it counts as a change of
            // content.
            var hasSize = sprite?.Size == value?.Size;
            sprite = value;
            // An inactive widget leaves this to OnEnabled, which prepares whatever sprite is set
            // by then.
            if (IsActiveAndEnabled)
            {
                value?.Prepare();
            }

            if (hasSize)
            {
                MarkShape();
            }
            else
            {
                MarkContent();
            }
        }
    }

    /// <summary>Where it finds sprites by name. Another atlas brings its own sprite of the present name.</summary>
    public SpriteAtlas Atlas
    {
        // A missing or dead atlas gives way to the common one, so the getter can differ from the
        // field that the setter compares.
        get => atlas.Alive() ?? SpriteAtlas.Common;
        set
        {
            if (atlas == value)
            {
                return;
            }

            // The name is read before the atlas changes, since the assignment below looks it up
            // again through the new one. Without a sprite the name is empty and nothing is looked
            // up.
            var name = SpriteName;
            atlas = value;
            if (name.Length > 0)
            {
                SpriteName = name;
            }
        }
    }

    /// <summary>Shows the sprite of this name; nothing if there is none.</summary>
    public string SpriteName
    {
        get => sprite?.Name ?? "";
        // Goes through the Sprite setter, so finding the sprite already shown marks nothing.
        set => Sprite = Atlas.Find(value ?? "");
    }

    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value)
            {
                return;
            }

            texture = value;
            // The texture gives the natural size when there is no sprite, so a new shape alone
            // wouldn't do.
            MarkContent();
        }
    }

    public PictureMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            MarkShape();
        }
    }

    public float Fill
    {
        get => fill;
        set
        {
            // Clamped before the comparison: setting 1.5 on a full picture changes nothing and
            // marks nothing.
            value = Math.Clamp(value, 0, 1);
            if (fill == value)
            {
                return;
            }

            fill = value;
            MarkShape();
        }
    }

    public FillFrom FillFrom
    {
        get => fillFrom;
        set
        {
            fillFrom = value;
            MarkShape();
        }
    }

    public bool Flip
    {
        get => flip;
        set
        {
            if (flip == value)
            {
                return;
            }

            flip = value;
            MarkShape();
        }
    }

    public bool KeepsShape
    {
        get => keepsShape;
        set
        {
            keepsShape = value;
            MarkShape();
        }
    }

    public Material? Material
    {
        get => material;
        set
        {
            if (material == value)
            {
                return;
            }

            material = value;
            MarkShape();
        }
    }

    /// <summary>Takes the size of its sprite or texture.</summary>
    public void MakePixelPerfect() => Size = NaturalSize;

    /// <summary>
    /// A sprite decides the size even while it can't be drawn; the texture counts only without one,
    /// and with neither the size is zero.
    /// </summary>
    private Vector2 NaturalSize => sprite?.Size ?? (texture is { } t ? new Vector2(t.Width, t.Height) : default);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        sprite?.Prepare();
    }

    /// <summary>
    /// True at once when there is no drawable sprite to wait for; otherwise the sprite's own
    /// KeepReady decides.
    /// </summary>
    protected internal override bool GetReady() => sprite is not { CanBeDrawn: true } shown || shown.KeepReady();

    protected override float ContentWidth() => NaturalSize.X;
    protected override float ContentHeight()
    {
        var natural = NaturalSize;
        // One given side keeps the proportions.
        return FixedWidth > 0 && natural.X > 0 && !IsSliced ? natural.Y * FixedWidth / natural.X : natural.Y;
    }

    /// <summary>
    /// The border test applies to all three modes, as "or" joins the patterns before "&amp;&amp;"
    /// is evaluated: even Sliced only slices a sprite that has borders.
    /// </summary>
    private bool IsSliced => mode is PictureMode.Sliced or PictureMode.Automatic or PictureMode.Filled && sprite is { HasBorder: true };

    protected internal override bool CanStretch => IsSliced || mode is PictureMode.Tiled;

    protected internal override void Draw(WidgetShape shape)
    {
        var box = LocalBox;
        if (box.Width <= 0 || box.Height <= 0)
        {
            return;
        }

        var packed = Color.Packed;
        if (sprite is { CanBeDrawn: true })
        {
            if (keepsShape)
            {
                // The box shrinks before anything is derived from it, so mirroring and filling
                // work on the fitted rectangle.
                box = Within(box, sprite.Size);
            }

            // Filled has no fit of its own: it is sliced or stretched by its borders, and the part
            // to show is passed separately as Shown(box).
            var fit = mode is PictureMode.Tiled ? SpriteFit.Tiled : IsSliced ? SpriteFit.Sliced : SpriteFit.Stretched;
            shape.Use(material, sprite.Texture).Add(sprite, Mirror(box), box, Shown(box), fit, packed);
        }
        else if (texture.IsAlive())
        {
            if (keepsShape)
            {
                box = Within(box, new Vector2(texture.Width, texture.Height));
            }

            // A texture is drawn as one quad with its full range of coordinates; mode and fill
            // aren't consulted here.
            shape.Use(material, texture).AddQuad(Mirror(box), box, new Vector4(0, 0, 1, 1), packed);
        }
    }

    /// <summary>
    /// Maps x to Left + Right - x: in a box from 10 to 30, 10 becomes 30 and 30 becomes 10, so the
    /// picture turns over within the same room.
    /// </summary>
    private Matrix3x2 Mirror(in Box box) => flip ? new Matrix3x2(-1, 0, 0, 1, box.Left + box.Right, 0) : Matrix3x2.Identity;

    /// <summary>
    /// Moves only the side opposite to where the filling begins: with a fill of 0.25 from the left,
    /// a box from 0 to 200 is shown from 0 to 50.
    /// </summary>
    private Box Shown(in Box box) => mode is not PictureMode.Filled ? box : fillFrom switch
    {
        FillFrom.Right => box with { Left = box.Right - box.Width * fill },
        FillFrom.Bottom => box with { Top = box.Bottom + box.Height * fill },
        FillFrom.Top => box with { Bottom = box.Top - box.Height * fill },
        _ => box with { Right = box.Left + box.Width * fill },
    };

    /// <summary>The largest rectangle of these proportions in the middle of another.</summary>
    private static Box Within(in Box box, Vector2 shape)
    {
        // Without a positive size there are no proportions to keep, and the scale below would
        // divide by zero.
        if (shape.X <= 0 || shape.Y <= 0)
        {
            return box;
        }

        // The tighter side decides: 100 by 50 in a box of 200 by 200 gives min(2, 4) = 2, so 200
        // by 100 around the centre.
        var scale = MathF.Min(box.Width / shape.X, box.Height / shape.Y);
        var half = shape * scale / 2;
        var center = box.Center;
        return new Box(center.X - half.X, center.Y - half.Y, center.X + half.X, center.Y + half.Y);
    }
}
