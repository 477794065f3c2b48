/*
 * Adds a button for a page of advice to the inherited entry of codes, shown only where there is an
 * official site.
 */
using Marrowby.Engine;

namespace Marrowby;

public class TitleCodeInputView : ModelChangeCodeInputView
{
    [Authored("Leads to the page that tells what to mind.")]
    private SceneObject attentionButton = null!;

    public void OnAttentionButton() => WebPage.Ask(OfficialSite.ChangeModelURL);

    protected override void OnCreated()
    {
        base.OnCreated();
        attentionButton.SetActive(OfficialSite.IsThere);
    }
}
