using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Gathers the shapes of its widgets into few batches. A widget joins an earlier batch of its texture and material when
/// nothing drawn in between lies under it, so pictures and texts that take turns still make few batches.
/// </summary>
public sealed partial class Panel
{
    private struct Entry
    {
        public Widget Widget;
        public int Parent;
        /// <summary>Place in the panel, without and with the shifts of the widgets above.</summary>
        public Matrix3x2 Pure, Place;
        public Vector2 Shift;
        public float Alpha;
    }

    /// <summary>A run of one widget, placed in the panel.</summary>
    private struct Piece
    {
        public int Entry, Run, Next;
        public Box Bounds;
    }

    internal int Order;
    internal long Sequence;

    private Entry[] entries = [];
    private long[] order = [];
    private Piece[] pieces = [];
    private int entryCount, pieceCount;
    private bool isOrderStale = true, areShapesStale = true;

    /// <summary>Seconds for which a panel that has just come may wait for its pictures.</summary>
    private const double Patience = 0.5;

    /// <summary>It has been drawn since it was last switched on.</summary>
    private bool hasAppeared;

    /// <summary>False while it waits for its pictures.</summary>
    public bool HasAppeared => hasAppeared;

    private double cameAt;

    /// <summary>The frame in which it was drawn first.</summary>
    private long appearedIn = -1;

    /// <summary>The last frame in which something was missing in this panel, or in one within it.</summary>
    private long lastMissing;

    private readonly List<PanelBatch> batches = [];
    private int batchCount;

    /// <summary>Calls to the graphics driver that the panel takes by itself.</summary>
    public int BatchCount => batchCount;

    /// <summary>Rises whenever something in the panel was drawn anew.</summary>
    public int ContentVersion { get; private set; }

    /// <summary>How many render queues it takes.</summary>
    internal int QueueCount { get; private set; }

    internal void MarkOrder() => isOrderStale = true;
    internal void MarkShapes() => areShapesStale = true;

    /// <summary>Draws everything anew at the end of this frame.</summary>
    public void Refresh()
    {
        isOrderStale = true;
        areShapesStale = true;
    }

    internal void RedrawAll()
    {
        areShapesStale = true;
        for (var i = 0; i < entryCount; i++)
        {
            entries[i].Widget.IsShapeStale = true;
        }
    }

    internal void Rebuild()
    {
        (seenPlace, seenAlpha) = (Object.WorldMatrix, FinalAlpha);
        if (HasLostTextures())
        {
            RedrawAll();
        }

        if (isOrderStale)
        {
            Collect();
        }
        else if (!HaveWidgetsMoved() && !areShapesStale)
        {
            return;
        }

        isOrderStale = areShapesStale = false;
        if (!hasAppeared && !CanAppear())
        {
            areShapesStale = true;
            return;
        }

        if (!hasAppeared)
        {
            (hasAppeared, appearedIn) = (true, FrameClock.Count);
        }

        ContentVersion++;
        Place();
        Gather();
        Write();
    }

    /// <summary>
    /// Begins anew to wait for pictures, unless a scene begins with this panel: nothing else would cover the window. What panels within a new
    /// one need is known only after this frame.
    /// </summary>
    private void Come()
    {
        cameAt = FrameClock.Time;
        isLeaving = false;
        hasAppeared = Host.Current is not { HasPlayer: true } || cameAt == Scenes.Current.BegunAt;
        lastMissing = entryCount == 0 ? FrameClock.Count : 0;
    }

    /// <summary>
    /// A screen opens as a whole, with all panels within it, once its pictures are there. To fetch them all within the frame that made the
    /// screen would hold up everything that moves.
    /// </summary>
    private bool CanAppear()
    {
        // A picture that was asked for just now must not leave a hole in the screen that has waited for all others.
        if (ParentPanel is { } around && around.appearedIn == FrameClock.Count)
        {
            return true;
        }

        var whole = this;
        while (whole.ParentPanel is { hasAppeared: false } up)
        {
            whole = up;
        }

        for (var i = 0; i < entryCount; i++)
        {
            if (!entries[i].Widget.GetReady())
            {
                whole.lastMissing = FrameClock.Count;
            }
        }

        return whole.lastMissing < FrameClock.Count - 1 || FrameClock.Time - whole.cameAt > Patience;
    }

