using Marrowby.Engine;

namespace Marrowby;

/// <summary>A bubble over a building that calls the player. A tap on it means the building.</summary>
public class FieldSign : FieldObject
{
    /// <summary>Above all buildings, below what waits to be fetched.</summary>
    private const int priority = 500000;

    public override int RaycastPriority(List<SceneObject> hitObjs) => priority;

    public override void OnTap(bool isHome) => Object.Parent?.GetComponentInParent<FieldObject>()?.OnTap(isHome);
}
