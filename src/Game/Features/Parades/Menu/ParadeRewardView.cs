/*
 * Shows the parade's rewards in four tabs, and is also the window's first screen once the event is
 * over. Initialize opens the Pass tab and keeps the badges in step with the bundle's counts. Each
 * later change of tab first checks that the event is still visible, then UpdateView picks one of
 * two kinds of pane: goals measured by the player's own progress, or places in a ranking fetched
 * from the server.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What points, nobles received and places in the two rankings bring.</summary>
public class ParadeRewardView : EventRewardScreen
{
    [Authored]
    private Badge unreceivedPointRewardBadge = null!;

    [Authored]
    private Badge unreceivedFinishedCountRewardBadge = null!;

    /// <summary>
    /// The numbers are cast to compare with the reward categories and also serve as pane indexes,
    /// so they must change together with the categories.
    /// </summary>
    public enum TabType
    {
        Point = 0,
        Pass = 1,
        Ranking = 2,
        AverageTimeRanking = 3,
    }

    private static ParadeBundleModel Bundle => Game.User.ParadeBundle;

    public void Initialize()
    {
        UpdateView(TabType.Pass);
        Bundle.UnreceivedPointRewardCount.Subscribe(count => unreceivedPointRewardBadge.Count = count).AddTo(this);
        Bundle.UnreceivedFinishedCountRewardCount.Subscribe(count => unreceivedFinishedCountRewardBadge.Count = count).AddTo(this);
    }

    public void OnPointButtonClicked() => Switch(TabType.Point);

    public void OnPassButtonClicked() => Switch(TabType.Pass);

    public void OnRankingButtonClicked() => Switch(TabType.Ranking);

    public void OnAverageTimeRankingButtonClicked() => Switch(TabType.AverageTimeRanking);

    /// <summary>The tabs stand in the order of the categories.</summary>
    private static List<EvtParadeReward> RewardsOf(TabType tab) => EvtParade.Current.rewards.FindAll(reward => (int)reward.category == (int)tab);

    /// <summary>Closes the whole window once the event has been taken down.</summary>
    private bool CheckEventEnd()
    {
        // CheckVisible tells the player itself, so only the closing is left to do here.
        var isVisible = ParadeManager.CheckVisible();
        if (!isVisible)
        {
            navigation?.BaseUI?.Close();
        }

        return isVisible;
    }

    private void Switch(TabType tab)
    {
        if (CheckEventEnd())
        {
            UpdateView(tab);
        }
    }

    private void UpdateView(TabType tab)
    {
        // Read at each change of tab, because the event can end while the screen is open.
        EventActive = EvtParade.Current.IsActive;
        if (tab is TabType.Point or TabType.Pass)
        {
            ShowGoals(tab, tab == TabType.Point ? Bundle.Summary.TotalPoint : Bundle.Summary.NobleFinishedCount);
        }
        else
        {
            ShowPlaces(tab);
        }
    }

    private void ShowGoals(TabType tab, int reached)
    {
        var rewards = RewardsOf(tab);
        // The pane's name is built from the enum member, as in ParadePointPane, so renaming a
        // member changes which pane is asked for.
        var pane = OpenPane<EventPointRewardRollScrollView>((int)tab, $"Parade{tab}Pane");
        // A reward without totalPoint is measured by nobles received, which matches the number
        // passed in as reached for the Pass tab.
        pane.Initialize(rewards.Select(reward => new EvtRewardGoal(reward, reward.totalPoint ?? reward.nobleFinishedCount, reached, () => Bundle.IsRewardReceived(reward))));
        pane.AchievedAmount = reached;
        // Null stands for no request, when the event was taken down while the pane was open.
        pane.ReceiveWith(id => CheckEventEnd() ? Bundle.ReceivedReward(rewards.Find(reward => reward.id == id)!) : null);
    }

    private void ShowPlaces(TabType tab)
    {
        var pane = OpenPane<EventRankingRwardRollScrollView>((int)tab, "ParadeRankingPane");
        pane.Initialize(RewardsOf(tab));
        pane.AchievedAmount = 0;
        // Below the minimum there is no place to ask for: with a minimum of 10, a count of 9 gets
        // the text and 10 goes on to the server.
        if (tab == TabType.AverageTimeRanking && Bundle.Summary.TotalCount < EvtParade.Current.minimumAverageRankingCount)
        {
            pane.AchievedText = string.Format(Localization.Get("ParadeRewardView.TimePlaceMissing"), EvtParade.Current.minimumAverageRankingCount);
            return;
        }

        // Until the answer comes the amount stays at the 0 set above. The request is tied to the
        // pane it fills.
        ParadeCurrentRankingModel.Current().AddTo(pane)
            .Done(places => pane.AchievedAmount = tab == TabType.Ranking ? places.CurrentTotalPointRanking : places.CurrentAverageTimeRanking);
    }
}
