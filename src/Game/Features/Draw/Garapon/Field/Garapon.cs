/*
 * Runs the drum's stall on the field: its taps, its hostesses, its truck and their idle play.
 * OnCreated switches the stall off where Activatable fails; otherwise it makes the truck and lets
 * the game's normal state start and stop the idle loop. EndLayoutEdit brings the hostesses and
 * puts out rewards not yet received, and StartLayoutEdit stops everything and takes both away
 * again. StartFlavor is the gate of the idle loop and refuses while IsBusy or while a hostess is
 * missing. A tap at home fetches a waiting reward or leads to the window.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The lottery drum with its two hostesses and their truck. It comes to towns of a certain rank.</summary>
public partial class Garapon : FairStall, ILayoutBehaviour
{
    private const string garaponIdleTrigger = "Idle";
    private const string animSurprise = "Surprise";

    private static readonly string[] animFlavors = ["FlavorTalk", "FlavorEat"];

    [Authored]
    private SceneObject maronPos = null!;

    [Authored]
    private SceneObject caronPos = null!;

    [Authored("Where the truck is parked.")]
    private SceneObject truckPos = null!;

    [Authored]
    private Prefab truckPrefab = null!;

    [Authored("Booth and drum.")]
    private SceneObject garaponBody = null!;

    [Authored("Turns the drum and lets the ball roll.")]
    private Animator childAnimator = null!;

    [Authored("Calls a player to whom it hasn't been explained.")]
    private SceneObject iconEffect = null!;

    [Authored]
    private GaraponScenarioStartFlow scenarioStartFlow = null!;

    [Authored("Where Maron stops when she comes first.")]
    private Vector2 scenarioMaronPos;

    [Authored("Where Caron does.")]
    private Vector2 scenarioCaronPos;

    private NpcAvatarControl? maronControl;
    private NpcAvatarControl? caronControl;
    /// <summary>
    /// Set in OnCreated, and only if Activatable held; IsBusy, ShowBody, HideBody and the layout
    /// methods count on it.
    /// </summary>
    private GaraponTruck truck = null!;
    private Routine? flavorCoroutine;
    /// <summary>
    /// True only during a gesture, while flavorCoroutine stays set through the pauses as well.
    /// </summary>
    private bool isPlayingFlavor;

    /// <summary>
    /// The required rank itself is enough, and without a setting the stall stays closed at any
    /// rank.
    /// </summary>
    public static bool WillOpenServices => Owner.Rank.Level >= Game.Config.GaraponRequiredRank && Game.Opr.Garapon.Setting is not null;

    /// <summary>A visitor doesn't see it before its owner has.</summary>
    public static bool Activatable => WillOpenServices && (SceneContext.IsHome || Owner.IsShownScenario(ScenarioCategory.Garapon));

    public Vector3 MaronPosition => maronPos.Position;

    public Vector3 CaronPosition => caronPos.Position;

    /// <summary>
    /// Authored relative to the stall, so the spot moves along when the stall is moved.
    /// </summary>
    public Vector2 ScenarioMaronPosition => Object.ToWorld(scenarioMaronPos);

    public Vector2 ScenarioCaronPosition => Object.ToWorld(scenarioCaronPos);

    /// <summary>The drum turns, or the truck is on its way.</summary>
    public bool IsBusy => gachaRoutine is not null || truck.IsPlaying;

    private static UserModel Owner => IngameController.Instance!.User;

    /// <summary>The scene in which it comes to town, if the player has yet to see that.</summary>
    public IScenarioFlow? TryGetScenarioFlow() =>
        SceneContext.IsHome && WillOpenServices && !Game.User.IsShownScenario(ScenarioCategory.Garapon) ? scenarioStartFlow : null;

    public void ShowBody() => SetBodyActive(true);

    public void HideBody() => SetBodyActive(false);

    /// <summary>Whatever waits is fetched first.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome || IsBusy)
        {
            return;
        }

        // Alive turns a destroyed icon into null, so the recycle reward comes first and the draw's
        // second. One tap fetches one of them and opens no window.
        if ((recycleRewardIcon.Alive() ?? gachaRewardIcon.Alive()) is { } reward)
        {
            reward.OnTap(isHome);
            return;
        }

        TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.Garapon, OpenWindow, extraTerm: true);
    }

    /// <summary>Whatever was going on is given up; what it would have brought is put out afterwards.</summary>
    public void StartLayoutEdit()
    {
        // A stall that OnCreated switched off has no truck, and the steps below would fail on
        // null.
        if (!Object.IsActiveSelf)
        {
            return;
        }

        // Stopped routines don't reach their own last lines, so their fields are cleared by hand.
        // A gachaRoutine left set would keep IsBusy true, and then neither taps nor the idle loop
        // would get through.
        StopAllRoutines();
        (gachaRoutine, flavorCoroutine, isPlayingFlavor) = (null, null, false);
        truckTransitionDisposable?.Dispose();
        // Comes before the hostesses are destroyed, so that the truck can still let go of a living
        // Maron.
        truck.Reset();
        Park(truck, truckPos);
        childAnimator.Play(garaponIdleTrigger);
        soundHandler.StopGaraponSound();
        AvatarManager.NpcAvatars.DestroyControl(maronControl);
        AvatarManager.NpcAvatars.DestroyControl(caronControl);
        (maronControl, caronControl) = (null, null);
        Remove(ref recycleRewardIcon);
        Remove(ref gachaRewardIcon);
    }

    /// <summary>Called after rearranging, and once when the town has been built; then the hostesses come.</summary>
    public void EndLayoutEdit()
    {
        if (!Object.IsActiveSelf)
        {
            return;
        }

        // A living hostess is kept, so a second call without StartLayoutEdit between makes no
        // doubles.
        maronControl = maronControl.Alive() ?? Hostesses.Enter(DummyType.Maron);
        caronControl = caronControl.Alive() ?? Hostesses.Enter(DummyType.Caron);
        ResetGarapon();
        // The owner's data decides, not what was on show: a reward whose icon StartLayoutEdit
        // removed comes back here until it is marked as received. The check for a living icon
        // prevents a second one.
        if (!Owner.Garapon.Recycle.Received && !recycleRewardIcon.IsAlive())
        {
            PutRecycleReward();
        }

        if (!Owner.Garapon.Gacha.Received && !gachaRewardIcon.IsAlive())
        {
            PutGachaReward(Owner.Garapon.Gacha.OprGaraponPrizeId);
        }

        UpdateEffect();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Activatable)
        {
            Object.SetActive(false);
            return;
        }

        iconEffect.SetActive(false);
        truck = FarmRoot.Instance.Instantiate<GaraponTruck>(truckPrefab.gameObject!);
        truck.onTap = OnTap;
        Park(truck, truckPos);
        // A normal state that arrives before the hostesses exist starts nothing; ResetGarapon
        // calls StartFlavor again once they stand in place.
        IngameController.ReactiveIsNormal.Subscribe(isNormal =>
        {
            if (isNormal)
            {
                StartFlavor();
            }
            else
            {
                StopFlavor(animClear: true);
            }
        }).AddTo(this);
    }

    /// <summary>Sorts booth and truck by their place on the ground, so that people can walk around them.</summary>
    private static void Park(FieldObject thing, SceneObject place)
    {
        Util.Reparent(place, thing.Object);
        // Must follow the move, since the order depends on where the thing now stands.
        thing.UpdateOrders();
    }

    private void OpenWindow()
    {
        iconEffect.SetActive(false);
        UIManager.Instance.PresentUI<GaraponWindow>().Initialize();
    }

    private void UpdateEffect() => iconEffect.SetActive(MayCall && IsUnexplained(SupplementalTutorialModel.Categories.Garapon));

    private void SetBodyActive(bool isActive)
    {
        garaponBody.SetActive(isActive);
        truck.Object.SetActive(isActive);
    }

    /// <summary>
    /// At home a tap on a hostess counts as one on the stall, with the same checks. In a neighbor's
    /// town it shows her in the avatar window, and anywhere else it does nothing.
    /// </summary>
    private void OnControlTap(bool isHome, NpcAvatarControl control)
    {
        if (isHome)
        {
            OnTap(true);
        }
        else if (Owner is NeighborUserModel neighbor)
        {
            AvatarWindow.Present(view => view.InitializeForNeighbor(neighbor, SceneContext.visitingAvatar, [control.ModelData], 0));
        }
    }

    /// <summary>Puts both sisters and the truck back in their places.</summary>
    private void ResetGarapon()
    {
        // Both hostesses must exist by now; EndLayoutEdit makes them just before it calls this.
        Place(maronControl!, maronPos);
        Place(caronControl!, caronPos);
        childAnimator.Play(garaponIdleTrigger);
        Park(truck, truckPos);
        StartFlavor();

        void Place(NpcAvatarControl hostess, SceneObject place)
        {
            AddChild(hostess);
            Park(hostess, place);
            hostess.SetDirection(isFront: true, isLeft: true);
            hostess.Rest();
            hostess.extraTapTrigger = OnControlTap;
        }
    }

    // ---- The two pass the time

    private void StartFlavor()
    {
        // Ends a loop that may be running, so that two never steer the same pair.
        StopFlavor(animClear: true);
        // A refused start isn't remembered. Whoever ends the busy time has to call this again.
        if (IngameController.IsNormalState && !IsBusy && maronControl.IsAlive() && caronControl.IsAlive())
        {
            flavorCoroutine = StartRoutine(FlavorRoutine(maronControl, caronControl));
        }
    }

    private IEnumerator FlavorRoutine(NpcAvatarControl maron, NpcAvatarControl caron)
    {
        // Each round is a rest of 3 to 5 seconds and then one random gesture that both make
        // together. Only Maron's is waited for; when hers ends, the next round puts both to rest.
        while (true)
        {
            isPlayingFlavor = false;
            maron.Rest();
            caron.Rest();
            caron.SetDirection(isFront: true, isLeft: true);
            yield return new WaitForSeconds(Dice.Range(3f, 5f));

            isPlayingFlavor = true;
            var flavor = animFlavors.Sample()!;
            caron.Act(flavor);
            caron.SetDirection(isFront: true, isLeft: false);
            yield return new WaitForSignal(maron.Act(flavor));
        }
    }

    private void StopFlavor(bool animClear)
    {
        // Without a loop the hostesses are left as they are, so a gesture begun elsewhere isn't
        // cut short.
        if (flavorCoroutine is null)
        {
            return;
        }

        StopRoutine(flavorCoroutine);
        (flavorCoroutine, isPlayingFlavor) = (null, false);
        // Maron's animation stands for both, because the loop rests and moves them together. If
        // she idles already, her idling isn't started anew.
        if (animClear && maronControl.IsAlive() && caronControl.IsAlive() && maronControl.AnimRequest.name != AnimationRequest.idleTag)
        {
            maronControl.Rest();
            caronControl.Rest();
            caronControl.SetDirection(isFront: true, isLeft: true);
        }
    }

    /// <summary>They were so deep in their talk that the customer startles them.</summary>
    private void TryInterruptFlavor()
    {
        if (!isPlayingFlavor || maronControl is not { } maron || caronControl is not { } caron)
        {
            return;
        }

        // Leaves the gesture standing, because the surprise replaces it at once.
        StopFlavor(animClear: false);
        // The conditions are checked when the surprise ends, not now: if the drum is turning by
        // then, StartFlavor refuses and she just rests.
        maron.Act(animSurprise).Subscribe(_ =>
        {
            maron.Rest();
            StartFlavor();
        }).AddTo(maron);
        // Caron needs her own way back to rest, since a refused StartFlavor brings no loop to do
        // it.
        caron.Act(animSurprise).Subscribe(_ => caron.Rest()).AddTo(caron);
        caron.SetDirection(isFront: true, isLeft: true);
    }
}
