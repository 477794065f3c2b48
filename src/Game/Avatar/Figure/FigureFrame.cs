/*
 * Works out one moment of a movement as a list of pieces, and draws that list wherever it is
 * wanted. The constructor does the costly part: it poses the figure, picks a picture for each slot
 * and folds the limbs. Draw then just applies the given place and colour. The pieces hold sprites
 * of the looks they were made from, so other looks need a new frame.
 */
using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>One drawing of a movement: every piece with its place, worked out once and drawn many times.</summary>
public sealed class FigureFrame
{
    private readonly List<Piece> pieces = [];

    public FigureFrame(FigureLooks looks, Clip clip, float seconds, View view, bool isMirrored, bool hasShadow)
    {
        var pose = clip.At(seconds, view);
        var stance = new Stance(pose, looks.Stature, view == View.Back);
        // The order of the slots becomes the order of drawing, so later pieces cover earlier ones.
        foreach (var slot in Slots.Of(view))
        {
            if ((slot.Bone == Bone.Ground && !hasShadow) || !slot.IsDrawn(pose) || looks.Picture(slot, pose, isMirrored, out var isFlipped) is not { } sprite)
            {
                continue;
            }

            var place = stance[slot.Bone];
            if (slot.Limb is not { } limb)
            {
                // Read from left to right: the picture is flipped about its own middle, moved to
                // its slot, and then carried along by the bone.
                pieces.Add(new(sprite, Matrix3x2.CreateScale(isFlipped ? -1 : 1, 1) * Matrix3x2.CreateTranslation(slot.X, slot.Y) * place, null));
            }
            else if (stance.PartOf(slot) is { } part)
            {
                var half = PictureSize(sprite) / 2;
                var mesh = new LimbMesh();
                // The corners are those of the unbent picture around the slot; the fold of the
                // bone bends the mesh between them.
                mesh.Fill(limb, stance.FoldOf(slot.Bone), new Vector2(slot.X, slot.Y) - half, new Vector2(slot.X, slot.Y) + half, part);
                pieces.Add(new(sprite, place, mesh) { Middle = new(slot.X, slot.Y) });
            }
        }
    }

    /// <summary>The place takes a point of the figure, whose y points down, to the widget.</summary>
    public void Draw(IShapes shape, in Matrix3x2 place, uint color)
    {
        foreach (var piece in pieces)
        {
            var geometry = shape.Use(null, piece.Sprite.Texture);
            if (piece.Mesh is { } mesh)
            {
                AddLimb(geometry, piece, mesh, piece.Place * place, color);
            }
            else
            {
                var half = PictureSize(piece.Sprite) / 2;
                geometry.AddQuad(piece.Place * place, new Box(-half.X, half.Y, half.X, -half.Y), TexturePlace(piece.Sprite), color);
            }
        }
    }

    /// <summary>
    /// Pixels become units of the figure: 200 pixels at 100 a unit make 2.
    /// </summary>
    private static Vector2 PictureSize(Sprite sprite) => new Vector2(sprite.Area.Width, sprite.Area.Height) / sprite.PixelsPerUnit;

    /// <summary>
    /// Edges as fractions of the whole texture: from 64 to 128 in a width of 256 gives 0.25 to 0.5.
    /// </summary>
    private static Vector4 TexturePlace(Sprite sprite)
    {
        var (area, texture) = (sprite.Area, sprite.Texture);
        return new(area.Left / texture.Width, area.Top / texture.Height, area.Right / texture.Width, area.Bottom / texture.Height);
    }

    private static void AddLimb(Engine.Geometry geometry, Piece piece, LimbMesh mesh, in Matrix3x2 place, uint color)
    {
        var size = PictureSize(piece.Sprite);
        var corner = piece.Middle - size / 2;
        var picture = TexturePlace(piece.Sprite);
        // How much of the texture one unit of the figure spans, so that a distance from the corner
        // can be turned into a place in the picture.
        var scale = new Vector2(picture.Z - picture.X, picture.W - picture.Y) / size;
        geometry.Add(LimbMesh.Count, LimbMesh.Indices.Length, out var vertices, out var indices, out var first);
        for (var i = 0; i < vertices.Length; i++)
        {
            // Alpha is in the top eight bits. It is weakened for each vertex, and the other 24
            // bits stay: 255 at a solidity of 0.5 gives 127.
            var alpha = (uint)((color >> 24) * mesh.Solid[i]);
            // The folded point says where the vertex is drawn, the resting one which part of the
            // picture it shows, so the picture bends with the limb.
            vertices[i] = new Vertex(
                Vector2.Transform(mesh.Folded[i], place),
                new Vector2(picture.X, picture.Y) + (mesh.Rest[i] - corner) * scale,
                (color & 0xFFFFFF) | (alpha << 24));
        }

        for (var i = 0; i < indices.Length; i++)
        {
            // The indices of the mesh count from zero, so they are moved to where its vertices
            // begin in the geometry.
            indices[i] = first + LimbMesh.Indices[i];
        }
    }

    /// <summary>
    /// Without a mesh the piece is a stiff quad, whose slot offset is already in Place. With one,
    /// the offset is in the mesh.
    /// </summary>
    private sealed record Piece(Sprite Sprite, Matrix3x2 Place, LimbMesh? Mesh)
    {
        /// <summary>
        /// Set for limbs, where AddLimb needs it to find the corner of the unbent picture.
        /// </summary>
        public Vector2 Middle { get; init; }
    }
}
