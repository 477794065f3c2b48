using Marrowby.Engine;

namespace Marrowby;

/// <summary>A line to read while the town is being loaded.</summary>
public class LoadingTipsView : BaseUI
{
    [Authored]
    private Label tipsLabel = null!;

    [Authored("What there is to read.")]
    private TipsData tips = null!;

    /// <summary>Above every panel that is there now.</summary>
    public void SetDrawOrder()
    {
        BaseDepth = UIManager.NextUnusedPanelDepth();
        BaseRenderQueue = UIManager.NextUnusedRenderQueue();
    }

    protected override void OnStarted()
    {
        tipsLabel.Text = tips.GetRandom() ?? "";
        SetDrawOrder();
    }
}
