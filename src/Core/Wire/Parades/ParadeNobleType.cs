/*
 * Identifies the noble received, and selects the matching row in ParadePlan's CanChangeDemand.
 */
namespace Marrowby;

public enum ParadeNobleType
{
    Knight = 0,
    Minister = 1,
    Queen = 2,
    Princess = 3,
    Prince = 4,
    King = 5,
    Prince2 = 6,
    Count = 7,
}
