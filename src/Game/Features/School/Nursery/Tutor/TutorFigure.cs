using Model;

namespace Marrowby;

public static class TutorFigure
{
    /// <summary>Lets a tutor stand in a screen as before a class.</summary>
    public static void ShowIn(this MstTutor tutor, UIAvatarView view)
    {
        var npc = MstTutor.CategoryToNPCAvatar(tutor.Category);
        view.Load(DummyAvatarModelFactory.Create(npc, 1)!);
        view.AnimationRequest = AnimationRequest.Avatar.Idle(NpcAvatarControlManager.GetTeacherAnimationName(npc));
    }
}
