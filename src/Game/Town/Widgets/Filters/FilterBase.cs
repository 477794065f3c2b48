using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Something through which the finished picture of the town is seen. Each filter has its own copy of the material, and sets
/// its values for every picture.
/// </summary>
public abstract class FilterBase : Component
{
    [Authored("The shader with its values.")]
    private Material filterMaterial = null!;

    protected Material copy = null!;

    /// <summary>The device can run the shader.</summary>
    public bool IsSupported => filterMaterial.IsAlive() && filterMaterial.Shader.IsSupported;

    /// <summary>One pixel of the picture, as a part of its size.</summary>
    public static Vector4 GetUnitOffsetVector(Texture image) =>
        new(1f / Math.Max(1, image.Width), 1f / Math.Max(1, image.Height), 0, 0);

    /// <summary>What this picture is drawn with.</summary>
    public virtual Material GetAppliedMaterial(Texture image) => copy;

    protected override void OnCreated() => copy = new Material(filterMaterial);

    protected override void OnDestroyed() => copy.Destroy();
}

/// <summary>A filter whose values never change.</summary>
public class SimpleFilter : FilterBase;
