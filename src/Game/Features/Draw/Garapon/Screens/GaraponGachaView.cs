/*
 * Lists the prizes of the drum and lets the player draw when the points suffice. Initialize sets
 * up bar, hostess and button and fills the list, at once if Game.Opr.Garapon already has the
 * prizes, otherwise after loadPrizes. The draw itself is the work of GaraponWindow, which listens
 * to OnGachaButtonClicked and, once the draw is paid, calls UpdateGaraponPoint and waits for its
 * promise.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>What can be won, the rarest first, and the button that turns the drum.</summary>
public class GaraponGachaView : NavigationUI<UIGaraponNavigationBar>
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIGaraponSisterTalk sisterTalk = null!;

    [Authored]
    private Prefab listItemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private SceneObject loadingIconPosition = null!;

    [Authored]
    private Button gachaButton = null!;

    [Authored("Why the button is grey.")]
    private Label shortageLabel = null!;

    private IGaraponModel garapon = null!;
    private Func<Promise<Unit>> loadPrizes = null!;

    public Observable<Unit> OnGachaButtonClicked => gachaButton.AsObservable();

    /// <summary>Call it after the view has been pushed.</summary>
    public void Initialize(IGaraponModel garapon, Func<Promise<Unit>> loadPrizes)
    {
        (this.garapon, this.loadPrizes) = (garapon, loadPrizes);
        navigationBar!.Initialize(this, Localization.Get("GaraponGachaView.Title.Text"), garapon.CurrentPoint);
        // Hidden until OnAppear, where the bubble's own Initialize switches it on again.
        sisterTalk.Object.SetActive(false);
        avatarPanel.ShowHostess(DummyType.Caron, flip: true);
        UpdateView();
    }

    /// <summary>Shows that a draw has been paid. Resolves when that has been seen.</summary>
    public Promise<Unit> UpdateGaraponPoint()
    {
        // Resolved by the callback of the falling icon, so the caller's wait lasts until then. The
        // model must already hold the points left after payment, as the bar counts to them.
        var fallen = new Deferred<Unit>();
        navigationBar!.SetPoint(garapon.CurrentPoint);
        IconLauncher.Instance.CreateFallGaraponIcon(navigationBar.GaraponIcon.Position, -1, () => fallen.Resolve(Unit.Default)).ShiftBaseToStart();
        return fallen;
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        sisterTalk.Initialize(GaraponSisterWordCharacterType.Caron, avatarPanel.Control);
        sisterTalk.UpdateTalk(GaraponDecorator.SamplingSisterWord(GaraponSisterWordCategory.Garapon, 0));
    }

    private void UpdateView()
    {
        // With a cost of 100 and 70 points, 30 are missing: the button is grey and the label names
        // the 30. At exactly 100 nothing is missing, the button works and the label is empty.
        var missing = Game.Opr.Garapon.Setting!.RequiredGaraponPoint - garapon.CurrentPoint;
        gachaButton.Enabled = missing <= 0;
        shortageLabel.Text = missing > 0 ? string.Format(Localization.Get("GaraponGachaView.Shortage"), missing) : "";
        if (Game.Opr.Garapon.Prizes is not null)
        {
            UpdatePrizes();
            return;
        }

        var loading = LoadingIcon.InstantiateTo(loadingIconPosition);
        // What the promise yields is not used: loadPrizes must have filled Game.Opr.Garapon.Prizes
        // by the time it resolves, because UpdatePrizes reads them there.
        loadPrizes().AddTo(this).Done(_ =>
        {
            loading.Destroy();
            UpdatePrizes();
        });
    }

    private void UpdatePrizes()
    {
        Util.DeleteAllChildren(grid.Object);
        // A rank beyond Third is sorted as Third. A negative one becomes a huge uint and is capped
        // likewise, so it does not come first. OrderBy is stable, so prizes of equal rank keep the
        // order they came in.
        foreach (var prize in Game.Opr.Garapon.Prizes!.OrderBy(static prize => Math.Min((uint)prize.Rarity, (uint)GaraponRarity.Third)))
        {
            listItemPrefab.InstantiateTo<GaraponGachaListItem>(grid.Object).Initialize(prize);
        }

        // The cards get their places before the scroll view is set back.
        grid.Reposition();
        scrollView.ResetPosition();
    }
}
