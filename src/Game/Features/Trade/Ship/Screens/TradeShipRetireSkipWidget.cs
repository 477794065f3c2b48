/*
 * Runs the countdown of the tow and lets crystals finish it. IsRetiring hands out its current
 * value on subscribing and again on each change, so CreateTimer runs at once and whenever a tow
 * begins or ends.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>How long the tow home still takes, and the way to end it now. Hidden unless the ship is being towed.</summary>
public class TradeShipRetireSkipWidget : Component
{
    [Authored]
    private RemainingTime remainingTime = null!;

    public void Initialize()
    {
        remainingTime.OnCrystalUsed = OnCrystalUsed;
        Game.User.TradeShip.IsRetiring.Subscribe(_ => CreateTimer()).AddTo(this);
    }

    public void CreateTimer()
    {
        var tow = Game.User.TradeShip.Voyage.EncountingEvents.Find(static happening => happening.IsRetire);
        remainingTime.Object.SetActive(tow is not null);
        if (tow is not null)
        {
            var counter = new RemainingCounter();
            counter.Initialize(tow.StartAt, tow.EndAt);
            remainingTime.Initialize(counter);
        }
    }

    public void OnCrystalUsed(int needCrystal, Action<int, Vector3>? applyMethod) => TradeManager.ShipController.RetireCompleteWithCrystal()
        .Done(_ => applyMethod?.Invoke(needCrystal, Vector3.Zero))
        .Conflict(message =>
        {
            // After a refusal the crystal window goes before the message comes, and the timer is
            // built again from the voyage as it now stands.
            remainingTime.CloseDiamondWindow();
            ConfirmWindow.GenerateOK(message);
            CreateTimer();
        });
}
