/*
 * Draws the cells of a login bonus walk: the days with their gifts, and the butler at the end.
 * LoginBonusViewBase creates a LoginBonusItem for each reward row and calls Initialize first,
 * because DayNumber and the press handling read the row stored there. The cell leaves picture,
 * amount and tint to its LoginBonusRewardItem, and the view later switches cells between open,
 * stamped and blocked.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A day of the walk. It tells about its gift while it is pressed.</summary>
public class LoginBonusItem : Component, IPressHandler, IDragHandler
{
    [Authored]
    private LoginBonusRewardItem rewardItem = null!;

    [Authored("Marks today.")]
    private SceneObject today = null!;

    [Authored]
    private Label numberlabel = null!;

    [Authored("The gift has been taken.")]
    private SceneObject stamp = null!;

    [Authored("The gift can't be reached any more.")]
    private SceneObject block = null!;

    private LoginBonusRewardBase rwd = null!;
    private bool isGetted;
    private BaseUI? detailUI;

    public int DayNumber => rwd.DayNumber;

    /// <summary>
    /// Days before currentDay count as taken, today does not. With currentDay 3, cells 1 and 2 are
    /// stamped and dimmed, while 3 stays bright until the view calls SetActiveRewardItem with
    /// forceGetted.
    /// </summary>
    public void Initialize(LoginBonusRewardBase rwd, int currentDay)
    {
        (this.rwd, isGetted) = (rwd, rwd.DayNumber < currentDay);
        rewardItem.Initialize(rwd, !isGetted);
        stamp.SetActive(isGetted);
        today.SetActive(DayNumber == currentDay);
        numberlabel.Text = DayNumber.ToString(CultureInfo.InvariantCulture);
    }

    public void SetActiveRewardItem(bool isActive, bool forceGetted)
    {
        rewardItem.SetItemActive(isActive);
        stamp.SetActive(!isActive && (isGetted || forceGetted));
    }

    public void SetActiveSpecialRewardItem(bool isActive, bool isBlock)
    {
        rewardItem.SetItemActive(isActive);
        stamp.SetActive(false);
        block.SetActive(isBlock && !isActive);
    }

    public void OnPress(bool isDown)
    {
        // An earlier detail is closed on press and release alike, so a cell never holds two.
        detailUI.Alive()?.Close();
        detailUI = isDown ? LoginGift.OpenDetail(LoginGift.CreateDetail(LoginGift.Of(rwd), Object, isLow: false), Object) : null;
    }

    /// <summary>
    /// A drag counts as letting go, so scrolling the walk closes the detail.
    /// </summary>
    public void OnDrag(Vector2 delta) => OnPress(isDown: false);
}

/// <summary>Picture and amount of a day's gift.</summary>
public class LoginBonusRewardItem : Component
{
    [Authored]
    private Picture itemIcon = null!;

    [Authored]
    private Label amountlabel = null!;

    [Authored("The colour of a gift that isn't to be had.")]
    private Color disableColor = new(1, 1, 1, 0.4f);

    public string ItemName { get; private set; } = "";

    public void Initialize(LoginBonusRewardBase rwd, bool isActive)
    {
        var gift = LoginGift.Of(rwd);
        ItemName = LoginGift.NameOf(gift);
        new SpriteLoader(itemIcon, SpriteLoader.LoadingType.None).AddTo(this).Load(LoginGift.ImagePathOf(gift));
        amountlabel.Text = rwd.Amount.ToString("#,0", CultureInfo.InvariantCulture);
        // Costume patterns show no amount. The category is tested first, so ItemOf is asked only
        // about gifts that are items.
        amountlabel.Object.SetActive(gift.rewardCategory != OprLoginBonusReward.Category.Item || !LoginGift.ItemOf(gift).IsCostumePattern);
        SetItemActive(isActive);
    }

    public void SetItemActive(bool isActive) => itemIcon.Color = amountlabel.Color = isActive ? Color.White : disableColor;
}

/// <summary>The end of the walk.</summary>
public class LoginBonusButlerItem : Component
{
    [Authored]
    private Label butlerMessageLabel = null!;

    [Authored]
    private UIAvatarView butlerAvarar = null!;

    public void Initialize(string message)
    {
        butlerMessageLabel.Text = message;
        butlerAvarar.AnimationRequest = AnimationRequest.Avatar.Working("LoginBonusButler");
    }
}
