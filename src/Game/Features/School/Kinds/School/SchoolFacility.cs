using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The school, where the family gets better at what it does. Pupils go in, and come out wiser when their course is over.</summary>
public class SchoolFacility : SchoolHouse
{
    /// <summary>How pupils walk.</summary>
    public const string PupilAnimation = "GoSchool";

    /// <summary>So near to the way over the yard a pupil shows what the course has taught.</summary>
    private const float noticeDistance = 60;

    private SchoolWindow? schoolWindow;

    /// <summary>All who take a course now, or come out of one.</summary>
    public IReadOnlyList<SchoolFacilityStudentModel> Students => studentModels;

    protected override (ComStatus To, ComStatus From) Ways => (ComStatus.GotoSchool, ComStatus.ReturnSchool);

    private static List<SchoolFacilityStudentModel> studentModels => IngameController.Instance!.SchoolStudents;

    /// <summary>A gifted child may go as soon as it can walk.</summary>
    public static bool CanGotoSchool(AvatarModel avatar) => avatar.CanGotoSchool || (!avatar.IsBaby && IngameController.IsGiftedAvatar(avatar));

    /// <summary>The avatar is at school, or could go there now.</summary>
    public bool IsPupil(AvatarModel avatar) => ControlOf(avatar) is not null || (CanGotoSchool(avatar) && avatar.IsAvailable);

    /// <summary>Null for an avatar that isn't at school.</summary>
    public Student? StudentOf(AvatarModel avatar) => ControlOf(avatar)?.Object.GetComponent<Student>();

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (!Model.IsAvailableRank(IngameController.Instance!.User))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (!AvatarManager.Instance.Collection.Exists(IsPupil))
        {
            NoticeFieldMessage(Localization.Get("DoesNotHaveAnyWorkableAvatar"));
        }
        else if (!schoolWindow.IsAlive())
        {
            schoolWindow = UIManager.Instance.PresentUI<SchoolWindow>();
            schoolWindow.Initialize(this);
        }
    }

    /// <summary>Pays coins, or crystals when there are too few coins. The window closes when the pupil is on the way.</summary>
    /// <param name="onTooOld">Called when the avatar has grown too old while the player thought about the crystals.</param>
    public void OnGoSchool(AvatarModel avatar, MstSkillCurriculum course, Action? onTooOld = null)
    {
        if (Game.User.Money >= course.RequiredMoney)
        {
            GoSchool(avatar, SchoolFacilityStudentModel.Attend(avatar, course), () =>
            {
                IngameController.PayMoney(course.RequiredMoney);
            });
            return;
        }

        var window = UseDiamondWindow.GenerateYesNo(
            Localization.Get("School.UseDiamondWindow.Message"), course.RequiredCrystal, Localization.Get("School.UseDiamondWindow.NoticeMessage"));
        window.onUseCrystal = apply =>
        {
            if (!IsPupil(avatar))
            {
                window.Close();
                onTooOld?.Invoke();
                return;
            }

            GoSchool(avatar, SchoolFacilityStudentModel.AttendWithCrystal(avatar, course), () => apply(course.RequiredCrystal, Vector3.Zero));
        };
    }

    /// <summary>A pupil whose course ended a moment ago is brought back, too, because the points are still to be shown.</summary>
    public override void RestoreWorking()
    {
        foreach (var student in studentModels)
        {
            ApplyStudent(LinkAvatar(AvatarManager.Instance.Collection.FindByID(student.avatarId), restore: true, PupilAnimation), student);
        }
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        var student = control.Object.GetComponent<Student>();
        student?.BeforeDestroy();
        student?.DestroyNow();
        if (student is not { Graduated: true })
        {
            base.UnlinkAvatar(control, immediate, delaySeconds);
            return;
        }

        // A graduate is on the way home already.
        studentModels.Remove(student.Model);
        AvatarControls.Remove(control);
        control.Unassign();
        control.ModelData.Unassign();
        control.TileObject = null;
    }

    /// <summary>The course is over. The pupil belongs to the school until the yard is left.</summary>
    public void OnReturnHome(AvatarControl control)
    {
        LeaveAvatar(control, immediate: false, 0);
        control.ResetAnimator();
        if (schoolWindow.Alive()?.LocalNavigation!.TopUI is SchoolSelectView view && view.Avatar.id == control.Id)
        {
            schoolWindow!.Close();
        }
    }

    /// <summary>A pupil who stands there has left the yard behind.</summary>
    public bool InsideNoticeArea(Vector3 worldPos)
    {
        var (way, here) = (ReturnLocalPath, Local(worldPos));
        return Vector2.Distance(new Segment2D(way[0], way[1]).GetNearestPoint(here), here) >= noticeDistance;
    }

    private void GoSchool(AvatarModel avatar, Promise<SchoolFacilityStudentModel> request, Action pay) => request.WithLock().AddTo(this).Done(student =>
    {
        pay();
        IngameController.Achieve(MstAchievement.Categories.AttendSchool, 1);
        studentModels.Add(student);
        ApplyStudent(LinkAvatar(avatar, restore: false, PupilAnimation), student);
        schoolWindow.Alive()?.Close();
    });

    private void ApplyStudent(AvatarControl? control, SchoolFacilityStudentModel model) => control?.Object.NeedComponent<Student>().Initialize(control, model, this);
}
