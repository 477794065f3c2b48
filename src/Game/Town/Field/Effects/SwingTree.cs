using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets parts of an object sway in the wind, each object in its own time.</summary>
public class SwingTree : Component
{
    private const float largestOffset = 30;

    private static readonly Dictionary<SwingTreeProperty.SwingType, Material> materials = [];

    [Authored("What sways.", Optional = true)]
    private List<Renderer> swingRenderers = [];

    [Authored("How it sways; None: as the material of what sways says.")]
    private SwingTreeProperty.SwingType swingType;

    private Material? material;
    private float? offset;
    private Shader? suspendingShader;

    /// <summary>The material of this object alone; none while nothing sways.</summary>
    public Material? Material => material ??= swingRenderers.Count > 0 ? new Material(MaterialOf(swingType) ?? swingRenderers[0].SharedMaterial) : null;

    /// <summary>Tells it from its neighbours, which would otherwise all lean at once.</summary>
    public float Offset => offset ??= Dice.Range(0f, 1f) * largestOffset;

    /// <summary>The shared material for one way of swaying; none for things that stand still.</summary>
    public static Material? MaterialOf(SwingTreeProperty.SwingType type)
    {
        if (type == SwingTreeProperty.SwingType.None)
        {
            return null;
        }

        if (!materials.TryGetValue(type, out var found))
        {
            materials.Add(type, found = new Material(Shader.Find("Sprites/Swing" + type)!));
        }

        return found;
    }

    /// <summary>Takes what a template says about itself.</summary>
    public void SetProperty(SwingTreeProperty property)
    {
        swingRenderers = property.SwingRenderers;
        if (MaterialOf(property.Type) is { } swaying)
        {
            material = new Material(swaying);
        }
    }

    /// <summary>Begins to sway at the place where the object stands now.</summary>
    public void Initialize()
    {
        if (Material is not { } own)
        {
            return;
        }

        foreach (var renderer in swingRenderers)
        {
            if (renderer.IsAlive())
            {
                renderer.SharedMaterial = own;
            }
        }

        InitShader(own);
    }

    /// <summary>Stands still while it is carried about.</summary>
    public void Suspend()
    {
        if (Material is not { } own || suspendingShader is not null)
        {
            return;
        }

        suspendingShader = own.Shader;
        own.Shader = Shader.Default;
    }

    /// <summary>Sways again, around the place where it stands now.</summary>
    public void Resume()
    {
        if (Material is not { } own)
        {
            return;
        }

        if (suspendingShader is not null)
        {
            own.Shader = suspendingShader;
            suspendingShader = null;
        }

        InitShader(own);
    }

    protected override void OnStarted() => Initialize();

    protected override void OnDestroyed() => material?.Destroy();

    protected virtual void InitShader(Material material)
    {
        var foot = FootOf(FarmRoot.Territory.Tiles);
        material.SetFloat("_Offset", Offset);
        material.SetVector("_BasePos", new Vector4(foot.X, foot.Y, foot.Z, 0));
    }

    /// <summary>The point that doesn't move.</summary>
    protected virtual Vector3 FootOf(TerritoryTiles tiles) => tiles.TileCenter(tiles.WorldToUV(Object.Position));
}

/// <summary>Lets a low plant sway that grows at the front of its tile.</summary>
public class SwingWeed : SwingTree
{
    protected override Vector3 FootOf(TerritoryTiles tiles) => tiles.TileBottom(tiles.WorldToUV(Object.Position));
}
