using System.Numerics;
using System.Runtime.InteropServices;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// One drawing of a movement: the corners of all its pieces, worked out once. To draw it they are only moved to their place.
/// Main thread only, because all drawings are worked out on the same sheet.
/// </summary>
public sealed class FigureFrame
{
    /// <summary>So far from the figure's place a corner can be kept, in units. What reaches further would be squashed at the edge.</summary>
    public const float Room = short.MaxValue * Corner.Step;

    private static readonly Draft draft = new();
    private static readonly LimbMesh limbMesh = new();
    private static readonly List<(Slot Slot, Sprite Sprite, bool IsFlipped)> shown = [];

    private readonly Run[] runs;

    /// <param name="isSmall">For figures so small that limbs need only a few corners.</param>
    public FigureFrame(FigureLooks looks, Clip clip, float seconds, View view, bool isMirrored, bool hasShadow, bool isSmall = false)
    {
        var pose = PoseOf(looks, clip, seconds, view);
        var stance = new Stance(pose, looks.Stature, view == View.Back);
        Choose(looks, pose, view, isMirrored, hasShadow);
        foreach (var (slot, sprite, isFlipped) in shown)
        {
            var place = stance[slot.Bone];
            var half = new Vector2(sprite.Area.Width, sprite.Area.Height) / sprite.PixelsPerUnit / 2;
            if (slot.Limb is not { } limb)
            {
                draft.AddPicture(sprite, half, Matrix3x2.CreateScale(isFlipped ? -1 : 1, 1) * Matrix3x2.CreateTranslation(slot.X, slot.Y) * place);
            }
            else if (stance.PartOf(slot) is { } part)
            {
                var middle = new Vector2(slot.X, slot.Y);
                limbMesh.Fill(limb, stance.FoldOf(slot.Bone), middle - half, middle + half, part);
                draft.AddLimb(sprite, half, middle, limbMesh, isSmall ? Lattice.Small : Lattice.Full, place);
            }
        }

        runs = draft.End();
    }

    /// <summary>Has the pictures of a drawing decoded, and then fetches them all. True once it can be made without a wait.</summary>
    public static bool Prepare(FigureLooks looks, Clip clip, float seconds, View view, bool isMirrored, bool hasShadow)
    {
        Choose(looks, PoseOf(looks, clip, seconds, view), view, isMirrored, hasShadow);
        var isReady = true;
        foreach (var (_, sprite, _) in shown)
        {
            isReady &= sprite.KeepReady(isPart: true);
        }

        return isReady;
    }

    private static Pose PoseOf(FigureLooks looks, Clip clip, float seconds, View view)
    {
        var pose = clip.At(seconds, view);
        looks.Motion?.Join(pose, clip.Seconds);
        return pose;
    }

    /// <summary>Finds what is seen of the figure.</summary>
    private static void Choose(FigureLooks looks, Pose pose, View view, bool isMirrored, bool hasShadow)
    {
        shown.Clear();
        var slots = Slots.Of(view);
        for (var i = 0; i < slots.Count; i++)
        {
            var slot = slots[i];
            if ((slot.Bone != Bone.Ground || hasShadow) && slot.IsDrawn(pose) && looks.Picture(slot, pose, isMirrored, out var isFlipped) is { } sprite)
            {
                // Pictures that have to be decoded first are so all at once.
                sprite.Prepare();
                shown.Add((slot, sprite, isFlipped));
            }
        }
    }

    /// <summary>False when a picture was put away meanwhile, for want of being seen: the drawing must be made anew.</summary>
    public bool IsWhole
    {
        get
        {
            foreach (var run in runs)
            {
                if (run.Texture.IsDestroyed)
                {
                    return false;
                }
            }

            return true;
        }
    }

    /// <summary>The place takes a point of the figure, whose y points down, to where it is drawn.</summary>
    public void Draw(IShapes shape, in Matrix3x2 place, uint color)
    {
        var (tint, alpha) = (color & 0xFFFFFF, color >> 24);
        var placeOfCorner = Matrix3x2.CreateScale(Corner.Step) * place;
        foreach (var run in runs)
        {
            shape.Use(null, run.Texture).Add(run.Corners.Length, run.Indices.Length, out var vertices, out var indices, out var first);
            for (var i = 0; i < vertices.Length; i++)
            {
                ref readonly var corner = ref run.Corners[i];
                vertices[i] = new Vertex(Vector2.Transform(corner.Position, placeOfCorner), corner.Texture, tint | (corner.Solidity * alpha / 255 << 24));
            }

            for (var i = 0; i < indices.Length; i++)
            {
                indices[i] = first + run.Indices[i];
            }
        }
    }

    /// <summary>Neighbours of one texture.</summary>
    private sealed record Run(Texture Texture, Corner[] Corners, ushort[] Indices);

