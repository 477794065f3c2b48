/*
 * Offers the ways to move to another device: a web page, typing in a code, and showing one. Both
 * code views go through Push, which builds a view by name and stacks it on the navigation.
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

    public virtual void Initialize() => grid.Reposition();

    public void OnAttentionButton() => WebPage.Ask(OfficialSite.ChangeModelURL);

    public void OnCordInputButton() => Push("ModelChangeCodeInputView");

    public void OnCordConfirmationButton()
    {
        Push("ModelChangeCodeCheckView");
        // Opening the view is enough for the mission, whether or not a code is used; without a
        // PanelMission nothing is counted.
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.ShowChangeCode);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        lockButtons.Add(inputButton);
        lockButtons.Add(confirmButton);
    }

    private void Push(string name)
    {
        var view = UIManager.Instance.GenerateUI<BaseUI>(name);
        navigation!.BaseUI!.AddChild(view, true);
        navigation.PushUI(view, true);
    }
}
