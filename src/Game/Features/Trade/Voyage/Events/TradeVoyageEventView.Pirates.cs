/*
 * Handles the sides of the event screen that only pirates need: the detail window, the captain's
 * pose and the extra questions before fleeing. OnNegativeDecideButton leads here for pirates
 * instead of sending the answer itself. ConfirmEscape checks the number of escapes first and the
 * fuel second, and only a confirmed question goes on to CallDecideApi.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What only pirates have: a look at their crew, and the attempt to outrun them.</summary>
public partial class TradeVoyageEventView
{
    public void OnPiratesDetailButton() => UIManager.Instance.PresentUI<TradeVoyagePiratesDetailView>().Initialize(voyageEvent.EventName, voyageEvent.MstPirate!);

    /// <summary>The captain's face tells the odds.</summary>
    private AnimationRequest PiratePose() =>
        (TradeDecorator.CalcPirateStrength(voyageEvent.PirateStrength), TradeDecorator.CalcPirateEscapeProbability(voyageEvent.PirateEscapeProbability)) switch
        {
            ( >= TradeDecorator.PirateStrength.High, <= TradeDecorator.PirateEscapeProbability.Low) => AnimationRequest.Avatar.Hate("Happening"),
            ( <= TradeDecorator.PirateStrength.Low, >= TradeDecorator.PirateEscapeProbability.High) => AnimationRequest.Idle(),
            _ => AnimationRequest.Avatar.Hate(""),
        };

    private void ConfirmEscape()
    {
        var setting = Game.Mst.TradeSetting;
        // Counts the finished escapes within the same group of encounters. An event without a
        // group has none behind it, so the count is 0.
        var escapes = voyageEvent.EventGroupId is { } group ? tradeShip.Voyage.SearchGroupEvent(group).Count(static e => e.IsNegativeSelected && e.IsEnded) : 0;
        if (escapes >= setting.EscapePirateLimit)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("Selected.Confirm.Negative.Pirate.EscapeLimit"), AnimationRequest.Avatar.Hate(""));
        }
        else if (tradeShip.CurrentFuel <= setting.EscapeConsumeFuel)
        {
            // Fuel equal to the cost is refused too: at a cost of 10, a ship with 10 stays and one
            // with 11 may flee.
            TradeConfirm.GenerateOK(TradeDecorator.Text("Selected.Confirm.Negative.Pirate.NotEnough"), TradeConfirm.Tired);
        }
        else
        {
            var question = TradeConfirm.GenerateOKCancel(
                TradeDecorator.Text("Selected.Confirm.Negative.Pirate", setting.EscapeConsumeFuel, setting.EscapePirateLimit - escapes), AnimationRequest.Idle());
            question.onOK = _ => CallDecideApi(VoyageEventSelection.Negative);
            // The captain may decide while the question is open. It is closed then, since its
            // answer would no longer count.
            CaptainDecides.Subscribe(_ => question.CloseWhenShown()).AddTo(question);
        }
    }
}
