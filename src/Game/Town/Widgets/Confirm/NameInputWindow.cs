using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks for a name. The caller closes the window, or leaves it open for another try.</summary>
public class NameInputWindow : WindowUI
{
    [Authored("Where the name is written.")]
    private TextInput nameInput = null!;

    public Action<NameInputWindow, string>? onOK;

    /// <summary>Begins with the present name.</summary>
    public void ReceiveSettings(AvatarModel avatar) => nameInput.Value = avatar.name;

    /// <summary>The name was not taken.</summary>
    public void AskAgain(AvatarModel avatar)
    {
        ReceiveSettings(avatar);
        nameInput.BeginTyping();
    }

    public void OnOKButton() => onOK?.Invoke(this, nameInput.Value);

    /// <summary>There is nothing else to do here, so the player can write at once.</summary>
    protected override void OnAppear()
    {
        base.OnAppear();
        nameInput.BeginTyping();
    }
}
