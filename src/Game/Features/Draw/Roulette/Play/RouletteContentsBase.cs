using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What differs between roulettes for crystals and for tickets: what is shown beside the wheel, and how a play is paid.</summary>
public abstract class RouletteContentsBase : Component
{
    private const string pressFlag = "pressing", clickTrigger = "click";

    protected OprRoulette oprRoulette = null!;

    [Authored("The usual price, also during a sale.")]
    private Label priceLabel = null!;

    [Authored("What the player has.")]
    private Label balanceLabel = null!;

    [Authored]
    private BannerLoader banner = null!;

    [Authored("On the button that plays.")]
    private RouletteButtonDetector buttonDetector = null!;

    [Authored("Moves the sign of the price when that is touched.")]
    private Animator priceAnimator = null!;

    protected abstract int Balance { get; }

    public virtual void Initialize(OprRoulette roulette)
    {
        oprRoulette = roulette;
        (buttonDetector.onClick, buttonDetector.onPress) = (OnPlayClicked, OnPlayPress);
    }

    public void OnPlayClicked() => priceAnimator.SetTrigger(clickTrigger);

    public void OnPlayPress(bool isPressed) => priceAnimator.SetBool(pressFlag, isPressed);

    public virtual void UpdateView()
    {
        priceLabel.Text = $"{oprRoulette.price}";
        banner.LoadImage(oprRoulette.BannerPath, true);
        UpdateBalance();
    }

    public void UpdateBalance() => balanceLabel.Text = $"{Balance:#,0}";

    /// <summary>Resolves when the play may go on. It never ends when the player thinks better of it.</summary>
    public abstract Promise<Unit> ConfirmPlay(bool multiple);

    /// <summary>Takes what the server has taken.</summary>
    public abstract void ConsumeFee(int fee, Vector3 worldWheelPos);

    /// <summary>The server has refused the play.</summary>
    public virtual void OnConflict()
    {
    }

    /// <summary>Resolves the player's consent, unless the roulette has ended meanwhile.</summary>
    protected void Agree(Deferred<Unit> confirmed, BaseUI dialog)
    {
        if (oprRoulette.IsActive)
        {
            confirmed.Resolve(Unit.Default);
            return;
        }

        dialog.Close();
        confirmed.Reject(new RouletteNotActiveException());
    }
}
