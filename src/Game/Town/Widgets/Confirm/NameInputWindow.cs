using Marrowby.Engine;

namespace Marrowby;

/// <summary>Asks for a name. Whoever opened it closes it, or leaves it open for another try.</summary>
public class NameInputWindow : WindowUI
{
    [Authored("Where the name is written.")]
    private TextInput nameInput = null!;

    public Action<NameInputWindow, string>? onOK;

    /// <summary>Begins with the present name.</summary>
    public void ReceiveSettings(AvatarModel avatar) => nameInput.Value = avatar.name;

    public void OnOKButton() => onOK?.Invoke(this, nameInput.Value);
}
