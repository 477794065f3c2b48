using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads to the player's deeds. It glows while one of them waits for its reward.</summary>
public class AchievementButton : Component
{
    [Authored("The glow.")]
    private SceneObject achieveEffect = null!;

    private BaseUI? achievementWindow;

    /// <summary>The first time the player is told what it is about. Other towns have nothing to show.</summary>
    public void OnAchievementButtonClicked()
    {
        UIManager.Instance.CloseAllUI();
        if (SceneContext.IsHome && !achievementWindow.IsAlive())
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.Achievement, Open, extraTerm: true);
        }
    }

    public void ChangeEffect(bool active) => achieveEffect.SetActive(active);

    private void Open()
    {
        ChangeEffect(Game.User.achievementTrackers.ExistsAchieved);
        achievementWindow = UIManager.Instance.PresentUI("AchievementWindow");
    }
}
