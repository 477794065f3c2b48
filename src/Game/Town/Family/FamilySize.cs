using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many the player's family counts, as the screens about proposals judge and tell it.</summary>
public static class FamilySize
{
    /// <summary>The butler has doubts when no more than these are left to work.</summary>
    private const int comfortableWorkers = 5;

    /// <summary>The family would be short of hands without one more.</summary>
    public static bool IsSmall => AvatarManager.Instance.Workers.Count(static worker => !Game.User.Proposals.Hesitant(worker)) <= comfortableWorkers;

    /// <summary>How many live in the house, and for how many it has room, in the words of a screen.</summary>
    public static string CapacityText(string screen)
    {
        var (count, capacity) = (AvatarManager.Instance.Workers.Count, Game.User.Facilities.MyHouse!.Capacity);
        var countText = count < Game.User.HouseCapacityWithBonus ? count.ToString() : string.Format(Localization.Get(screen + ".MyHouseFullCount"), count);
        return Game.User.IsHouseExpanded
            ? string.Format(Localization.Get(screen + ".MyHouseExpandedCount"), countText, capacity, Game.Config.HouseBonusExpansion.amount)
            : string.Format(Localization.Get(screen + ".MyHouseCount"), countText, capacity);
    }
}
