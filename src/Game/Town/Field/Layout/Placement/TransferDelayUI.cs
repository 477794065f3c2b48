using System.Numerics;

namespace Marrowby;

/// <summary>Tells that a thing will be lifted when the finger rests on it a little longer.</summary>
public class TransferDelayUI : BaseUI
{
    /// <summary>Beside the finger, which would hide it.</summary>
    private static readonly Vector3 offset = new(-120, 120, 0);

    public void Initialize(FacilityBase facility)
    {
        Object.Position = FieldPoints.ToInterface(facility.Position);
        Object.LocalPosition += offset;
        Open(false);
    }
}
