using Marrowby.Engine;

namespace Marrowby;

/// <summary>The captain reports something about the ship itself. An answer counts only while that is still so.</summary>
public abstract class TradeVoyageTroubleWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SpriteIcon eventTexture = null!;

    private TradeShipVoyageEventModel lastEvent = null!;

    protected override bool IsFilled => base.IsFilled && eventTexture.IsReady;

    /// <summary>Throws with that text when no such event has begun.</summary>
    protected void Report(AvatarModel? captain, AnimationRequest pose, VoyageEventCategory category, string missing)
    {
        avatarView.Show(captain, pose);
        lastEvent = Game.User.TradeShip.Voyage.VoyageEvents.FindLast(e => e.category == category && e.IsStarted) ?? throw new InvalidOperationException(missing);
        eventTexture.Load(lastEvent.EventImagePath);
    }

    protected void Answer(Action? action)
    {
        Close();
        if (!lastEvent.IsEnded)
        {
            action?.Invoke();
        }
    }
}

/// <summary>The tank is empty: fill it, or turn back.</summary>
public class TradeVoyageFuelEmptyWindow : TradeVoyageTroubleWindow
{
    private Action? onCharge;
    private Action? onRetire;

    public void Initialize(AvatarModel? avatar, Action onCharge, Action onRetire)
    {
        (this.onCharge, this.onRetire) = (onCharge, onRetire);
        Report(avatar, TradeConfirm.Tired, VoyageEventCategory.OutOfFuel, "missing out of fuel event");
    }

    public void OnChargeButtonClicked() => Answer(onCharge);

    public void OnRetireButtonClicked() => Answer(onRetire);
}

/// <summary>The hull is broken: mend it, or turn back.</summary>
public class TradeVoyageBrokenShipWindow : TradeVoyageTroubleWindow
{
    private Action? onRepair;
    private Action? onRetire;

    public void Initialize(AvatarModel? avatar, Action onRepair, Action onRetire)
    {
        (this.onRepair, this.onRetire) = (onRepair, onRetire);
        Report(avatar, TradeConfirm.Tired, VoyageEventCategory.BrokenShip, "missing broken ship event");
    }

    public void OnRepairButtonClicked() => Answer(onRepair);

    public void OnRetireButtonClicked() => Answer(onRetire);
}

/// <summary>The crew has burnt coal from the hold.</summary>
public class TradeVoyageAutoFuelChargeWindow : TradeVoyageTroubleWindow
{
    private Action? onConfirmed;

    public void Initialize(AvatarModel? avatar, Action? onConfirmed)
    {
        this.onConfirmed = onConfirmed;
        Report(avatar, AnimationRequest.Idle(), VoyageEventCategory.AutoFuelCharge, "missing AutoFuelCharge event");
    }

    public void OnOkButton() => Answer(onConfirmed);
}
