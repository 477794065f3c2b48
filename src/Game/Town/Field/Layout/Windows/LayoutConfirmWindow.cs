using Marrowby.Engine;

namespace Marrowby;

/// <summary>An editing was interrupted: goes on with it, or throws it away.</summary>
public class LayoutConfirmWindow : WindowUI
{
    [Authored]
    private Label descriptionLabel = null!;

    private static LayoutManager Manager => IngameController.Layout!;

    public void Initialize() => descriptionLabel.Text = Localization.Get("LayoutWindow.Exist.LocalData.Confirm.Message");

    public void OnRestartButtonClicked()
    {
        Close();
        Manager.RestartEdit().Fail(static e =>
        {
            if (e is LayoutLocalDataController.BrokenException)
            {
                OnBrokenData();
            }
        });
    }

    public void OnRemoveButtonClicked()
    {
        Manager.RemoveLocalData();
        Close();
    }

    private static void OnBrokenData() =>
        ConfirmWindow.GenerateOK(Localization.Get("LayoutWindow.Broken.LocalData.Confirm.Message")).Then(static () => Manager.RemoveLocalData());
}
