/*
 * Presents the crystal side of a roulette and settles its fee. Initialize picks out the
 * decorations and must come before UpdateView, which fills the banner and term and starts the
 * preview at the first decoration. A play goes through ConfirmPlay, whose window hands over a
 * callback on agreement; ConsumeFee later calls it with the fee, or OnConflict drops it uncalled.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The side of a roulette that takes crystals. It shows its decorations one after the other.</summary>
public class RouletteCrystalContents : RouletteContentsBase
{
    private const float countDownSeconds = 7;

    [Authored]
    private Label termLabel = null!;

    [Authored("Its prizes help with an event.")]
    private BannerLoader kingTrendBanner = null!;

    [Authored]
    private UIFacilityView preview = null!;

    [Authored]
    private Label previewLabel = null!;

    private List<OprRoulettePrize> decorationPrizes = [];
    private int currentPreview;
    private float countDown = countDownSeconds;
    private UseDiamondWindow? useDiamondWindow;
    private Action<int, Vector3>? crystalApplyCallBack;

    protected override int Balance => Game.User.Crystal;

    public override void Initialize(OprRoulette roulette)
    {
        base.Initialize(roulette);
        decorationPrizes = [.. roulette.roulettePrizes.Where(static prize => prize.PrizeType == OprRoulettePrize.Type.Decoration)];
    }

    public override void UpdateView()
    {
        base.UpdateView();
        kingTrendBanner.ShowOrHide(oprRoulette.HasKingTrend ? oprRoulette.relatedEvent.KingTrendBannerPath : null);

        // A wheel that stays tells nothing by the hour at which it came.
        termLabel.Object.SetActive(oprRoulette.endAt is not null);
        termLabel.Text = string.Format(
            Localization.Get("RouletteView.CrystalContents.Term"), oprRoulette.startAt.ToString("M/d H:mm"), oprRoulette.endAt?.ToString("M/d H:mm"));
        Preview(0);
    }

    public void OnLeftButton() => Step(-1);

    public void OnRightButton() => Step(1);

    public override Promise<Unit> ConfirmPlay(bool multiple)
    {
        var needCrystal = Game.User.GetRoulettePrice(oprRoulette, multiple);
        // A free play asks nothing, so no callback is kept, and ConsumeFee with a fee of 0 only
        // refreshes the balance.
        if (needCrystal < 1)
        {
            return UnitPromise.Resolved;
        }

        var notice = !oprRoulette.IsSaleOpen ? ""
            : multiple ? string.Format(Localization.Get("Roulette.SaleSelected.Disocunt.Multiple"), oprRoulette.Sale.multiplePlayCount)
            : string.Format(Localization.Get("Roulette.SaleSelected.Disocunt"), 1);
        var confirmed = new Deferred<Unit>();
        var dialog = useDiamondWindow = UseDiamondWindow.Generate(
            Localization.Get("RouletteView.UseDiamondWindow.Message"), needCrystal, Localization.Get("RouletteView.Play"), Localization.Get("Common.ConfirmWindow.Default.Cancel"), notice);
        dialog.onChargeCrystal = UpdateBalance;
        dialog.onUseCrystal = apply =>
        {
            // The callback is kept rather than called here, because the fee falls due only once
            // the server has answered.
            crystalApplyCallBack = apply;
            Agree(confirmed, dialog);
        };
        return confirmed;
    }

    public override void ConsumeFee(int fee, Vector3 worldWheelPos)
    {
        if (fee > 0)
        {
            crystalApplyCallBack?.Invoke(fee, worldWheelPos);
        }

        crystalApplyCallBack = null;
        UpdateBalance();
    }

    public override void OnConflict()
    {
        useDiamondWindow.Alive()?.Close();
        crystalApplyCallBack = null;
    }

    protected override void OnUpdate()
    {
        // While a picture loads, or with fewer than two decorations, Step does nothing and the
        // countdown stays below zero, so it is tried again at each update.
        if ((countDown -= FrameClock.Delta) <= 0)
        {
            Step(1);
        }
    }

    private void Step(int by)
    {
        if (decorationPrizes.Count > 1 && !preview.IsLoading)
        {
            // Adding the count keeps a step to the left from going negative: with 4 decorations,
            // left from 0 gives (0 - 1 + 4) % 4 = 3.
            Preview((currentPreview + by + decorationPrizes.Count) % decorationPrizes.Count);
        }
    }

    /// <summary>
    /// Restarts the countdown too, so a decoration reached by a button also stays its full time.
    /// Without decorations, index 0 is out of range and nothing is loaded.
    /// </summary>
    private void Preview(int index)
    {
        (currentPreview, countDown) = (index, countDownSeconds);
        if (index < decorationPrizes.Count)
        {
            preview.Load(decorationPrizes[index].mstDecorationFacilityId!.Value);
            previewLabel.Text = decorationPrizes[index].Name;
        }
    }
}
