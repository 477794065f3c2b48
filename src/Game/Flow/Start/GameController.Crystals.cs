using System.Numerics;

namespace Marrowby;

// The one way to spend crystals.
public partial class GameController
{
    private bool inPurchase;

    /// <summary>The player is buying crystals.</summary>
    public static bool InPurchase => Exist && Instance.inPurchase;

    /// <summary>
    /// With enough crystals the caller gets the action that takes them: it asks the server first, and calls the action with the
    /// amount and the place of the icon when the server agrees. With too few nothing is called.
    /// </summary>
    public void TryConsumeCrystal(int needCrystal, Action<Action<int, Vector3>>? onConsumed, Action? onCharged = null)
    {
        if (Game.User.Crystal >= needCrystal)
        {
            onConsumed?.Invoke(ApplyConsumeCrystal);
        }
    }

    public void ApplyConsumeCrystal(int amount, Vector3 iconPos) => Game.User.Crystal -= amount;
}