    /// <summary>Switched off or destroyed, but still drawn, because what comes in its place waits for its pictures.</summary>
    private bool isLeaving;

    /// <summary>
    /// Place and alpha of the last frame in which it was on. Whatever moved or faded it lets go of it when it is switched off, so by
    /// then it stands there whole again.
    /// </summary>
    private Matrix3x2 seenPlace;
    private float seenAlpha;

    /// <summary>Where and how strongly to draw it: one that leaves stays as it was last seen.</summary>
    internal (Matrix3x2 Place, float Alpha) Seen => isLeaving ? (seenPlace, seenAlpha) : (Object.WorldMatrix, FinalAlpha);

    /// <summary>
    /// Is drawn no longer, unless another panel comes in its place and can't be seen yet: what lies below both would flash up. One that
    /// has faded away is gone already.
    /// </summary>
    private void Leave()
    {
        if (hasAppeared && batchCount > 0 && seenAlpha >= FinalAlpha && Host.Current is { HasPlayer: true })
        {
            isLeaving = true;
            Panels.Leaving.Add(this);
        }
        else
        {
            HideBatches();
        }
    }

    /// <summary>True once it has gone for good, or has come back.</summary>
    internal bool EndLeaving()
    {
        if (isLeaving && IsBeingReplaced())
        {
            return false;
        }

        if (isLeaving)
        {
            HideBatches();
        }

        isLeaving = false;
        return true;
    }

