/*
 * Keeps the town's university in step with its avatars, from entry through study to diploma. Entry
 * links an avatar as examinee and starts the wait for results; the judgement sequence then calls
 * Enroll or Reject. An enrolled avatar is held as a UniversityStudent until its completion
 * callback graduates it, which sends it off and leaves a report for the player to collect.
 * RestoreWorking rebuilds all this from the stored entries and degrees by the same paths.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The university in the town. Examinees and students go in there, and graduates leave their diplomas before it.</summary>
public partial class University : SchoolHouse
{
    public const string examineeAnimationName = "UniversityExaminee";
    public const string studentAnimationName = "UniversityStudent";

    [Authored("Where diplomas lie.")]
    private ProductPosition productPosition = null!;

    private readonly List<UniversityStudent> students = [];
    private readonly List<UniversityReport> reports = [];
    /// <summary>
    /// Remembered so that tapping again opens no second window while this one is alive.
    /// </summary>
    private WindowUI? window;

    /// <summary>The one of the town on the screen.</summary>
    public static University? Current => FacilityManager.Instance.Find<University>();

    public IReadOnlyList<UniversityStudent> Students => students;

    public bool ExistsReport => reports.Count > 0;

    protected override (ComStatus To, ComStatus From) Ways => (ComStatus.GotoUniversity, ComStatus.ReturnUniversity);

    private static UniversityCollection Universities => IngameController.Instance!.Universities;

    /// <summary>Gives a diploma, as long as there is one.</summary>
    public override void OnTap(bool isHome)
    {
        // Each tap at home hands out the oldest diploma; the window can be opened only when none
        // is left.
        if (isHome && ExistsReport)
        {
            reports[0].CollectReport();
            return;
        }

        base.OnTap(isHome);
        // The required rank counts only at home. A guest passes this check and gets the window of
        // top graduates.
        if (isHome && !Game.User.IsUniversityAvailable)
        {
            var needed = MstRankDecorator.RankText(MstRank.FindByRankLevel(Game.Config.University.requiredRank)!, isNewLine: false);
            NoticeFieldMessage(string.Format(Localization.Get("FacilityLockedRankMessage"), needed));
        }
        else if (!window.IsAlive())
        {
            window = isHome ? UIManager.Instance.PresentUI<UniversityWindow>() : UIManager.Instance.PresentUI<UniversityTopGraduateWindow>();
        }
    }

    /// <summary>The avatar has entered an intake, and sets off.</summary>
    public void Entry(AvatarModel avatar)
    {
        // The avatar's entry must already be in Universities, since the lookup is taken as not
        // null.
        SetExamNotification(avatar, Universities.FindByEntryedAvatar(avatar)!);
        LinkAvatar(avatar, restore: false, examineeAnimationName);
        // Does nothing if a wait for results is already running.
        SetupCheckRoutine();
    }

    /// <summary>Studying is no work: an avatar that was tired of one still is.</summary>
    public override void UpdateAvatarWorkHistory(AvatarModel avatar)
    {
    }

    public void CancelEntry(AvatarModel avatar)
    {
        CancelExamNotification(avatar);
        UnAssignAvatar(avatar);
    }

    /// <summary>The avatar has passed, and stays.</summary>
    public void Enroll(AvatarModel avatar, UniversityModel university) => EnrollInternal(avatar, university, restore: false);

    /// <summary>The avatar has failed, and goes home.</summary>
    public void Reject(AvatarModel avatar) => UnAssignAvatar(avatar);

    /// <summary>Brings back examinees, students and diplomas. A guest sees none of them.</summary>
    public override void RestoreWorking()
    {
        if (!SceneContext.IsHome)
        {
            return;
        }

        foreach (var avatar in AvatarManager.Instance.Collection)
        {
            // An entry goes before a degree. Without one, an avatar is brought back only while its
            // degree isn't Received and its university can be found; a graduate whose diploma
            // wasn't collected gets it laid out again this way.
            if (Universities.FindByEntryedAvatar(avatar) is { } entered)
            {
                // Notices are forgotten when the game is quit.
                if (!entered.IsEnrolled)
                {
                    SetExamNotification(avatar, entered);
                }

                LinkAvatar(avatar, restore: true, examineeAnimationName);
            }
            else if (avatar.universityDegree is { state: not UniversityDegreeModel.State.Received } degree && Universities.FindById(degree.universityId) is { } university)
            {
                EnrollInternal(avatar, university, restore: true);
            }
        }

        SetupCheckRoutine();
    }

    public override void RestoreResting() => DropStudents(static _ => true);

    protected override void OnStarted()
    {
        base.OnStarted();
        AvatarManager.Instance.OnDeleteObservable.Subscribe(OnLeftFamily).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        DropStudents(static _ => true);
        base.OnDestroyed();
    }

    /// <summary>A diploma stays, because it brings the town something, too.</summary>
    private void OnLeftFamily(AvatarModel avatar)
    {
        // Runs for whoever leaves the family, also for avatars that were never here:
        // UnAssignAvatar and DropStudents then find nothing to do.
        CancelEntry(avatar);
        CancelGraduateNotification(avatar);
        DropStudents(student => student.Avatar == avatar);
        Universities.RemoveEntry(avatar);
    }

    private void DropStudents(Predicate<UniversityStudent> which)
    {
        // FindAll returns a separate list, so the students are dropped from a copy before they are
        // removed from the field.
        students.FindAll(which).ForEach(static student => student.Drop());
        students.RemoveAll(which);
    }

    private void EnrollInternal(AvatarModel avatar, UniversityModel university, bool restore)
    {
        // If the studies are already over, no student or notice is created and the avatar leaves
        // without delay.
        if (university.IsGraduated || avatar.IsUniversityForceGraduated)
        {
            Graduate(avatar, university, 0);
            return;
        }

        SetGraduateNotification(avatar, university);
        // The delay is the number of students already here, so three restored in a row get 0, 1
        // and 2 and don't all leave at the same moment.
        var student = new UniversityStudent(avatar, university) { UnAssignAvatarDelay = students.Count };
        student.OnCompleteCallBack += _ =>
        {
            DropStudents(other => other == student);
            Graduate(avatar, university, student.UnAssignAvatarDelay);
        };
        students.Add(student);
        // An avatar that just passed is still linked as examinee and only changes its animation;
        // after a restart there is no link yet, so one is made.
        if (ControlOf(avatar) is { } examinee)
        {
            examinee.OverrideAnimation(studentAnimationName);
        }
        else
        {
            LinkAvatar(avatar, restore, studentAnimationName);
        }
    }

    /// <summary>
    /// The degree changes and the diploma is laid out at once; the delay only holds back the
    /// avatar's leaving.
    /// </summary>
    private void Graduate(AvatarModel avatar, UniversityModel university, float delay)
    {
        CancelGraduateNotification(avatar);
        avatar.universityDegree.Graduate();
        UnAssignAvatar(avatar, delay);
        PutReport(avatar, university);
    }

    private void PutReport(AvatarModel avatar, UniversityModel university)
    {
        // One diploma for each avatar, however often it is graduated or restored. The callback
        // takes the report off the list, which lets taps open the window again.
        if (!reports.Exists(report => report.Avatar == avatar))
        {
            reports.Add(new UniversityReport(avatar, university, productPosition.GetEmptyProductionPoint()!, this, report => reports.Remove(report)));
        }
    }

    private void UnAssignAvatar(AvatarModel avatar, float delay = 0)
    {
        // Without a link there is nothing to undo, so callers needn't check whether the avatar is
        // here.
        if (ControlOf(avatar) is { } control)
        {
            UnlinkAvatar(control, immediate: false, delay);
        }
    }
}
