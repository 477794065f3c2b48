using Marrowby.Engine;

namespace Marrowby;

// The HUD, and what the scene tells it.
public partial class IngameController
{
    private IngameUIRoot? uiRoot;

    /// <summary>The HUD of the present town; null while another scene is shown.</summary>
    public static IngamePanel? IngamePanel => Instance?.uiRoot.Alive()?.IngamePanel;

    /// <summary>The shop of the field; null while another scene is shown.</summary>
    public static FieldShop? FieldShop => Instance?.uiRoot.Alive()?.Shop;

    /// <summary>The counter of goods that are brought in; null while another scene is shown.</summary>
    public static FacilityReapUI? ReapUI => Instance?.uiRoot.Alive()?.ReapUI as FacilityReapUI;

    public IngameUIRoot? IngameUIRoot => uiRoot.Alive();

    /// <summary>The place for what lies below the town's interface.</summary>
    public SceneObject? IngameUIRootTransform => IngameUIRoot?.Object;

    /// <summary>The shop may have new things, or more of them.</summary>
    public static void RefreshShop()
    {
        FieldShop?.UpdateMenuItem();
        IngamePanel?.Normal.UpdateShopTotalCountIcon();
    }

    public override void OnUpdatedOperationData() => IngamePanel?.Normal.UpdateCrystalSale();

    private void SetupHud()
    {
        uiRoot = UIManager.Instance.GenerateUI<IngameUIRoot>();
        uiRoot.Open(false);
        uiRoot.Initialize(User as NeighborUserModel);

        // News waits until the player is free to read it.
        SimpleMessageNotifier.Instance.Deactivate();
    }
}
