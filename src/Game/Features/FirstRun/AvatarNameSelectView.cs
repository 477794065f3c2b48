using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the player is called.</summary>
public class AvatarNameSelectView : BaseUI
{
    [Authored("Where the name is written.")]
    private TextInput input = null!;

    [Authored]
    private Button confirmButton = null!;

    /// <summary>Asks the server whether the name is allowed.</summary>
    public void OnOKButtonClicked()
    {
        var name = input.Value;
        if (string.IsNullOrWhiteSpace(name))
        {
            AskAgain("AvatarNameSelectView.UserName.NoChange");
            return;
        }

        confirmButton.Enabled = false;
        TutorialModel.CheckNickname(name).AddTo(this)
            .Done(_ => Accept(name))
            .Conflict(_ =>
            {
                confirmButton.Enabled = true;
                AskAgain("AvatarNameSelectView.UserName.Confirm.Failed");
            });
    }

    /// <summary>Enter is as good as the button.</summary>
    public void OnNameSubmitted()
    {
        if (confirmButton.Enabled)
        {
            OnOKButtonClicked();
        }
    }

    /// <summary>A player who comes back may choose another name.</summary>
    public override void Resume(bool animation)
    {
        confirmButton.Enabled = true;
        base.Resume(animation);
    }

    /// <summary>There is nothing else to do here, so the player can write at once.</summary>
    protected override void OnAppear()
    {
        base.OnAppear();
        input.BeginTyping();
    }

    private void Accept(string name)
    {
        AvatarCreateController.Instance!.userName = name;
        ((AvatarCreateWindow)Navigation!.BaseUI!).Ask<AvatarCreateConfirmView>("AvatarCreate_02_Confirm", static view => view.Initialize());
    }

    private void AskAgain(string message) =>
        ConfirmWindow.Generate(Localization.Get(message), Localization.Get("AvatarNameSelectView.UserName.Confirm.Close")).Then(this, () =>
        {
            input.Value = "";
            input.BeginTyping();
        });
}
