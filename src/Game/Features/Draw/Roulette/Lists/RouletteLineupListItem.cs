/*
 * Fills one entry of the lineup from a roulette: banner, sale mark, event banner, texts and the
 * first prizes. A tap hands the same roulette to the callback given to Initialize.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A roulette in the lineup.</summary>
public class RouletteLineupListItem : Component
{
    [Authored]
    private BannerLoader banner = null!;

    [Authored]
    private SceneObject saleObject = null!;

    [Authored]
    private Label saleLabel = null!;

    [Authored("Its prizes help with an event.")]
    private BannerLoader kingTrendBanner = null!;

    [Authored]
    private Label flavorLabel = null!;

    [Authored]
    private Label endAtLabel = null!;

    [Authored("Its first prizes.")]
    private List<UI2DSpriteLoader> prizeIcons = [];

    private Action? onTap;

    public void Initialize(OprRoulette roulette, Action<OprRoulette> onTap)
    {
        this.onTap = () => onTap(roulette);
        banner.LoadImage(roulette.BannerPath, true);
        saleObject.SetActive(roulette.IsSaleOpen);
        // Without a sale the price is null, which string.Format renders as nothing.
        saleLabel.Text = string.Format(Localization.Get("RouletteLineupListView.Item.Sale"), roulette.Sale?.singlePlayPrice);
        kingTrendBanner.ShowOrHide(roulette.HasKingTrend ? roulette.relatedEvent.KingTrendBannerForListPath : null);
        flavorLabel.Text = roulette.flavorText;
        endAtLabel.Object.SetActive(roulette.endAt is not null);
        // Month, day and hour have no leading zero, as in 3/5 9:05. With no end the label was
        // switched off above.
        endAtLabel.Text = string.Format(Localization.Get("RouletteLineupListView.Item.EndAt"), roulette.endAt?.ToString("M/d H:mm"));
        // Zip stops at the shorter side: 3 icons and 8 prizes load the first 3, while with 2
        // prizes the third icon is left untouched.
        foreach (var (icon, prize) in prizeIcons.Zip(roulette.roulettePrizes))
        {
            icon.Load(prize.ImagePath);
        }
    }

    public void OnTap() => onTap?.Invoke();
}
