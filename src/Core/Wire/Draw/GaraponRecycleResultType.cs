/*
 * Grades a recycling for both GaraponRecycle and GaraponRecycleResult; unset reads as Normal.
 */
namespace Marrowby;

public enum GaraponRecycleResultType
{
    Normal = 0,
    Good = 1,
    Excellent = 2,
}
