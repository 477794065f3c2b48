/*
 * Plays one recycling trip from loading to Maron's return. PlayRecycle notes the trip, listens to
 * the animator and starts Depart, in which she runs to the truck while the decorations fall in,
 * gets on and sets it going. From there the animator leads: OnStateEntered turns her on the way
 * back and finally starts Return, which lets her get out and walk to the stall. A set
 * deferredPlaying marks a trip under way, and EndTrip clears it, whether she has arrived or Reset
 * gave up.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The truck in which Maron takes decorations away. Its way is its animator's; this loads it and looks after her.</summary>
public class GaraponTruck : TapEventHandler
{
    /// <summary>
    /// Compared with FullPathHash, so the text must hold the layer and the state just as the
    /// animator names them.
    /// </summary>
    public static readonly int goingState = AnimatorController.HashOf("Base Layer.Going");
    public static readonly int arrivedState = AnimatorController.HashOf("Base Layer.Arrived");

    private const string collectParameter = "Collect";
    private const string goParameter = "Go";
    private const string idleParameter = "Idle";
    private const string maronDepartureAnimName = "RecycleDeparture";
    private const string maronGoAnimName = "RecycleWalk";
    private const string maronResultAnimName = "RecycleReturnEnd";
    private const string pushItemSound = "se_common_item_use";
    private const string truckMoveSound = "se_req_roof rack_move";

    private static readonly int returningState = AnimatorController.HashOf("Base Layer.Returning");
    private static readonly int returnEndState = AnimatorController.HashOf("Base Layer.ReturnEnd");
    private static readonly int idleState = AnimatorController.HashOf("Base Layer.Idle");
    private static readonly WaitForSeconds loadingPause = new(0.6f);

    [Authored("Its nearest corner on the ground, whichever way it faces.")]
    private SceneObject truckFront = null!;

    [Authored("Where Maron rides.")]
    private SceneObject maronPos = null!;

    [Authored("Where the decorations fall in.")]
    private SceneObject collectPos = null!;

    [Authored]
    private Animator truckAnimator = null!;

    [Authored("She fades with it at the end of its way.")]
    private SpriteRenderer body = null!;

    private NpcAvatarControl? control;
    private Action? onPut;
    private Deferred<Unit>? deferredPlaying;
    private IDisposable? transitionDisposable;

    public bool IsPlaying => deferredPlaying is not null;

    public Observable<(AnimatorStateInfo Previous, AnimatorStateInfo Current)> OnTransitionObservalbe => truckAnimator.AsTransitionObserable();

    public override Vector3 GroundPoint => truckFront.Position;

    /// <summary>Resolves when Maron stands in her place again; she calls <paramref name="onPut"/> when she has got out.</summary>
    public Promise<Unit> PlayRecycle(NpcAvatarControl control, List<MstShop> sources, Action onPut)
    {
        (this.control, this.onPut, deferredPlaying) = (control, onPut, new Deferred<Unit>());
        transitionDisposable?.Dispose();
        // Listens before Depart starts, so no change of state on this trip is missed.
        transitionDisposable = OnTransitionObservalbe.Subscribe(change => OnStateEntered(change.Current.FullPathHash, control)).AddTo(this);
        StartRoutine(Depart(control, sources));
        return deferredPlaying;
    }

    /// <summary>Gives up a trip at once. Its promise never ends.</summary>
    public void Reset()
    {
        StopAllRoutines();
        // Has to be asked before EndTrip, which clears the mark. The parameter is set to 0 here
        // because a stopped CollectRecycle doesn't get to its own last line.
        if (IsPlaying)
        {
            truckAnimator.Play(idleParameter);
            truckAnimator.SetInteger(collectParameter, 0);
        }

        EndTrip();
    }

    /// <summary>It is too heavy to shake under the finger.</summary>
    public override void PlayTapAnimation()
    {
    }

    /// <summary>The rider stands on the loading floor, before the truck's picture.</summary>
    public override float CalculateZ(FieldObject child) => -1;

    protected override void OnLateUpdate()
    {
        UpdateOrders();
        // The rider is set from PlayRecycle to EndTrip, so her alpha follows the truck's while she
        // runs and walks too, not only on board.
        if (control.IsAlive())
        {
            control.Alpha = body.Color.A;
        }
    }

    private IEnumerator Depart(NpcAvatarControl rider, List<MstShop> sources)
    {
        var arrival = new Deferred<Unit>();
        // Running and loading go on side by side, and the two waits below let the slower one
        // decide. If she arrives first, the resolved promise holds her up no further.
        rider.RunToTarget(truckFront.Position, () => arrival.Resolve(default));
        yield return CollectRecycle(sources);
        yield return arrival.AsYield();

        AddChild(rider);
        Util.Reparent(maronPos, rider.Object);
        rider.SetDirection(isFront: true, isLeft: false);
        rider.UpdateOrders();
        yield return new WaitForSignal(rider.Act(maronDepartureAnimName));
        rider.Act(maronGoAnimName);
        truckAnimator.SetTrigger(goParameter);
        SoundManager.Instance.PlaySound(truckMoveSound);
    }

    private IEnumerator CollectRecycle(List<MstShop> sources)
    {
        // Three decorations set the parameter to 1, 2, 3 and then 0, and take about 1.8 seconds
        // and six frames. An empty list only sets 0.
        for (var i = 0; i < sources.Count; i++)
        {
            truckAnimator.SetInteger(collectParameter, i + 1);
            // Two frames let the animator take up the new number before the place of the fall is
            // read.
            yield return null;
            yield return null;
            IconLauncher.Instance.CreateFallProductIcon(IconLauncher.WorldToUIPoint(collectPos), -1, sources[i].ImagePath).HideAmount();
            SoundManager.Instance.PlaySound(pushItemSound);
            yield return loadingPause;
        }

        truckAnimator.SetInteger(collectParameter, 0);
    }

    /// <summary>
    /// Other states pass without effect here, goingState and arrivedState among them; those two are
    /// public for other listeners.
    /// </summary>
    private void OnStateEntered(int state, NpcAvatarControl rider)
    {
        if (state == returningState)
        {
            rider.SetDirection(isFront: false, isLeft: true);
            SoundManager.Instance.PlaySound(truckMoveSound);
        }
        else if (state == returnEndState)
        {
            rider.SetDirection(isFront: true, isLeft: true);
            StartRoutine(Return(rider));
        }
    }

    private IEnumerator Return(NpcAvatarControl rider)
    {
        // ReturnEnd has only just been entered when this starts, so it looks each frame until the
        // truck stands idle.
        while (truckAnimator.GetState().FullPathHash != idleState)
        {
            yield return null;
        }

        yield return new WaitForSignal(rider.Act(maronResultAnimName));
        onPut?.Invoke();
        RemoveChild(rider);
        // Puts her on the ground at the truck's front, where her walk to the stall begins.
        Util.Reparent(truckFront, rider.Object);
        rider.WalkToTarget(FarmRoot.FixedObjects.Find<Garapon>()!.MaronPosition, () =>
        {
            // EndTrip clears the field, so the promise is kept aside. It is resolved last, so that
            // whoever waits for it finds IsPlaying false already; the stall's StartFlavor would
            // refuse otherwise.
            var trip = deferredPlaying;
            EndTrip();
            trip?.Resolve(Unit.Default);
        });
    }

    private void EndTrip()
    {
        transitionDisposable?.Dispose();
        // Reset may come while she is still on board. If she has been destroyed, there is nobody
        // to let go.
        if (control.IsAlive())
        {
            RemoveChild(control);
        }

        (control, onPut, deferredPlaying, transitionDisposable) = (null, null, null, null);
    }
}
