using Marrowby.Engine;

namespace Marrowby;

/// <summary>The codes with which another device takes this account. Every opening asks for new ones.</summary>
public class CodeCheckView : BaseUI
{
    [Authored]
    private Label changeCodeLabel = null!;

    [Authored]
    private Label passCodeLabel = null!;

    public override void Open(bool animation)
    {
        base.Open(animation);
        SettingModel.LinkingCode().AddTo(this).Done(_ =>
            (changeCodeLabel.Text, passCodeLabel.Text) = (ModelChangeData.LinkingData.changeCode, ModelChangeData.LinkingData.passCode));
    }

    public void OnBackButtonClicked() => navigation?.PopUI(true);
}
