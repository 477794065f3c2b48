/*
 * Keeps the children who play at the nursery, from choosing them to sending them home. A tap at
 * home collects a report or opens the selection; each chosen child is sent through PlayNursery,
 * which records a student and puts a NurseryChild on its figure. That component runs the stay and
 * calls OnReturnHome at its end. The student list and the lesson are held by IngameController, so
 * when SwitchFacility has emptied the former house, RestoreWorking can link the same children to
 * the new one.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Where the family's children play before it, until their time is over.</summary>
public partial class NurseryFacility : RankUpFacilityBase
{
    [Authored("Tells visitors whether they may praise.")]
    private NurseryPraiseBoard praiseBoard = null!;

    private AvatarSelectWindow? avatarSelectWindow;

    /// <summary>All children who play here now.</summary>
    public IReadOnlyList<NurseryFacilityStudentModel> Students => students;

    /// <summary>
    /// Counts the linked figures, not the entries in students.
    /// </summary>
    public bool IsFull => AvatarControls.Count >= Model.Capacity;

    /// <summary>The town keeps them, as it keeps the tutor: the house is built anew with every rank.</summary>
    private static List<NurseryFacilityStudentModel> students => IngameController.Instance!.NurseryStudents;

    /// <summary>Play is never dull.</summary>
    public override bool HasStyleOfMannerism() => false;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.Nursery;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        // Reports go before all else: while any lies here, a tap takes the first one and doesn't
        // open the menu, even if there is room.
        if (ExistsTutorReport)
        {
            reports[0].CollectReport();
        }
        else if (IsFull)
        {
            NoticeFieldMessage(Localization.Get("NurseryFacility.Notice.CapacityFull"));
        }
        else
        {
            OpenAvatarMenu();
        }
    }

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0) =>
        LinkLearner(avatar, restore, overrideAnime, delaySeconds);

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        // Leave must come first: it stops the child's timer, closes its windows and removes the
        // component while the figure is still linked. The student stays in the list, which only
        // OnReturnHome shortens on this path.
        control.Object.GetComponent<NurseryChild>()?.Leave();
        base.UnlinkAvatar(control, immediate, delaySeconds);
    }

    /// <summary>Somewhere in the yard, away from the others.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control)
    {
        if (Object.GetComponent<FreeWalkArea>() is not { } area)
        {
            return base.GetRestoreAvatarParameter(control);
        }

        // The child itself is left out, or it would be kept away from its own present position.
        var others = AvatarControls.FindAll(other => other != control).ConvertAll(static other => other.Position);
        return new RestoreAvatarParameter(Object.ToWorld(area.GetRandomTargetPos(others, Object)), 1);
    }

    /// <summary>Brings back the children whose time isn't over; with a tutor that is all of them.</summary>
    public override void RestoreWorking()
    {
        RestoreStaff();
        // Without a tutor, a stay that ended at 10:00 is dropped at 10:05; with one it is kept,
        // since the lesson decides when the child leaves. A student without a facilityId is
        // dropped in either case.
        students.RemoveAll(student => student.facilityId is null || (!ExistTutor && student.returnAt < GameTime.Now));
        foreach (var student in students)
        {
            // A student whose avatar can't be found stays in the list, but no figure is made for
            // it.
            if (AvatarManager.Instance.Collection.FindByID(student.avatarId) is { } avatar)
            {
                ApplyNurseryChild(LinkAvatar(avatar, restore: true)!, student);
            }
            else
            {
                Debug.LogWarning("avatar not found.");
            }
        }

        praiseBoard.Initialize();
    }

    public override void RestoreResting()
    {
        DismissStaff();
        praiseBoard.Object.SetActive(false);
    }

    public override void MoveStart()
    {
        base.MoveStart();
        ShowStaff(false);
        productPosition.HideProduction();
        praiseBoard.Object.SetActive(false);
    }

    public override void MoveEnd()
    {
        base.MoveEnd();
        productPosition.ShowProduction(IsFront);
        // While the layout still has an edit target, staff and board stay hidden; only the reports
        // are shown again.
        if (IngameController.Layout?.EditTarget is null)
        {
            ShowStaff(true);
            // Needed after showing them, because maid and tutor must be placed anew by the house's
            // present position.
            RestoreStaff();
            praiseBoard.Initialize();
            AvatarControls.ForEach(static control => control.Object.GetComponent<NurseryChild>()?.ShowMood());
        }
    }

    /// <summary>The children leave the former house; they are put before this one when it is restored.</summary>
    public override void SwitchFacility(RankUpFacilityBase before)
    {
        // Copied, as unlinking changes the collection. Unlinking rather than OnReturnHome keeps
        // the students for RestoreWorking.
        foreach (var control in before.AvatarControls.ToArray())
        {
            before.UnlinkAvatar(control, immediate: true);
        }
    }

    /// <summary>Friends have praised the children.</summary>
    public void UpdateEffectPraiseBoard(bool enable)
    {
        if (enable)
        {
            praiseBoard.UpdateEffect();
        }
    }

    /// <summary>A child goes home, and may leave a report behind.</summary>
    public void OnReturnHome(NurseryChild child, NurseryReportModel? report)
    {
        // Done even if the component is already gone, so that a later RestoreWorking doesn't bring
        // the child back.
        students.Remove(child.Model);
        if (child.IsAlive())
        {
            UnlinkAvatar(child.Control, immediate: false);
        }

        if (report is not null)
        {
            // Put into the lesson first, because RestoreSlots shows only what it finds there.
            Lesson.AddReports([report]);
            RestoreSlots();
        }
    }

    protected override void OnDestroyed()
    {
        // The counter would otherwise call ReturnTutor on a destroyed house. The lesson itself
        // stays, and the next house starts its own counter.
        RemainingTimeExecuter.StopTimer(tutorCounter);
        base.OnDestroyed();
    }

    private void OpenAvatarMenu()
    {
        var children = AvatarManager.Instance.Collection.FindAll(IsAvailableAvatar);
        if (children.Count == 0)
        {
            NoticeFieldMessage(Localization.Get("NurseryFacility.Notice.NotExistAtMyHouse"));
            return;
        }

        if (avatarSelectWindow.IsAlive())
        {
            return;
        }

        // The eldest first, but before them one whose gift the player looks after.
        var sorted = children.OrderByDescending(static child => IngameController.IsGiftedAvatar(child)).ThenByDescending(static child => child.Age).ToList();
        // Present is handed over rather than called here, so that the tutorial for the nursery can
        // come before the window.
        TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ActivateNursery, Present, extraTerm: true);

        void Present() => avatarSelectWindow = UIManager.Instance.PresentUI<AvatarSelectWindow>(window =>
        {
            // The last value is the number of free places: with a capacity of 5 and 2 children
            // here it is 3.
            window.ReceiveSettings(MstData!.Name, AvatarSelectWindow.DisplayNumType.None, sorted, MstData, Model.Capacity - AvatarControls.Count);
            window.SetMaxAvatar(Model.Capacity);
            window.onDecide = OnAvatarSelectDialogDecide;
        });
    }

    /// <summary>
    /// Checked both when the menu opens and after the choice. A Personality of 0 is ruled out
    /// because NurseryChild.Praise gives such a child nothing.
    /// </summary>
    private static bool IsAvailableAvatar(AvatarModel avatar) => avatar is { IsBorn: true, IsAvailable: true } && LifeStages.CanPlay(avatar.Age) && avatar.ability.Personality != 0;

    /// <summary>They set off one after the other. A child may have grown up while the player chose.</summary>
    private void OnAvatarSelectDialogDecide(List<AvatarModel> chosen)
    {
        var children = chosen.FindAll(IsAvailableAvatar);
        for (var i = 0; i < children.Count; i++)
        {
            // The index runs over those who still qualify, so one who drops out leaves no gap: the
            // delays are 0, 1 and 2 times the default.
            PlayNursery(children[i], i * defaultAvatarDelaySeconds);
        }
    }

    /// <summary>
    /// Nothing is recorded or linked until Play has succeeded, so a failed request leaves no
    /// student behind.
    /// </summary>
    private void PlayNursery(AvatarModel avatar, float delaySeconds) => NurseryFacilityStudentModel.Play(avatar).WithLock().AddTo(this).Done(student =>
    {
        students.Add(student);
        ApplyNurseryChild(LinkAvatar(avatar, restore: false, null, delaySeconds)!, student);
    });

    /// <summary>
    /// The component marks the figure as a nursery child: UnlinkAvatar, MoveEnd and the tutor's
    /// code look it up, and pass over figures without it.
    /// </summary>
    private void ApplyNurseryChild(AvatarControl control, NurseryFacilityStudentModel student) =>
        control.Object.NeedComponent<NurseryChild>().Initialize(control, student, this);
}
