/*
 * Writes the rewards of a balloon into their labels, with the points shown in one of two ways.
 * InitializeView fills everything; UpdateFeverView can be called alone to follow the start or end
 * of a fever, and then leaves the bonus, rank, experience and money as they are.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the balloon will bring when it leaves.</summary>
public class BalloonRewardDetailUI : Component
{
    [Authored]
    private Label balloonRewardPointLabel = null!;

    [Authored("What the king's favourite decorations add.")]
    private Label balloonRewardTrendBonusLabel = null!;

    [Authored]
    private Label balloonRewardRankLabel = null!;

    [Authored]
    private Label balloonRewardExpLabel = null!;

    [Authored]
    private Label balloonRewardMoneyLabel = null!;

    [Authored("Shown during a fever.")]
    private SceneObject campaignInfoObj = null!;

    [Authored]
    private Label campaignMagnificationLabel = null!;

    [Authored]
    private Label campaignEndDateLabel = null!;

    [Authored]
    private Label campaignEndTimeLabel = null!;

    [Authored("The points without the fever.")]
    private Label campaignBasePointLabel = null!;

    public void InitializeView(BalloonModel.Point reward)
    {
        UpdateFeverView(reward);
        SetBonusLabel(reward);
        SetBalloonRewardLabels(reward);
    }

    public void UpdateFeverView(BalloonModel.Point reward)
    {
        var fever = EvtBalloon.Current.CurrentFever;
        campaignInfoObj.SetActive(fever is not null);
        // Without a fever the plain points are shown, and the campaign labels keep their former
        // text.
        if (fever is null)
        {
            balloonRewardPointLabel.Text = Text("Point", reward.balloonPoint);
            return;
        }

        var end = fever.endAt.DateTimeOffset;
        // One decimal is kept, so 2 becomes "2.0" and 1.5 stays "1.5".
        campaignMagnificationLabel.Text = Text("FesPointBonus", fever.magnification.ToString("F1", CultureInfo.InvariantCulture));
        // The 5th of March gives "3/5". Date and time are written in the offset that the value
        // carries, without a change to the device's zone.
        campaignEndDateLabel.Text = end.ToString("M/d", CultureInfo.InvariantCulture);
        campaignEndTimeLabel.Text = Text("EndTime", end.ToString("H:mm", CultureInfo.InvariantCulture));
        // The main label gets the points with the fever counted in, and the base label below the
        // points without it.
        balloonRewardPointLabel.Text = Text("CampaignPoint", BalloonRules.WithFever(reward.balloonPoint, fever.magnification));
        campaignBasePointLabel.Text = Text("BasePoint", reward.balloonPoint);
    }

    /// <summary>
    /// The prefix is put before the key even without a fever: "Point" reads
    /// "BalloonView.Campaign.Point".
    /// </summary>
    private static string Text(string key, object value) => string.Format(CultureInfo.InvariantCulture, Localization.Get("BalloonView.Campaign." + key), value);

    /// <summary>
    /// Worked out from the points without the fever. The sign is written in every case: 12 gives
    /// "+12", -3 gives "-3", and 0 gives "+0", as zero takes the first format.
    /// </summary>
    private void SetBonusLabel(BalloonModel.Point reward) =>
        balloonRewardTrendBonusLabel.Text = EvtBalloon.Current.GetTotalKingTrend(reward.balloonPoint).ToString("+0;-0", CultureInfo.InvariantCulture);

    private void SetBalloonRewardLabels(BalloonModel.Point reward)
    {
        balloonRewardRankLabel.Text = reward.rankPoint.ToString(CultureInfo.InvariantCulture);
        balloonRewardExpLabel.Text = reward.expPoint.ToString(CultureInfo.InvariantCulture);
        // Money is grouped by thousands, so 12500 becomes "12,500"; the rank and experience above
        // are not grouped.
        balloonRewardMoneyLabel.Text = reward.money.ToString("N0", CultureInfo.InvariantCulture);
    }
}
