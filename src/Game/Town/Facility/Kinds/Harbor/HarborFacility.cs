using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The harbour, to which a ship with costume patterns comes as soon as the family has a tailor. The ship waits when the player has
/// all patterns of the town's rank.
/// </summary>
public class HarborFacility : FacilityBase
{
    private static readonly WaitForSeconds campaignCheck = new(10);

    [Authored("The ship.")]
    private Prefab shipPrefab = null!;

    [Authored("Where it lies, from the harbour's place.")]
    private Vector2 shipPlace;

    [Authored("Heard when it leaves."), Names(NamesAttribute.Sound)]
    private string leaveSe = "se_etc_ship_departure";

    [Authored("Heard when it comes."), Names(NamesAttribute.Sound)]
    private string arrivalSe = "se_etc_ship_arrival";

    [Authored("Shown while the ship has patterns that it never brings otherwise.")]
    private SceneObject campaignSprites = null!;

    private HarborModel harborModel = null!;
    private Ship? ship;
    private RemainingCounter? remainingCounter;
    private VoyagingView? voyagingView;
    private HarborWindow? harborWindow;

    /// <summary>There is a tailor who needs patterns.</summary>
    public bool IsUnlocked => Game.User.Facilities.Workshop is { activated: true };

    /// <summary>While the ship is away, only a bubble tells when it comes.</summary>
    protected override bool OpensWindow => !ship.IsAlive() || ship.Object.IsActive || IsRankCompleted(RankLevel);

    public override bool IsCallChangeRankLevel() => true;

