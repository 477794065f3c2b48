using Marrowby.Engine;

namespace Marrowby;

// The HUD, and what the scene tells it.
public partial class IngameController
{
    private IngameUIRoot? uiRoot;

    /// <summary>The HUD of the present town; null while another scene is shown.</summary>
    public static IngamePanel? IngamePanel => Instance?.uiRoot.Alive()?.IngamePanel;

    public override void OnUpdatedOperationData() => IngamePanel?.Normal.UpdateCrystalSale();

    private void SetupHud()
    {
        uiRoot = UIManager.Instance.GenerateUI<IngameUIRoot>();
        uiRoot.Open(false);
        uiRoot.Initialize(User as NeighborUserModel);
        SimpleMessageNotifier.Instance.Activate();
    }
}
