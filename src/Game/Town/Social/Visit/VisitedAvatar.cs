using System.Numerics;

namespace Marrowby;

/// <summary>What makes somebody on the field a visitor: who he is, and where he strolls. It sits on his figure.</summary>
public abstract class VisitedAvatar : FieldObject
{
    /// <summary>The figure.</summary>
    public AvatarControl Control { get; private set; } = null!;

    /// <summary>Gives the visitor his part of the field, and puts him into its middle.</summary>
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
