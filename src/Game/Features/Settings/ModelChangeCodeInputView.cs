using Marrowby.Engine;

namespace Marrowby;

/// <summary>Takes another device's account over, with the codes that it shows. The game begins anew with it.</summary>
public class ModelChangeCodeInputView : BaseUI
{
    [Authored]
    private TextInput changeCodeInput = null!;

    [Authored]
    private TextInput passCodeInput = null!;

    public void OnDecideButton()
    {
        if (string.IsNullOrWhiteSpace(changeCodeInput.Value) || string.IsNullOrWhiteSpace(passCodeInput.Value))
        {
            ConfirmWindow.GenerateOK(Localization.Get("ModelChangeCodeInputView.NoInput"));
            return;
        }

        ColorMessageConfirmWindow.Generate(
            Localization.Get("ModelChangeCodeInputView.ModelChangeCheck"),
            Localization.Get("ModelChangeCodeInputView.ModelChangeCheck.OK"),
            Localization.Get("ModelChangeCodeInputView.ModelChangeCheck.Cancel")).onOK = Link;
    }

    public void Link(ConfirmWindow confirm) => Api.GameApi.LinkDevice(TypedCode.Read(changeCodeInput.Value), TypedCode.Read(passCodeInput.Value))
        .WithLock(UIManager.LockType.Normal)
        .AddTo(this)
        .ToldIfRefused()
        .Done(static _ =>
        {
            LocalNotificationManager.CancelAllNotification();
            ConfirmWindow.GenerateOK(Localization.Get("ModelChangeCodeInputView.ModelChange.Complete")).Then(SceneController.ReturnToTitle);
        });

    public void OnBackButtonClicked() => navigation?.PopUI(true);

    /// <summary>There is nothing else to do here, so the player can write at once.</summary>
    protected override void OnAppear()
    {
        base.OnAppear();
        changeCodeInput.BeginTyping();
    }
}
