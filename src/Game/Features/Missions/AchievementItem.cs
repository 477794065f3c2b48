/*
 * Shows one AchievementTrackerModel in a row and lets the player collect the reward of its current
 * grade. AchievementView calls Initialize again with another tracker whenever the row is reused,
 * so what is shown must come from trackerModel. A tap on the button gives out the reward, asks the
 * tracker to receive it, tells the listener and redraws the row.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A kind of deed: how often it was done, what the next grade gives, and the grades so far.</summary>
public class AchievementItem : Component
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label detailLabel = null!;

    [Authored]
    private Label crystalLabel = null!;

    [Authored]
    private Label rankPointLabel = null!;

    [Authored("Which grade the reward belongs to.")]
    private Label achievementLevelLabel = null!;

    [Authored]
    private Label progressLabel = null!;

    [Authored]
    private Bar slider = null!;

    [Authored("All grades are collected.")]
    private SceneObject allAchieved = null!;

    [Authored("There is still something to do for the grade.")]
    private SceneObject nonattainment = null!;

    [Authored]
    private Button collectButton = null!;

    [Authored("One for each grade, the first one first.")]
    private List<AchievementIcon> achievementIcons = [];

    private AchievementTrackerModel trackerModel = null!;

    /// <summary>A reward has been collected.</summary>
    public Action? onCollectButtonTap { get; set; }

    public void Initialize(AchievementTrackerModel model)
    {
        trackerModel = model;
        UpdateView();
    }

    public void UpdateView()
    {
        UpdateLabels();
        UpdateIcons();
        var isDone = trackerModel.IsAllCollected;
        allAchieved.SetActive(isDone);
        // While a grade is still open, exactly one of button and nonattainment is shown, depending
        // on IsAchieved; once all are collected, only allAchieved is.
        collectButton.Object.SetActive(!isDone && trackerModel.IsAchieved);
        nonattainment.SetActive(!isDone && !trackerModel.IsAchieved);
    }

    /// <summary>The client's books have the reward at once; the button waits for the server.</summary>
    public void OnCollectButtonTap()
    {
        // Grade is held here for the rewards below, so they belong to the grade that was current
        // at the tap.
        if (trackerModel is not { IsAllCollected: false, IsAchieved: true, CurrentMstGrade: { } grade })
        {
            return;
        }

        IngameController.ObtainCrystalWithHomingIcon(grade.RewardCrystal, default);
        IngameController.AddRankPoint(grade.RewardRankPoint, default, IconLauncher.Type.Homing, isSupportActive: true);
        // Grades count from 1 and icons from 0. This runs before ReceiveReward, while the tracker
        // still points to the grade being collected.
        achievementIcons[trackerModel.grade - 1].PlayAchieveEffect();
        collectButton.Enabled = false;
        trackerModel.ReceiveReward().AddTo(this).Done(_ => collectButton.Enabled = true);
        IngameController.IngamePanel?.Normal.Rank.UpdateRankIcon();
        onCollectButtonTap?.Invoke();
        UpdateView();
    }

    private void UpdateLabels()
    {
        if (trackerModel.CurrentMstGrade is not { } grade)
        {
            return;
        }

        titleLabel.Text = trackerModel.TitleText;
        detailLabel.Text = trackerModel.DescriptionText;
        crystalLabel.Text = grade.RewardCrystal.ToString();
        rankPointLabel.Text = grade.RewardRankPoint.ToString();
        achievementLevelLabel.Text = string.Format(Localization.Get("AchievementItem.GetReward"), grade.Number);
        progressLabel.Text = $"{trackerModel.Amount:N0}/{grade.RequiredAmount:N0}";
        // The cast keeps the fraction: 3 of 4 gives 0.75, where whole-number division would give
        // 0.
        slider.Value = trackerModel.Amount / (float)grade.RequiredAmount;
    }

    private void UpdateIcons()
    {
        for (var grade = 1; grade <= achievementIcons.Count; grade++)
        {
            // With the tracker at grade 3, icons 1 and 2 are Achieved. Icon 3 and those after it
            // are Achievable if the tracker says their grade is reached, otherwise Nonattainment.
            // The order matters, since a collected grade must not be asked about again.
            achievementIcons[grade - 1].UpdateView(
                grade < trackerModel.grade ? AchievementIcon.State.Achieved
                : trackerModel.CheckAchievedByGrade(grade) ? AchievementIcon.State.Achievable
                : AchievementIcon.State.Nonattainment);
        }
    }
}
