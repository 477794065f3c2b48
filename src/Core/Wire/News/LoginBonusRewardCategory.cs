/*
 * Tells login bonus rewards apart by number, 0 being Money.
 */
namespace Model;

public enum LoginBonusRewardCategory
{
    Money = 0,
    Crystal = 1,
    Item = 2,
    Facility = 3,
    Costume = 4,
}
