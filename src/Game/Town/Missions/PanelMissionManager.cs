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
                TellReward();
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
        if (Game.Opr.PanelMission.CountWaitingRewards() > 0)
        {
            TellReward();
        }

        IngameController.IngamePanel?.Normal.Menu.UpdatePanelMissionButton();
        return Unit.Default;
    });

    /// <summary>A reward has been fetched: when it was the last one, banners that still wait would come too late.</summary>
    public static void ForgetReward()
    {
        if (SimpleMessageNotifier.Exist && Game.Opr.PanelMission.CountWaitingRewards() == 0)
        {
            SimpleMessageNotifier.Instance.Delete(SimpleMessageNotifier.Entry.Category.Mission, 0);
        }
    }

    /// <summary>A banner, and the number on the menu.</summary>
    private static void TellReward()
    {
        if (SimpleMessageNotifier.Exist)
        {
            SimpleMessageNotifier.Instance.Add(
                SimpleMessageNotifier.Entry.Category.Mission, 0, Localization.Get("PanelMission.CanReceiveReward.Text"), SimpleMessage.Pattern.Default);
        }

        IngameController.IngamePanel?.Normal.Menu.RefreshPanelMissionBadgeCount();
    }

    private static bool IsOnCurrentBoard(PanelMissionCategory category) =>
        Game.Opr.PanelMission.GetCurrentPanelMissionDetails() is { } details && Array.Exists(details, detail => detail.category == category);
}