    /// <summary>A corner takes half the room of what is drawn, because hundreds of drawings are kept.</summary>
    /// <param name="solidity">From 0 to 255.</param>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private readonly struct Corner(Vector2 position, Vector2 texture, byte solidity)
    {
        /// <summary>The step in which places are kept: fine enough for the largest figures, and 1024 units to each side.</summary>
        public const float Step = 1 / 32f;

        private readonly short x = Place(position.X), y = Place(position.Y);
        private readonly ushort textureX = Share(texture.X), textureY = Share(texture.Y);

        public readonly byte Solidity = solidity;

        /// <summary>In steps, from the figure's place.</summary>
        public Vector2 Position => new(x, y);

        public Vector2 Texture => new Vector2(textureX, textureY) / ushort.MaxValue;

        private static short Place(float units) => (short)Math.Clamp(MathF.Round(units / Step), short.MinValue, short.MaxValue);

        private static ushort Share(float part) => (ushort)Math.Clamp(MathF.Round(part * ushort.MaxValue), 0, ushort.MaxValue);
    }

    /// <summary>Which rows and columns of a limb's points are used.</summary>
    private sealed class Lattice(int[] rows, int[] columns)
    {
        public static readonly Lattice Full = new([.. Enumerable.Range(0, LimbMesh.Rows)], [.. Enumerable.Range(0, LimbMesh.Columns)]);

        /// <summary>Keeps the rows at which only one half of a limb begins.</summary>
        public static readonly Lattice Small = new([0, 1, 3, 4, 6, 8, 9, 12, 16, 17], [0, 1, 3, 5, 6]);

        public readonly int[] Rows = rows, Columns = columns;
    }

    private sealed class Draft
    {
        /// <summary>The drawings of a movement differ in their corners, but seldom in how those are joined.</summary>
        private static readonly Dictionary<int, ushort[]> lastOfLength = [];

        private readonly List<Run> runs = [];
        private readonly List<Corner> corners = [];
        private readonly List<ushort> indices = [];
        private Texture? texture;

        public void AddPicture(Sprite sprite, Vector2 half, in Matrix3x2 place)
        {
            var picture = Begin(sprite);
            var first = corners.Count;
            corners.Add(new(Vector2.Transform(-half, place), new(picture.X, picture.Y), 255));
            corners.Add(new(Vector2.Transform(new(half.X, -half.Y), place), new(picture.Z, picture.Y), 255));
            corners.Add(new(Vector2.Transform(new(-half.X, half.Y), place), new(picture.X, picture.W), 255));
            corners.Add(new(Vector2.Transform(half, place), new(picture.Z, picture.W), 255));
            AddFace(first, first + 1, first + 2, first + 3);
        }

        public void AddLimb(Sprite sprite, Vector2 half, Vector2 middle, LimbMesh mesh, Lattice lattice, in Matrix3x2 place)
        {
            var picture = Begin(sprite);
            var first = corners.Count;
            var scale = new Vector2(picture.Z - picture.X, picture.W - picture.Y) / (half * 2);
            foreach (var row in lattice.Rows)
            {
                foreach (var column in lattice.Columns)
                {
                    var i = row * LimbMesh.Columns + column;
                    var texturePlace = new Vector2(picture.X, picture.Y) + (mesh.Rest[i] - middle + half) * scale;
                    corners.Add(new(Vector2.Transform(mesh.Folded[i], place), texturePlace, (byte)(mesh.Solid[i] * 255)));
                }
            }

            var width = lattice.Columns.Length;
            for (var row = 0; row < lattice.Rows.Length - 1; row++)
            {
                for (var column = 0; column < width - 1; column++)
                {
                    var corner = first + row * width + column;
                    AddFace(corner, corner + 1, corner + width, corner + width + 1);
                }
            }
        }

        /// <summary>Takes the drawing off the sheet.</summary>
        public Run[] End()
        {
            EndRun();
            Run[] done = [.. runs];
            runs.Clear();
            texture = null;
            return done;
        }

        private void EndRun()
        {
            if (texture is not null && corners.Count > 0)
            {
                runs.Add(new Run(texture, [.. corners], Shared(indices)));
            }

            corners.Clear();
            indices.Clear();
        }

        private static ushort[] Shared(List<ushort> indices) =>
            lastOfLength.TryGetValue(indices.Count, out var known) && known.AsSpan().SequenceEqual(CollectionsMarshal.AsSpan(indices)) ? known : lastOfLength[indices.Count] = [.. indices];

        /// <summary>The sprite's place in its texture, from 0 to 1.</summary>
        private Vector4 Begin(Sprite sprite)
        {
            if (sprite.Texture != texture)
            {
                EndRun();
                texture = sprite.Texture;
            }

            var area = sprite.Area;
            return new Vector4(area.Left, area.Top, area.Right, area.Bottom) / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
        }

        /// <summary>One by one: a list takes several only from an array.</summary>
        private void AddFace(int a, int b, int c, int d)
        {
            indices.Add((ushort)a);
            indices.Add((ushort)b);
            indices.Add((ushort)c);
            indices.Add((ushort)b);
            indices.Add((ushort)d);
            indices.Add((ushort)c);
        }
    }
}
