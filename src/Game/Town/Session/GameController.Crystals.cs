using System.Numerics;

namespace Marrowby;

// The one way to spend crystals.
public partial class GameController
{
    private bool inPurchase;

    /// <summary>The player is buying crystals.</summary>
    public static bool InPurchase => Exist && Instance.inPurchase;

    /// <inheritdoc cref="CrystalSpending.TryConsumeCrystal"/>
    public void TryConsumeCrystal(int needCrystal, Action<Action<int, Vector3>>? onConsumed, Action? onCharged = null) =>
        CrystalSpending.TryConsumeCrystal(needCrystal, onConsumed, onCharged);

    public void ApplyConsumeCrystal(int amount, Vector3 iconPos) => CrystalSpending.ApplyConsumeCrystal(amount, iconPos);
}
