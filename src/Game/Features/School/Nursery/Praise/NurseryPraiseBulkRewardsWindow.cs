using System.Numerics;

namespace Marrowby;

/// <summary>Takes the rewards of a whole page. The server gives them as it opens, so the town gets them in whatever way it is closed.</summary>
public class NurseryPraiseBulkRewardsWindow : NurseryPraiseRewardWindow
{
    public Action? onReceived { get; set; }

    public void Initialize(List<int> praiserIds, List<int> summaryIds) => Load(
        NurseryPraiseSummaryModel.ReceiveReward(summaryIds), "UI.Ingame.NurseryPraise.NurseryPraiseBulkRewardsWindow.Label", praiserIds.Count);

    public void OnReceiveButtonClicked() => Close();

    protected override void WillDisappear()
    {
        base.WillDisappear();
        if (Summary is not { } summary)
        {
            return;
        }

        if (summary.ExpPoint > 0)
        {
            IngameController.AddExp(summary.ExpPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
        }

        foreach (var detail in summary.Details)
        {
            if (Game.User.Avatars.FindByID(detail.avatarId) is { } child)
            {
                var gain = NurseryPraiseSummaryModel.GainOf(detail);
                gain.ApplyTo(child);
                IngameController.Gifted?.TryAddPoint(child, summary.GiftedPoint, Vector3.Zero);
                gain.TryGainGiftedPoint(child);
            }
        }

        onReceived?.Invoke();
    }
}
