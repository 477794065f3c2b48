/*
 * Shows the truck's places, the hostess and the worth of the load, and passes taps and drags on as
 * observables; it keeps no load of its own. GaraponRecycleViewController holds the load and, after
 * each change, updates the place, the points and the talk here. Initialize empties the places and
 * starts the talk, but leaves the points to its caller.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Maron with the five places of her truck, and what the load will bring.</summary>
public class GaraponRecycleView : BaseUI
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private Button recycleButton = null!;

    [Authored]
    private Button backButton = null!;

    [Authored("The places, in their order.")]
    private List<GaraponRecycleItem> items = [];

    [Authored]
    private Label pointLabel = null!;

    [Authored]
    private UIGaraponSisterTalk sisterTalk = null!;

    /// <summary>
    /// The controller picks from this list by GaraponRecycleItem.Number, so the number of each item
    /// must equal its position here.
    /// </summary>
    public IReadOnlyList<GaraponRecycleItem> Items => items;

    public Observable<int> OnClear => items.Select(static item => item.OnClear).Merge();

    public Observable<int> OnDragRelease => items.Select(static item => item.OnDragRelease).Merge();

    public Observable<Unit> OnRecycle => recycleButton.AsObservable();

    public Observable<Unit> OnBack => backButton.AsObservable();

    public void Initialize()
    {
        avatarPanel.ShowHostess(DummyType.Maron, flip: false);
        items.ForEach(static item => item.UpdateSprite(null));
        // After ShowHostess, so that the bubble gets the Control of the avatar now shown.
        sisterTalk.Initialize(GaraponSisterWordCharacterType.Maron, avatarPanel.Control);
        UpdateSisterTalk(0);
    }

    /// <summary>Presses the back button; the key comes here because this view lies on top.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        backButton.Click.Invoke(this);
        return true;
    }

    public void UpdatePointContent(int point)
    {
        pointLabel.Text = $"{point}";
        // A load worth nothing cannot be sent, and that includes an empty one.
        recycleButton.Enabled = point > 0;
    }

    public void UpdateSisterTalk(int selectedItemCount) =>
        sisterTalk.UpdateTalk(GaraponDecorator.SamplingSisterWord(GaraponSisterWordCategory.RecycleSelect, selectedItemCount));
}
