/*
 * Puts the balloon in the town while the event is active and passes taps on it to the port's own
 * OnTap, which the base class sorts by the event's dates. Depending on these, a tap opens the
 * balloon window, the reward window or a notice. Once the event is no longer active, Setup asks
 * BalloonManager for the waiting rewards, and the answer comes back through UpdateMessagePlate.
 * Rearranging the town destroys the balloon, and Setup builds a new one afterwards.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Where the balloon stands while the event runs. Afterwards it tells of rewards that were left behind.</summary>
public class BalloonPort : BalloonBase, ILayoutBehaviour
{
    private static readonly WaitForSeconds feverInterval = new(10);

    [Authored]
    private Prefab balloonPrefab = null!;

    [Authored("Shown while flights bring more points.")]
    private List<SceneObject> feverObjects = [];

    [Authored("Where the basket stands.")]
    private SceneObject balloonSpot = null!;

    [Authored("What the camera looks at.")]
    private SceneObject cameraSpot = null!;

    private Balloon? balloon;
    private MessagePlate? plate;

    public SceneObject CameraSpot => cameraSpot;

    public override Vector3 ToolTipPosition() => balloonSpot.LocalPosition + new Vector3(0, 90, 0);

    public void StartLayoutEdit()
    {
        // A flight under way ends with the object. Without a living balloon, Setup makes a new one
        // when the rearranging is over.
        balloon.Alive()?.Object.Destroy();
        balloon = null;
    }

    public void EndLayoutEdit()
    {
        // Activate reads the event again, so the port stays hidden if its display ended during the
        // rearranging.
        if (Activate())
        {
            Setup();
        }
    }

    public void UpdateMessagePlate(BalloonRewardModel.CurrentState currentState)
    {
        // The plate needs three things at once: the event is no longer active, it is still
        // displayed, and a reward has not been received. If one is missing, an open plate is
        // closed.
        if (EvtBalloon.Current is not { IsActive: false, IsDisplay: true } evt || !evt.ExistNotRecievedReward(currentState))
        {
            plate.Alive()?.Close();
            plate = null;
        }
        else if (!plate.IsAlive())
        {
            // Made only when no plate is alive; one that is already open stays as it is.
            plate = UIManager.Instance.GenerateUI<MessagePlate>();
            plate.IsPermittedCloseWhenUIOpen = false;
            plate.Initialize(Object, ToolTipPosition(), evt.displayUntil.DateTimeOffset.ToString(Localization.Get("Balloon.DisplayUntilFormat"), CultureInfo.InvariantCulture));
            plate.Open();
        }
    }

    protected override void OnTapAfterStartAt(bool isHome)
    {
        if (balloon is { IsMoving: true })
        {
            NoticeFieldMessage(Localization.Get("Balloon.Moving"));
        }
        else if (IngameController.Balloon is { } manager)
        {
            if (!manager.IsOpenedWindow)
            {
                InsertTutorial(() => manager.OpenWindow());
            }

            // Runs even when the window is already open, since the manager hands the loaded model
            // on to that window.
            manager.RefreshBalloonModel();
        }
    }

    protected override void OnTapInAfterEndAt(bool isHome)
    {
        if (isHome && IsTutorialDone() && IngameController.Balloon is { } manager)
        {
            // Rewards may have been taken in the window, so they are counted again when it closes,
            // and the plate goes if none is left.
            manager.OpenWindowForRewards().OnDisappeared += OnCloseRewardWindow;
        }
        else
        {
            NoticeEventEnd();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // The base class has just set the object active or not by the event's display, so this
        // test must follow its call.
        if (Object.IsActive)
        {
            StartRoutine(WatchFever());
            Setup();
        }
    }

    protected override void OnDestroyed()
    {
        plate.Alive()?.Object.Destroy();
        base.OnDestroyed();
    }

    private static void OnCloseRewardWindow()
    {
        // The display may have ended while the window was open, so it is read at closing.
        if (EvtBalloon.Current.IsDisplay)
        {
            BalloonManager.LoadRewardModel();
        }
    }

    private void Setup()
    {
        if (!EvtBalloon.Current.IsActive)
        {
            // The rewards belong to the player, so no plate is asked for in another town.
            if (SceneContext.IsHome)
            {
                BalloonManager.LoadRewardModel();
            }
        }
        else if (!balloon.IsAlive())
        {
            AdjustGridPosition();
            balloon = FarmRoot.Instance.Instantiate<Balloon>(balloonPrefab.gameObject!);
            balloon.Object.Position = balloonSpot.Position;
            AddChild(balloon);
            balloon.OnTapped = OnTap;
            // It shines until the event's lesson is done, but not while a tutorial runs.
            // BalloonFeature may turn the shine on later for other reasons.
            balloon.Shine(!TutorialManager.InTutorial && !IsTutorialDone());

            // A flight that the rearranging of the town broke off has left the plate outside.
            if (IngameController.Balloon is { } manager && !manager.IsLastDayAndLastShipping())
            {
                // Does nothing to the plate when the HUD has none yet; the manager makes it once
                // its own load is done.
                manager.SlideInSummaryPanel();
            }
        }
    }

    private IEnumerator WatchFever()
    {
        // The fever is looked up every ten seconds, so the decorations can follow its start or end
        // up to about ten seconds late.
        while (true)
        {
            SetEnableFeverObjects(EvtBalloon.Current.IsFever);
            yield return feverInterval;
        }
    }

    private void SetEnableFeverObjects(bool enabled)
    {
        foreach (var decoration in feverObjects)
        {
            decoration.SetActive(enabled);
        }
    }
}
