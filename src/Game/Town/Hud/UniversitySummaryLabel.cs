using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>How many universities have a top graduate of the family.</summary>
public class UniversitySummaryLabel : Component
{
    [Authored("\"1/4\".")]
    private Label label = null!;

    private Action? onClicked;

    /// <summary>Hidden while the player's rank opens no university.</summary>
    public void Initialize(UserModel user, Action? onClicked)
    {
        this.onClicked = onClicked;
        Object.SetActive(user.IsUniversityAvailable);
        if (user.IsUniversityAvailable)
        {
            label.Text = UniversityTopCountLabelText(user);
        }
    }

    public string UniversityTopCountLabelText(UserModel user) => $"{user.UniversityTopCount}/{MstUniversity.OpenedCount()}";

    public void OnClicked()
    {
        onClicked?.Invoke();
        FeatureScreens.Present("UniversityTopGraduateWindow");
    }
}
