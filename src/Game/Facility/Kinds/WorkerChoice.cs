using Marrowby.Engine;

namespace Marrowby;

/// <summary>Finds somebody for the work at a facility.</summary>
public static class WorkerChoice
{
    /// <summary>Whoever is best at it, of those who can come. When nobody can, the facility says so and nobody is chosen.</summary>
    public static void Choose(FacilityBase facility, Predicate<AvatarModel> canCome, Action<AvatarModel> decide)
    {
        var candidates = AvatarManager.Instance.Workers.FindAll(avatar => avatar.Workable && canCome(avatar));
        if (candidates.Count == 0)
        {
            PopupMessageNotifier.Instance.NoticeMessage(Localization.Get("DoesNotHaveAnyWorkableAvatar"), facility.Object.Position, AwakeSeType.SeType.Normal);
            return;
        }

        candidates.SortForWork(facility.MstData!);
        decide(candidates[0]);
    }
}
