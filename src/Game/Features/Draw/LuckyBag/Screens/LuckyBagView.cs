/*
 * Builds the shop's page from the current sale: its term, its banner and an item for each bag,
 * with the caller's callback for buying. Beside them a routine keeps dressing two mannequins in a
 * sample from the sale. The sale is taken once in Initialize and kept for the routine, so there
 * must be one at that moment.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The bags, and a couple of mannequins who keep changing into what may be in them.</summary>
public class LuckyBagView : BaseUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private TermNavigationBar navigationBar = null!;

    [Authored]
    private BannerLoader banner = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private UIPairAvatarView pairAvatarView = null!;

    [Authored]
    private Label maleCoordinateLabel = null!;

    [Authored]
    private Label femaleCoordinateLabel = null!;

    [Authored("The bag from which they are dressed.")]
    private UI2DSpriteLoader bagIconLoader = null!;

    [Authored("From one couple to the next.")]
    private float avatarViewRefreshSecond = 5;

    private EvtLuckyBagSale sale = null!;

    public void Initialize(Action<EvtLuckyBag> onBuy)
    {
        sale = EvtLuckyBagSale.Current!;
        navigationBar.SetTitle(Localization.Get("LuckyBagView.Title"), sale.startAt, sale.endAt);
        banner.LoadImage(sale.BannerPath, true);
        sale.luckyBags.ForEach(bag => itemPrefab.InstantiateTo<LuckyBagItem>(grid.Object).Initialize(bag, onBuy));
        grid.Reposition();
        // Needs the sale field, which is set above.
        StartRoutine(Recommend());
    }

    public void OnLineUpButtonClicked() => UIManager.Instance.PresentUI<LuckyBagLineupWindow>().Initialize();

    private IEnumerator Recommend()
    {
        // The seconds are read once, so a later change of the field doesn't alter the running
        // routine.
        var pause = new WaitForSeconds(avatarViewRefreshSecond);
        while (true)
        {
            // Comes before the pause, so the first couple doesn't wait the 5 seconds.
            UpdateAvatarView();
            yield return pause;
        }
    }

    private void UpdateAvatarView()
    {
        // When the sale has no sample to give, the couple, their labels and the bag's icon stay as
        // they were.
        if (sale.SampleRecommendCoordinate() is { } pair)
        {
            (maleCoordinateLabel.Text, femaleCoordinateLabel.Text) = (pair.maleCoordinateName, pair.femaleCoordinateName);
            pairAvatarView.Load(pair.maleAvatar, false, pair.femaleAvatar, false);
            bagIconLoader.Load(pair.iconAssetPath);
        }
    }
}
