using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Lets figures and buildings stand in a screen as if they were widgets: right above the widget that holds them, cut off
/// where its list is, and faded and tinted with everything above them. It works on copies of their materials, so the same
/// things elsewhere don't change.
/// </summary>
[LateRank(LateRanks.FiguresInScreens)]
public class WidgetOverlapLeaf : Component
{
    private readonly List<Renderer> cachedRenderers = [];
    private readonly List<Material> cachedMaterials = [];
    private readonly List<Color> ownColors = [];
    private bool isConstructed;
    private Color cachedColor = Color.White;
    private int cachedRenderQueue = Panel.DefaultQueue;
    private ClipRegion? cachedClip;

    /// <summary>Renderers were added or exchanged: they are collected anew before the next drawing.</summary>
    public bool Dirty { get; set; }

    /// <summary>Where it is drawn now.</summary>
    public int RenderQueue => cachedRenderQueue;

    /// <summary>Whether there is anything to draw.</summary>
    protected bool HasRenderers => cachedRenderers.Count > 0;

    /// <summary>Prepares everything below it. Happens by itself before the first drawing; earlier is allowed.</summary>
    public void Construct()
    {
        isConstructed = true;
        Cache();
    }

    /// <summary>The next drawing begins with <see cref="Construct"/> again.</summary>
    protected void Deconstruct() => isConstructed = false;

    /// <summary>The last word on the place among the widgets; gets the first free one above those that hold it.</summary>
    protected virtual int AdjustRenderQueue(int before) => before;

    protected override void OnStarted() => Construct();

    protected override void OnLateUpdate()
    {
        if (!isConstructed)
        {
            Construct();
        }

        if (Dirty)
        {
            Cache();
        }

        if (cachedMaterials.Count == 0)
        {
            return;
        }

        Place();
        ApplyColor(CalculateParentColor());
    }

    protected override void OnDestroyed() => DestroyMaterials();

    // ---- What there is to draw

    /// <summary>Collects all renderers and gives them copies of their materials, one for each that they share.</summary>
    private void Cache()
    {
        Dirty = false;
        foreach (var text in Util.GetAllComponents<StyledText>(Object))
        {
            // It makes its letters anew with every change.
            text.onApply = Cache;
        }

        var former = cachedMaterials.ToArray();
        var formerColors = ownColors.ToArray();
        cachedMaterials.Clear();
        ownColors.Clear();
        cachedRenderers.Clear();
        Object.GetComponentsInChildren(cachedRenderers, includeInactive: true);
        var copies = new Dictionary<Material, Material>();
        foreach (var renderer in cachedRenderers)
        {
            var source = renderer.SharedMaterial;
            if (!copies.TryGetValue(source, out var copy))
            {
                copies.Add(source, copy = new Material(source));
                cachedMaterials.Add(copy);
                var known = Array.IndexOf(former, source);
                ownColors.Add(known < 0 ? source.Color : formerColors[known]);
            }

            renderer.SharedMaterial = copy;
        }

        foreach (var material in former)
        {
            material.Destroy();
        }

        // The copies know nothing yet.
        cachedRenderQueue = int.MinValue;
        cachedClip = null;
        cachedColor = default;
    }

    private void DestroyMaterials()
    {
        foreach (var material in cachedMaterials)
        {
            material.Destroy();
        }

        cachedMaterials.Clear();
    }

    // ---- Its place

    private void Place()
    {
        var queue = AdjustRenderQueue(QueueAbove() + 1);
        if (queue != cachedRenderQueue)
        {
            cachedRenderQueue = queue;
            foreach (var material in cachedMaterials)
            {
                material.RenderQueue = queue;
            }
        }

        var clip = Object.GetComponentInParent<Panel>()?.WorldClip ?? ClipRegion.None;
        if (clip == cachedClip)
        {
            return;
        }

        cachedClip = clip;
        foreach (var material in cachedMaterials)
        {
            material.SetVector("_ClipRange", clip.Range);
            material.SetVector("_ClipArgs", clip.Args);
        }
    }

    /// <summary>Where the nearest thing of the interface that holds it was drawn. Widgets that draw nothing don't count.</summary>
    private int QueueAbove()
    {
        for (var node = Object.Parent; node is not null; node = node.Parent)
        {
            if (node.GetComponent<Widget>() is { HasRenderQueue: true } widget)
            {
                return widget.RenderQueue;
            }

            if (node.GetComponent<Panel>() is { IsActiveAndEnabled: true } panel)
            {
                return panel.StartingQueue;
            }
        }

        return Panel.DefaultQueue - 1;
    }

    // ---- Its colour

    /// <summary>The product of everything above it, up to the root of the interface.</summary>
    private Color CalculateParentColor()
    {
        var color = Color.White;
        for (var node = Object.Parent; node is not null; node = node.Parent)
        {
            if (node.GetComponent<WidgetRoot>() is not null)
            {
                break;
            }

            if (node.GetComponent<Widget>() is { Enabled: true } widget)
            {
                color *= widget.Color;
            }

            if (node.GetComponent<Panel>() is { Enabled: true } panel)
            {
                color = color with { A = color.A * panel.Alpha };
            }
        }

        return color;
    }

    private void ApplyColor(Color color)
    {
        if (color != cachedColor)
        {
            cachedColor = color;
            for (var i = 0; i < cachedMaterials.Count; i++)
            {
                cachedMaterials[i].Color = color * ownColors[i];
            }
        }

        foreach (var renderer in cachedRenderers)
        {
            if (!renderer.IsAlive() || renderer.Object.GetComponent<LocalColors>() is not { Dirty: true } local)
            {
                continue;
            }

            local.Clean();
            if (renderer.Object.GetComponent<AlphaMultiSetter2>() is { } setter)
            {
                setter.AlphaFirst = local.Color.A;
            }
            else if (renderer is SpriteRenderer sprite)
            {
                sprite.Color = local.Color;
            }
        }
    }
}
