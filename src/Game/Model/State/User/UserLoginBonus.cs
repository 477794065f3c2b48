/*
 * Receives today's gift from the normal or special calendar and keeps the receipts. Flags and
 * histories change only once the server has answered, and OprLoginBonusReward.IsReceived reads
 * those histories.
 */
using Api;

namespace Marrowby;

/// <summary>The login gifts received.</summary>
public class UserLoginBonus
{
    public bool normalReceived;
    public bool specialReceived;
    public List<LoginBonusHistory> normalLoginBonusHistories = [];
    public List<LoginBonusHistory> specialLoginBonusHistories = [];

    public Promise<LoginBonusHistory> AttendNormalLogin() =>
        LoginBonusApi.Receive(Game.Opr.NormalLoginBonus.id).Done(history =>
        {
            normalReceived = true;
            normalLoginBonusHistories.Add(history);
        });

    /// <summary>Throws when there is no special calendar.</summary>
    public Promise<LoginBonusHistory> AttendSpecialLogin()
    {
        // Opr puts an empty calendar with id 0 in place of a missing one, so a null check would
        // never catch it. The throw comes before any request is sent.
        if (Game.Opr.SpecialLoginBonus.id == 0)
        {
            throw new InvalidOperationException("Not Find SpecialLoginBonus");
        }

        return LoginBonusApi.Receive(Game.Opr.SpecialLoginBonus.id).Done(history =>
        {
            specialReceived = true;
            specialLoginBonusHistories.Add(history);
        });
    }
}
