namespace Marrowby;

/// <summary>What the praise of one visitor has brought, to be read again.</summary>
public class NurseryPraiseUniqueRewardWindow : NurseryPraiseRewardWindow
{
    private int userId;

    public Action<int>? onOtherHouseButtonClicked { get; set; }

    public void Initialize(NurseryPraiseSummaryModel summary)
    {
        userId = summary.UserId;
        Load(NurseryPraiseSummaryModel.Show(summary.Id), "UI.Ingame.NurseryPraise.NurseryPraiseUniqueRewardWindow.Label", summary.UserNickname);
    }

    public void OnOtherHouseButtonClicked() => onOtherHouseButtonClicked?.Invoke(userId);
}