    private static int RankLevel => Game.User.Rank.Level;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (!IsUnlocked || !ship.IsAlive())
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (IsRankCompleted(RankLevel))
        {
            ButlerMessagePopup.Generate(Localization.Get("HarborFacility.ButlerMessage.Sellout"));
        }
        else if (!ship.Object.IsActive)
        {
            OpenVoyagingView();
        }
        else if (ship.ActionState != Ship.ActionStateType.Idle)
        {
            NoticeFieldMessage(Localization.Get("HarborFacility.Notice.CanNotRecalledShip"));
        }
        else
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ActivateHarbor, OpenHarborWindow, extraTerm: true);
        }
    }

    /// <summary>The player has all patterns that the ship could bring at a rank. False when there are none.</summary>
    public bool IsRankCompleted(int rankLevel)
    {
        var patterns = HarborModel.PatternsAt(rankLevel);
        return patterns.Count > 0 && patterns.TrueForAll(static pattern => Game.User.Items.AmountOfItem(pattern.Id) > 0)
            && (!harborModel.IsCampaign || Array.TrueForAll(harborModel.Evt!.LineupMstIds, static id => Game.User.Items.AmountOfItem(id) > 0));
    }

    /// <summary>The tailor has just opened: the first ship comes.</summary>
    public void FirstArriveShip()
    {
        Model.operationalAt = GameTime.Now;
        CreateShip();
        ShipEnter();
    }

    /// <summary>A ship that waited because there was nothing left to sell leaves for new patterns.</summary>
    public override void OnChangeRankLevel(int beforeRankLevel, int currentRankLevel)
    {
        if (ship.Alive() is { ActionState: Ship.ActionStateType.Idle } && IsRankCompleted(beforeRankLevel))
        {
            ShipLeave();
        }
    }

    public void CancelNotification() => LocalNotificationManager.CancelNotification(NotificationModel.HarborNotificationID);

    protected override void OnStarted()
    {
        base.OnStarted();
        harborModel = new HarborModel(Model, Game.Evt?.costumePatternLineup) { OnChanged = Recount };
        if (SceneContext.IsHome)
        {
            StartRoutine(CheckCampaign());
        }

        if (!SceneContext.IsHome || !IsUnlocked || Model.operationalAt is null)
        {
            return;
        }

        CreateShip();
        if (IsRankCompleted(RankLevel) || !harborModel.IsLeaving)
        {
            SetShipAction(Ship.ActionStateType.Idle);
            OnShipEntered();
        }
        else
        {
            ship!.Object.SetActive(false);
            OnShipLeft();
        }
    }

    protected override void OnDestroyed()
    {
        StopCounter();
        ship.Alive()?.Object.Destroy();
        base.OnDestroyed();
    }

    private IEnumerator CheckCampaign()
    {
        while (true)
        {
            campaignSprites.SetActive(IsUnlocked && harborModel.IsCampaign);
            yield return campaignCheck;
        }
    }

    private void CreateShip()
    {
        if (!ship.IsAlive())
        {
            ship = FarmRoot.Instance.Instantiate<Ship>(shipPrefab.gameObject!);
            ship.Object.Position = Object.Position + new Vector3(shipPlace, 0);
        }

        ship.OnTapListener = OnTap;
        ship.OnShipLeft = OnShipLeft;
        ship.OnShipEntered = OnShipEntered;
        ship.Object.SetActive(false);
    }

    private void SetShipAction(Ship.ActionStateType state)
    {
        ship!.Object.SetActive(true);
        ship.ExecuteAction(state);
        if (state != Ship.ActionStateType.Idle)
        {
            SoundManager.Instance.PlaySound(state == Ship.ActionStateType.Leaving ? leaveSe : arrivalSe);
        }
    }

    private void OnShipEntered()
    {
        // It has moored: a clip that ends leaves it where it is.
        ship!.ExecuteAction(Ship.ActionStateType.Idle);
        Count(harborModel.LeaveTime(), LeaveInTime);
    }

    /// <summary>Lets the ship go when its time is over. After a long sleep it may have been at sea and back meanwhile.</summary>
    private void LeaveInTime()
    {
        if (harborModel.IsLeaving)
        {
            ShipLeave();
        }
        else
        {
            OnShipEntered();
        }
    }

    /// <summary>The ship has waited for the player to close its window.</summary>
    private void LeaveIfOverdue()
    {
        if (harborModel.IsLeaving || remainingCounter?.IsCompleted() == true)
        {
            LeaveInTime();
        }
    }

    private void OnShipLeft()
    {
        var entry = harborModel.EntryTime();
        Count(entry, ShipEnter);
        if (SceneContext.IsHome)
        {
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.Ship, Localization.Get("Ship.Notification"), (int)(entry - GameTime.Now).TotalSeconds, NotificationModel.HarborNotificationID);
        }
    }

    /// <summary>The server may tell only after the ship has gone when the next one comes.</summary>
    private void Recount()
    {
        if (harborModel.IsLeaving && ship.Alive() is { Object.IsActive: false })
        {
            OnShipLeft();
        }
    }

    /// <summary>Lets the ship leave, unless all its patterns are sold or the player still has its window open.</summary>
    private void ShipLeave()
    {
        if (!IsRankCompleted(RankLevel) && !harborWindow.IsAlive())
        {
            SetShipAction(Ship.ActionStateType.Leaving);
        }
    }

    private void ShipEnter()
    {
        voyagingView.Alive()?.CloseWhenShown();
        SetShipAction(Ship.ActionStateType.Entering);
    }

    private void OpenHarborWindow() => harborWindow = UIManager.Instance.PresentUI<HarborWindow>(window => window.Initialize(harborModel, () => Close(ShipLeave), () => Close(LeaveIfOverdue)));

    private void Close(Action next)
    {
        harborWindow = null;
        next();
    }

    private void OpenVoyagingView()
    {
        if (voyagingView.IsAlive() || remainingCounter is null)
        {
            return;
        }

        voyagingView = UIManager.Instance.PresentUI<VoyagingView>();
        voyagingView.Initialize(remainingCounter, Object, (needCrystal, apply) =>
        {
            harborModel.ShipForceEnter().Done(_ => apply(needCrystal, Vector3.Zero)).AddTo(this);
            CancelNotification();
        });
    }

    private void Count(GameTime until, Action onCompleted)
    {
        StopCounter();
        remainingCounter = new RemainingCounter { OnCompleted = onCompleted };
        remainingCounter.Initialize(GameTime.Now, until);
        RemainingTimeExecuter.StartTimer(remainingCounter);
    }

    private void StopCounter()
    {
        RemainingTimeExecuter.StopTimer(remainingCounter);
        remainingCounter = null;
    }
}
