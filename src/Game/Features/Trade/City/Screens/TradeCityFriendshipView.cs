/*
 * Shows the level of friendship as hearts, a gauge and a text, either at rest or growing.
 * Initialize and InitializeForUnavailable set a fixed state; InitializeAnimation starts from the
 * old city's state and lets the gauge drive hearts and text up to the new one. The two observables
 * pass on the gauge's own events, so others can follow the same animation.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The friendship with a city: its hearts, and the points towards the next.</summary>
public class TradeCityFriendshipView : Component
{
    [Authored]
    private Label pointRateLabel = null!;

    [Authored]
    private TradeCityFriendshipStepSlider stepSlider = null!;

    [Authored]
    private SliderAnimation valueSlider = null!;

    public Observable<Unit> AnimationEndObservable => valueSlider.GaugeUpdateFinishObservable;

    public Observable<Unit> LevelupObservable => valueSlider.GaugeRefreshObservable;

    public void Initialize(TradeShipCityModel city)
    {
        valueSlider.MaxValue = city.CityLevelMax;
        valueSlider.SetValue(TradeDecorator.FriendshipSliderPoint(city));
        pointRateLabel.Text = TradeDecorator.FriendshipPointRateText(city);
        stepSlider.Initialize(city.FriendshipLevel);
    }

    public void InitializeForUnavailable()
    {
        valueSlider.SetValue(0);
        pointRateLabel.Text = "0";
        stepSlider.Initialize(0);
    }

    /// <summary>Fills from the one to the other; the points begin anew with each level that is passed.</summary>
    public void InitializeAnimation(TradeShipCityModel oldCity, TradeShipCityModel nowCity)
    {
        // A running count shared by the handlers below: the first raises it, the second reads it
        // for the points. From level 2 to 4 the hearts are set to 3 and then 4.
        var level = oldCity.FriendshipLevel;
        Initialize(oldCity);
        LevelupObservable.Subscribe(_ => stepSlider.InitializeWithTween(++level)).AddTo(this);
        valueSlider.GaugeUpdateObservable
            .Subscribe(rate => pointRateLabel.Text = TradeDecorator.FriendshipPointRateText(oldCity, level, TradeDecorator.FriendshipCurrentPoint(oldCity, level, rate)))
            .AddTo(this);
        // The last text comes from the new city itself, so it doesn't depend on what was reckoned
        // from the gauge on the way.
        AnimationEndObservable.Subscribe(_ => pointRateLabel.Text = TradeDecorator.FriendshipPointRateText(nowCity)).AddTo(this);
        // Comes last, when all handlers are in place; a level passed before they listen would
        // leave the count behind.
        valueSlider.MoveToTarget(TradeDecorator.FriendshipSliderPoint(nowCity));
    }
}
