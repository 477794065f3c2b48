using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Who the player is: level, rank, and the way to the next ones.</summary>
public class UserRankWidget : Component
{
    /// <summary>From where the words about the next level rise, seen from its gauge.</summary>
    private static readonly Vector3 belowRank = new(0, -126, 0);

    [Authored]
    private AchievementButton achievementButton = null!;

    [Authored]
    private Label levelLabel = null!;

    [Authored]
    private SliderAnimation expPointSlider = null!;

    [Authored]
    private LabelCounterAnimation expPointLabel = null!;

    [Authored("What the whole level takes.")]
    private Label nextExpPointLabel = null!;

    [Authored("Both numbers of the way to the next level.")]
    private SceneObject expNumberLabels = null!;

    [Authored("The rank holds back the level.")]
    private SceneObject levelLock = null!;

    [Authored("Says what the next level waits for.")]
    private Label levelLockLabel = null!;

    [Authored]
    private SupportContent expSupportContent = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private SliderAnimation rankPointSlider = null!;

    [Authored]
    private LabelCounterAnimation rankPointLabel = null!;

    [Authored("What the whole rank takes.")]
    private Label nextRankPointLabel = null!;

    [Authored("Both numbers of the way to the next rank.")]
    private SceneObject rankPointNumberLabels = null!;

    [Authored("There is no higher rank.")]
    private SceneObject rankLock = null!;

    [Authored]
    private SupportContent rankSupportContent = null!;

    [Authored("The name of the rank.", Optional = true)]
    private Label? rankNameLabel;

    [Authored("The name of the town.", Optional = true)]
    private Label? townNameLabel;

    private UserModel user = null!;

    public SceneObject AchievementTransform => achievementButton.Object;

    public SceneObject ExpTransform => expPointSlider.Object;

    public SceneObject RankTransform => rankPointSlider.Object;

    public void Initialize()
    {
        user = Game.User;
        rankPointSlider.MaxValue = MstRank.UserRankLimit;
        UpdateName();
        UpdateExpPointLabel(false);
        UpdateRankPoint(false);
        expSupportContent.Hide();
        rankSupportContent.Hide();
    }

    /// <summary>The player may have renamed the family.</summary>
    public void UpdateName()
    {
        if (townNameLabel.IsAlive())
        {
            townNameLabel.Text = UserDecorator.FamilyName(user);
        }
    }

    /// <summary>The gauge counts whole levels, so that it fills over and over while it moves through several.</summary>
    public void UpdateExpPointLabel(bool animate)
    {
        // A new rank moves the end of the gauge.
        expPointSlider.MaxValue = user.Rank.UserLevelLimit;
        var level = user.Level;
        var top = MstLevel.FindByLevel(level)?.ExpPoint ?? 0;
        var start = MstLevel.FindByLevel(level - 1)?.ExpPoint ?? 0;
        var span = top - start;

        // Nothing comes after the last level: its gauge is full.
        var progress = MstLevel.FindByLevel(level + 1) is null ? span : user.ExpPoint - start;
        Move(expPointSlider, expPointLabel, level, progress, span, animate);
        nextExpPointLabel.Text = span.ToString("#,0");
        levelLabel.Text = level.ToString();
        UpdateLevelLock();
    }

    /// <summary>Says what the next level takes.</summary>
    public void OnLevelClicked()
    {
        var words = !user.IsLevelRestricted ? string.Format(Localization.Get("IngamePanel.NextLevel"), $"{(MstLevel.FindByLevel(user.Level)?.ExpPoint ?? 0) - user.ExpPoint:#,0}")
            : Localization.Get(MstLevel.FindByLevel(user.Level + 1) is null ? "IngamePanel.MaxRank" : "IngamePanel.NextLevel.Locked");
        PopupMessageNotifier.Instance.NoticeMessageOnUI(words, expPointSlider.Object.ToWorld(belowRank), AwakeSeType.SeType.Normal);
    }

    /// <summary>The plate leads where its badge does.</summary>
    public void OnRankClicked() => achievementButton.OnAchievementButtonClicked();

    public void UpdateRankPoint(bool animate)
    {
        var now = user.Rank;
        Move(rankPointSlider, rankPointLabel, now.Level, user.RankPoint - now.RangeMin, now.RangeMax - now.RangeMin + 1, animate);
        nextRankPointLabel.Text = (now.RangeMax - now.RangeMin + 1).ToString("#,0");
        rankLock.SetActive(user.IsRankMax);
        rankPointNumberLabels.SetActive(!user.IsRankMax);
        UpdateRankIcon();
        UpdateLevelLock();
    }

    public void UpdateLevelLock()
    {
        levelLock.SetActive(user.IsLevelRestricted);
        levelLockLabel.Text = Localization.Get(MstLevel.FindByLevel(user.Level + 1) is null ? "IngamePanel.MaxRank" : "IngamePanel.LevelLock");
        expNumberLabels.SetActive(!user.IsLevelRestricted);
    }

    /// <summary>The button glows when there is something to collect, and until the player has been shown what it is for.</summary>
    public void UpdateRankIcon()
    {
        achievementButton.ChangeEffect(!user.InTutorial
            && (user.achievementTrackers.ExistsAchieved || !user.IsDoneSupplementalTutorial(SupplementalTutorialModel.Categories.Achievement)));
        rankIcon.Initialize(user.Rank);
        if (rankNameLabel.IsAlive())
        {
            rankNameLabel.Text = user.Rank.Name;
        }
    }

    public void ForceShineRankIcon() => achievementButton.ChangeEffect(true);

    /// <summary>Shows what beginners gain more at the moment.</summary>
    public void UpdateBeginnerSupport()
    {
        InitBeginnerSupport(OprBeginnerSupport.CurrentExpSupport, expSupportContent);
        InitBeginnerSupport(OprBeginnerSupport.CurrentRankSupport, rankSupportContent);
    }

    private void InitBeginnerSupport(OprBeginnerSupport? support, SupportContent content)
    {
        if (support is null || user.InTutorial)
        {
            content.Hide();
        }
        else
        {
            content.Show(support);
        }
    }

    private static void Move(SliderAnimation slider, LabelCounterAnimation label, int level, int progress, int span, bool animate)
    {
        var value = level - 1 + (span == 0 ? 0 : progress / (float)span);
        if (animate)
        {
            // A new level begins at nothing: the points of the last one would run backwards.
            label.TextValue = label.TextValue > progress ? 0 : label.TextValue;
            slider.MoveToTarget(value);
            label.StartCounterAnimation(progress);
        }
        else
        {
            slider.SetValue(value);
            label.TextValue = progress;
        }
    }
}
