/*
 * Tells the two hostesses apart; without a neutral value, unset reads as Maron.
 */
namespace Marrowby;

public enum GaraponSisterWordCharacterType
{
    Maron = 0,
    Caron = 1,
}
