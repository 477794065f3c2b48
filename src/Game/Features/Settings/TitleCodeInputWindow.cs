namespace Marrowby;

/// <summary>Takes an account over from the title.</summary>
public class TitleCodeInputWindow : WindowUI
{
    public void Initialize() => SetRootUI(UIManager.Instance.GenerateUI<TitleCodeInputView>("TitleCodeInputView"));
}
