using Marrowby.Engine;

namespace Marrowby;

/// <summary>The last page: the new family is complete.</summary>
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
