/*
 * Plays the gain of friendship points after a voyage and then closes itself. Initialize puts
 * hearts and gauge in the state before the gain and has to run before AddPoint, which compares the
 * new level with the stored one. AddPoint sends off the icon, moves the gauge, lets the hearts
 * follow if a level was won, and starts the routine that waits for it all. Close is held back
 * until that routine sets closable, and OnGone then tells those who listen to
 * OnAddPointFinishObservable.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The friendship that a voyage has won flies into the city's gauge. It closes by itself, and not before.</summary>
public class TradeCityFriendshipPanel : WindowUI
{
    private const float lingerSeconds = 0.2f;
    /// <summary>
    /// The longest wait for the animations, so that one which never reports its end can't keep the
    /// panel open.
    /// </summary>
    private const float longestSeconds = 5;

    [Authored]
    private Label cityName = null!;

    [Authored]
    private Label addPointLabel = null!;

    [Authored]
    private SliderAnimation pointSlider = null!;

    [Authored]
    private TradeCityFriendshipStepSlider levelSlider = null!;

    private readonly Subject<Unit> onAddPointFinish = new();
    private int beforeLevel;
    private bool closable;
    private HomingIcon? icon;

    /// <summary>To the celebration of what the points have brought.</summary>
    protected override bool LeadsOn => true;

    public void Initialize(string cityName, int beforeLevel, int beforePoint, int beforeRangeMax, int levelMax)
    {
        (this.cityName.Text, this.beforeLevel) = (cityName, beforeLevel);
        levelSlider.Initialize(beforeLevel);
        pointSlider.MaxValue = levelMax;
        // The gauge counts in levels, the points being the part after the whole number: level 3
        // with 40 of 100 points stands at 3.4. Without the cast to float, 40 / 100 would be an
        // integer division and give 0.
        pointSlider.SetValue(beforeLevel + SliderAnimation.FractionPart((float)beforePoint / beforeRangeMax));
    }

    /// <param name="city">With the points already added.</param>
    public void AddPoint(Vector3 iconStartPosition, TradeShipCityModel city, int addPoint)
    {
        addPointLabel.Text = $"+{addPoint}";
        icon = IconLauncher.Instance.CreateHomingTradeFriendShipPointIcon(iconStartPosition, pointSlider.Object, addPoint);
        // When a level is won the hearts start after the gauge, so theirs is the last end to wait
        // for. Without a new level they don't move, and waiting for them would run into the time
        // limit.
        var waitsFor = city.FriendshipLevel > beforeLevel ? levelSlider.OnTweenFinishObservable() : pointSlider.GaugeUpdateFinishObservable;
        var isFilled = false;
        // Subscribed before MoveToTarget, so that an end reported early isn't missed.
        waitsFor.Subscribe(_ => isFilled = true).AddTo(this);
        pointSlider.GaugeUpdateFinishObservable.Where(_ => city.FriendshipLevel > beforeLevel).Subscribe(_ => levelSlider.InitializeWithTween(city.FriendshipLevel)).AddTo(this);
        pointSlider.MoveToTarget(TradeDecorator.FriendshipSliderPoint(city));
        StartRoutine(CloseWhen(() => isFilled && !icon.IsAlive()));
    }

    public Observable<Unit> OnAddPointFinishObservable() => onAddPointFinish;

    /// <summary>
    /// A call before the routine is over does nothing, unless the panel has no Navigation.
    /// </summary>
    public override void Close(bool animation)
    {
        if (closable || Navigation is null)
        {
            base.Close(animation);
            // After a timeout the icon may still be flying, and it would outlive the panel.
            icon.Alive()?.Object.Destroy();
        }
    }

    public override bool OnEscapeKeyPress(bool animation) => false;

    protected override void OnGone() => onAddPointFinish.OnNext(Unit.Default);

    private IEnumerator CloseWhen(Func<bool> isOver)
    {
        for (var waited = 0f; waited < longestSeconds && !isOver(); waited += FrameClock.Delta)
        {
            yield return null;
        }

        // The short rest is for a finished animation; after a timeout the panel closes without it.
        if (isOver())
        {
            yield return new WaitForSeconds(lingerSeconds);
        }

        // Has to be set first, or the override of Close would ignore the call below.
        closable = true;
        Close();
    }
}
