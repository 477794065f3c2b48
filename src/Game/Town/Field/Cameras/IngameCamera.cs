using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The camera of the town. It moves in one of three ways: freely under the player's fingers, after a target, or around an
/// open tooltip. The gestures on the same object tell it what the fingers do.
/// </summary>
[LateRank(LateRanks.Cameras)]
public class IngameCamera : SingletonBehaviour<IngameCamera>
{
    [Authored("Filters that are laid over the town.")]
    private ScreenEffect screenEffect = null!;

    private NormalCamera normalCamera = null!;
    private ToolTipUICamera toolTipUICamera = null!;
    private FollowCamera followCamera = null!;
    private CameraBase currentCamera = null!;
    private Camera? mainCamera;

    /// <summary>Hears of every frame in which one finger draws over the field.</summary>
    public Action? OnDrag { get; set; }

    public static ScreenEffect ScreenEffect => Instance.screenEffect;

    public Camera Camera => mainCamera ??= Object.GetComponent<Camera>()!;

    /// <summary>It is on its way to a target.</summary>
    public bool IsAiming => currentCamera == followCamera && followCamera.IsAiming;

    /// <summary>It keeps a tooltip on the screen.</summary>
    public bool IsToolTipUICamera => currentCamera == toolTipUICamera;

    /// <summary>Half the height of the view now, at its largest and at its smallest.</summary>
    public float CurrentSize => currentCamera.Size;

    public float MaxSize => currentCamera.MaxSize;

    public float MinSize => currentCamera.MinSize;

    /// <param name="clearDrag">A drag that is going on ends when the way of dragging changes.</param>
    public void ToNormalCamera(NormalCamera.Mode mode, bool clearDrag)
    {
        SwitchTo(normalCamera);
        normalCamera.Enter(mode, clearDrag);
    }

    public void ToNormalCamera(NormalCamera.Mode mode, Vector3 jumpPos, float jumpZoom, bool clearDrag)
    {
        SwitchTo(normalCamera);
        normalCamera.Enter(mode, jumpPos, jumpZoom, clearDrag);
    }

    public void ToToolTipUICamera(ToolTipUI toolTip)
    {
        SwitchTo(toolTipUICamera);
        toolTipUICamera.Enter(toolTip);
    }

    /// <summary>Calls back when the target is nearly reached, after five seconds at the latest.</summary>
    public void ToFollowCamera(FollowCamera.Target target, Action? callback = null)
    {
        SwitchTo(followCamera);
        followCamera.Enter(target, callback);
    }

    public void ToFollowCamera(FollowCamera.Target target, float idealZoom, Action? callback = null)
    {
        SwitchTo(followCamera);
        followCamera.Enter(target, idealZoom, callback);
    }

    public void OnFingerDown(FingerEvent e) => currentCamera.OnFingerDown(e);

    public void OnFingerUp(FingerEvent e) => currentCamera.OnFingerUp(e);

    /// <summary>A drag ends when a window opens over the town.</summary>
    public void OnFingerDrag(DragGesture gesture)
    {
        if (IngameController.IsCovered)
        {
            CameraBase.ClearDrag();
        }
        else
        {
            currentCamera.OnFingerDrag(gesture);
        }
    }

    public void OnFingerPinch(PinchGesture gesture) => currentCamera.OnFingerPinch(gesture);

    public bool IsTouchingMoveArea(CameraBase.TouchMoveArea direction) => currentCamera.IsTouchingMoveArea(direction);

    /// <summary>One finger has drawn over the field in this frame.</summary>
    internal static void NoticeDrag()
    {
        if (Exist)
        {
            Instance.OnDrag?.Invoke();
        }
    }

    protected override void SingleAwake()
    {
        normalCamera = new NormalCamera(Camera);
        toolTipUICamera = new ToolTipUICamera(Camera);
        followCamera = new FollowCamera(Camera);
        currentCamera = normalCamera;
        ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
    }

    protected override void OnLateUpdate() => currentCamera.Update();

    private void SwitchTo(CameraBase next)
    {
        currentCamera.Leave();
        currentCamera = next;
    }
}
