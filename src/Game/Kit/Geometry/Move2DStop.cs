/*
 * Fills the place of a mover but takes no step, whatever its target.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Stands still.</summary>
public class Move2DStop(SceneObject transform) : Move2DBase(transform, Mode.World)
{
    public override void Update()
    {
    }
}
