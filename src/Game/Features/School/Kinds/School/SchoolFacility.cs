using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The school, where the family gets better at what it does. Pupils go in, and come out wiser when their course is over.</summary>
public class SchoolFacility : SchoolHouse
{
    /// <summary>How pupils walk.</summary>
    public const string PupilAnimation = "GoSchool";

    /// <summary>So far from the way over the yard a pupil shows what he has learned.</summary>
    private const float noticeDistance = 60;

    private SchoolWindow? schoolWindow;

    /// <summary>Everybody who takes a course now, or comes out of one.</summary>
    public IReadOnlyList<SchoolFacilityStudentModel> Students => studentModels;

    protected override (ComStatus To, ComStatus From) Ways => (ComStatus.GotoSchool, ComStatus.ReturnSchool);

    private static List<SchoolFacilityStudentModel> studentModels => IngameController.Instance!.SchoolStudents;

    /// <summary>A gifted child may go as soon as it can walk.</summary>
    public static bool CanGotoSchool(AvatarModel avatar) => avatar.CanGotoSchool || (!avatar.IsBaby && IngameController.IsGiftedAvatar(avatar));

    /// <summary>He is at school, or could go there now.</summary>
    public bool IsPupil(AvatarModel avatar) => ControlOf(avatar) is not null || (CanGotoSchool(avatar) && avatar.IsAvailable);

    /// <summary>None for somebody who isn't at school.</summary>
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

    /// <summary>For coins, or for crystals when there are too few. The window closes when he is on his way.</summary>
    public void OnGoSchool(AvatarModel avatar, MstSkillCurriculum course)
    {
        if (Game.User.Money >= course.RequiredMoney)
        {
            GoSchool(avatar, SchoolFacilityStudentModel.Attend(avatar, course), () =>
            {
                Game.User.Money -= course.RequiredMoney;
                IconLauncher.Instance.CreateFallMoneyIcon(Vector3.Zero, -course.RequiredMoney);
            });
            return;
        }

        var window = UseDiamondWindow.GenerateYesNo(
            Localization.Get("School.UseDiamondWindow.Message"), course.RequiredCrystal, Localization.Get("School.UseDiamondWindow.NoticeMessage"));
        window.onUseCrystal = apply =>
            GoSchool(avatar, SchoolFacilityStudentModel.AttendWithCrystal(avatar, course), () => apply(course.RequiredCrystal, Vector3.Zero));
    }

    /// <summary>One whose course ended a moment ago is brought back, too: he still has to show what he has learned.</summary>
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

        // A graduate is on his way home already.
        studentModels.Remove(student.Model);
        AvatarControls.Remove(control);
        control.Unassign();
        control.ModelData.Unassign();
        control.TileObject = null;
    }

    /// <summary>His course is over. He belongs to the school until he has left its yard.</summary>
    public void OnReturnHome(AvatarControl control)
    {
        LeaveAvatar(control, immediate: false, 0);
        control.ResetAnimator();
        if (schoolWindow.Alive()?.LocalNavigation!.TopUI is SchoolSelectView view && view.Avatar.id == control.Id)
        {
            schoolWindow!.Close();
        }
    }

    /// <summary>Somebody who stands there has left the yard behind.</summary>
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
