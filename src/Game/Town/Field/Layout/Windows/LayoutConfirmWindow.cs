using Marrowby.Engine;

namespace Marrowby;

/// <summary>An editing was interrupted: goes on with it, or throws it away.</summary>
public class LayoutConfirmWindow : WindowUI
{
    [Authored]
    private Label descriptionLabel = null!;

    private static LayoutManager Manager => IngameController.Layout!;

    public void Initialize() => descriptionLabel.Text = Localization.Get("LayoutWindow.Exist.LocalData.Confirm.Message");

    /// <summary>It stays until the plan is shown. Otherwise the town would be free for a moment, and news or a wedding would begin in it.</summary>
    public void OnRestartButtonClicked() => Manager.RestartEdit().Done(_ => Leave()).Disposed(Leave).Fail(e =>
    {
        Leave();
        if (e is LayoutLocalDataController.BrokenException)
        {
            OnBrokenData();
        }
    });

    public void OnRemoveButtonClicked()
    {
        Manager.RemoveLocalData();
        Close();
    }

    private void Leave() => this.Alive()?.CloseWhenShown();

    private static void OnBrokenData() =>
        ConfirmWindow.GenerateOK(Localization.Get("LayoutWindow.Broken.LocalData.Confirm.Message")).Then(static () => Manager.RemoveLocalData());
}
