using Marrowby.Engine;

namespace Marrowby;

/// <summary>An object of the field that says how much it wants a touch.</summary>
public interface IRaycasterPriority
{
    /// <summary>Higher goes first. Gets all objects that lie under the same point.</summary>
    int RaycastPriority(List<SceneObject> hitObjs);
}
