using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Hears of the player's deeds and counts those that the beginners' missions ask for.</summary>
public class PanelMissionManager : Component
{
    private readonly Subject<Unit> counted = new();

    /// <summary>A deed has been counted.</summary>
    public Observable<Unit> Counted => counted;

    /// <summary>Not during the first lessons, and only up to a certain rank.</summary>
    private static bool IsRunning => !TutorialManager.InTutorial && Game.Opr.PanelMission.limitRank >= Game.User.Rank.Level;

    /// <summary>Counts one deed. A banner tells when a reward waits.</summary>
    public void UpdatePanelMission(PanelMissionCategory category)
    {
        if (!IsRunning)
        {
            return;
        }

        var campaign = Game.Opr.PanelMission;
        campaign.UpdatePanelMission(category).AddTo(this).Done(_ =>
        {
            counted.OnNext(Unit.Default);
            if (campaign.IsMissionCompleted(category) && !campaign.IsRewardReceived(category) && IsOnCurrentBoard(category) && IngameController.Instance is not null)
            {
                TellReward(category);
            }
        });
    }

    /// <summary>Counts one deed outside the town. The banner about a reward waits for the next load.</summary>
    public static void CountElsewhere(PanelMissionCategory category)
    {
        if (IsRunning)
        {
            Game.Opr.PanelMission.UpdatePanelMission(category);
        }
    }

    /// <summary>Loads the player's progress from the server and shows the missions.</summary>
    public static Promise<Unit> Load() => PanelMissionModel.Index().Select(static missions =>
    {
        Game.User.panelMissions = missions;
        var campaign = Game.Opr.PanelMission;
        if (Array.Find(campaign.GetCurrentPanelMissionDetails() ?? [], detail =>
            missions.Exists(mission => mission.OprPanelMissionDetailId == detail.id && !mission.RewardReceived && campaign.IsMissionCompleted(mission))) is { } done)
        {
            TellReward(done.category);
        }

        IngameController.IngamePanel?.Normal.Menu.UpdatePanelMissionButton();
        return Unit.Default;
    });

    /// <summary>The reward has been fetched: a banner about it that still waits would come too late.</summary>
    public static void ForgetReward(PanelMissionCategory category)
    {
        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Delete(SimpleMessageNotifier.Entry.Category.Mission, (int)category);
        }
    }

    /// <summary>A banner, and the number on the menu.</summary>
    private static void TellReward(PanelMissionCategory category)
    {
        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Add(
                SimpleMessageNotifier.Entry.Category.Mission, (int)category, Localization.Get("PanelMission.CanReceiveReward.Text"), SimpleMessage.Pattern.Default);
        }

        IngameController.IngamePanel?.Normal.Menu.RefreshPanelMissionBadgeCount();
    }

    private static bool IsOnCurrentBoard(PanelMissionCategory category) =>
        Game.Opr.PanelMission.GetCurrentPanelMissionDetails() is { } details && Array.Exists(details, detail => detail.category == category);
}
