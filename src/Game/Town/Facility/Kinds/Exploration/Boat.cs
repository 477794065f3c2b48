using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The fishing boat at the beach. Its animations tell when it has come in or gone out.</summary>
public class Boat : FieldObject
{
    private static readonly WaitForSeconds moment = new(0.5f);

    [Authored("Moves it in and out.")]
    private Animator globalAnimator = null!;

    public enum State
    {
        /// <summary>Out at sea, unseen.</summary>
        Fishing = 0,

        /// <summary>At the shore.</summary>
        Idle = 1,
        Departure = 2,
        Back = 3,
    }

    public State CurrentState { get; private set; }

    /// <summary>It was tapped while it lay at the shore.</summary>
    public Action<bool>? OnTapped { get; set; }

    public override void OnTap(bool isHome)
    {
        if (isHome && CurrentState == State.Idle)
        {
            OnTapped?.Invoke(true);
        }
    }

    /// <summary>Sails out, if it lies at the shore.</summary>
    public void Departure()
    {
        if (CurrentState == State.Idle)
        {
            Object.SetActive(true);
            Fire("departure");
            CurrentState = State.Departure;
            Enabled = true;
        }
    }

    /// <summary>Comes in from the sea. Wherever else it is, it lies at the shore at once.</summary>
    public void Back(bool immediate)
    {
        Object.SetActive(true);
        if (CurrentState != State.Fishing)
        {
            // Its animations begin anew, out at sea, when it was out of sight.
            Fire("backImmediate");
            OnEndBack();
        }
        else if (immediate)
        {
            Fire("backImmediate");
            StartRoutine(EndBackSoon());
        }
        else
        {
            Fire("back");
            CurrentState = State.Back;
            Enabled = true;
        }
    }

    public void OnEndBack()
    {
        CurrentState = State.Idle;
        UpdateOrders();
        Enabled = false;
    }

    public void OnEndDeparture()
    {
        CurrentState = State.Fishing;
        Enabled = false;
        Object.SetActive(false);
    }

    protected override void OnUpdate() => UpdateOrders();

    private void Fire(string trigger)
    {
        globalAnimator.Enabled = true;
        globalAnimator.SetTrigger(trigger);
    }

    private IEnumerator EndBackSoon()
    {
        yield return moment;
        OnEndBack();
    }
}
