using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The crystals that an action of a screen costs.</summary>
public class CrystalRequest(UserModel user, int needCrystal, Vector3 fallIconPosition = default)
{
    private readonly Subject<Unit> onChargeStream = new();
    private CrystalChargeWindow? chargeWindow;

    /// <summary>Below 1 there is nothing to pay.</summary>
    public int Crystal => needCrystal;

    /// <summary>The player has bought crystals. May tell of one purchase twice.</summary>
    public Observable<Unit> OnChargeObservable => onChargeStream;

    /// <summary>True when the player has too few and is in the shop now.</summary>
    public bool RequireChargeIfNeeded()
    {
        if (user.Crystal >= needCrystal)
        {
            return false;
        }

        if (!chargeWindow.IsAlive())
        {
            var window = chargeWindow = UIManager.Instance.PresentUI<CrystalChargeWindow>();
            window.onWillDisappear = () =>
            {
                if (window.Charged)
                {
                    onChargeStream.OnNext(Unit.Default);
                }
            };
        }

        return true;
    }

    /// <summary>Takes them out of the purse once the server has agreed. Throws when there are too few, and takes none.</summary>
    public void Execute()
    {
        if (needCrystal < 1)
        {
            return;
        }

        if (user.Crystal < needCrystal)
        {
            throw new InvalidOperationException("Crystal is not enough.");
        }

        CrystalSpending.ApplyConsumeCrystal(needCrystal, fallIconPosition);
    }
}
