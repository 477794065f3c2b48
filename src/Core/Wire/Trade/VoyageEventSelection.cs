/*
 * Numbers the player's choices; unset reads Positive, so userSelected tells whether one was made.
 */
namespace Marrowby;

public enum VoyageEventSelection
{
    Positive = 0,
    Negative = 1,
}
