/*
 * Plays the flight of the balloon and keeps taps away while it lasts. Takeoff sets IsMoving and
 * triggers the animation; the animator's state handler, set in OnStarted, notices the landed state
 * and calls OnLanding, which frees the balloon again and tells BalloonManager to move the HUD
 * plate in or out. Taps go on to whoever set OnTapped.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The balloon on its port. It flies away when it is shipped, and the next one comes down.</summary>
public class Balloon : FieldObject
{
    private static readonly int landed = AnimatorController.HashOf("Base Layer.BackIdle");

    [Authored("It wants to be looked at.")]
    private SceneObject shinningEffect = null!;

    [Authored, Names(NamesAttribute.Sound)]
    private string takeoffSE = "";

    private Animator balloonAnimator = null!;

    /// <summary>Gets whether the town is the player's own.</summary>
    public Action<bool>? OnTapped { get; set; }

    /// <summary>In the air it takes no taps.</summary>
    public bool IsMoving
    {
        get;
        private set
        {
            field = value;
            // The touch shape follows the flag, so both change together through this setter.
            Object.GetComponent<TouchShape>()!.Enabled = !value;
        }
    }

    public void Shine(bool shine) => shinningEffect.SetActive(shine);

    /// <summary>It stands before all of its port.</summary>
    public override void UpdateOrders()
    {
        base.UpdateOrders();
        SetDepth(-60);
    }

    public override void OnTap(bool isHome)
    {
        if (!IsMoving)
        {
            base.OnTap(isHome);
            OnTapped?.Invoke(isHome);
        }
    }

    public void Takeoff()
    {
        if (IsMoving)
        {
            return;
        }

        // Set before the animation starts, so a second call during the flight returns above and
        // plays neither trigger nor sound again.
        IsMoving = true;
        Shine(false);
        balloonAnimator.SetTrigger("Takeoff");
        if (takeoffSE.Length > 0)
        {
            SoundManager.Instance.PlaySound(takeoffSE);
        }
    }

    protected override void OnStarted()
    {
        balloonAnimator = Object.GetComponent<Animator>()!;
        Object.NeedComponent<AnimatorEventHandler>().OnStateChanged = (_, current) =>
        {
            // The end of a flight is known by the animator's state, not by a timer, so this hash
            // must match the state's full path in the controller.
            if (current.FullPathHash == landed)
            {
                OnLanding();
            }
        };
        UpdateOrders();
    }

    private void OnLanding()
    {
        // Cleared before the manager is looked up, so the balloon takes taps again even when there
        // is no manager.
        IsMoving = false;
        if (IngameController.Balloon is not { } manager)
        {
            return;
        }

        if (manager.IsLastDayAndLastShipping())
        {
            manager.SlideOutSummaryPanel();
        }
        else
        {
            // The manager checks the event once more and slides the plate out instead if the event
            // is no longer active.
            manager.SlideInSummaryPanel();
        }
    }
}
