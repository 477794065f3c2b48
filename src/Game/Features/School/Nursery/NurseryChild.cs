using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A child on the field while it plays in the nursery: counts its stay, and takes praise from the player's hand.</summary>
public class NurseryChild : Component, INurseryChild
{
    /// <summary>Guests of lower ranks may not praise.</summary>
    private const int rankOfGuests = 6;

    private static readonly Vector3 timeBelow = new(0, -110, 0);
    private static readonly WaitForSeconds aSecond = new(1);

    /// <summary>Lets the icon of the praise itself go first.</summary>
    private static readonly TimeSpan beforeGiftedPoint = TimeSpan.FromSeconds(0.3);

    private AvatarControl childAvatarControl = null!;
    private HandDialog? handDialog;
    private NurseryRemainTimeView? nurseryRemainView;
    private NurseryFacility facility = null!;

    public NurseryFacilityStudentModel Model { get; private set; } = null!;

    public RemainingCounter? Counter { get; private set; }

    public AvatarModel Avatar => childAvatarControl.ModelData;

    public AvatarControl Control => childAvatarControl;

    public SceneObject Figure => Object;

    /// <summary>The player looks after it just now, so it stays where it is.</summary>
    public bool IsOpenUI => handDialog.IsAlive() || nurseryRemainView.IsAlive();

    public Vector3 ToolTipPosition => childAvatarControl.ToolTipPosition();

    public void Initialize(AvatarControl avatarControl, NurseryFacilityStudentModel student, NurseryFacility nursery)
    {
        (childAvatarControl, Model, facility) = (avatarControl, student, nursery);
        childAvatarControl.extraTapTrigger = (isHome, _) => OnTap(isHome);
        childAvatarControl.ChangeLayerByAttribute();
        ShowMood();

        Counter = new RemainingCounter { OnProgress = Recover, OnCompleted = OnCompleted };
        Counter.Initialize(student.startAt, student.returnAt);
        RemainingTimeExecuter.StartTimer(Counter);
        if (SceneContext.IsHome && !nursery.ExistTutor)
        {
            SetNurseryNotification();
        }

        StartRoutine(WatchTutor());
    }

    public void OnTap(bool isHome)
    {
        if (!childAvatarControl.IsNurseryPlaying() || IsOpenUI)
        {
            return;
        }

        if (Model.State == NurseryFacilityStudentModel.States.Pleasure)
        {
            ToWait();
        }

        if (!isHome && Game.User.Rank.Category == MstRank.Categories.Under)
        {
            var needed = MstRankDecorator.RankText(MstRank.FindByRankLevel(rankOfGuests)!, isNewLine: false);
            childAvatarControl.NoticeFieldMessage(string.Format(Localization.Get("FacilityLockedRankMessage"), needed));
        }
        else if (!isHome && Refusal() is { } refusal)
        {
            if (SceneContext.visitingAvatar is { } guest)
            {
                AvatarConfirmWindow.GenerateOK(Localization.Get(refusal), guest).IsBalloon = true;
            }
        }
        else
        {
            if (facility.ExistTutor)
            {
                nurseryRemainView = UIManager.Instance.PresentUI<NurseryRemainTimeView>(view => view.Initialize(this, ChopTimeExistTutor));
            }
            else
            {
                handDialog = UIManager.Instance.PresentUI<HandDialog>(dialog => dialog.Initialize(this, ToolTipPosition, timeBelow, ChopTime));
            }
        }
    }

    /// <summary>One stroke. A child that is cross, or won't be praised at all, only shows how it feels; then the answer is false.</summary>
    public bool Praise()
    {
        if (!childAvatarControl.IsNurseryPlaying())
        {
            return true;
        }

        if (Model.IsAngry || Avatar.ability.Personality == 0)
        {
            PraiseAvatar();
            return false;
        }

        Model.PraiseStudent(IngameController.IsGiftedAvatar(Avatar));
        PraiseAvatar();
        if (Model.State == NurseryFacilityStudentModel.States.Pleasure)
        {
            ShowParamUpMessage();
        }

        // The server counts only what has brought the child something, which no praise does after the end of its time.
        if (Model.increasedStatus != NurseryFacilityStudentModel.IncreasedStatuses.None)
        {
            IngameController.Achieve(MstAchievement.Categories.PraiseChild, 1);
        }

        return true;
    }

    public void PraiseAvatar()
    {
        SoundManager.Instance.PlaySoundImmediate("se_etc_stroke");
        childAvatarControl.PraiseReaction(Model);
    }

    /// <summary>The lesson is over, and all children go home.</summary>
    public void OnReturnTutor() => ReturnHome(null);

    /// <summary>The child is no longer in the nursery's care.</summary>
    public void Leave()
    {
        ClearRemainingTimer();
        childAvatarControl.extraTapTrigger = null;
        handDialog.Alive()?.Close(animation: false);
        nurseryRemainView.Alive()?.Close(animation: false);
        nurseryRemainView?.CloseQuestion();
        DestroyNow();
    }

    /// <summary>The stay is over. A report is left at the nursery.</summary>
    public void ReturnHome(NurseryReportModel? report)
    {
        CancelNurseryNotification();
        facility.OnReturnHome(this, report);
    }

    /// <summary>With a tutor the child doesn't come home when its time is over, so nothing is to be announced then.</summary>
    public void CancelNurseryNotification() => LocalNotificationManager.CancelNotification(NotificationModel.NurseryNotificationID + Model.id!.Value);

    /// <summary>Carrying the nursery switches the children off, which ends the watch.</summary>
    protected override void OnEnabled()
    {
        if (facility is not null)
        {
            StartRoutine(WatchTutor());
        }
    }

    protected override void OnDestroyed() => ClearRemainingTimer();

