/*
 * Settles a roulette's fee in tickets. Initialize finds the ticket item, on which both the balance
 * and the fee depend, so it must run first. ConfirmPlay checks the balance and asks; ConsumeFee
 * takes the tickets later.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The side of a roulette that takes tickets.</summary>
public class RouletteTicketContents : RouletteContentsBase
{
    private MstItem mstTicket = null!;

    protected override int Balance => Game.User.Items.AmountOfItem(mstTicket.Id);

    public override void Initialize(OprRoulette roulette)
    {
        base.Initialize(roulette);
        mstTicket = Game.Mst.Items.Find(static item => item.IsRouletteTicket)!;
    }

    public override Promise<Unit> ConfirmPlay(bool multiple)
    {
        var useAmount = Game.User.GetRoulettePrice(oprRoulette, multiple);
        if (Balance < useAmount)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("RouletteView.Ticket.NotEnough.Message"));
            // The message is already on screen, and this exception's own type lets RouletteView
            // end the play without a second one.
            return UnitPromise.Rejected(new RouletteTicketNotEnoughException());
        }

        var confirmed = new Deferred<Unit>();
        ConfirmWindow.GenerateYesNo(string.Format(Localization.Get("RouletteView.Ticket.Confirm.Message"), useAmount)).onOK = dialog => Agree(confirmed, dialog);
        return confirmed;
    }

    public override void ConsumeFee(int fee, Vector3 worldWheelPos)
    {
        Game.User.Items.UseItem(mstTicket.Id, fee);
        // The fee is negated because the icon stands for tickets lost: a fee of 3 is passed as -3.
        IconLauncher.Instance.CreateFallProductIcon(worldWheelPos, -fee, mstTicket.ImagePath);
        UpdateBalance();
    }
}
