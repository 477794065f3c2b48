/*
 * Numbers the enhancements, with NoneMenu as default; the values differ from UpgradeCategory's.
 */
namespace Marrowby;

public enum MstEnhanceCategory
{
    NoneMenu = 0,
    Fuel = 1,
    Capacity = 2,
    Speed = 3,
    Durability = 4,
    Advance = 5,
}
