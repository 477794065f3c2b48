using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Troops come into the town. The camera waits for them at the stage: there they will stand, and the player is to see what is wished for.
/// </summary>
public abstract class SequenceParadeEntry : SequenceBase
{
    private const float zoom = 100;

    protected ParadeTroopsHandler troopsHandler = null!;

    public void Initialize(ParadeTroopsHandler troopsHandler) => this.troopsHandler = troopsHandler;

    /// <summary>Sends the head of the family out of the troops' way.</summary>
    protected static void ClearRoad()
    {
        if (FarmRoot.Instance.CommandableAvatar.Alive() is { } head && head.CanMoveFreely() && !IngameController.Parade!.CanStandTile(head.GetGridPoint()))
        {
            head.GoToTarget(new Vector3(AvatarManager.Instance.WaitPointForHead, 0), 0);
        }
    }

    /// <summary>The player can do nothing until it has been seen.</summary>
    protected static IEnumerator Watch(Action? onCameraArrived, Func<bool> isSeen)
    {
        SceneController.Current.LockInput();
        IngameCamera.Instance.ToFollowCamera(FarmRoot.FixedObjects.Parade.FootStool!.Object, zoom, onCameraArrived);
        yield return new WaitUntil(isSeen);
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        SceneController.Current.UnlockInput();
    }
}
