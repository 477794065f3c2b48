using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Makes an avatar on the field a visitor: who it is, and where it strolls. It sits on the avatar's figure.</summary>
public abstract class VisitedAvatar : FieldObject
{
    /// <summary>The figure.</summary>
    public AvatarControl Control { get; private set; } = null!;

    /// <summary>Leaves it to the figure.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => int.MinValue;

    /// <summary>Gives the visitor a part of the field, and puts the figure into its middle.</summary>
    public void Initialize(AvatarControl control, VisitedCoordinates area)
    {
        Control = control;
        SetArea(area);
        Enter(area.Center);
    }

    /// <summary>Others have come or gone, and the ground is shared anew.</summary>
    public void SetArea(VisitedCoordinates area) => Control.StrollArea = area;

    protected abstract void Enter(Vector2 place);
}
