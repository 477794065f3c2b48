using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

// From the knight's entry through each noble's visit to the next parade.
public partial class ParadeManager
{
    /// <summary>Reminds the player when the next parade can be made, unless it can be made already or the event ends before.</summary>
    public static void SetParadeNotification()
    {
        var seconds = Game.User.ParadeBundle.Parade!.SecondsUntilReEnable;
        if (seconds == 0 || GameTime.Now.AddSeconds(seconds) > EvtParade.Current.endAt)
        {
            CancelParadeNotification();
        }
        else
        {
            LocalNotificationManager.SetNotification(NotificationModel.Type.Parade, Localization.Get("Parade.CanNextParade.Notification"), seconds,
                NotificationModel.ParadeNotificationID);
        }
    }

    public static void CancelParadeNotification() => LocalNotificationManager.CancelNotification(NotificationModel.ParadeNotificationID);

    /// <summary>
    /// Shows the knight's entry, a noble's result or a parade whose time ran out: what the last load or resumption found. Resolves when
    /// the player is free, because the news of the day must cover neither the next noble's entry nor the start of the parade.
    /// </summary>
    public override Promise<Unit> ShowPendingEvent() =>
        Interlocked.Exchange(ref pendingStep, null) is { } step ? step().Then(_ => WaitForCalm()) : UnitPromise.Resolved;

    /// <summary>Resolves when the cheering begins; never when the server refuses.</summary>
    public Promise<Unit> StartParade() => Explain(Lesson.ParadeCheer).Then(_ =>
    {
        MembersController.OnStartParade();
        return Parade.Start().WithLock().Conflict(ShowConflict).AddTo(this).Done(_ =>
        {
            UpdateSummaryPanel();
            ObserveParadeEnd();
            StartParadeCheering();
        }).AsUnit();
    });

    /// <summary>Lets the noble's troops march off while the members cheer. The result of the visit follows.</summary>
    public void StartParadeCheering()
    {
        knight?.DeactivateTalk();
        troopsHandler!.EnableTap = false;
        ParadeEvents.ParadeCheering(troopsHandler, MembersController).AddTo(this).Done(_ => ShowNobleResult(false));
    }

    /// <summary>Sends the noble away with empty hands.</summary>
    public void ExitNobleAngry() => SendOff(penalty: true);

    public void CreateNextParade()
    {
        CancelParadeNotification();
        bundle.CreateParade().WithLock().Conflict(ShowConflict).Then(parade => EnterTroops(parade.CurrentNoble!)).AddTo(this).Done(_ =>
        {
            UpdateSummaryPanel();
            ShowMenuWindow();
        });
    }

    /// <summary>False when no reward of a friend's parade waits.</summary>
    public bool CollectReceivalbleReward()
    {
        var waiting = participationControllers.Find(static controller => controller.WaitingForReceiveReward);
        waiting?.CollectReward();
        return waiting is not null;
    }

    /// <summary>Resolves when the player has read it, or at once when there is nothing new to tell.</summary>
    internal static Promise<Unit> Explain(Lesson lesson, bool isDue = true)
    {
        var told = new Deferred<Unit>();
        TutorialManager.Instance.Insert(lesson, () => told.Resolve(Unit.Default), isDue);
        return told;
    }

    private static void ShowAvatarDetail(AvatarModel avatar) => AvatarWindow.Present(view => view.InitializeForNeighbor(avatar));

    private static void ShowDeliverWindow() => Explain(Lesson.ParadeAngryNoble).Done(static _ => UIManager.Instance.PresentUI<ParadeDeliverWindow>().Initialize());

    /// <summary>When the server refuses, the knight waits for the next load.</summary>
    private Promise<Unit> CreateFirstParadeAndEntryKnight() => bundle.CreateParade().WithLock()
        .Then(_ => ShowKngihtEntry(), static fault => fault is ServerConflict ? UnitPromise.Resolved : UnitPromise.Rejected(fault))
        .AddTo(this);

    private Promise<Unit> ShowKngihtEntry()
    {
        troopsHandler = new FirstTroopsHandler(Parade.CurrentNoble!, OnKnightTap);
        knight = troopsHandler.Troops.GetBossControl<ParadeKnightControl>()!;
        return ParadeEvents.ShowKngihtEntry(troopsHandler).Then(_ =>
        {
            knight.extraTapTrigger = OnKnightTap;
            FootStool.OnRewardTap = knight.OnTap;
            UpdateSummaryPanel();
            ObserveParadeEvent();
            knight.ActivateTalk();
            return ShowMenuWindow();
        });
    }

    /// <summary>
    /// Resolves when no scene plays or waits and no screen is open. Plays also what waits until the player is free, such as the news of
    /// an order that has run out at sea, because after a load the player only is free after this. Troops that come or go are part of the scene.
    /// </summary>
    private Promise<Unit> WaitForCalm()
    {
        var calm = new Deferred<Unit>();
        Observable.EveryUpdate().Where(_ => UIManager.Instance is { UICount: 0, IsLocked: false } && !IsMarching && IsEverythingPlayed()).Take(1)
            .Subscribe(calm.Resolve).AddTo(this);
        return calm;

        static bool IsEverythingPlayed()
        {
            SequenceManager.Instance.StartSequence();
            return SequenceManager.Instance.Empty;
        }
    }

    /// <summary>Resolves when the menu closes.</summary>
    private Promise<Unit> ShowMenuWindow()
    {
        var isCostumeDue = TutorialManager.Instance.IsShowed(Lesson.Parade) && !Parade.IsFinished && !Parade.IsKnight;
        return Explain(Lesson.Parade).Then(_ => Explain(Lesson.ParadeHonoraryCostume, isCostumeDue)).Then(static _ =>
        {
            var closed = new Deferred<Unit>();
            var window = UIManager.Instance.PresentUI<ParadeMenuWindow>();
            window.Initialize();
            window.OnDisappearing = () => closed.Resolve(Unit.Default);
            return closed;
        });
    }

    private Promise<Unit> ShowNobleResult(bool penalty) => ParadeEvents.ShowNobleResult(MembersController, penalty).AddTo(this).Done(_ => ApplyNextParadeNoble());

    /// <summary>Its time is up.</summary>
    private Promise<Unit> FailParade() => SendOff(penalty: false);

    private Promise<Unit> SendOff(bool penalty)
    {
        if (Troops is not null)
        {
            troopsHandler!.ClearIcon();
            troopsHandler.Exit(null, null, cheering: false);
        }

        return ShowNobleResult(penalty);
    }

    private void ApplyNextParadeNoble()
    {
        if (Parade.IsFinished)
        {
            FinishParade();
        }
        else
        {
            EnterTroops(Parade.CurrentNoble!);
        }

        UpdateMembers();
    }

    private void FinishParade()
    {
        SetParadeNotification();
        knight?.ActivateTalk();
        UpdateSummaryPanel();
        paradeEndDisposalble?.Dispose();
    }

    private Promise<Unit> EnterTroops(ParadeNobleModel noble) => ParadeEvents.ShowNobleEntry(GenerateTroops(noble));

    private void OnKnightTap(bool isHome, ParadeAvatarControl control)
    {
        if (!isHome)
        {
            ShowAvatarDetail(control.ModelData);
        }
        else if (!CheckVisible())
        {
            control.DeactivateTalk();
        }
        else if (!CollectReceivalbleReward())
        {
            ShowMenuWindow();
        }
    }

    private static void OnNobleTap(bool isHome, ParadeAvatarControl control)
    {
        if (isHome)
        {
            ShowDeliverWindow();
        }
        else
        {
            ShowAvatarDetail(control.ModelData);
        }
    }
}
