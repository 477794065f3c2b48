/*
 * Shows the chosen order, or a blank state when there is none. ActiveDetail sets the campaign line
 * and the reward icons, then lets CheckItem or CheckCostume write the texts and fill as many cells
 * as the order needs, and lays out the grid last. Owned amounts, rank and campaign values are read
 * during the call, so a change shows only when it is called again.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The chosen order: what it asks for, what of that is there, and what it pays.</summary>
public class OrderBoardDetail : Component
{
    [Authored("Shown with an order.")]
    private SceneObject activeGraphic = null!;

    [Authored("Shown without one.")]
    private SceneObject deactiveGraphic = null!;

    [Authored]
    private Label orderTitle = null!;

    [Authored]
    private Label rewardMoney = null!;

    [Authored]
    private Label rewardExp = null!;

    [Authored]
    private Label rewardRank = null!;

    [Authored("Shown with the money.")]
    private SceneObject moneyIconObj = null!;

    [Authored("Shown with the experience.")]
    private SceneObject expIconObj = null!;

    [Authored("Shown with the rank.")]
    private SceneObject rankIconObj = null!;

    [Authored("More than usual is paid now: how much, and until when.")]
    private Label campaignLabel = null!;

    [Authored("What the order asks for.")]
    private List<OrderBoardConsumptionItem> consumptionItemList = [];

    [Authored("Holds the things that the order asks for.")]
    private Grid consumptionGrid = null!;

    /// <summary>
    /// The order must have its Mst, or its Products if it is the princess's, as an empty place has
    /// nothing to show here.
    /// </summary>
    public void ActiveDetail(OrderModel order)
    {
        activeGraphic.SetActive(true);
        deactiveGraphic.SetActive(false);
        // Cells are reused from order to order: after one with four things, one with two would
        // otherwise leave the last two cells showing the old goods.
        foreach (var cell in consumptionItemList)
        {
            cell.Object.SetActive(false);
        }

        ShowCampaign();
        // King and princess pay in rank, the others in money and experience. CheckItem writes the
        // money and experience texts for a king's order too; here only the icon objects are
        // switched.
        var paysRank = order.IsPrincessOrder || order.IsKingOrder;
        moneyIconObj.SetActive(!paysRank);
        expIconObj.SetActive(!paysRank);
        rankIconObj.SetActive(paysRank);
        if (order is PrincessOrderModel princess)
        {
            CheckCostume(princess);
        }
        else
        {
            CheckItem(order.Mst!, order.IsKingOrder);
        }

        // The order before may have asked for fewer things, so that some cells have no place yet.
        consumptionGrid.Reposition();
    }

    public void DeactiveDetail()
    {
        activeGraphic.SetActive(false);
        deactiveGraphic.SetActive(true);
    }

    private void ShowCampaign()
    {
        var evt = Game.Evt;
        campaignLabel.Object.SetActive(evt.IsOrderFever || evt.IsExpOrderFever);
        // One label serves both campaigns, so the money one wins when both run.
        if (evt.IsOrderFever)
        {
            ShowCampaign("OrderBoardDetail.MoneyCampaign.Multiplier", evt.orderFever.multiplier, evt.orderFever.endAt);
        }
        else if (evt.IsExpOrderFever)
        {
            ShowCampaign("OrderBoardDetail.ExpPointCampaign.Multiplier", evt.expFever.multiplier, evt.expFever.endAt);
        }
    }

    /// <summary>What is paid, and what would be paid without the campaign.</summary>
    private static string Reward(string key, bool isFever, int usual, int now) =>
        isFever ? string.Format(Localization.Get(key + ".Fever"), usual, now) : string.Format(Localization.Get(key), usual);

    /// <summary>
    /// The end is written as month/day with a 24-hour time, such as 3/7 18:00.
    /// </summary>
    private void ShowCampaign(string key, float multiplier, GameTime end) =>
        campaignLabel.Text = string.Format(Localization.Get(key), multiplier) + " " + string.Format(Localization.Get("OrderBoardDatail.Campaign.Period"), end.ToString("M/d HH:mm"));

    private void CheckItem(MstOrder mst, bool isKing)
    {
        var evt = Game.Evt;
        orderTitle.Text = mst.Title;
        rewardMoney.Text = Reward("OrderBoardDetail.RewardMoney", evt.IsOrderFever, mst.Money, evt.GetCampaignMoney(mst.Money));
        rewardExp.Text = Reward("OrderBoardDetail.RewardExp", evt.IsExpOrderFever, mst.ExpPoint, evt.GetCampaignExpPoint(mst.ExpPoint));
        if (isKing)
        {
            rewardRank.Text = Reward("OrderBoardDetail.KingOrder.RewardRankPoint", evt.IsKingOrderFever, mst.RankPoint, evt.GetCampaignRankPoint(mst.RankPoint));
        }

        // The smaller count bounds the loop: with four cells, two things leave the last two
        // hidden, and of five things the fifth isn't shown.
        for (var i = 0; i < Math.Min(consumptionItemList.Count, mst.RequiredItems.Count); i++)
        {
            var need = mst.RequiredItems[i];
            consumptionItemList[i].Show(MstItem.FindById(need.MstItemId)!, Game.User.Items.AmountOfItem(need.MstItemId), need.Amount);
        }
    }

    private void CheckCostume(PrincessOrderModel order)
    {
        var rank = Game.User.Rank.Level;
        var (usual, gained) = (order.RewardRankPointBase(rank), order.GainedRankPoint(rank));
        // The ending picks the text by comparing both amounts: usual 10 and gained 12 take
        // ".Upper", 10 and 8 take ".Lower", and equal ones the plain key.
        var change = usual < gained ? ".Upper" : usual > gained ? ".Lower" : "";
        orderTitle.Text = order.Title;
        rewardRank.Text = string.Format(Localization.Get("OrderBoardDetail.PrincessOrder.RewardRankPoint" + change), usual, gained);
        for (var i = 0; i < Math.Min(consumptionItemList.Count, order.Products!.Count); i++)
        {
            // What is owned is asked for by costume and colour together, as the wish names both.
            var wish = order.Products[i];
            consumptionItemList[i].Show(wish.MstCostume, wish.MstCostumeColor, Game.User.Costumes.AmountOfColor(wish.MstCostume, wish.MstCostumeColor), wish.Amount);
        }
    }
}
