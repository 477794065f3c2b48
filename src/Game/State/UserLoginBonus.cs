/*
 * Holds flags and histories of two kinds of gift; the lists start empty, so an answer without them
 * needs no null check.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>The login gifts received.</summary>
public class UserLoginBonus
{
    public bool normalReceived;
    public bool specialReceived;
    public List<LoginBonusHistory> normalLoginBonusHistories = [];
    public List<LoginBonusHistory> specialLoginBonusHistories = [];
}
