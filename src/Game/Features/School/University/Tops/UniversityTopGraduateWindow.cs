namespace Marrowby;

/// <summary>The best of their years who come from the town on the screen.</summary>
public class UniversityTopGraduateWindow : WindowUI
{
    protected override void OnStarted()
    {
        var view = UIManager.Instance.GenerateUI<UniversityTopGraduateView>();
        SetRootUI(view);
        view.GenerateTopGraduateItems();
    }
}
