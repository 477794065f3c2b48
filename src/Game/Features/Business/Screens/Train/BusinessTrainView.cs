using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The train of the town that is shown, with the departures left, the gold rush, and the ways to rewards and fashions.</summary>
public abstract class BusinessTrainView : BusinessCarriageView
{
    [Authored("Lets the train go.")]
    protected Button startingButton = null!;

    [Authored]
    private Badge unreceivedRewardBadge = null!;

    [Authored("Departures left today.")]
    private Label remainCountLabel = null!;

    [Authored]
    private BusinessFeverPanel feverObjects = null!;

    private IDisposable? feverTimer;

    protected static IBusinessTrainModel BusinessTrain => Manager.Model.TrainModel;

    protected static IBusinessFeverModel Fever => Manager.Model.FeverModel;

    public void OnTrendButtonTap() => TutorialManager.Instance.Insert(
        SupplementalTutorialModel.Categories.BusinessKingTrend, () => KingTrendView.Push(this, EvtBusiness.Current.kingTrends), extraTerm: true);

    public void OnShowRewardButton() => ShowReward();

    protected void ShowReward() => this.PushBeside<BusinessRewardView>().Initialize();

    /// <summary>The train can't leave until it has been loaded.</summary>
    protected void Prepare()
    {
        startingButton.Enabled = false;
        feverObjects.UpdateView(Fever);
        Manager.UnreceivedRewardCount().Subscribe(UpdateBadge).AddTo(this);
    }

    protected virtual void SetLabels()
    {
        var isFever = Fever.IsActive;
        remainCountLabel.Text = isFever ? Localization.Get("Common.Infinity") : $"{BusinessTrain.RemainDepartureCount}";
        remainCountLabel.Color = isFever ? BusinessTexts.Gold : Color.White;
        remainCountLabel.FontSize = isFever ? 40 : 32;
    }

    /// <summary>A gold rush ends by itself while the player looks on.</summary>
    protected void SetGoldRushContents()
    {
        feverTimer?.Dispose();
        feverObjects.UpdateView(Fever);
        feverTimer = !Fever.IsActive ? null : Manager.CreateFeverTimerObservable().Subscribe(_ => feverObjects.UpdateView(Fever), _ =>
        {
            feverObjects.UpdateView(Fever);
            SetLabels();
        }).AddTo(this);
    }

    private void UpdateBadge(int count) => unreceivedRewardBadge.Count = count;
}
