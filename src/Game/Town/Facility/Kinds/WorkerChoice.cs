using Marrowby.Engine;

namespace Marrowby;

/// <summary>Finds a worker for a facility.</summary>
public static class WorkerChoice
{
    /// <summary>
    /// Asks the player, who sees those first that are best at it. When no avatar is free, the facility says so; when the player chooses none,
    /// nothing happens.
    /// </summary>
    /// <param name="leadsToWindow">The decision opens a window.</param>
    public static void Choose(FacilityBase facility, Predicate<AvatarModel> canCome, Action<AvatarModel> decide, bool leadsToWindow = false)
    {
        var candidates = AvatarManager.Instance.Workers.FindAll(avatar => avatar.Workable && canCome(avatar));
        if (candidates.Count == 0)
        {
            PopupMessageNotifier.Instance.AnswerTap(Localization.Get("DoesNotHaveAnyWorkableAvatar"), facility.Object.Position);
            return;
        }

        candidates.SortForWork(facility.MstData!);
        UIManager.Instance.PresentUI<AvatarSelectWindow>(window =>
        {
            window.ReceiveSettings(facility.MstData!.Name, AvatarSelectWindow.DisplayNumType.Vitality, candidates, facility.MstData, 1);
            window.LeadsToWindow = leadsToWindow;
            window.onDecide = chosen => decide(chosen[0]);
        });
    }
}
