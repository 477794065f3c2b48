using Data;

namespace Marrowby.Server;

/// <summary>Which clothes the princess wishes for, at the order board and in the parade.</summary>
internal static class RoyalTaste
{
    /// <summary>
    /// Draws clothes that the town can sew: their pattern is there, and the family knows enough. A town without any such pattern is
    /// asked for clothes whose pattern comes by ship. Prizes of a university are never asked for, because they can't be had again.
    /// Clothes whose cloth the player can make go first: some patterns come long before the silk for them grows.
    /// </summary>
    public static MstProduct Choose(Call call)
    {
        var rank = call.Master.RankOf(call.Home.User).level;
        var clothes = Array.FindAll(call.Master.Mst.products, product =>
            product is { productType: "Mst::Costume", kioskSellStyle: KioskSellStyle.Sellable } && call.Master.Costume(product.productId).requiredRankLevel <= rank);
        var known = Array.FindAll(clothes, product => call.Home.Items.Of(call.Master.Costume(product.productId).costumePatternId) > 0);
        var sewable = Array.FindAll(known, product => CanSew(call, product.productId));
        var ready = Array.FindAll(sewable, product => CanMakeCloth(call, product.productId));
        var aboard = HarborRequests.Coming(call);
        var coming = Array.FindAll(clothes, product => aboard.Contains(call.Master.Costume(product.productId).costumePatternId));
        var wishes = new[] { ready, sewable, coming, known, clothes }.First(static some => some.Length > 0);
        return wishes[call.Dice.Next(wishes.Length)];
    }

    private static bool CanSew(Call call, int costume)
    {
        var sewing = SewingOf(call, costume);
        return sewing.requiredSkillLevel <= call.SkillLevel(sewing.skillType);
    }

    private static bool CanMakeCloth(Call call, int costume) => Array.TrueForAll(SewingOf(call, costume).ingredients, part =>
        Array.Exists(call.Master.Mst.itemRecipes, recipe =>
            recipe.productType == "Mst::Item" && recipe.productId == part.mstItemId && recipe.requiredLevel <= call.Home.User.Status.level));

    private static MstItemRecipe SewingOf(Call call, int costume) =>
        Array.Find(call.Master.Mst.itemRecipes, recipe => recipe.productType == "Mst::Costume" && recipe.productId == costume);
}
