/*
 * Picks the occasion of a hostess's line; numbers in names are not the values: GaraponCountFive is
 * 2.
 */
namespace Marrowby;

public enum GaraponSisterWordType
{
    Random = 0,
    Point = 1,
    GaraponCountFive = 2,
    GaraponCountTen = 3,
    GaraponCountTwenty = 4,
    GaraponCountThirty = 5,
    SelectionOne = 6,
    SelectionThree = 7,
    SelectionFour = 8,
    SelectionFive = 9,
}
