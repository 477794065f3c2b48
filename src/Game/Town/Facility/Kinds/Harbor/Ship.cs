/*
 * Moves the ship between entering, lying in port and leaving, and passes its taps and the ends of
 * its voyages on to the harbour. ExecuteAction starts a routine that sets state, picture and clip
 * together; OnEntered and OnLeft then invoke the callbacks that HarborFacility has set. The
 * harbour answers an arrival with the Idle action, which opens the ship to taps.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The trading ship before the harbour. Its clips tell when it has come in or gone out.</summary>
public class Ship : FieldObject
{
    [Authored("Brings it in and out: the states Enter, Idle and Leave.")]
    private Animator transitionAnimator = null!;

    [Authored("The ship, bow first.")]
    private SceneObject forward = null!;

    [Authored("The ship, stern first.")]
    private SceneObject back = null!;

    public enum ActionStateType
    {
        Entering = 0,
        Idle = 1,
        Leaving = 2,
    }

    /// <summary>
    /// Starts as Entering, the zero value, so taps are ignored until a change to Idle has run.
    /// </summary>
    public ActionStateType ActionState { get; private set; }

    /// <summary>It was tapped while it lay in port.</summary>
    public Action<bool>? OnTapListener { get; set; }

    public Action? OnShipLeft { get; set; }

    public Action? OnShipEntered { get; set; }

    /// <summary>Takes effect in the next frame.</summary>
    public void ExecuteAction(ActionStateType type) => StartRoutine(Change(type));

    public void OnEntered() => OnShipEntered?.Invoke();

    public void OnLeft()
    {
        // Hidden before the callback, because the harbour tells from Object.IsActive whether the
        // ship is away.
        Object.SetActive(false);
        OnShipLeft?.Invoke();
    }

    public override void OnTap(bool isHome)
    {
        if (isHome && ActionState == ActionStateType.Idle)
        {
            OnTapListener?.Invoke(true);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        forward.SetActive(false);
        back.SetActive(false);
    }

    protected override void OnUpdate()
    {
        // A moored ship keeps the order that Change gave it last.
        if (ActionState != ActionStateType.Idle)
        {
            UpdateOrders();
        }
    }

    private IEnumerator Change(ActionStateType type)
    {
        // Until the next frame ActionState still holds the old state, also for a caller that reads
        // it right after ExecuteAction.
        yield return null;
        ActionState = type;
        forward.SetActive(type == ActionStateType.Leaving);
        // Entering and Idle share this picture, so nothing is swapped when the ship moors.
        back.SetActive(type != ActionStateType.Leaving);
        transitionAnimator.Enabled = true;
        transitionAnimator.Play(type switch
        {
            ActionStateType.Entering => "Enter",
            ActionStateType.Leaving => "Leave",
            _ => "Idle",
        });
        UpdateOrders();
    }
}
