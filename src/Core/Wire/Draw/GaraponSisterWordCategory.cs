/*
 * Assigns a hostess's line to one of three screens; unset reads as Top.
 */
namespace Marrowby;

public enum GaraponSisterWordCategory
{
    Top = 0,
    RecycleSelect = 1,
    Garapon = 2,
}
