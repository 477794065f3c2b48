using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>A part of a texture with the point by which it is placed and its natural size.</summary>
public sealed class Sprite : EngineObject
{
    private readonly LoosePicture? loose;
    private Texture texture;
    private int seenWidth, seenHeight;
    private Vector4 texturePlace;

    /// <param name="area">Pixels of the texture, from its upper left corner.</param>
    /// <param name="pivot">The point of the picture that lies on its object: shares of its size from the lower left corner.</param>
    /// <param name="border">What keeps its size when the sprite is drawn out, in pixels from each side.</param>
    /// <param name="margin">How many pixels shadow and outline reach beyond the box that the sprite fills.</param>
    public Sprite(Texture texture, RectangleF area, Vector2? pivot = null, float pixelsPerUnit = 1, Edges border = default, float margin = 0, string name = "")
    {
        if (pixelsPerUnit <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(pixelsPerUnit));
        }

        (this.texture, Area, Pivot, PixelsPerUnit, Border, Name) = (texture, area, pivot ?? new Vector2(0.5f), pixelsPerUnit, border, name);
        Margin = margin / pixelsPerUnit;
        var whole = new Vector2(area.Width, area.Height) / pixelsPerUnit;
        var corner = -Pivot * whole;
        Picture = new Box(corner.X, corner.Y, corner.X + whole.X, corner.Y + whole.Y);
        Bounds = new Box(Picture.Left + Margin, Picture.Bottom + Margin, Picture.Right - Margin, Picture.Top - Margin);
    }

    /// <summary>The whole texture.</summary>
    public Sprite(Texture texture, float pixelsPerUnit = 1) : this(texture, new RectangleF(0, 0, texture.Width, texture.Height), null, pixelsPerUnit, name: texture.Name) { }

    /// <summary>A picture that gets its place in a texture when it is drawn.</summary>
    internal Sprite(LoosePicture picture, Vector2? pivot, float pixelsPerUnit, Edges border, float margin, string name)
        : this(Texture.White, new RectangleF(default, picture.Size), pivot, pixelsPerUnit, border, margin, name) => loose = picture;

    /// <summary>Asked for only to draw it: before that there may be none yet.</summary>
    public Texture Texture
    {
        get
        {
            if (loose is null)
            {
                return texture;
            }

            var page = loose.Show(out var place);
            if (page == texture)
            {
                return page;
            }

            texture = page;
            Area = new RectangleF(place, Area.Size);
            seenWidth = 0;
            return page;
        }
    }

    /// <summary>Its part of <see cref="Texture"/>, in pixels.</summary>
    public RectangleF Area { get; private set; }
    public Vector2 Pivot { get; }
    public float PixelsPerUnit { get; }
    public Edges Border { get; }
    public bool HasBorder => Border != default;

    /// <summary>How far shadow and outline reach beyond the box that the sprite fills, in units.</summary>
    public float Margin { get; }

    /// <summary>Natural size in units, without the margin.</summary>
    public Vector2 Size => new(Bounds.Width, Bounds.Height);

    /// <summary>The natural rectangle around the pivot, without the margin.</summary>
    public Box Bounds { get; }

    /// <summary>The rectangle around the pivot with the margin: all that is drawn.</summary>
    public Box Picture { get; }

    /// <summary>Left, top, right and bottom as shares of the texture.</summary>
    internal Vector4 TexturePlace
    {
        get
        {
            var texture = Texture;
            if (seenWidth == texture.Width && seenHeight == texture.Height)
            {
                return texturePlace;
            }

            (seenWidth, seenHeight) = (texture.Width, texture.Height);
            return texturePlace = new Vector4(Area.Left / seenWidth, Area.Top / seenHeight, Area.Right / seenWidth, Area.Bottom / seenHeight);
        }
    }

    /// <summary>False when the sprite or its texture is gone.</summary>
    internal bool CanBeDrawn => !IsDestroyed && (loose is not null || !texture.IsDestroyed);

    /// <summary>It will be drawn soon: whatever takes time begins now, on a worker.</summary>
    public void Prepare()
    {
        if (loose is null)
        {
            texture.Prepare();
        }
        else
        {
            loose.Prepare();
        }
    }

    /// <summary>The frame in which a picture was put where it can be drawn.</summary>
    private static long lastPut;

    /// <summary>
    /// Has it decoded on a worker, and then put where it can be drawn at once. A frame that has done much already does so for one sprite
    /// only. What isn't seen is let go of again after some seconds, so call this from frame to frame until it is. True once nothing is
    /// left to do.
    /// </summary>
    /// <param name="isPart">It is one of many that make one picture: they come together, even if the frame gets late.</param>
    public bool KeepReady(bool isPart = false)
    {
        if (Gpu.Current is not { } gpu)
        {
            return true;
        }

        if (!(loose?.IsReady ?? texture.IsReady))
        {
            Prepare();
            return false;
        }

        if (!(loose?.IsOnPage ?? texture.IsOn(gpu)))
        {
            if (!isPart && FrameClock.IsLate && lastPut == FrameClock.Count)
            {
                return false;
            }

            lastPut = FrameClock.Count;
        }

        Texture.Upload();
        Texture.See();
        return true;
    }

    /// <summary>Frees the sprite's picture even while it is shown; a texture of its own goes with it.</summary>
    internal void Unload()
    {
        if (loose is null)
        {
            texture.Destroy();
        }
        else
        {
            MarkDestroyed();
        }
    }

    /// <summary>The texture stays: other sprites may show it.</summary>
    public void Destroy() => MarkDestroyed();
}
