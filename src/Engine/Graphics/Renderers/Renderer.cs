namespace Marrowby.Engine;

/// <summary>A component that draws something at its object's place.</summary>
[Element]
public abstract class Renderer : Component, IDrawable
{
    [Authored("Name of the sorting layer.")] private string sortingLayer = "Default";
    [Authored("Order within the sorting layer; higher ones lie above.")] private int sortingOrder;
    [Authored("Drawn with this instead of the plain sprite material.", Optional = true)] private protected Material? material;

    private readonly int serial = DrawOrder.NextSerial();
    private string? readLayer;
    private int layerNumber;
    private bool ownsMaterial;
    private int seenPlacement = -1;
    private Box local, bounds;

    /// <summary>Throws <see cref="FormatException"/> for a name that <see cref="SortingLayers"/> doesn't know.</summary>
    public string SortingLayer
    {
        get => sortingLayer;
        set
        {
            layerNumber = SortingLayers.Number(value);
            readLayer = sortingLayer = value;
        }
    }

    public int SortingOrder
    {
        get => sortingOrder;
        set => sortingOrder = value;
    }

    /// <summary>What it is drawn with. Others may share it, so read it or exchange it but don't change it.</summary>
    public Material SharedMaterial
    {
        get => material.Alive() ?? UsualMaterial;
        set
        {
            if (material == value)
            {
                return;
            }

            DropOwnMaterial();
            material = value;
        }
    }

    /// <summary>The renderer's own material: the first call makes it a copy of the shared one. It ends with the renderer.</summary>
    public Material Material
    {
        get
        {
            if (ownsMaterial && material.IsAlive())
            {
                return material;
            }

            material = new Material(SharedMaterial);
            ownsMaterial = true;
            return material;
        }
        set => SharedMaterial = value;
    }

    /// <summary>The rectangle of the world that it covers; empty while it shows nothing.</summary>
    public Box Bounds
    {
        get
        {
            var local = LocalBounds;
            if (seenPlacement == Object.PlacementVersion && local == this.local)
            {
                return bounds;
            }

            this.local = local;
            bounds = WorldBounds(local);
            seenPlacement = Object.PlacementVersion;
            return bounds;
        }
    }

    /// <summary>What it is drawn with when nothing else is said.</summary>
    protected virtual Material UsualMaterial => Engine.Material.Default;

    /// <summary>The rectangle that it covers around its own object's place.</summary>
    protected abstract Box LocalBounds { get; }

    /// <summary>The rectangle that the renderer covers in the world, from its local one.</summary>
    protected virtual Box WorldBounds(in Box local) => local.Moved(Object.WorldMatrix);

    /// <summary>Whether there is anything to draw.</summary>
    protected abstract bool IsEmpty { get; }

    /// <summary>Called while it is seen or nearly so: what takes time to be drawn may begin.</summary>
    protected virtual void Prepare() { }

    /// <inheritdoc cref="IDrawable.Draw"/>
    protected abstract void Draw(Painter painter);

    bool IDrawable.IsSeen(in Sight sight, out DrawOrder order)
    {
        var node = Object;
        order = default;
        if (!sight.Has(node.Layer) || IsEmpty || !Bounds.Overlaps(sight.Near))
        {
            return false;
        }

        Prepare();
        if (!Bounds.Overlaps(sight.View))
        {
            return false;
        }

        if (!ReferenceEquals(readLayer, sortingLayer))
        {
            SortingLayer = sortingLayer;
        }

        order = new DrawOrder(layerNumber, sortingOrder, SharedMaterial.RenderQueue, node.WorldZ, serial);
        return true;
    }

    void IDrawable.Draw(Painter painter) => Draw(painter);

    protected internal override void OnEnabled() => Drawables.Add(this);
    protected internal override void OnDisabled() => Drawables.Remove(this);
    protected internal override void OnDestroyed() => DropOwnMaterial();

    /// <summary>A copy of a renderer with a material of its own gets its own, too.</summary>
    protected internal override void OnCopied(Component source)
    {
        if (((Renderer)source).ownsMaterial)
        {
            _ = Material;
        }
    }

    private void DropOwnMaterial()
    {
        if (ownsMaterial)
        {
            material?.Destroy();
        }

        ownsMaterial = false;
        material = null;
    }
}
