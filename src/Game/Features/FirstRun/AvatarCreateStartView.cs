using Marrowby.Engine;

namespace Marrowby;

/// <summary>Everybody is ready.</summary>
public class AvatarCreateStartView : BaseUI
{
    [Authored]
    private Button okButton = null!;

    public void OnOkButton()
    {
        okButton.Enabled = false;
        AvatarCreateController.Instance!.OnAvatarCreateEnd();
    }
}
