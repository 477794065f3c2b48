/*
 * Runs the lesson side of the nursery: the maid, the hired tutor and the reports that lie about.
 * AssignTutor stores the tutor in the shared TutorLesson, decides which children stay, and has
 * CallTutor bring the figure and, at home, start a counter. When the counter completes, or the
 * return window asks for it, ReturnTutor clears the tutor, waits for Leave, and passes the written
 * reports to EndLesson on whichever nursery stands then. The lesson lives in IngameController,
 * while figures, counter and window belong to this instance, so RestoreStaff can set them up again
 * from the lesson.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// The maid, the tutor whom she fetches, and the tutor's reports.
public partial class NurseryFacility
{
    /// <summary>At the edge of the yard, where nothing can be built.</summary>
    private static readonly Vector2 MaidLocalPos = new(-150, -108);

    [Authored("Where reports lie.")]
    private ProductPosition productPosition = null!;

    /// <summary>
    /// The reports on show. Each has its model in Lesson.nurseryReports too, and CollectReport
    /// takes it out of both.
    /// </summary>
    private readonly List<NurseryReport> reports = [];
    /// <summary>
    /// Null until CallTutor and again after EndLesson. The figure may be destroyed while this still
    /// refers to it, hence the Alive checks.
    /// </summary>
    private AvatarControl? tutorControl;
    /// <summary>
    /// Created only at home; in other towns the tutor is shown without a countdown.
    /// </summary>
    private RemainingCounter? tutorCounter;
    private WindowUI? tutorWindow;

    /// <summary>The last one that the player has made for a tutor.</summary>
    public Promise<TutorModel>? TutorRequest { get; set; }

    /// <summary>
    /// Turns false as soon as ReturnTutor begins, before Leave has been answered.
    /// </summary>
    public bool ExistTutor => Lesson.tutor is not null;

    public bool CanCalledFreeTutor => Lesson.freeFlg;

    public bool ExistsTutorReport => reports.Count > 0;

    /// <summary>None until she has come to the town.</summary>
    public AvatarControl? MaidAvatar => AvatarManager.NpcAvatars.Find(DummyType.Maid);

    /// <summary>
    /// With the house at (1000, 500) she stands at (850, 392). It is worked out on each call, so it
    /// follows a house that has been moved.
    /// </summary>
    public Vector2 MaidPos => new Vector2(Object.Position.X, Object.Position.Y) + MaidLocalPos;

    public override Vector2? ServantPlace => MaidPos;

    /// <summary>At home the maid and the tutor speak about lessons. In other towns a tap opens their page, as with anybody.</summary>
    private Action<bool, AvatarControl>? StaffTap => SceneContext.IsHome ? (_, _) => OpenTutorWindow() : null;

    private static TutorLesson Lesson => IngameController.Instance!.TutorLesson;

    /// <summary>
    /// At home the player's own tutorial progress decides; elsewhere the rank of the town's owner
    /// does.
    /// </summary>
    private static bool HasMaid => SceneContext.IsHome
        ? Game.User.IsDoneSupplementalTutorial(SupplementalTutorialModel.Categories.MaidAppeared)
        : IngameController.Instance!.User.Rank.Level >= SupplementalTutorialModel.SHOW_MAID_APPEARED_RANK;

    /// <summary>She stands at her place at once, or walks there from where she is.</summary>
    public void CallMaidAvatar(bool isPut)
    {
        var maid = isPut
            ? AvatarManager.NpcAvatars.CallAvatar(DummyType.Maid, new Vector3(MaidPos, 0), immediate: true)
            : AvatarManager.NpcAvatars.CallAvatar(DummyType.Maid, this, immediate: false);
        maid.extraTapTrigger = StaffTap;
        if (isPut)
        {
            TakePlace(maid);
        }
        else
        {
            maid.SetComStatus(ComStatus.MaidWalk);
            maid.SetArrivedTarget(TakePlace);
        }

        static void TakePlace(AvatarControl maid)
        {
            maid.TileObject = null;
            maid.SetDirection(isFront: true, isLeft: false);
        }
    }

    /// <summary>The player has hired a tutor, who comes in at the entrance of the town.</summary>
    public void AssignTutor(TutorModel tutor)
    {
        (Lesson.tutor, Lesson.freeFlg) = (tutor, false);
        // Copied to a list first, because ReturnHome unlinks the child from this facility while
        // the loop runs.
        foreach (var child in AvatarControls.Select(static control => control.Object.GetComponent<NurseryChild>()).OfType<NurseryChild>().ToList())
        {
            if (NurseryRules.StaysForTutor(child.Model.returnAt, tutor.createdAt))
            {
                // With Lesson.tutor set, a child's own timer no longer sends it home, so its
                // announced end would be wrong.
                child.CancelNurseryNotification();
            }
            else
            {
                child.ReturnHome(null);
            }
        }

        CallTutor(immediate: false);
    }

    public override void RestoreSlots()
    {
        productPosition.ShowProduction(IsFront);
        foreach (var report in Lesson.nurseryReports ?? [])
        {
            // RestoreSlots runs again after each new report, so those already on show are skipped.
            if (!reports.Exists(shown => shown.Model == report))
            {
                reports.Add(new NurseryReport(report, productPosition.GetEmptyProductionPoint()!, this, CollectReport));
            }
        }
    }

    /// <summary>
    /// Given to each NurseryReport as its callback. Removing only the shown one would let the next
    /// RestoreSlots lay it out again.
    /// </summary>
    private void CollectReport(NurseryReport report)
    {
        Lesson.nurseryReports.Remove(report.Model);
        reports.Remove(report);
    }

    private void RestoreStaff()
    {
        if (HasMaid)
        {
            CallMaidAvatar(isPut: true);
        }

        CallTutor(immediate: true);
    }

    private void ShowStaff(bool isShown)
    {
        MaidAvatar?.Object.SetActive(isShown);
        tutorControl.Alive()?.Object.SetActive(isShown);
    }

    /// <summary>
    /// Takes away the figures and the counter but leaves Lesson.tutor, so the lesson goes on and
    /// RestoreStaff can bring the tutor back.
    /// </summary>
    private void DismissStaff()
    {
        RemainingTimeExecuter.StopTimer(tutorCounter);
        AvatarManager.NpcAvatars.DestroyAvatarControl(DummyType.Maid);
        if (Lesson.tutor is { } tutor)
        {
            AvatarManager.NpcAvatars.DestroyAvatarControl(tutor.NPCAvatar);
        }
    }

    private void CallTutor(bool immediate)
    {
        if (Lesson.tutor is not { } tutor)
        {
            return;
        }

        tutorControl = immediate
            ? AvatarManager.NpcAvatars.CallAvatar(tutor.NPCAvatar, this, immediate: true)
            : AvatarManager.NpcAvatars.CallAvatar(tutor.NPCAvatar, ComStatus.GoToTutor, FarmRoot.FixedObjects.FarmEntrance, this);
        tutorControl.extraTapTrigger = StaffTap;
        if (!SceneContext.IsHome)
        {
            return;
        }

        // CallTutor runs again after a move. Without this stop the former counter would go on
        // beside the new one, and both would call ReturnTutor.
        RemainingTimeExecuter.StopTimer(tutorCounter);
        tutorCounter = new RemainingCounter { OnCompleted = ReturnTutor };
        // Counts from the tutor's own times, so setting it up again doesn't lengthen the lesson.
        tutorCounter.Initialize(tutor.createdAt, tutor.completeAt);
        RemainingTimeExecuter.StartTimer(tutorCounter);
        LocalNotificationManager.SetNotification(
            NotificationModel.Type.Tutor, string.Format(Localization.Get("Tutor.End.Notification"), tutorControl.ModelData.name), tutorCounter.RemainSeconds,
            TutorNotificationId);
    }

    /// <summary>
    /// Depends on tutorControl, so it must be read after CallTutor has set it and before EndLesson
    /// clears it; otherwise the notification cancelled is not the one that was set.
    /// </summary>
    private int TutorNotificationId => NotificationModel.TutorNotificationID + (tutorControl?.Id ?? 0);

    private void OpenTutorWindow()
    {
        if (!tutorWindow.IsAlive())
        {
            // The counter is there whenever a tutor is, since StaffTap leads here only at home,
            // where CallTutor creates it.
            tutorWindow = Lesson.tutor is { } tutor
                ? UIManager.Instance.PresentUI<TutorReturnWindow>(window => window.Initialize(Game.Mst.Tutors[(int)tutor.category], tutorCounter!, ReturnTutor))
                : UIManager.Instance.PresentUI<TutorSelectWindow>(window => window.Initialize(this));
        }
    }

    /// <summary>The lesson is over: reports are left, and the children go home.</summary>
    private void ReturnTutor()
    {
        // Both the counter and the window can lead here; the second call finds no tutor and stops,
        // so Leave is asked for once.
        if (Lesson.tutor is not { } tutor)
        {
            return;
        }

        LocalNotificationManager.CancelNotification(TutorNotificationId);
        RemainingTimeExecuter.StopTimer(tutorCounter);
        tutorWindow.Alive()?.CloseWhenShown();
        // Cleared before the answer comes: a child whose time runs out meanwhile then goes home by
        // itself.
        Lesson.tutor = null;
        tutor.Leave().AddTo(IngameController.Instance!).Done(written =>
        {
            // Stored before the nursery is looked up, so EndLesson can lay the reports out, and
            // they are kept even if no nursery is found.
            Lesson.AddReports(written);

            // The town may have built the nursery anew meanwhile.
            FacilityManager.Instance.Find<NurseryFacility>()?.EndLesson(tutor);
        });
    }

    private void EndLesson(TutorModel tutor)
    {
        // The player may carry the nursery just now, which hides the tutor.
        tutorControl.Alive()?.Object.SetActive(true);
        // The tutor comes as an argument because Lesson.tutor is already null by now.
        AvatarManager.NpcAvatars.ReturnAvatar(tutor.NPCAvatar, ComStatus.LeaveTutor);
        tutorControl = null;
        // A copy, as each child that goes home is unlinked from AvatarControls.
        foreach (var control in AvatarControls.ToArray())
        {
            control.Object.GetComponent<NurseryChild>()?.OnReturnTutor();
        }

        RestoreSlots();
    }
}
