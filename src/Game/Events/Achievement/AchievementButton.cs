using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads to the player's deeds. It glows while one of them waits for its reward.</summary>
public class AchievementButton : Component
{
    [Authored("The glow.")]
    private SceneObject achieveEffect = null!;

    private BaseUI? achievementWindow;

    public void OnAchievementButtonClicked()
    {
        if (!achievementWindow.IsAlive())
        {
            achievementWindow = FeatureScreens.Present("AchievementWindow");
        }
    }

    public void ChangeEffect(bool active) => achieveEffect.SetActive(active);
}
