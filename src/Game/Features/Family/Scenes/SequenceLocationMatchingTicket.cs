/*
 * Credits one roulette ticket to the player's items and then presents it: first a panel, and once
 * that has disappeared, an icon that flies home. GenerateIf creates the sequence only when a
 * ticket was granted and gives null otherwise. Flow ends at once when the master data has no
 * roulette ticket.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Shows the ticket that the server has given with a wedding, and lets it fly home. It plays within that wedding.</summary>
public class SequenceLocationMatchingTicket : SequenceBase
{
    public static SequenceLocationMatchingTicket? GenerateIf(bool canGetTicket) => canGetTicket ? SequenceManager.Instance.Generate<SequenceLocationMatchingTicket>() : null;

    protected override IEnumerator Flow()
    {
        if (Game.Mst.Items.Find(static item => item.IsRouletteTicket) is not { } ticket)
        {
            yield break;
        }

        yield return ShowTicketPanel(ticket);
    }

    private static IEnumerator ShowTicketPanel(MstItem ticket)
    {
        Game.User.Items.ObtainItem(ticket.Id, 1);
        yield return Await(static done => UIManager.Instance.PresentUI<LocationAvatarSelectTicketPanel>().OnDisappeared = done);
        var icon = IconLauncher.Instance.CreateHomingProductIcon(Vector3.Zero, ticket, 1);
        Presents.SetHomingEffect(icon);
        yield return UntilArrived(icon);
    }

    private static IEnumerator UntilArrived(HomingIcon icon)
    {
        var hasArrived = false;
        icon.onArrived += _ => hasArrived = true;
        // Either the arrival or the end of the icon stops the wait, so an icon destroyed in flight
        // can't hold up the sequence.
        while (!hasArrived && icon.IsAlive())
        {
            yield return null;
        }
    }
}
