using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Draws particles that stay for long right above the field object on which they hang. Above everything, they would shine through the
/// houses before it.
/// </summary>
public class ParticleFieldOrder : Component
{
    protected override void OnLateUpdate()
    {
        if (Object.GetComponentInParent<FieldObject>() is { } owner)
        {
            Object.GetComponent<ParticleSystem>()!.SortingOrder = owner.OrderInLayer + 1;
        }
    }
}
