using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Draws an effect right above the field object on which it hangs. Above everything, it would show through the houses before that.
/// </summary>
public class EffectFieldOrder : Component
{
    protected override void OnLateUpdate()
    {
        if (Object.GetComponentInParent<FieldObject>() is { } owner)
        {
            Object.GetComponent<Renderer>()!.SortingOrder = owner.OrderInLayer + 1;
        }
    }
}
