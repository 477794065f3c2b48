/*
 * Keeps a HUD plate in step with the gifted child's model. Initialize shows the state that Wanted
 * derives from the event and the child, and starts a timer that runs UpdateView every half second.
 * That either refreshes the child, slides the plate out and in again to change its state, or takes
 * it away once the event is no longer visible. GiftedGauge draws one ability as stacked bars.
 */
using System.Globalization;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The gifted child on the HUD with its points and abilities; after the event, until when rewards can be taken.</summary>
public class GiftedSummaryView : EventSummaryPlate
{
    private static readonly TimeSpan updateInterval = TimeSpan.FromSeconds(0.5), switchPause = TimeSpan.FromSeconds(1);

    [Authored]
    private LabelCounterAnimation giftedPointLabel = null!;

    [Authored("Where points land.")]
    private SceneObject giftedPointTarget = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored("Vitality, intelligence, charm.")]
    private List<GiftedGauge> gauges = [];

    [Authored("The child with its gauges.")]
    private List<SceneObject> contents = [];

    [Authored("Shown instead when it isn't there.")]
    private List<SceneObject> rewardLimitBalloon = [];

    [Authored]
    private Label rewardLimitBalloonLabel = null!;

    [Authored("Size of a child that doesn't work yet.")]
    private float unWorkableAvatarPanelScale = 0.8f;

    [Authored("Of a bigger one.")]
    private float workableAvatarPanelScale = 0.6f;

    private IGiftedModel? gifted;
    /// <summary>
    /// A clamped age is at least 1, so -1 never matches and the first UpdateChild makes the figure.
    /// </summary>
    private (int Age, int Costume, int Color) prevAppearance = (-1, 0, 0);
    private string? prevAnimation;
    private Showing showing;
    /// <summary>
    /// Set while the plate slides out, so that the next tick doesn't begin a second switch.
    /// </summary>
    private bool isSwitching;

    private enum Showing
    {
        Child,
        Away,
        RewardLimit,
    }

    public SceneObject PointTargetTransform => giftedPointTarget;

    /// <summary>
    /// The end of the event goes before the child: the reward limit shows even while the child is
    /// at home.
    /// </summary>
    private Showing Wanted => !EvtGifted.Current.IsActive ? Showing.RewardLimit : gifted!.Avatar is null ? Showing.Away : Showing.Child;

    public void Initialize(IGiftedModel gifted)
    {
        // The manager may call this again for the same plate. Subscribing only the first time
        // keeps the timer from running twice.
        if (this.gifted is null)
        {
            gifted.UnreceivedPointRewardCount.Subscribe(SetUnreceivedRewardCount).AddTo(this);
            Observable.Interval(updateInterval).Subscribe(_ => UpdateView()).AddTo(this);
        }

        this.gifted = gifted;
        Show(Wanted);
    }

    /// <summary>Points have landed.</summary>
    public void UpdateGiftedPoint()
    {
        // Counts to the model's total instead of adding what has landed, so overlapping icons
        // can't make the label drift.
        giftedPointLabel.StartCounterAnimation(gifted!.Point);
        // Starts from a fixed size each time, so landings in quick succession don't make the
        // target grow further.
        giftedPointTarget.LocalScale = new System.Numerics.Vector3(1.5f, 1.5f, 1);
        TweenScale.Begin(giftedPointTarget, 0.3f, System.Numerics.Vector3.One);
    }

    public void OnClicked() => GiftedManager.OpenMenu();

    private void UpdateView()
    {
        // The timer goes on while the plate is hidden; those ticks are skipped.
        if (isSwitching || !Object.IsActive)
        {
            return;
        }

        if (!EvtGifted.Current.IsVisible)
        {
            isSwitching = true;
            SlideOutThen(static () => IngameController.IngamePanel?.Normal.SetActiveGiftedSummary(false));
        }
        else if (Wanted != showing)
        {
            SwitchSummary();
        }
        else if (showing == Showing.Child)
        {
            UpdateChild(gifted!.Avatar!);
        }
    }

    private void SwitchSummary()
    {
        isSwitching = true;
        SlideOutSummary();
        // Wanted is read again after the pause, so a change that comes during the slide is shown
        // too.
        Observable.Timer(switchPause).Subscribe(_ =>
        {
            isSwitching = false;
            Show(Wanted);
            SlideInSummary();
        }).AddTo(this);
    }

    private void Show(Showing what)
    {
        showing = what;
        giftedPointLabel.TextValue = gifted!.Point;
        contents.ForEach(part => part.SetActive(what == Showing.Child));
        rewardLimitBalloon.ForEach(part => part.SetActive(what != Showing.Child));
        var until = EvtGifted.Current.displayUntil;
        rewardLimitBalloonLabel.Text = what == Showing.RewardLimit
            ? string.Format(CultureInfo.InvariantCulture, Localization.Get("GiftedSummaryView.ReceiveRewardLimit.Text"), until.Month, until.Day)
            : Localization.Get("Banner.gifted.Title");
        if (what == Showing.Child)
        {
            UpdateChild(gifted!.Avatar!);
        }
    }

    /// <summary>The figure is only made anew when it looks otherwise, and does what the child does in the town.</summary>
    private void UpdateChild(AvatarModel avatar)
    {
        // Ages past AdultAgeMin count as the same, and so do 0 and 1, so such birthdays don't make
        // the figure anew.
        var appearance = (Math.Clamp(avatar.Age, 1, LifeStages.AdultAgeMin), avatar.costume.mstCostumeId, avatar.costume.mstCostumeColorId);
        // Null when the child isn't among the town's avatars.
        var animation = AvatarManager.Avatars.FindByID(avatar.id)?.AnimationName;
        if (appearance != prevAppearance)
        {
            avatarPanel.Option = AvatarPanel.IconOption.None;
            avatarPanel.Initialize(avatar, null, false, null);
            avatarPanel.SetScale(avatar.Workable ? workableAvatarPanelScale : unWorkableAvatarPanelScale);
        }
        else if (animation != prevAnimation)
        {
            avatarPanel.Control?.SyncAnimation(avatar);
        }

        (prevAppearance, prevAnimation) = (appearance, animation);
        gauges[0].Value = avatar.ability.Vitality;
        gauges[1].Value = avatar.ability.Intelligence;
        gauges[2].Value = avatar.ability.Charm;
    }
}

/// <summary>An ability on the HUD. Each hundred fills the gauge anew, in a brighter colour over the one before.</summary>
public class GiftedGauge : Component
{
    private const int levelSize = 100;

    [Authored("One for each hundred, the lowest first.")]
    private List<Bar> levels = [];

    /// <summary>
    /// At 250 the first two bars are full and the third is half full, while a fourth stays hidden
    /// because 250 isn't above 300. The comparison is strict: exactly 100 shows only the first bar,
    /// and 0 shows none. Beyond the last bar's range, that bar just stays full.
    /// </summary>
    public int Value
    {
        set
        {
            for (var i = 0; i < levels.Count; i++)
            {
                levels[i].Object.SetActive(value > i * levelSize);
                levels[i].Value = Math.Clamp((value - (i * levelSize)) / (float)levelSize, 0, 1);
            }
        }
    }
}
