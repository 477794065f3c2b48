using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Troops come into the town, and the camera goes to meet them.</summary>
public abstract class SequenceParadeEntry : SequenceBase
{
    private const float zoom = 100;

    protected ParadeTroopsHandler troopsHandler = null!;

    public void Initialize(ParadeTroopsHandler troopsHandler) => this.troopsHandler = troopsHandler;

    /// <summary>The player can do nothing until it has been seen.</summary>
    protected static IEnumerator Watch(FollowCamera.Target target, Action? onCameraArrived, Func<bool> isSeen)
    {
        SceneController.Current.LockInput();
        IngameCamera.Instance.ToFollowCamera(target, zoom, onCameraArrived);
        yield return new WaitUntil(isSeen);
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        SceneController.Current.UnlockInput();
    }
}
