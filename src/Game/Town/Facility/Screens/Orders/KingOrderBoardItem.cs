using Marrowby.Engine;

namespace Marrowby;

/// <summary>The king's order. It stays open for some hours, and pays in rank.</summary>
public class KingOrderBoardItem : OrderBoardItem
{
    [Authored("How much rank it brings.")]
    private Label rankLabel = null!;

    [Authored("How long it still stays, or waits.")]
    private Label timeLabel = null!;

    [Authored("Shown while he pays more.")]
    private SceneObject campaignBadge = null!;

    [Authored]
    private Label campaignLabel = null!;

    private RemainingCounter? time;

    /// <summary>Only shows the butler's refusal: the king's order can't be thrown away.</summary>
    public override void ThrowDustBox() => ButlerMessagePopup.Generate(Localization.Get("OrderBoardItem.ThrowKingOrderMessage"));

    protected override void EnableActiveView()
    {
        base.EnableActiveView();
        ShowReward(rankLabel, Game.Evt.IsKingOrderFever, Game.Evt.GetCampaignRankPoint(Order.Mst!.RankPoint));
        if (Game.Evt.IsKingOrderFever)
        {
            campaignLabel.Text = string.Format(Localization.Get("OrderBoardItem.CampaignLabel"), Game.Evt.kingOrderFever.multiplier);
        }

        SetRemainingTimer();
    }

    protected override void SetRemainingTimer()
    {
        campaignBadge.SetActive(Order.IsEnabled && Game.Evt.IsKingOrderFever);
        var opens = Order.EnabledAt ?? GameTime.Now;
        time = Order.IsEnabled ? Count(opens, opens.AddHours(OrderModel.effectiveTime)) : Count(GameTime.Now, opens);
        time.OnProgress = UpdateDiscription;
        UpdateDiscription();
    }

    /// <summary>He leaves or comes. Until the new board is there, the player can't send the truck off for an order that is gone.</summary>
    protected override void OnComplete() => OrderBoardManager.Instance.ReloadIndex().WithLock().AddTo(this);

    private void UpdateDiscription() => timeLabel.Text = TextOf(time!);
}
