/*
 * Fills one row of the sales list from a purchase record and keeps the buyer's id, so that the two
 * buttons can report whom they concern. A row is reused for other records, so Initialize sets
 * every label and switches the optional parts both on and off.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who has bought what, for how much.</summary>
public class KioskHistoryItem : Component
{
    [Authored("The head of the buyer's family.")]
    private AvatarIconView avatarView = null!;

    [Authored]
    private Label purchaseUserLabel = null!;

    [Authored]
    private Label lastAccessLabel = null!;

    [Authored]
    private Label purchaseUserRankLabel = null!;

    [Authored("Shown for friends.")]
    private SceneObject friendContent = null!;

    [Authored("Which kind of friend.")]
    private Label friendLabel = null!;

    [Authored]
    private KioskGoodsIcon goodsIcon = null!;

    [Authored]
    private Label moneyLabel = null!;

    [Authored("The basket was for friends only.")]
    private SceneObject friendOnlyIcon = null!;

    private int purchaseUserId;

    public Action<int>? onVisitNeighbor { get; set; }

    public Action<int>? onBlock { get; set; }

    public void Initialize(Data.KioskPurchaseHistory history)
    {
        purchaseUserId = history.purchaseUserId;
        // A record without a head gets that of a dummy minister.
        avatarView.GenerateIcon(history.HeadAvatar ?? DummyAvatarModelFactory.Create(DummyType.Minister, 1)!);
        purchaseUserLabel.Text = UserDecorator.FamilyName(history.purchaseUserNickname);
        lastAccessLabel.Text = GameTimeHelper.GetAboutTimeText(GameTimeHelper.SubtractSeconds(GameTime.Now, history.purchaseUserlLastAccessedAt));
        purchaseUserRankLabel.Text = MstRankDecorator.RankText(Game.Mst.Ranks.FetchById(history.purchaseUserRankId), isNewLine: false);
        friendContent.SetActive(history.isGameFriend || history.isRealFriend);
        // Both kinds of friendship at once give DoubleFriend. Strangers also get the text
        // Friend.Game, but friendContent is off for them.
        friendLabel.Text = Localization.Get(!history.isRealFriend ? "Friend.Game" : history.isGameFriend ? "Kiosk.HistoryView.DoubleFriend" : "Friend.Real");
        var product = Game.Mst.Products.FetchById(history.mstProductId);
        // A colour id marks a costume, so the product must then have an MstCostume; without one it
        // must have an MstItem.
        goodsIcon.Show(
            history.mstCostumeColorId is { } color ? new KioskGoods(product.MstCostume!, Game.Mst.CostumeColors.FetchById(color)) : new KioskGoods(product.MstItem!),
            history.amount);
        moneyLabel.Text = history.price.ToString("N0");
        friendOnlyIcon.SetActive(history.isFriendOnly);
    }

    public void OnVisitNeighborButton() => onVisitNeighbor?.Invoke(purchaseUserId);

    public void OnBlockButton() => onBlock?.Invoke(purchaseUserId);
}
