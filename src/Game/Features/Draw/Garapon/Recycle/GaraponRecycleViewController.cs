/*
 * Keeps the truck's load as an array of article ids and holds the decoration list and the truck
 * view in step with it. Taps and drags end in Put, which writes the array, changes the picture and
 * refreshes both views. The recycle button leads through a confirm window, and a second one when
 * the points would reach the limit, to RecycleFacility, which sends the load and closes the
 * screen. The list view holds the same array, not a copy.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Lets the player load the truck from storage.</summary>
public class GaraponRecycleViewController : MultipleUIControllerBase
{
    /// <summary>For each place the article that lies there; 0 for none.</summary>
    private readonly int[] recycleMstShopIds = new int[5];

    [Authored, Names(NamesAttribute.Sound)]
    private string itemAttachSound = "";

    [Authored, Names(NamesAttribute.Sound)]
    private string itemRemoveSound = "";

    private GaraponRecycleDecoListView decoListView = null!;
    private GaraponRecycleView recycleView = null!;
    private GaraponRecycleConfirmWindow? confirmWindow;
    private GaraponRecycleLimitConfirmWindow? limitConfirmWindow;

    /// <summary>
    /// Built anew at each read. OfType drops the nulls of ids for which no article is found, so
    /// Count tells how many articles are loaded; one that lies in two places is in it twice and
    /// brings its points twice.
    /// </summary>
    private List<MstShop> Load => [.. recycleMstShopIds.Select(MstShop.FindByID).OfType<MstShop>()];

    public void Initialize()
    {
        decoListView = PutUI<GaraponRecycleDecoListView>();
        recycleView = PutUI<GaraponRecycleView>();
        // Comes before the subscriptions below, because the list's observables merge just the
        // items that its Initialize has gathered.
        decoListView.Initialize(recycleMstShopIds);
        recycleView.Initialize();
        recycleView.UpdatePointContent(CulcRecyclePoint());
        // Tapping a loaded place and dragging its icon away end alike: the place is emptied,
        // wherever the icon is dropped.
        recycleView.OnClear.Merge(recycleView.OnDragRelease).Subscribe(OnClearRecycleItem).AddTo(this);
        recycleView.OnBack.Subscribe(_ => OnCloseButtonClicked()).AddTo(this);
        recycleView.OnRecycle.Subscribe(OnRecycleButton).AddTo(this);
        decoListView.OnDragRelease.Subscribe(OnDragReleaceDeco).AddTo(this);
        decoListView.OnTapIcon.Subscribe(OnTapDecoIcon).AddTo(this);
    }

    public int CulcRecyclePoint() => Load.Sum(static shop => shop.RecyclePoint);

    /// <summary>Back to the sisters' counter.</summary>
    public override void OnCloseButtonClicked()
    {
        if (!IsAnimating)
        {
            Close();
            // The counter closed itself when it opened this screen, so a new one is made.
            UIManager.Instance.PresentUI<GaraponWindow>().Initialize();
        }
    }

    private void OnDragReleaceDeco((MstShop? Shop, SceneObject? Surface) drop)
    {
        // The place is sought on the surface and its parents; a drop elsewhere does nothing. A
        // place that is already filled takes the new article instead of the old.
        if (drop.Shop is not null && drop.Surface?.GetComponentInParent<GaraponRecycleItem>() is { } slot)
        {
            Put(slot.Number, drop.Shop);
        }
    }

    private void OnTapDecoIcon(MstShop? mstShop)
    {
        // Takes the first free place: {7, 0, 9, 0, 0} gives 1. With no 0 left IndexOf gives -1 and
        // the tap does nothing.
        if (mstShop is not null && Array.IndexOf(recycleMstShopIds, 0) is >= 0 and var free)
        {
            Put(free, mstShop);
        }
    }

    private void OnClearRecycleItem(int number)
    {
        // An empty place stays silent; without this test Put would play the remove sound for it.
        if (recycleMstShopIds[number] > 0)
        {
            Put(number, null);
        }
    }

    private void Put(int number, MstShop? mstShop)
    {
        recycleMstShopIds[number] = mstShop?.Id ?? 0;
        recycleView.Items[number].UpdateSprite(mstShop);
        SoundManager.Instance.PlaySound(mstShop is null ? itemRemoveSound : itemAttachSound);
        UpdateView();
    }

    private void UpdateView()
    {
        decoListView.SelectedMstShopIds = recycleMstShopIds;
        recycleView.UpdatePointContent(CulcRecyclePoint());
        recycleView.UpdateSisterTalk(Load.Count);
    }

    private void OnRecycleButton(Unit _)
    {
        if (confirmWindow.IsAlive())
        {
            return;
        }

        confirmWindow = UIManager.Instance.PresentUI<GaraponRecycleConfirmWindow>();
        confirmWindow.Initialize(Load);
        confirmWindow.OnRecycle.Subscribe(_ => OnRecycle()).AddTo(confirmWindow);
    }

    /// <summary>Points beyond the limit would be lost, so that is asked once more.</summary>
    private void OnRecycle()
    {
        // Reaching the limit exactly also asks: with 900 points and a limit of 1000, a load worth
        // 99 goes straight through, while 100 brings the second window.
        if (Game.User.Garapon.CurrentPoint + CulcRecyclePoint() < Game.Opr.Garapon.Setting!.LimitGaraponPoint)
        {
            RecycleFacility(Load);
            return;
        }

        limitConfirmWindow = UIManager.Instance.PresentUI<GaraponRecycleLimitConfirmWindow>();
        limitConfirmWindow.Initialize();
        limitConfirmWindow.OnRecycle.Subscribe(_ => RecycleFacility(Load)).AddTo(limitConfirmWindow);
    }

    /// <summary>
    /// The answer's callback uses the same rows that were sent, so the animation on the field
    /// matches the request. Each row must have a MstFacility, whose id is what is sent.
    /// </summary>
    private void RecycleFacility(List<MstShop> rows)
    {
        limitConfirmWindow.Alive()?.Close();
        confirmWindow.Alive()?.Close();
        Game.User.GaraponAction.RecycleFacility(rows.ConvertAll(static row => row.MstFacility!.Id)).WithLock().AddTo(this).Done(_ =>
        {
            Close();
            IngameController.RefreshShop();
            FarmRoot.FixedObjects.Find<Garapon>()?.PlayRecycle(rows);
        });
    }
}
