using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The end of an order: the way it went, and the trust of the city before and after.</summary>
public abstract class CutinOrder : CutinWindowBase
{
    private const float transitionSeconds = 1;

    [Authored]
    private Animator cutinOrderAnimator = null!;

    [Authored]
    private TradeCityPlate receivedCity = null!;

    [Authored]
    private TradeCityPlate destinationCity = null!;

    [Authored("Heads what has become of the player's standing there.")]
    private TradeCityPlate titleReceivedCity = null!;

    [Authored]
    private Label oldTrustLabel = null!;

    [Authored]
    private Label currentTrustLabel = null!;

    private bool isPlaying;

    /// <summary>Not while its figures still move: what they lead to would be lost.</summary>
    public override void Close(bool animation)
    {
        if (!isPlaying || Navigation is null)
        {
            base.Close(animation);
        }
    }

    public override bool OnEscapeKeyPress(bool animation) => !isPlaying && base.OnEscapeKeyPress(animation);

    /// <param name="afterTransition">Plays once the figures have come in.</param>
    protected void Play(CutinType type, TradeShipCityOrderModel order, TradeShipCityModel oldCity, IEnumerator? afterTransition = null)
    {
        ReceiveSettings(type);
        receivedCity.Show(oldCity.MstCity);
        titleReceivedCity.Show(oldCity.MstCity);
        destinationCity.Show(order.MstCityOrder.DestinationMstCity);
        (oldTrustLabel.Text, currentTrustLabel.Text) = ($"{oldCity.TrustPoint}%", $"{order.ReceivedCity!.TrustPoint}%");
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            isPlaying = true;
            cutinOrderAnimator.SetBool("isTransition", true);
            yield return new WaitForSeconds(transitionSeconds);
            yield return afterTransition;
            isPlaying = false;
        }
    }
}

/// <summary>An order has run out, and the ship has paid for it, or the family where the ship couldn't.</summary>
public class CutinOrderFailure : CutinOrder
{
    [Authored]
    private Label compensationLabel = null!;

    /// <param name="paid">The compensation and what the city took for goods that were missing.</param>
    public void Initialize(TradeShipCityOrderModel cityOrder, TradeShipCityModel oldReceivedCity, int paid)
    {
        compensationLabel.Text = (-paid).ToString("N0");
        Play(CutinType.CityOrderFailure, cityOrder, oldReceivedCity);
    }
}

/// <summary>An order has been delivered: shows the pay, and the growing friendship or, from the best of friends, a rank.</summary>
public class CutinOrderSuccess : CutinOrder
{
    [Authored]
    private SceneObject friendshipUpEffect = null!;

    [Authored]
    private Prefab levelUpEffect = null!;

    [Authored]
    private Label friendshipPlusLabel = null!;

    [Authored]
    private TradeCityFriendshipView friendshipView = null!;

    [Authored]
    private Label rewardMoneyLabel = null!;

    [Authored("What a failure would have cost.")]
    private Label compensationMoneyLabel = null!;

    public void Initialize(TradeShipCityOrderModel cityOrder, TradeShipCityModel oldReceivedCity)
    {
        var sheet = cityOrder.MstCityOrder.MstCityOrderSheet;
        rewardMoneyLabel.Text = sheet.RewardMoney.ToString("N0");
        compensationMoneyLabel.Text = cityOrder.CompensationMoney.ToString("N0");
        friendshipPlusLabel.Text = $"+{sheet.RewardFriendshipPoint}";
        friendshipPlusLabel.SetActive(oldReceivedCity.IsExistNextLevel);
        friendshipView.Initialize(oldReceivedCity);
        Play(CutinType.CityOrderSuccess, cityOrder, oldReceivedCity, oldReceivedCity.IsExistNextLevel ? Befriend(oldReceivedCity, cityOrder.ReceivedCity!) : null);
        if (!oldReceivedCity.IsExistNextLevel)
        {
            IngameController.AddRankPoint(sheet.RewardRankPoint, friendshipView.Object.Position, IconLauncher.Type.Homing, isSupportActive: true);
        }
    }

    private IEnumerator Befriend(TradeShipCityModel oldCity, TradeShipCityModel city)
    {
        var filled = new Deferred<Unit>();
        friendshipView.LevelupObservable.Subscribe(_ => levelUpEffect.InstantiateTo(friendshipUpEffect)).AddTo(this);
        friendshipView.AnimationEndObservable.Subscribe(filled.Resolve).AddTo(this);
        friendshipView.InitializeAnimation(oldCity, city);
        if (city.FriendshipLevel != oldCity.FriendshipLevel)
        {
            SequenceTradeFriendshipLevelUp.Announce(city, oldCity.FriendshipLevel);
        }

        yield return filled.AsYield();
        friendshipPlusLabel.SetActive(city.IsExistNextLevel);
    }
}
