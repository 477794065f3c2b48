using System.Numerics;

namespace Marrowby;

/// <summary>Gives the player what the server has granted for something in a parade, and lets it fly to its counters.</summary>
internal static class ParadeGains
{
    public static void Gain(int rankPoint, int exp, int money, int paradePoint)
    {
        if (rankPoint > 0)
        {
            IngameController.AddRankPoint(rankPoint, Vector3.Zero, IconLauncher.Type.Homing, true);
        }

        if (exp > 0)
        {
            IngameController.AddExp(exp, Vector3.Zero, IconLauncher.Type.Homing, true);
        }

        if (money > 0)
        {
            IngameController.ObtainMoneyWithHomingIcon(money, Vector3.Zero);
        }

        if (paradePoint > 0)
        {
            Game.User.ParadeBundle.AddTotalPoint(paradePoint);
            IconLauncher.Instance.CreateHomingParadeCheerPointIcon(Vector3.Zero, IngameController.IngamePanel!.Normal.ParadeSummary, paradePoint).LookLike("Point/parade");
        }
    }
}
