/*
 * Tells flying rewards where to go and updates the counters they belong to. FindTarget gives the
 * target for a mode, OpenStore brings up the store that things fly to, and Refresh updates the
 * counter of the mode. They look up the HUD through root at each call, so no reference to a closed
 * store is kept here.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Leads flying rewards to the counters of the HUD.</summary>
internal sealed class HudCounters(IngameUIRoot root) : IRewardCounters
{
    public IngameUIRoot Root => root;

    public Panel? FacilityPanel => root.ReapUI.Alive()?.MainPanel;

    /// <summary>
    /// Null when no reap UI is alive or it is of another type; products then have no target and
    /// aren't counted.
    /// </summary>
    private FacilityReapUI? Stores => root.ReapUI.Alive() as FacilityReapUI;

    private PanelNormal Hud => root.IngamePanel.Normal;

    /// <summary>
    /// Gifted points fly to the event's own target if there is one, otherwise to the achievements,
    /// as do modes without a case.
    /// </summary>
    public SceneObject? FindTarget(HomingIcon.Mode mode) => mode switch
    {
        HomingIcon.Mode.Money => Hud.Status.MoneyIconTransform,
        HomingIcon.Mode.Crystal => Hud.Status.DiamondIconTransform,
        HomingIcon.Mode.ExpPoint => Hud.Rank.ExpTransform,
        HomingIcon.Mode.RankPoint => Hud.Rank.RankTransform,
        HomingIcon.Mode.Product or HomingIcon.Mode.Costume => Stores?.ProductionIcon,
        HomingIcon.Mode.Decoration => Hud.ShopButton.Object,
        // What is earned in another town waits at home.
        HomingIcon.Mode.PoolingExpPoint or HomingIcon.Mode.PoolingRankPoint or HomingIcon.Mode.PoolingGiftedPoint
            or HomingIcon.Mode.NeighborBalloonPoint => Hud.HomeButton.Object,
        HomingIcon.Mode.GiftedPoint => IngameController.GiftedEvent?.PointTarget ?? Hud.Rank.AchievementTransform,
        _ => Hud.Rank.AchievementTransform,
    };

    public void OpenStore(ItemStoreType store)
    {
        Stores?.OpenStore(store);
        if (FacilityPanel is { } panel)
        {
            // Things may fly there from a window, which must not hide it.
            panel.Depth = UIManager.NextUnusedPanelDepth(panel);
        }
    }

    /// <summary>
    /// The amount is used only for products and costumes; the other labels are just told to update.
    /// A mode without a matching case changes nothing.
    /// </summary>
    public void Refresh(HomingIcon.Mode mode, int amount)
    {
        switch (mode)
        {
            case HomingIcon.Mode.Money:
                Hud.Status.UpdateMoneyLabel();
                break;
            case HomingIcon.Mode.Crystal:
                Hud.Status.UpdateCrystalLabel();
                break;
            // In other towns their owner's rank is shown.
            case HomingIcon.Mode.ExpPoint or HomingIcon.Mode.PoolingExpPoint when Hud.Rank.Object.IsActive:
                Hud.Rank.UpdateExpPointLabel(true);
                break;
            case HomingIcon.Mode.RankPoint or HomingIcon.Mode.PoolingRankPoint when Hud.Rank.Object.IsActive:
                Hud.Rank.UpdateRankPoint(true);
                break;
            case HomingIcon.Mode.Product or HomingIcon.Mode.Costume:
                Stores?.PlusItems(amount);
                break;
        }
    }
}
