/*
 * Grades a trophy so that the better one has the higher number.
 */
namespace Marrowby;

public enum BusinessTrophy
{
    Nothing = 0,
    Silver = 1,
    Gold = 2,
}
