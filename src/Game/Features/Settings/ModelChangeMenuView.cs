/*
 * Leads to the two sides of moving an account: typing the codes of another device, or showing
 * those for one. A third button opens a web page.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ModelChangeMenuView : BaseUI
{
    [Authored]
    private Grid grid = null!;

    [Authored("Takes codes of another device.")]
    private Button inputButton = null!;

    [Authored("Shows the codes for another device.")]
    private Button confirmButton = null!;

    [Authored("Leads to the page that tells what to mind.")]
    private SceneObject attentionButton = null!;

    /// <summary>
    /// Called by the opener once the view has been made.
    /// </summary>
    public virtual void Initialize() => grid.Reposition();

    public void OnAttentionButton() => WebPage.Ask(OfficialSite.ChangeModelURL);

    public void OnCordInputButton() => this.PushBeside<BaseUI>("ModelChangeCodeInputView");

    public void OnCordConfirmationButton()
    {
        this.PushBeside<BaseUI>("ModelChangeCodeCheckView");
        // Opening the codes counts towards the panel mission, if there is a mission controller.
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.ShowChangeCode);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        lockButtons.Add(inputButton);
        lockButtons.Add(confirmButton);
        // Without an official site the button would lead nowhere.
        attentionButton.SetActive(OfficialSite.IsThere);
    }
}
