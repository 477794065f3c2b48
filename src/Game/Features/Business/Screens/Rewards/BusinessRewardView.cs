/*
 * Shows the event's rewards on four tabs. Departures and points go through OpenGoals, which
 * compares a total with each reward's goal and lets the player receive rewards. The two rankings
 * go through OpenPlaces, which shows the player's place and points next to the rewards. Both pick
 * the rewards by category and open their pane through OpenView. Initialize ties the badges to the
 * model and starts on the departures.
 */
using Marrowby.Engine;
using R3;
using static Marrowby.EvtBusinessReward;

namespace Marrowby;

/// <summary>What the train event pays: for departures and points, taken here, and for the places of its two rankings.</summary>
public class BusinessRewardView : EventRewardScreen
{
    [Authored]
    private Badge unreceivedDepartureRewardBadge = null!, unreceivedPointRewardBadge = null!;

    /// <summary>
    /// The numbers are passed on to OpenPane as they are, so changing them changes which tab is
    /// meant.
    /// </summary>
    public enum TabType
    {
        Departure = 0,
        Point = 1,
        Ranking = 2,
        GodFriendRanking = 3,
    }

    private static BusinessManager Manager => IngameController.Business!;

    public void Initialize()
    {
        // The badges follow the model for as long as the view lives, so they also change after a
        // reward is received here.
        Manager.Model.UnreceivedDepartureRewardCount.Subscribe(count => unreceivedDepartureRewardBadge.Count = count).AddTo(this);
        Manager.Model.UnreceivedPointRewardCount.Subscribe(count => unreceivedPointRewardBadge.Count = count).AddTo(this);
        OnRewardDepartureButtonClicked();
    }

    public void OnRewardDepartureButtonClicked() =>
        OpenGoals(TabType.Departure, "BusinessRewardDepartureView", Category.Starting, Manager.Model.TotalDepartureCount, static reward => reward.startCount);

    public void OnRewardPointButtonClicked() =>
        OpenGoals(TabType.Point, "BusinessRewardPointView", Category.Point, Manager.Model.TotalPoint, static reward => reward.point);

    /// <summary>
    /// The place is the value at the moment of the tap; an open pane does not follow later changes.
    /// </summary>
    public void OnRewardRankingButtonClicked() =>
        OpenPlaces(TabType.Ranking, "BusinessRewardRankingView", Category.Ranking, Manager.Model.CurrentRanking.CurrentValue, Manager.Model.TotalPoint);

    public void OnRewardGodFriendRankingButtonClicked() => OpenPlaces(
        TabType.GodFriendRanking, "BusinessRewardFriendSupportRankingView", Category.FriendSupportRanking, Manager.Model.CurrentAssistRanking.CurrentValue, Manager.Model.TotalAssistPoint);

    /// <summary>
    /// Evaluated lazily, in the order in which the event lists its rewards.
    /// </summary>
    private static IEnumerable<EvtBusinessReward> RewardsOf(Category category) => EvtBusiness.Current.rewards.Where(reward => reward.category == category);

    /// <summary>
    /// The goal function picks the field that counts for this tab, startCount or point. It may give
    /// null, which is passed on to the goal unchanged.
    /// </summary>
    private void OpenGoals(TabType tab, string name, Category category, int total, Func<EvtBusinessReward, int?> goal)
    {
        var pane = OpenView<EventPointRewardRollScrollView>(tab, name);
        pane.AchievedAmount = total;
        // The total is fixed when the tab opens, while the received state is a function that looks
        // into the model each time it is asked. A reward taken in the open pane can therefore show
        // as received without building the list again.
        pane.Initialize(RewardsOf(category).Select(reward => new EvtRewardGoal(reward, goal(reward), total, () => Manager.Model.ReceivedRewardIds.Contains(reward.id))));
        pane.ReceiveWith(Manager.ModelAction.ReceiveEventReward);
    }

    private void OpenPlaces(TabType tab, string name, Category category, int place, int points)
    {
        var pane = OpenView<EventRankingRwardRollScrollView>(tab, name);
        // The name does double duty: it names the view to open and starts the key of its text, as
        // in "BusinessRewardRankingView.Ranking". Renaming a view means renaming its text too.
        pane.AchievedText = BusinessTexts.Of(name + ".Ranking", EvtDecorator.Place(place), points);
        pane.Initialize(RewardsOf(category));
    }

    private T OpenView<T>(TabType tab, string name)
        where T : EventRollScrollViewBase
    {
        // Read afresh at each change of tab and set before the pane opens, so the screen knows
        // whether the event still runs.
        EventActive = EvtBusiness.Current.IsActive;
        return OpenPane<T>((int)tab, name);
    }
}
