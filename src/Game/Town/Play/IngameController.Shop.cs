namespace Marrowby;

// The shop takes the town's place in the player's mind, and gives it back.
public partial class IngameController
{
    private void OnShopOpened()
    {
        sceneState.Change(SceneState.State.Shop);
        CancelTransfer();
        IngamePanel?.Normal.MakeRoomForShop(true);
    }

    private void OnShopClosed()
    {
        IngamePanel?.Normal.MakeRoomForShop(false);
        StartRoutine(WaitStateChange(FieldShop));
    }

    /// <summary>A tap beside the shop closes it; beside something out of it, it means that the player has thought better of it.</summary>
    private void TapWhileShopping(List<FieldObject> candidates, System.Numerics.Vector3 point)
    {
        if (FieldShop is { IsBrowsing: true } shop)
        {
            shop.Close();
            OnFieldObjectTap(candidates, point);
        }
        else
        {
            CancelTransfer();
        }
    }
}
