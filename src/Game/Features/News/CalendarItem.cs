using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A day of a calendar. A day with several gifts shows a closed bag until one of them has been taken.</summary>
public class CalendarItem : Component, IPressHandler, IDragHandler
{
    [Authored]
    private Picture itemIcon = null!;

    [Authored("A gift worth waiting for.")]
    private Picture wreathIcon = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("Whom clothes are for.")]
    private UIAvatarGenderIcon genderIcon = null!;

    [Authored("The number of the day.")]
    private Label dayLabel = null!;

    [Authored("The gift has been taken.")]
    private SceneObject stamp = null!;

    [Authored("Marks today.")]
    private SceneObject today = null!;

    [Authored("Where the names of what a bag may hold stand or hang.")]
    private SceneObject listAbove = null!, listBelow = null!;

    [Authored("The colour of what has been taken.")]
    private Color receivedItemColor = new(1, 1, 1, 0.4f);

    [Authored("The bag of a day with several gifts.")]
    private string RandomBagIconPath = "Icons/Item/Coin_0000";

    private SpriteLoader? loader;
    private BaseUI? detailUI;
    private OprLoginBonusReward? reward;
    private List<OprLoginBonusReward>? rewards;

    /// <summary>The gift shown; of a closed bag the one that was taken, or -1.</summary>
    public int RewardId => reward?.id ?? Taken?.id ?? -1;

    /// <summary>A finger has come to rest on a pattern of clothes: its colours can be looked at.</summary>
    public Action<MstItem, CalendarItem>? onCreateColorPicker { get; set; }

    /// <summary>A finger has come down anywhere.</summary>
    public Action? onCloseColorPicker { get; set; }

    public string GiftName => reward is null ? Localization.Get("CalendarItem.Bag") : LoginGift.NameOf(reward);

    private OprLoginBonusReward? Taken => rewards?.Find(static reward => reward.IsReceived);

    public void Initialize(OprLoginBonusReward reward)
    {
        (this.reward, rewards) = (reward, null);
        amountLabel.Text = reward.amount.ToString("#,0", CultureInfo.InvariantCulture);
        wreathIcon.Object.SetActive(reward.isRecommended);
        SetSprite(reward);
        if (reward.IsReceived)
        {
            ShowReceived();
        }
    }

    public void InitializeRandomItem(List<OprLoginBonusReward> rewards)
    {
        (reward, this.rewards) = (null, rewards);
        amountLabel.Text = "";
        wreathIcon.Object.SetActive(false);
        LoginGift.ShowGender(genderIcon, null);
        Show(RandomBagIconPath);
    }

    /// <summary>A gift that wasn't taken on its day is gone, and pale.</summary>
    public void SetDay(int day, int todaysNumber)
    {
        dayLabel.Text = day.ToString(CultureInfo.InvariantCulture);
        today.SetActive(day == todaysNumber);
        if (day < todaysNumber)
        {
            Pale();
        }
    }

    /// <summary>Today's gift has just been taken.</summary>
    public void UpateReceivedView()
    {
        if (reward is null && Taken is { } taken)
        {
            (reward, rewards) = (taken, null);
            SetSprite(taken);
        }

        ShowReceived();
    }

    public void OnPress(bool isDown)
    {
        if (isDown)
        {
            onCloseColorPicker?.Invoke();
            OpenDetailUI();
        }
        else
        {
            CloseDetailUI();
        }
    }

    public void OnDrag(Vector2 delta) => CloseDetailUI();

    private void SetSprite(OprLoginBonusReward gift)
    {
        LoginGift.ShowGender(genderIcon, gift);
        Show(LoginGift.ImagePathOf(gift));
    }

    private void Show(string path) => (loader ??= new SpriteLoader(itemIcon)).Load(path);

    private void ShowReceived()
    {
        stamp.SetActive(true);
        Pale();
    }

    private void Pale() => itemIcon.Color = amountLabel.Color = wreathIcon.Color = receivedItemColor;

    /// <summary>Tells about a thing on the side of the cell that has more room.</summary>
    private void OpenDetailUI()
    {
        if (reward is { rewardCategory: OprLoginBonusReward.Category.Item } && LoginGift.ItemOf(reward) is { IsCostumePattern: true } pattern)
        {
            onCreateColorPicker?.Invoke(pattern, this);
        }
        else
        {
            detailUI = detailUI.Alive() ?? LoginGift.OpenDetail(CreateDetail(Object.Position.Y <= 0), Object);
        }
    }

    private BaseUI? CreateDetail(bool isLow)
    {
        if (rewards is not null)
        {
            var names = UIManager.Instance.GenerateUI<ItemListDetailWindow>();
            names.Initialize(isLow ? listAbove : listBelow, isLow, [.. rewards.Select(LoginGift.NameOf)]);
            return names;
        }

        return LoginGift.CreateDetail(reward!, Object, isLow);
    }

    private void CloseDetailUI() => detailUI.Alive()?.Close();
}
