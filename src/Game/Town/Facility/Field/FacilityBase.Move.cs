using Marrowby.Engine;

namespace Marrowby;

// The player carries the facility about.
public partial class FacilityBase
{
    /// <summary>Nearer to the camera than everything that stands.</summary>
    private const float movingDepth = -100;

    /// <summary>The player carries it, or a layout moves it.</summary>
    private bool isMoving;

    private MoveBlinkEffect? moveEffect;

    public bool IsMoving() => isMoving;

    /// <summary>Lets taps mean the carried facility before anything below it. Only its arrows come first.</summary>
    public override int RaycastPriority(List<SceneObject> hitObjs) => isMoving ? int.MaxValue - 1 : base.RaycastPriority(hitObjs);

    /// <summary>Lifts the facility above everything else. It blinks, and those who work there are out of sight.</summary>
    public virtual void MoveStart()
    {
        PullMaxOrder();
        foreach (var control in AvatarControls)
        {
            control.Object.SetActive(false);
        }

        moveEffect?.DestroyNow();
        moveEffect = Object.AddComponent<MoveBlinkEffect>();
        moveEffect.Play(FarmRoot.Instance.MoveEffectParameter);
        foreach (var swing in Object.GetComponentsInChildren<SwingTree>(includeInactive: true))
        {
            swing.Suspend();
        }

        isMoving = true;
    }

    /// <summary>Puts it down where it is now; those who work there are back at their places.</summary>
    public virtual void MoveEnd()
    {
        ForceResetColor();
        foreach (var swing in Object.GetComponentsInChildren<SwingTree>(includeInactive: true))
        {
            swing.Resume();
        }

        foreach (var control in AvatarControls)
        {
            var place = GetRestoreAvatarParameter(control);
            control.Object.SetActive(true);
            control.Object.Position = new(place.Position, 0);
            control.FacilityMoveEnd();
        }

        UpdateOrders();
        moveEffect?.DestroyNow();
        moveEffect = null;
        isMoving = false;
    }

    /// <summary>While it is carried, its colour tells whether it can stand there.</summary>
    public virtual void UpdatePutAnimation()
    {
        if (!isMoving || moveEffect is null)
        {
            return;
        }

        if (IsPutable())
        {
            moveEffect.Resume();
        }
        else
        {
            moveEffect.Suspend();
        }
    }

    /// <summary>Draws it above everything that stands, its shadows just below it.</summary>
    public void PullMaxOrder()
    {
        SetOrderInLayer(OrderInLayerManager.maxOrderNum);
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = OrderInLayerManager.DefaultLayerName;
            renderer.SortingOrder = OrderInLayerManager.maxOrderNum - (bgSprites.Contains(renderer) || projectionSprites.Contains(renderer) ? 1 : 0);
        }

        SetDepth(movingDepth);
    }

    /// <summary>Gives its own pictures their colours back.</summary>
    public void ForceResetColor()
    {
        foreach (var sprite in Object.Find(mainObjectName)?.GetComponentsInChildren<SpriteRenderer>(includeInactive: true) ?? [])
        {
            sprite.Color = Color.White;
        }
    }
}
