/*
 * Numbers four upgrades from zero; Capacity is 0 here but 2 in MstEnhanceCategory.
 */
namespace Marrowby;

public enum UpgradeCategory
{
    Capacity = 0,
    Durability = 1,
    Velocity = 2,
    Fuel = 3,
}
