using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What happens on the player's side when crystals are spent. The server charges them; this keeps the purse in step.</summary>
public static class CrystalSpending
{
    private static BaseUI? chargeWindow;

    /// <summary>
    /// With enough crystals the action may begin at once; it gets what takes the crystals away when the server has agreed. With
    /// too few the shop opens, once at a time, and it is told when the shop begins to close.
    /// </summary>
    public static void TryConsumeCrystal(int needCrystal, Action<Action<int, Vector3>>? onConsumed, Action? onCharged)
    {
        if (Game.User.Crystal >= needCrystal)
        {
            ServerApi.AgreedPrice = needCrystal;
            try
            {
                onConsumed?.Invoke(ApplyConsumeCrystal);
            }
            finally
            {
                ServerApi.AgreedPrice = null;
            }

            return;
        }

        if (!chargeWindow.IsAlive())
        {
            chargeWindow = OpenCharge(onCharged);
        }
    }

    /// <summary>Takes crystals out of the purse; in the town they are seen to fall from a place.</summary>
    public static void ApplyConsumeCrystal(int amount, Vector3 iconPos)
    {
        Game.User.Crystal -= amount;
        if (IngameController.Instance is not null)
        {
            IconLauncher.Instance.CreateFallCrystalIcon(iconPos, -amount);
        }
    }

    /// <summary>Opens the shop's crystals; calls back when it begins to close.</summary>
    public static BaseUI OpenCharge(Action? onClosing)
    {
        var window = UIManager.Instance.PresentUI("CrystalChargeWindow");
        window.OnDisappearing += onClosing;
        return window;
    }
}