    private void ClearRemainingTimer() => RemainingTimeExecuter.StopTimer(Counter);

    private void SetNurseryNotification() => LocalNotificationManager.SetNotification(
        NotificationModel.Type.Nursery, string.Format(Localization.Get("Nursery.End.Notification"), Avatar.name), Counter!.RemainSeconds,
        NotificationModel.NurseryNotificationID + Model.id!.Value);

    /// <summary>Why a guest may not praise here.</summary>
    private string? Refusal()
    {
        var owner = IngameController.Instance!.User;
        return facility.ExistTutor ? "Nursery.CantPraise.ActiveTutor.Message"
            : owner is NeighborUserModel { IsFriend: false } ? "Nursery.CantPraise.NotFriend.Message"
            : owner.subStatus is { Praisable: false } ? "Nursery.CantPraise.NotPraiseFrag.Message"
            : owner.Rank.Category == MstRank.Categories.Under ? "Nursery.CantPraise.NotEnoughRank.Message"
            : null;
    }

    public void ShowMood() => childAvatarControl.SetNurseryState(Model);

    /// <summary>After a while it likes praise again. Only a child that has got angry stays so.</summary>
    private void Recover()
    {
        if (Model.praiseCount > 0 && !Model.IsAngry && Model.PleasureRecovered)
        {
            WakeUp();
        }
    }

    /// <summary>It stops playing, and looks at the player.</summary>
    private void ToWait()
    {
        childAvatarControl.ToWait();
        childAvatarControl.SetDirection(isFront: true, childAvatarControl.IsLeft);
    }

    private void WakeUp()
    {
        Model.praiseCount = 0;
        childAvatarControl.WakeUpNursery();
    }

    /// <summary>A tutor calms a child that is cross, and lets one go that has grown up.</summary>
    private IEnumerator WatchTutor()
    {
        while (!(SceneContext.IsHome && facility.ExistTutor && Avatar.IsAdult))
        {
            if (facility.ExistTutor && Model.IsAngry)
            {
                WakeUp();
            }

            yield return aSecond;
        }

        ForceReturnExistTutor(isAdult: true, null);
    }

    private void ShowParamUpMessage()
    {
        if (Model.increasedStatus == NurseryFacilityStudentModel.IncreasedStatuses.None)
        {
            return;
        }

        var place = IconLauncher.WorldToUIPoint(Object);
        TryAddGiftedPoint(EvtGifted.Current?.PointsPerPraise(1), place);
        switch (Model.increasedStatus)
        {
            case NurseryFacilityStudentModel.IncreasedStatuses.ExpPoint when SceneContext.IsHome:
                IngameController.AddExp(1, place, IconLauncher.Type.Homing, true);
                break;
            case NurseryFacilityStudentModel.IncreasedStatuses.ExpPoint:
                IconLauncher.Instance.CreatePoolingExpIcon(place, 1);
                break;
            case NurseryFacilityStudentModel.IncreasedStatuses.Intelligence or NurseryFacilityStudentModel.IncreasedStatuses.IntelligenceMax:
                Raise(AvatarModel.Ability.Type.Intelligence, place);
                break;
            case NurseryFacilityStudentModel.IncreasedStatuses.Vitality or NurseryFacilityStudentModel.IncreasedStatuses.VitalityMax:
                Raise(AvatarModel.Ability.Type.Vitality, place);
                break;
            default:
                Raise(AvatarModel.Ability.Type.Charm, place);
                break;
        }
    }

    private void Raise(AvatarModel.Ability.Type ability, Vector3 place)
    {
        var isMost = Model.increasedStatus >= NurseryFacilityStudentModel.IncreasedStatuses.IntelligenceMax;
        var message = Localization.Get(isMost ? "NurseryFacility.Param.Max" : "NurseryFacility.Param.Increase");
        AvatarManager.Instance.AddAbilityInField(
            Avatar, ability, 1, string.Format(message, Localization.Get($"NurseryFacility.Param.{ability}")), Object.Position);
        Observable.Timer(beforeGiftedPoint).Subscribe(_ => TryAddGiftedPoint(EvtGifted.Current?.PointsPerAbility(1), place)).AddTo(facility);
        if (!SceneContext.IsHome)
        {
            IconLauncher.Instance.CreatePoolingRankIcon(place, 1);
        }
    }

    private void TryAddGiftedPoint(int? point, Vector3 place) => IngameController.Gifted?.TryAddPoint(Avatar, point ?? 0, place);

    /// <summary>For crystals, which are taken when the server agrees. The wait that ends then sends the child home.</summary>
    private void ChopTime(int needCrystal, Action<int, Vector3> apply) => Model.ForceReturn().Done(_ => apply(needCrystal, Vector3.Zero));

    private void ChopTimeExistTutor(int needCrystal, Action<int, Vector3>? apply) => ForceReturnExistTutor(isAdult: false, () => apply?.Invoke(needCrystal, Vector3.Zero));

    private void ForceReturnExistTutor(bool isAdult, Action? onSuccess)
    {
        // A lesson that has just ended sends all children home, this one too.
        if (!facility.ExistTutor)
        {
            return;
        }

        Model.ForceReturnExistTutor(isAdult).WithLock().AddTo(facility).Done(report =>
        {
            onSuccess?.Invoke();
            ReturnHome(report);
        });
    }

    /// <summary>While a tutor is there, the children stay until the lesson is over. One who has been asked for may keep them, too.</summary>
    private void OnCompleted()
    {
        if (facility.TutorRequest is { IsPending: true } request)
        {
            request.Fail(_ => OnCompleted());
        }
        else if (!facility.ExistTutor)
        {
            ReturnHome(null);
        }
    }
}
