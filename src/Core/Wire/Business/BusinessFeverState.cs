/*
 * Tells how strong the event-wide fever in BusinessFever is; unset, it reads as Nothing.
 */
namespace Marrowby;

public enum BusinessFeverState
{
    Nothing = 0,
    GoldRush = 1,
    SuperGoldRush = 2,
}
