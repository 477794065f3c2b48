/*
 * Shows a single sprite in one of three ways: bent by a mesh, at its own size, or fitted into a
 * given size. LocalBounds and Draw choose between these by the same tests in the same order, mesh
 * first and then size, so a change to one needs the same change in the other. The base class
 * checks IsEmpty before it calls Prepare, and both Prepare and Draw rely on that for a sprite that
 * isn't null.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Draws one sprite. Without one it draws nothing.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored("What it shows.", Optional = true)] private Sprite? sprite;
    [Authored("Multiplied with the sprite's colours.")] private Color color = Color.White;
    [Authored("Mirrors the sprite around its pivot, left to right.")] private bool flipX;
    [Authored("Mirrors the sprite around its pivot, top to bottom.")] private bool flipY;
    [Authored("How the sprite fills a size that isn't its own.")] private SpriteFit fit;
    [Authored("Width and height in units; 0: the sprite's own.")] private Vector2 size;

    public Sprite? Sprite
    {
        get => sprite.Alive();
        set => sprite = value;
    }

    public Color Color
    {
        get => color;
        set => color = value;
    }

    public bool FlipX
    {
        get => flipX;
        set => flipX = value;
    }

    public bool FlipY
    {
        get => flipY;
        set => flipY = value;
    }

    public SpriteFit Fit
    {
        get => fit;
        set => fit = value;
    }

    /// <summary>Width and height in units; 0: the sprite's own.</summary>
    public Vector2 Size
    {
        get => size;
        set => size = value;
    }

    /// <summary>Bends the sprite; flips and size don't count then. Belongs to this renderer alone: copies start without one.</summary>
    public SpriteMesh? Mesh { get; set; }

    protected override bool IsEmpty => sprite is null || !sprite.CanBeDrawn;

    protected override Box LocalBounds
    {
        get
        {
            // Bounds can be asked for at any time, without the check of IsEmpty, so a missing
            // sprite is handled here.
            if (sprite is null)
            {
                return default;
            }

            if (Mesh is not null)
            {
                return Mesh.Bounds;
            }

            // Only (0, 0) stands for the sprite's own size.
            var box = size == default ? sprite.Picture : Sized(sprite);
            if (flipX)
            {
                // The edges change places as well as signs, so Left stays the smaller one: -1 to 3
                // becomes -3 to 1.
                box = box with { Left = -box.Right, Right = -box.Left };
            }

            if (flipY)
            {
                box = box with { Bottom = -box.Top, Top = -box.Bottom };
            }

            return box;
        }
    }

    protected override void Prepare() => sprite!.Prepare();

    private Box Sized(Sprite shown)
    {
        // The pivot is a share of the size and ends up at the origin. A pivot of (0.5, 0) with a
        // size of (4, 2) gives a box from (-2, 0) to (2, 2).
        var corner = -shown.Pivot * size;
        return new Box(corner.X, corner.Y, corner.X + size.X, corner.Y + size.Y);
    }

    protected override void Draw(Painter painter)
    {
        var material = SharedMaterial;
        var geometry = painter.Use(material, sprite!.Texture);
        // White leaves a colour as it is, so the multiplication can be left out.
        var packed = material.Color == Color.White ? color.Packed : (color * material.Color).Packed;
        if (Mesh is not null)
        {
            Mesh.Add(geometry, sprite, Object.WorldMatrix, packed);
            return;
        }

        if (size == default)
        {
            geometry.Add(sprite, Object.WorldMatrix, packed, flipX, flipY);
            return;
        }

        var box = Sized(sprite);
        var place = Object.WorldMatrix;
        if (flipX || flipY)
        {
            // The mirror comes first in the product, so it works around the pivot before the
            // object's place is applied. For an object at x = 10, a point at 1 lands at 9; the
            // other way round it would land at -11.
            place = Matrix3x2.CreateScale(flipX ? -1 : 1, flipY ? -1 : 1) * place;
        }

        geometry.Add(sprite, place, box, fit, packed);
    }
}
