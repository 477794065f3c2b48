/*
 * Runs the courses of a school: a tap opens its window, an avatar is enrolled for coins or
 * crystals, and a timer or a payment ends his course. Welcome enters each new student in the list,
 * links his avatar to the building and starts a counter; GraduateSuccess undoes the list entry and
 * the link, and gives the skill points. Between the two, the counters dictionary decides who may
 * end a course, since Graduate goes on only if it can still remove the student's entry.
 * RestoreWorking sets up links and counters again from the list, and RestoreResting and
 * OnDestroyed stop the counters.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The school, where the family gets better at what it does. Pupils go in, and come out wiser when their course is over.</summary>
public class SchoolFacility : FacilityBase
{
    /// <summary>
    /// Holds the running timer of each student, keyed by the student object. Taking the entry out
    /// is what claims the end of a course, so a timer must not run without one.
    /// </summary>
    private readonly Dictionary<SchoolFacilityStudentModel, RemainingCounter> counters = [];
    /// <summary>
    /// Stays null until the list is first read, which lets OnDestroyed tell that there is nothing
    /// to stop.
    /// </summary>
    private List<SchoolFacilityStudentModel>? known;
    private SchoolWindow? schoolWindow;

    public override bool HasDoor => true;

    /// <summary>Everybody who takes a course now.</summary>
    public IReadOnlyList<SchoolFacilityStudentModel> Students => studentModels;

    /// <summary>
    /// Built at the first read and then kept. At home it is a new list, so adding and removing here
    /// leaves SchoolStudents itself as it is; elsewhere it starts empty.
    /// </summary>
    private List<SchoolFacilityStudentModel> studentModels => known ??= SceneContext.IsHome ? [.. IngameController.Instance!.SchoolStudents] : [];

    /// <summary>Learning is never dull.</summary>
    public override bool HasStyleOfMannerism() => false;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.EnterFacility;

    public static bool CanGotoSchool(AvatarModel avatar) => avatar.CanGotoSchool;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        // The order decides which message wins: a locked school says so before anything else. Lack
        // of avatars matters only while nobody studies, because with one student the window still
        // has something to show.
        if (!Model.IsAvailableRank(IngameController.Instance!.User))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (studentModels.Count == 0 && !AvatarManager.Instance.Workers.Exists(static avatar => CanGotoSchool(avatar) && avatar.IsAvailable))
        {
            NoticeFieldMessage(Localization.Get("DoesNotHaveAnyWorkableAvatar"));
        }
        else if (!schoolWindow.IsAlive())
        {
            schoolWindow = UIManager.Instance.PresentUI<SchoolWindow>(window => window.Initialize(this));
        }
    }

    /// <summary>The course that somebody takes; none when he isn't at school.</summary>
    public MstSkillCurriculum? GetMstSkillCurriculum(AvatarModel avatar) => StudentOf(avatar)?.Curriculum;

    public SchoolFacilityStudentModel? StudentOf(AvatarModel avatar) => studentModels.Find(student => student.avatarId == avatar.id);

    /// <summary>Counts to the end of a course.</summary>
    public RemainingCounter? CounterOf(SchoolFacilityStudentModel student) => counters.GetValueOrDefault(student);

    /// <summary>For coins, or for crystals when there are too few. Calls back when he is on his way.</summary>
    public void OnGoSchool(AvatarModel avatar, MstSkillCurriculum course, Action onSuccess)
    {
        // Having exactly the required money is enough for coins; only below that are crystals
        // offered.
        if (Game.User.Money >= course.RequiredMoney)
        {
            SchoolFacilityStudentModel.Attend(avatar, course).WithLock().Done(student =>
            {
                // Coins go only once the request has succeeded, so a failed one costs nothing.
                Game.User.Money -= course.RequiredMoney;
                IconLauncher.Instance.CreateFallMoneyIcon(Vector3.Zero, -course.RequiredMoney);
                Welcome(avatar, student);
                onSuccess();
            }).AddTo(this);
            return;
        }

        var window = UseDiamondWindow.GenerateYesNo(
            Localization.Get("School.UseDiamondWindow.Message"), course.RequiredCrystal, Localization.Get("School.UseDiamondWindow.NoticeMessage"));
        // Nothing is sent until the player agrees in the window, and apply takes the crystals only
        // after the request has succeeded.
        window.onUseCrystal = apply => SchoolFacilityStudentModel.AttendWithCrystal(avatar, course).WithLock().Done(student =>
        {
            apply(course.RequiredCrystal, Vector3.Zero);
            Welcome(avatar, student);
            onSuccess();
        }).AddTo(this);
    }

    /// <summary>Ends a course now, for crystals that are taken when the server agrees.</summary>
    public void OnForceGraduate(SchoolFacilityStudentModel student, int needCrystal, Action<int, Vector3> applyMethod)
    {
        // Comes before the request, so that a timer running out while the answer is awaited can't
        // send Graduate for the same student as well.
        StopCounter(student);
        LocalNotificationManager.CancelNotification(student.avatarId);
        student.ForceGraduate().Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            GraduateSuccess(student);
        }).AddTo(this);
    }

    /// <summary>Brings back those whose course goes on.</summary>
    public override void RestoreWorking()
    {
        foreach (var student in studentModels)
        {
            // Courses whose end has passed get no counter here, and neither do students whose
            // avatar isn't in the collection.
            if (student.returnAt > GameTime.Now && AvatarManager.Instance.Collection.FindByID(student.avatarId) is { } avatar)
            {
                LinkAvatar(avatar, restore: true);
                StartCounter(student);
            }
        }
    }

    public override void RestoreResting() => studentModels.ForEach(StopCounter);

    protected override void OnDestroyed()
    {
        // Reads the field and not the property, which would build the list just to take it down.
        known?.ForEach(StopCounter);
        base.OnDestroyed();
    }

    /// <summary>
    /// The common end of both ways to pay, called when the request has succeeded. The student must
    /// be in the list for StudentOf and the window to find him.
    /// </summary>
    private void Welcome(AvatarModel avatar, SchoolFacilityStudentModel student)
    {
        IngameController.Achieve(MstAchievement.Categories.AttendSchool, 1);
        studentModels.Add(student);
        LinkAvatar(avatar, restore: false);
        StartCounter(student);
    }

    private void StartCounter(SchoolFacilityStudentModel student)
    {
        // Drops an earlier timer of the same student, which would otherwise run on after its entry
        // is overwritten.
        StopCounter(student);
        var counter = counters[student] = new RemainingCounter { OnCompleted = () => Graduate(student) };
        counter.Initialize(student.startAt, student.returnAt);
        RemainingTimeExecuter.StartTimer(counter);
        if (SceneContext.IsHome)
        {
            // RemainSeconds has a meaning only after Initialize above. The avatar's id marks the
            // notification, and OnForceGraduate cancels it by the same id.
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.School, Localization.Get("School.Graduate.Notification"), counter.RemainSeconds, student.avatarId);
        }
    }

    private void StopCounter(SchoolFacilityStudentModel student)
    {
        // Does nothing for a student without a counter, so callers needn't check first.
        if (counters.Remove(student, out var counter))
        {
            RemainingTimeExecuter.StopTimer(counter);
        }
    }

    /// <summary>The time is over, unless it was paid off.</summary>
    private void Graduate(SchoolFacilityStudentModel student)
    {
        // No entry means that the course was already ended or its counter stopped, and then no
        // request is sent.
        if (counters.Remove(student))
        {
            student.Graduate().Done(_ => GraduateSuccess(student)).AddTo(this);
        }
    }

    /// <summary>He comes out and shows what he has learned.</summary>
    private void GraduateSuccess(SchoolFacilityStudentModel student)
    {
        // Both ends of a course meet here, after the server's answer. Points need the avatar and
        // the curriculum to be found, but the student leaves the list in either case.
        studentModels.Remove(student);
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.GotoSchool);
        if (AvatarManager.Instance.Collection.FindByID(student.avatarId) is { } avatar && student.Curriculum is { } course)
        {
            // The points depend on the course and on the avatar's intelligence. When AddSkillPoint
            // gives false, a message naming the skill is shown instead.
            if (!AvatarManager.Instance.AddSkillPoint(avatar, course.SkillType, Skill.GainedSkillPoint(course.GainedSkillPoint, avatar.ability.Intelligence)))
            {
                NoticeFieldMessage(string.Format(Localization.Get("School.NoticeMessage.SkillPoint"), AvatarDecorator.SkillText(course.SkillType)));
            }
        }

        // Looks for the figure in the building separately, since the avatar may have none here to
        // send out.
        if (AvatarControls.Find(control => control.Id == student.avatarId) is { } pupil)
        {
            UnlinkAvatar(pupil, immediate: false);
        }
    }
}
