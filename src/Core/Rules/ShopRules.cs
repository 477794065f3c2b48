using Data;

namespace Marrowby;

/// <summary>Prices and limits of the shop; both follow from how much of an article the player owns and from the player's level.</summary>
public static class ShopRules
{
    /// <summary>The step whose price the next piece costs: the first that allows more than is owned, else the last one.</summary>
    public static MstShopConfig? PriceStep(MstShopConfig[] configs, int owned)
    {
        foreach (var config in configs)
        {
            if (config.allowedAmount > owned)
            {
                return config;
            }
        }

        return configs.Length > 0 ? configs[^1] : null;
    }

    /// <summary>How many pieces a player of that level may own.</summary>
    public static int AllowedAmount(MstShopConfig[] configs, int level)
    {
        var allowed = 0;
        foreach (var config in configs)
        {
            if (config.requiredLevel > level)
            {
                break;
            }

            allowed = config.allowedAmount;
        }

        return allowed;
    }

    /// <summary>On sale from the first moment of the period until just before its end.</summary>
    public static bool IsOnSale(in MstShop shop, GameTime now) =>
        !(shop.startAt is { } start && start > now) && !(shop.endAt is { } end && end <= now);
}
