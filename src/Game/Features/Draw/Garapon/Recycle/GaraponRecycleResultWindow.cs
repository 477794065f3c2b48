/*
 * Shows the outcome of a recycling with sound, hostess, rate, points and a filling gauge.
 * Initialize copies the type, the old points and the gain from the user's model before it sends
 * the request, and the later steps work on these copies. Sound and gauge run on timers bound to
 * the window, while the avatar and the result panel wait for the answer. Initialize has to come
 * before OnAppear, which decides by the copied gain whether the gauge moves.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Maron tells what the load has brought, and the gauge fills.</summary>
public class GaraponRecycleResultWindow : WindowUI
{
    private static readonly TimeSpan soundDelay = TimeSpan.FromSeconds(0.1), gaugeDelay = TimeSpan.FromSeconds(2);

    [Authored]
    private UIGaraponNavigationBar navigationBar = null!;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored("How many times its worth the load has brought.")]
    private SceneObject resultRateBadge = null!;

    [Authored]
    private Label resultRateLabel = null!;

    [Authored("Lets the result pop up; sleeps until the server has answered.")]
    private Animator resultObjectsAnimator = null!;

    [Authored]
    private SceneObject normalResultObject = null!;

    [Authored]
    private SceneObject goodResultObject = null!;

    [Authored]
    private SceneObject excellentResultObject = null!;

    [Authored]
    private Label resultPointLabel = null!;

    [Authored, Names(NamesAttribute.Sound)]
    private string normalSE = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string goodSE = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string excellentSE = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string gaugeUpSE = "";

    private int currentPointBeforeReceive;
    private int recycleResultPoint;
    private GaraponRecycleResultType resultType;

    public void Initialize()
    {
        // Read before the request below, whose answer may change the model: the gauge must start
        // from the old points and add the gain just once.
        var garapon = Game.User.Garapon;
        (resultType, currentPointBeforeReceive, recycleResultPoint) = (garapon.Recycle.Result, garapon.CurrentPoint, garapon.Recycle.Point);
        navigationBar.Initialize(Localization.Get("GaraponView.Title.Text"), currentPointBeforeReceive);
        Observable.Timer(soundDelay).Subscribe(_ => PlayResultSound()).AddTo(this);

        // The points and the deed count even when the window is closed before the answer.
        Game.User.GaraponAction.ReceiveRecycleResult().Done(_ =>
        {
            IngameController.Achieve(MstAchievement.Categories.GaraponRecycle, garapon.Recycle.Count);
            if (this.IsAlive())
            {
                GenerateAvatar();
                UpdateRightContents();
            }
        });
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        // Without a gain the gauge stays still and its sound is not played.
        if (recycleResultPoint > 0)
        {
            Observable.Timer(gaugeDelay).Subscribe(_ =>
            {
                // Capped at the limit: with 950 points, a gain of 100 and a limit of 1000 the
                // gauge goes to 1000, not 1050. It is reckoned from the copies and so does not
                // wait for the answer.
                navigationBar.SetPoint(Math.Min(currentPointBeforeReceive + recycleResultPoint, Game.Opr.Garapon.Setting!.LimitGaraponPoint));
                SoundManager.Instance.PlaySound(gaugeUpSE);
            }).AddTo(this);
        }
    }

    /// <summary>
    /// A type other than Excellent and Good falls through to the normal sound.
    /// </summary>
    private void PlayResultSound() => SoundManager.Instance.PlaySound(resultType switch
    {
        GaraponRecycleResultType.Excellent => excellentSE,
        GaraponRecycleResultType.Good => goodSE,
        _ => normalSE,
    });

    private void GenerateAvatar()
    {
        // Comes first because the gesture goes to the Control of the avatar shown; without a
        // Control it is left out.
        avatarPanel.ShowHostess(DummyType.Maron, flip: true);
        avatarPanel.Control?.Act(GaraponDecorator.SelectRecycleResultMaronAnimation(resultType));
    }

    private void UpdateRightContents()
    {
        normalResultObject.SetActive(resultType == GaraponRecycleResultType.Normal);
        goodResultObject.SetActive(resultType == GaraponRecycleResultType.Good);
        excellentResultObject.SetActive(resultType == GaraponRecycleResultType.Excellent);
        resultRateBadge.SetActive(resultType != GaraponRecycleResultType.Normal);
        // Shows the number behind the enum value plus one, so a type numbered 1 reads 2.
        // Renumbering GaraponRecycleResultType would change the rate on the badge.
        resultRateLabel.Text = $"{(int)resultType + 1}";
        resultPointLabel.Text = $"{recycleResultPoint}";
        // Woken last, when texts and panels are set, so that the pop-up does not begin with old
        // content.
        resultObjectsAnimator.Object.SetActive(true);
    }
}