    /// <summary>Something else comes in its place, and waits for its pictures.</summary>
    internal bool IsBeingReplaced()
    {
        // One that only holds other panels has nothing to leave behind, but goes with them.
        var whole = this;
        while (whole.ParentPanel is { IsActiveAndEnabled: false } up)
        {
            whole = up;
        }

        foreach (var panel in Panels.All)
        {
            if (!panel.hasAppeared && panel.ParentPanel == whole.ParentPanel)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Whether a picture of this panel was freed because it hadn't been shown for long. Drawing the panel anew brings it
    /// back.
    /// </summary>
    private bool HasLostTextures()
    {
        for (var i = 0; i < batchCount; i++)
        {
            if (batches[i].Texture is { IsDestroyed: true })
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>A widget that was hidden meanwhile is in no batch, and still has the shape from before.</summary>
    private static bool HasLostTexture(Widget widget)
    {
        for (var i = 0; i < widget.Shape.RunCount; i++)
        {
            if (widget.Shape[i].Texture.IsDestroyed)
            {
                return true;
            }
        }

        return false;
    }

    // ---- Which widgets, in which order

    private void Collect()
    {
        for (var i = 0; i < entryCount; i++)
        {
            entries[i].Widget.LeaveOrder(this);
        }

        entryCount = 0;
        Collect(Object, -1, isTop: true);
        if (order.Length < entryCount)
        {
            order = new long[entries.Length];
        }
        // Depth first, then the tree: the index in the lower half keeps the sort stable.
        for (var i = 0; i < entryCount; i++)
        {
            order[i] = (long)entries[i].Widget.Depth << 32 | (uint)i;
        }

        Array.Sort(order, 0, entryCount);
        for (var i = 0; i < entryCount; i++)
        {
            entries[(int)order[i]].Widget.Order = i;
        }
    }

    private void Collect(SceneObject node, int parent, bool isTop)
    {
        // A panel draws the widget of its own object, too, also if it is the younger one.
        if (!isTop && node.GetComponent<Panel>() is not null)
        {
            return;
        }

        foreach (var component in node.Components)
        {
            if (component is not Widget { IsActiveAndEnabled: true } widget)
            {
                continue;
            }

            if (entryCount == entries.Length)
            {
                Array.Resize(ref entries, Math.Max(16, entryCount * 2));
            }

            entries[entryCount] = new Entry { Widget = widget, Parent = parent };
            widget.SeenPlacement = -1;
            widget.JoinPanel(this);
            parent = entryCount++;
        }

        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.GetChild(i);
            if (child.IsActive)
            {
                Collect(child, parent, isTop: false);
            }
        }
    }

    // ---- Where they are

    private bool HaveWidgetsMoved()
    {
        var moved = false;
        for (var i = 0; i < entryCount; i++)
        {
            moved |= entries[i].Widget.SeenPlacement != entries[i].Widget.Object.PlacementVersion;
        }

        if (!moved)
        {
            return false;
        }

        if (!TryGetInverse(out var back))
        {
            return false;
        }
        // When the panel itself moved, everything in it did, and nothing within it.
        for (var i = 0; i < entryCount; i++)
        {
            ref var entry = ref entries[i];
            var place = PlaceOf(i, back);
            if (!IsNear(entry.Pure, place))
            {
                return true;
            }

            entry.Widget.SeenPlacement = entry.Widget.Object.PlacementVersion;
        }

        return false;
    }

    private bool TryGetInverse(out Matrix3x2 back) => Matrix3x2.Invert(Object.WorldMatrix, out back);

    private Matrix3x2 PlaceOf(int index, in Matrix3x2 back)
    {
        ref var entry = ref entries[index];
        return entry.Widget.Object.WorldMatrix * back;
    }

    private static bool IsNear(in Matrix3x2 a, in Matrix3x2 b) =>
        MathF.Abs(a.M31 - b.M31) < 0.02f && MathF.Abs(a.M32 - b.M32) < 0.02f &&
        MathF.Abs(a.M11 - b.M11) < 1e-4f && MathF.Abs(a.M12 - b.M12) < 1e-4f && MathF.Abs(a.M21 - b.M21) < 1e-4f && MathF.Abs(a.M22 - b.M22) < 1e-4f;

    private void Place()
    {
        // A panel shrunk to nothing shows nothing; its widgets are placed when it grows again.
        if (!TryGetInverse(out var back))
        {
            back = Matrix3x2.Identity;
        }

        for (var i = 0; i < entryCount; i++)
        {
            ref var entry = ref entries[i];
            var widget = entry.Widget;
            entry.Pure = PlaceOf(i, back);
            widget.SeenPlacement = widget.Object.PlacementVersion;
            entry.Alpha = 1;
            entry.Shift = Vector2.Zero;
            if (entry.Parent >= 0)
            {
                ref var parent = ref entries[entry.Parent];
                entry.Alpha = parent.Alpha * parent.Widget.Alpha;
                entry.Shift = parent.Shift + Vector2.TransformNormal(parent.Widget.ContentShift, parent.Place);
            }

            entry.Place = entry.Pure;
            entry.Place.Translation += entry.Shift;
            if (!widget.IsShapeStale && !HasLostTexture(widget))
            {
                continue;
            }

            widget.IsShapeStale = false;
            widget.Shape.Clear();
            widget.Draw(widget.Shape);
            widget.Shape.Measure();
        }
    }

    // ---- Batches

    private void Gather()
    {
        batchCount = pieceCount = 0;
        for (var i = 0; i < entryCount; i++)
        {
            var index = (int)order[i];
            ref var entry = ref entries[index];
            var widget = entry.Widget;
            var shape = widget.Shape;
            widget.BatchIndex = -1;
            for (var r = 0; r < shape.RunCount; r++)
            {
                var run = shape[r];
                if (run.Geometry.IsEmpty || run.Texture.IsDestroyed)
                {
                    continue;
                }

                var bounds = Around(run.Bounds, entry.Place);
                widget.BatchIndex = BatchFor(run.Material, run.Texture, bounds);
                AddPiece(widget.BatchIndex, index, r, bounds);
            }

            if (widget.Room <= 0)
            {
                continue;
            }
            // What stands in the widget needs queues of its own here; whatever overlaps it later must go above.
            widget.BatchIndex = NewBatch(null, null, widget.Room);
            AddPiece(widget.BatchIndex, index, -1, Around(widget.LocalBox, entry.Place));
        }
    }

    private int BatchFor(Material? material, Texture texture, in Box bounds)
    {
        for (var i = batchCount - 1; i >= 0; i--)
        {
            var batch = batches[i];
            if (batch.Texture == texture && batch.Material == material)
            {
                return i;
            }

            if (batch.Bounds.Overlaps(bounds) && OverlapsPiece(batch, bounds))
            {
                break;
            }
        }

        return NewBatch(material, texture, 0);
    }

    private bool OverlapsPiece(PanelBatch batch, in Box bounds)
    {
        for (var i = batch.FirstPiece; i >= 0; i = pieces[i].Next)
        {
            if (pieces[i].Bounds.Overlaps(bounds))
            {
                return true;
            }
        }

        return false;
    }

    private int NewBatch(Material? material, Texture? texture, int room)
    {
        if (batchCount == batches.Count)
        {
            batches.Add(new PanelBatch(this));
        }

        batches[batchCount].Begin(material, texture, room);
        return batchCount++;
    }

    private void AddPiece(int batchIndex, int entry, int run, in Box bounds)
    {
        if (pieceCount == pieces.Length)
        {
            Array.Resize(ref pieces, Math.Max(16, pieceCount * 2));
        }

        pieces[pieceCount] = new Piece { Entry = entry, Run = run, Next = -1, Bounds = bounds };
        var batch = batches[batchIndex];
        if (batch.LastPiece < 0)
        {
            batch.FirstPiece = pieceCount;
            batch.Bounds = bounds;
        }
        else
        {
            pieces[batch.LastPiece].Next = pieceCount;
            batch.Bounds = batch.Bounds.Join(bounds);
        }

        batch.LastPiece = pieceCount++;
    }

    private static Box Around(in Box box, in Matrix3x2 place)
    {
        if (place.M12 == 0 && place.M21 == 0 && place is { M11: > 0, M22: > 0 })
        {
            return new Box(box.Left * place.M11 + place.M31, box.Bottom * place.M22 + place.M32, box.Right * place.M11 + place.M31, box.Top * place.M22 + place.M32);
        }

        var a = Vector2.Transform(new Vector2(box.Left, box.Bottom), place);
        var b = Vector2.Transform(new Vector2(box.Left, box.Top), place);
        var c = Vector2.Transform(new Vector2(box.Right, box.Top), place);
        var d = Vector2.Transform(new Vector2(box.Right, box.Bottom), place);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Box(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Writes the shapes into their batches, placed in the panel and faded by the widgets above them.</summary>
    private void Write()
    {
        for (var i = 0; i < batchCount; i++)
        {
            var batch = batches[i];
            for (var p = batch.FirstPiece; p >= 0; p = pieces[p].Next)
            {
                if (pieces[p].Run < 0)
                {
                    continue;
                }

                ref var entry = ref entries[pieces[p].Entry];
                var source = entry.Widget.Shape[pieces[p].Run].Geometry;
                var alpha = (uint)(Math.Clamp(entry.Alpha, 0, 1) * 256 + 0.5f);
                batch.Geometry.Add(source.VertexCount, source.IndexCount, out var vertices, out var indices, out var first);
                source.Vertices.CopyTo(vertices);
                foreach (ref var vertex in vertices)
                {
                    vertex.Position = Vector2.Transform(vertex.Position, entry.Place);
                    if (alpha < 256)
                    {
                        vertex.Color = PanelBatch.Faded(vertex.Color, alpha);
                    }
                }

                var corners = source.Indices;
                for (var c = 0; c < corners.Length; c++)
                {
                    indices[c] = corners[c] + first;
                }
            }

            batch.Show(!batch.Geometry.IsEmpty);
        }

        for (var i = batchCount; i < batches.Count; i++)
        {
            batches[i].Show(false);
        }
    }

    internal void HideBatches()
    {
        foreach (var batch in batches)
        {
            batch.Show(false);
        }
    }

    // ---- Queues

    internal void AssignQueues()
    {
        var queue = startingQueue;
        for (var i = 0; i < batchCount; i++)
        {
            batches[i].Queue = queue;
            queue += 1 + batches[i].Room;
        }

        QueueCount = queue - startingQueue;
        for (var i = 0; i < entryCount; i++)
        {
            var widget = entries[i].Widget;
            widget.RenderQueue = widget.BatchIndex < 0 ? 0 : batches[widget.BatchIndex].Queue;
        }
    }
}
