namespace Marrowby;

/// <summary>Who of the family sits an examination or studies, and who could.</summary>
public class UniversityWindow : WindowUI
{
    protected override void OnStarted()
    {
        var view = UIManager.Instance.GenerateUI<UniversityAvatarSelectView>();
        SetRootUI(view);
        view.Initialize();
    }
}
