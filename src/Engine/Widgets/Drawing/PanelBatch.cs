using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Shapes of one panel that are drawn in one go: same material, same texture, one render queue.</summary>
internal sealed class PanelBatch(Panel panel) : IDrawable
{
    private readonly int serial = DrawOrder.NextSerial();

    public readonly Geometry Geometry = new();
    public Material? Material;
    public Texture? Texture;
    public int Queue;

    /// <summary>Queues left free above it; such a batch has no shapes of its own.</summary>
    public int Room;

    // The pieces that it consists of, as a chain, and the rectangle around them.
    public int FirstPiece, LastPiece;
    public Box Bounds;
    private bool isShown;

    public void Begin(Material? material, Texture? texture, int room)
    {
        (Material, Texture, Room) = (material, texture, room);
        FirstPiece = LastPiece = -1;
        Geometry.Clear();
    }

    public void Show(bool isShown)
    {
        if (this.isShown == isShown)
        {
            return;
        }

        this.isShown = isShown;
        if (isShown)
        {
            Drawables.Add(this);
        }
        else
        {
            Drawables.Remove(this);
        }
    }

    public bool IsSeen(in Sight sight, out DrawOrder order)
    {
        order = new DrawOrder(SortingLayers.Default, 0, Queue, panel.Object.WorldZ, serial);
        return Texture.IsAlive() && sight.Has(panel.Object.Layer);
    }

    public void Draw(Painter painter)
    {
        var (place, strength) = panel.Seen;
        var alpha = (uint)(strength * 256 + 0.5f);
        if (alpha == 0)
        {
            return;
        }

        painter.Clip = panel.WorldClip;
        var source = Geometry.Vertices;
        painter.Use(Material, Texture!).Add(source.Length, Geometry.Indices.Length, out var vertices, out var indices, out var first);
        for (var i = 0; i < source.Length; i++)
        {
            vertices[i] = source[i];
            vertices[i].Position = Vector2.Transform(source[i].Position, place);
            if (alpha < 256)
            {
                vertices[i].Color = Faded(source[i].Color, alpha);
            }
        }

        var corners = Geometry.Indices;
        for (var i = 0; i < corners.Length; i++)
        {
            indices[i] = corners[i] + first;
        }

        painter.Clip = ClipRegion.None;
    }

    /// <summary>A packed colour with its alpha multiplied; 256 leaves it as it is.</summary>
    public static uint Faded(uint color, uint alpha) => color & 0xFFFFFF | (color >> 24) * alpha >> 8 << 24;
}
