namespace Marrowby;

public class TitleCodeInputView : ModelChangeCodeInputView
{
    public void OnAttentionButton() => WebPage.Ask(OfficialSite.ChangeModelURL);
}
