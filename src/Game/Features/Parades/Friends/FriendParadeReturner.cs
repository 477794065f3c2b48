using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sits on the last member who comes home from a friend's parade, and tells when that member is well on the way.</summary>
public class FriendParadeReturner : Component
{
    public Action? onPut;

    protected override void OnUpdate()
    {
        if (!FarmRoot.ParadeGuide.InsideReturnArea(Object.Position.AsVector2()))
        {
            Destroy();
        }
    }

    protected override void OnDestroyed() => onPut?.Invoke();
}
