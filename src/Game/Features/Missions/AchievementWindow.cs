/*
 * Opens a list of all trackers, in which a few rows are reused as the player scrolls.
 * AchievementWindow creates the view once; the view sorts the trackers, writes the total and fills
 * the first rows. Later the scroll view calls OnCirculateItem for a row that needs another
 * tracker.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The player's deeds and their rewards.</summary>
public class AchievementWindow : WindowUI
{
    private AchievementView? view;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (view is null)
        {
            view = UIManager.Instance.GenerateUI<AchievementView>();
            SetRootUI(view);
            view.Initialize();
        }
    }
}

/// <summary>All kinds of deeds, one a row.</summary>
public class AchievementView : BaseUI
{
    /// <summary>Rows that exist; they are filled again and again.</summary>
    private const int rowCount = 8;

    [Authored]
    private UIRollScrollView scrollView = null!;

    [Authored("A deed.")]
    private Prefab itemPrefab = null!;

    [Authored("Grades that have been collected, of all.")]
    private Label achievementLabel = null!;

    private AchievementTrackerCollection trackers = null!;

    public void Initialize()
    {
        trackers = Game.User.achievementTrackers;
        // Highest DisplayOrder first. Rows find their tracker by its index, so this must come
        // before they are filled.
        trackers.Sort(static (one, other) => other.Mst.DisplayOrder.CompareTo(one.Mst.DisplayOrder));
        SetAchievementLabel();
        InitializeScrollView();
    }

    private void SetAchievementLabel() => achievementLabel.Text = $"{CalculateAchievedCount()}/{trackers.Count * AchievementTrackerModel.MaxGrade}";

    /// <summary>
    /// The current grade isn't collected yet: a tracker at grade 3 counts 2. The clamp keeps each
    /// tracker between 0 and MaxGrade.
    /// </summary>
    private int CalculateAchievedCount() => trackers.Sum(static tracker => Math.Clamp(tracker.grade - 1, 0, AchievementTrackerModel.MaxGrade));

    private void InitializeScrollView()
    {
        var rows = scrollView.Initialize(trackers.Count, itemPrefab.gameObject!, rowCount);
        scrollView.onUpdateItem = OnCirculateItem;
        // The callback is set only after the rows exist, so the first filling is done here.
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].GetComponent<AchievementItem>()!.onCollectButtonTap = SetAchievementLabel;
            OnCirculateItem(i, rows[i]);
        }
    }

    private void OnCirculateItem(int number, SceneObject item) => item.GetComponent<AchievementItem>()!.Initialize(trackers[number]);
}
