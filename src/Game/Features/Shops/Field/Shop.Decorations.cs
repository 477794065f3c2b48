/*
 * Runs the two decoration tabs: one lists what a category sells, the other what
 * ShopDecorator.GetSortedList returns, as cards or as small pictures. InitializeDecorations
 * prepares three DecoContents; UpdateMenuDecoItem and UpdateMenuHavingItem then work out the rows
 * and hand them to one of these, which creates or refreshes the cards of its scroll view through
 * Fill. Filter, order and choice of view for the store tab live in ShopDecorator.sortInfo, which
 * the view buttons and the sort window change before they refresh the tab.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

// Decorations are many, so their two tabs show them through a few cards: all that are sold, and those that lie in store.
public partial class Shop
{
    /// <summary>
    /// How many cards each scroll view is given to reuse, however many rows it has;
    /// OnCirculateDecoItem puts the row that is due on a card.
    /// </summary>
    private const int pooledCards = 12, pooledPictures = 30;

    [Authored("The tab of those that are sold.")]
    private SceneObject decoPage = null!;

    [Authored]
    private DecoCategorySelector decoCategorySelector = null!;

    [Authored]
    private UIMultiColumnRollScrollView decoScrollView = null!;

    [Authored("The category has none.")]
    private SceneObject emptyLabel = null!;

    [Authored("The tab of those in store.")]
    private SceneObject havingPage = null!;

    [Authored]
    private UIMultiColumnRollScrollView havingDetailScrollView = null!;

    [Authored]
    private UIMultiColumnRollScrollView havingCatalogScrollView = null!;

    [Authored("Chooses cards with names.")]
    private Toggle detailToggle = null!;

    [Authored("Chooses small pictures.")]
    private Toggle catalogToggle = null!;

    [Authored]
    private SceneObject detailScrollContent = null!;

    [Authored]
    private SceneObject catalogScrollContent = null!;

    [Authored("Nothing lies in store.")]
    private SceneObject havingEmptyLabel = null!;

    [Authored("A small picture.")]
    private Prefab catalogContentPrefab = null!;

    private DecoContents decoContents = null!;
    private DecoContents havingDetailContents = null!;
    private DecoContents havingCatalogContents = null!;
    private List<MstShop> decorations = [];
    private DecoCategorySelector.Category category;
    /// <summary>
    /// Shop.Close closes it along with the shop, and the escape key goes to it first while it is
    /// alive.
    /// </summary>
    private DecoSortWindow? decoSortWindow;

    public void OnDetailButton() => ChooseView(isDetail: true);

    public void OnCatalogButton() => ChooseView(isDetail: false);

    /// <summary>The window stays off the stack of screens, where it would close the shop.</summary>
    public void OnSortButton()
    {
        decoSortWindow = UIManager.Instance.GenerateUI<DecoSortWindow>();
        decoSortWindow.Open();
        decoSortWindow.Initialize(ShopDecorator.sortInfo, canTrophySelect: true);
        decoSortWindow.onDecision = info =>
        {
            // The window has no control for this, and after a reset its SortInfo is a blank one,
            // so the view in use is taken from the toggle. Without this a decision could switch
            // between cards and pictures.
            info.isDetailScroll = detailToggle.Value;
            ShopDecorator.sortInfo = info;
            UpdateMenuHavingItem();
        };
    }

    private void InitializeDecorations()
    {
        decorations = [.. MstShop.CollectDecoration().OrderByDescending(static row => row.DisplayOrder)];
        decoContents = new DecoContents(this, decoScrollView, contentPrefab, pooledCards);
        havingDetailContents = new DecoContents(this, havingDetailScrollView, contentPrefab, pooledCards);
        havingCatalogContents = new DecoContents(this, havingCatalogScrollView, catalogContentPrefab, pooledPictures);
        // Comes last because its callback leads to UpdateMenuDecoItem, which needs both
        // decorations and decoContents.
        decoCategorySelector.Initialize(category, OnSelectDecoCategory);
    }

    private void OnSelectDecoCategory(DecoCategorySelector.Category category)
    {
        this.category = category;
        UpdateMenuDecoItem();
    }

    /// <summary>What the player owns is always shown; gifts and things whose sale is over only then.</summary>
    private void UpdateMenuDecoItem()
    {
        // Unlike IsShown for the facility lists, this doesn't look at the player's level. A gift
        // of which the player has 0 is left out, and with 1 it appears.
        var showMstShops = decorations.FindAll(row =>
            DecoCategorySelector.Contains(category, row) && (ShopContent.HavingAmount(row) > 0 || (!row.IsGift && row.IsAvailable())));
        emptyLabel.SetActive(showMstShops.Count == 0);
        decoContents.Show(showMstShops);
    }

    private void ChooseView(bool isDetail)
    {
        // The choice is stored first, since UpdateMenuHavingItem reads it back from sortInfo to
        // set the toggles and pick the list.
        ShopDecorator.sortInfo.isDetailScroll = isDetail;
        UpdateMenuHavingItem();
    }

    private void UpdateMenuHavingItem()
    {
        var havingDecoList = ShopDecorator.GetSortedList();
        var isDetail = ShopDecorator.sortInfo.isDetailScroll;
        detailToggle.Set(isDetail, notify: false);
        catalogToggle.Set(!isDetail, notify: false);
        havingEmptyLabel.SetActive(havingDecoList.Count == 0);
        // With nothing in store both contents are hidden and only the empty label remains. Show
        // still runs below, so that a view filled earlier is reset to 0 rows.
        detailScrollContent.SetActive(isDetail && havingDecoList.Count > 0);
        catalogScrollContent.SetActive(!isDetail && havingDecoList.Count > 0);
        (isDetail ? havingDetailContents : havingCatalogContents).Show(havingDecoList);
    }

    /// <summary>A list whose cards are made when it first has something to show.</summary>
    private sealed class DecoContents(Shop shop, UIMultiColumnRollScrollView view, Prefab card, int pooled)
    {
        /// <summary>
        /// Null until the view has been initialized, which makes it the test for the first showing.
        /// </summary>
        private List<MstShop>? mstShopList;

        /// <summary>Shows the rows. The player's scroll position stays when they haven't changed.</summary>
        public void Show(List<MstShop> rows)
        {
            var before = mstShopList;
            if (before is null && rows.Count == 0)
            {
                return;
            }

            // Has to be set before the view is touched, because OnCirculateDecoItem looks up its
            // rows here by index.
            mstShopList = rows;
            if (before is null)
            {
                view.Initialize<ShopContent>(rows.Count, card.gameObject!, pooled, OnCirculateDecoItem);
                return;
            }

            // Order counts too: going from A, B to B, A resets the view.
            if (!before.SequenceEqual(rows))
            {
                view.ResetView(rows.Count);
            }

            // Needed even for the same rows, since what their cards display, such as the amount
            // owned, may have changed.
            view.RefleshCurrentShowIndex();
        }

        private void OnCirculateDecoItem(int index, ShopContent item)
        {
            shop.Fill(item, mstShopList![index]);
            item.UpdateVisual();
            // PrepareLesson reaches only the cards in allContents, so these are locked here, each
            // time a card gets a row.
            if (TutorialManager.InTutorial)
            {
                item.SetPurchaseActive(false);
            }
        }
    }
}
