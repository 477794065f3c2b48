/*
 * Ranks an OprGaraponPrize from 0, so First is 0 and also the default.
 */
namespace Marrowby;

public enum GaraponRarity
{
    First = 0,
    Second = 1,
    Third = 2,
}
