using Model;

namespace Marrowby;

/// <summary>Compares the packs that sales exchange.</summary>
internal static class CrystalPacks
{
    /// <summary>All crystals of a pack; 0 for a pack that the tables lack.</summary>
    public static int Crystals(string productId) => MstInAppProduct.FindByProductID(productId)?.SumAmount ?? 0;

    /// <summary>How much more the second pack holds, as a share of the first; 0 when that holds nothing.</summary>
    public static float IncreaseRate(string beforeProductId, string afterProductId)
    {
        var before = Crystals(beforeProductId);
        return before == 0 ? 0 : (Crystals(afterProductId) - before) / (float)before;
    }
}
