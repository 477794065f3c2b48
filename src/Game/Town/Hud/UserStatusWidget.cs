using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// What the player owns and what is going on: coins, crystals, busy hands, popularity, graduates, the ship. Its counters don't
/// follow the player's data by themselves; the code that changes something must tell them.
/// </summary>
public class UserStatusWidget : Component
{
    /// <summary>From where the words about the busy hands rise. Below the plate are others.</summary>
    private static readonly Vector3 besideHands = new(-228, -40, 0);

    [Authored]
    private LabelCounterAnimation moneyLabel = null!;

    [Authored("Coins fly here.")]
    private SceneObject moneyIcon = null!;

    [Authored]
    private LabelCounterAnimation diamondLabel = null!;

    [Authored("Crystals fly here.")]
    private SceneObject diamondIcon = null!;

    [Authored("\"5/8\": those who work, and all who could.")]
    private Label avatarLabel = null!;

    [Authored]
    private Label popularityLabel = null!;

    [Authored("Crystals are cheaper for those who buy their first.")]
    private SceneObject diamondSaleIcon = null!;

    [Authored("There are more crystals for everybody.")]
    private SceneObject diamondBigSaleIcon = null!;

    [Authored("Crystals can be had for looking at offers.")]
    private SceneObject wallAdIcon = null!;

    [Authored]
    private UniversitySummaryLabel universitySummary = null!;

    [Authored]
    private SceneObject popularityObject = null!;

    [Authored]
    private SceneObject avatarObject = null!;

    [Authored]
    private TradeSummaryLabel tradeSummary = null!;

    [Authored("The plate that holds everything but coins, crystals and the ship.")]
    private FadeWidget factsPlate = null!;

    [Authored]
    private FadeWidget crystalWidget = null!;

    [Authored]
    private FadeWidget moneyWidget = null!;

    [Authored]
    private FadeWidget avatarWidget = null!;

    [Authored]
    private FadeWidget popularityWidget = null!;

    [Authored]
    private FadeWidget universityWidget = null!;

    [Authored]
    private FadeWidget tradeWidget = null!;

    private Action? onClicked;
    private IDisposable? saleWatch;
    private (int Busy, int All) shownHands = (-1, -1);

    public SceneObject MoneyIconTransform => moneyIcon;

    public SceneObject DiamondIconTransform => diamondIcon;

    public bool SetActiveTradeSummary
    {
        set => tradeSummary.Object.SetActive(value);
    }

    /// <summary>The minimum is coins and crystals, as in other towns.</summary>
    public void Initialize(bool minimum, Action? onClicked)
    {
        this.onClicked = onClicked;
        moneyLabel.TextValue = Game.User.Money;
        diamondLabel.TextValue = Game.User.Crystal;
        avatarObject.SetActive(!minimum);
        popularityObject.SetActive(!minimum);
        universitySummary.Object.SetActive(!minimum);
        tradeSummary.Object.SetActive(!minimum);
        factsPlate.Object.SetActive(!minimum);
        if (!minimum)
        {
            UpdateAvatarLabel();
            UpdatePopularityLabel();
            UpdateUniversityTopCountLabel();
            tradeSummary.Initialize(onClicked);
        }

        saleWatch?.Dispose();
        saleWatch = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateCrystalSale()).AddTo(this);
    }

    /// <summary>Counts anew who is at work. The town calls it every second; who assigns a worker may call it so that it shows at once.</summary>
    public void UpdateAvatarLabel()
    {
        int busy = 0, all = 0;
        foreach (var avatar in Game.User.Avatars)
        {
            if (avatar.CanBeginWork)
            {
                all++;
                busy += avatar.IsBusy ? 1 : 0;
            }
        }

        if (shownHands != (busy, all))
        {
            shownHands = (busy, all);
            avatarLabel.Text = $"{busy}/{all}";
        }
    }

    public void UpdatePopularityLabel() => popularityLabel.Text = Game.User.popularity.PopularityValue.ToString("#,0");

    public void UpdateUniversityTopCountLabel() => universitySummary.Initialize(Game.User, onClicked);

    public void UpdateMoneyLabel() => moneyLabel.StartCounterAnimation(Game.User.Money);

    public void UpdateCrystalLabel() => diamondLabel.StartCounterAnimation(Game.User.Crystal);

    /// <summary>Shows one mark at a time; a sale for all players goes first.</summary>
    public void UpdateCrystalSale()
    {
        var isSold = GameTime.Now < Game.Config.BuyStopTime;
        var isBigSale = isSold && OprBonusCrystalSale.IsCrystalCampaign;
        diamondBigSaleIcon.SetActive(isBigSale);
        diamondSaleIcon.SetActive(isSold && !isBigSale && OprFirstCrystalSale.IsCrystalCampaign);
        wallAdIcon.SetActive(Game.Evt.IsWallAd);
    }

    public void OnChargeButtonClicked()
    {
        onClicked?.Invoke();
        FeatureScreens.Present("CrystalChargeWindow");
    }

    /// <summary>Says what the two numbers mean.</summary>
    public void OnAvatarUIClicked()
    {
        onClicked?.Invoke();
        var words = string.Format(Localization.Get("IngamePanel.Workers"), shownHands.Busy, shownHands.All);
        PopupMessageNotifier.Instance.NoticeMessageOnUI(words, avatarObject.ToWorld(besideHands), AwakeSeType.SeType.Normal);
    }

    public void OnPopularityUIClicked()
    {
        onClicked?.Invoke();
        FeatureScreens.Present("PopularityWindow", Game.User);
    }

    // ---- Fading

    /// <summary>Resolves when everything has gone.</summary>
    public Promise<Unit> Hide() => Fades.All([.. All.Select(static widget => widget.Hide())]);

    public Promise<Unit> Show() => Fades.All([.. All.Select(static widget => widget.Show())]);

    public Promise<Unit> HideCurrency() => Fades.All(crystalWidget.Hide(), moneyWidget.Hide());

    public Promise<Unit> ShowCurrency() => Fades.All(crystalWidget.Show(), moneyWidget.Show());

    private FadeWidget[] All => [crystalWidget, moneyWidget, factsPlate, avatarWidget, popularityWidget, universityWidget, tradeWidget];
}
