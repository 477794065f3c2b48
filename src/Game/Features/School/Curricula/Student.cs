using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A pupil on the field: counts the course, and gives its points on the way home.</summary>
public class Student : Component
{
    private AvatarControl avatarControl = null!;
    private SchoolFacility school = null!;
    private bool forceGraduate;

    public SchoolFacilityStudentModel Model { get; private set; } = null!;

    public RemainingCounter Counter { get; } = new();

    /// <summary>The server knows that the course is over.</summary>
    public bool Graduated { get; private set; }

    public void Initialize(AvatarControl control, SchoolFacilityStudentModel model, SchoolFacility facility)
    {
        (avatarControl, Model, school) = (control, model, facility);
        Counter.Initialize(model.startAt, model.returnAt);
        Counter.OnCompleted = Graduate;
        RemainingTimeExecuter.StartTimer(Counter);
        LocalNotificationManager.SetNotification(NotificationModel.Type.School, Localization.Get("School.Graduate.Notification"), Counter.RemainSeconds, model.avatarId);
    }

    /// <summary>Ends the course now, for crystals that are taken when the server agrees.</summary>
    public void ForceGraduate(int needCrystal, Action<int, Vector3> applyMethod)
    {
        forceGraduate = true;
        RemainingTimeExecuter.StopTimer(Counter);
        LocalNotificationManager.CancelNotification(Model.avatarId);
        Model.ForceGraduate().Done(_ => applyMethod(needCrystal, Vector3.Zero)).Done(_ => GraduateSuccess());
    }

    /// <summary>The avatar no longer belongs to the school. A graduate gets the points now, however far the way home has come.</summary>
    public void BeforeDestroy()
    {
        if (Graduated)
        {
            NoticeSkillPoint(avatarControl.ModelData, Model.Curriculum);
        }
    }

    protected override void OnUpdate()
    {
        if (Graduated && school.InsideNoticeArea(Object.Position))
        {
            school.UnlinkAvatar(avatarControl, immediate: false);
        }
    }

    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(Counter);

    private void Graduate()
    {
        if (!forceGraduate)
        {
            Model.Graduate().Done(_ => GraduateSuccess());
        }
    }

    /// <summary>
    /// A plan or a scene may have taken the figure away meanwhile. Its pupil gets the points at once: brought back with the town, it would
    /// graduate a second time.
    /// </summary>
    private void GraduateSuccess()
    {
        if (this.IsAlive())
        {
            Graduated = true;
            school.OnReturnHome(avatarControl);
        }
        else if (IngameController.Instance?.SchoolStudents.Remove(Model) == true)
        {
            NoticeSkillPoint(avatarControl.ModelData, Model.Curriculum);
        }
        else
        {
            return;
        }

        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.GotoSchool);
    }

    /// <summary>A new star tells of itself.</summary>
    private void NoticeSkillPoint(AvatarModel avatar, MstSkillCurriculum course)
    {
        var hasRisen = AvatarManager.Instance.AddSkillPoint(avatar, course.SkillType, Skill.GainedSkillPoint(course.GainedSkillPoint, avatar.ability.Intelligence));
        if (!hasRisen && this.IsAlive() && IngameController.Layout?.EditTarget is null)
        {
            PopupMessageNotifier.Instance.NoticeMessage(
                string.Format(Localization.Get("School.NoticeMessage.SkillPoint"), AvatarDecorator.SkillText(course.SkillType)), avatarControl.GroundPoint,
                AwakeSeType.SeType.Silence);
        }
    }
}
