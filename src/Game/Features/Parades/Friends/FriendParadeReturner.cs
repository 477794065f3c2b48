using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sits on the last who comes home from a friend's parade, and tells when he is well on his way.</summary>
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
