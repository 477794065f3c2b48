/*
 * Shows the roulettes of the chosen category and leads to the one that is tapped, or to the ticket
 * roulette. Initialize keeps the whole list, and UpdateView rebuilds the rows from it for
 * currentCategory. The window refreshes the view when it opens and calls OnViewAppeared once it
 * has appeared, which brings the first-time marks back. Opening a roulette goes through the
 * window's GiveWay, which closes the list to make room.
 */
using Marrowby.Engine;
using Category = Marrowby.OprRoulette.Category;

namespace Marrowby;

/// <summary>The crystal roulettes under three tabs, and the way to the one for tickets.</summary>
public class RouletteLineupListView : BaseUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Grid grid = null!;

    [Authored("In the order of the categories.")]
    private List<SmallTab> tabs = [];

    [Authored("One on each tab: something there has not been played at its sale price.")]
    private List<SceneObject> firstTimeIcons = [];

    [Authored("The tab has no roulette.")]
    private SceneObject emptyNote = null!;

    private List<OprRoulette> oprRoulettes = [];
    private Category currentCategory;

    /// <summary>
    /// Works only inside a RouletteLineupListWindow. That window calls Initialize before it makes
    /// this view its root, so Initialize must not rely on it.
    /// </summary>
    private RouletteLineupListWindow Window => (RouletteLineupListWindow)navigation!.BaseUI!;

    public void Initialize(List<OprRoulette> oprRoulettes)
    {
        this.oprRoulettes = oprRoulettes;
        Choose(Category.Newie);
    }

    public void OnTapNewieTab() => Choose(Category.Newie);

    public void OnTapLimitedTab() => Choose(Category.Limited);

    public void OnTapStandardTab() => Choose(Category.Standard);

    public void OnSelectBookmark()
    {
        if (OprRoulette.ActiveTicketRoulette is null)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("RouletteLineupListView.NoTicketRoulette"));
            return;
        }

        // GiveWay is called inside the callback, so the list stays until the tutorial manager lets
        // the roulette open.
        TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.TicketRoulette, () => Window.GiveWay().InitializeForTicket(Window), extraTerm: true);
    }

    /// <summary>A sale may have been used meanwhile.</summary>
    public void RefreshListItems()
    {
        // Hidden first; OnViewAppeared fades in those that are still due, so a mark whose sale has
        // been used doesn't come back.
        firstTimeIcons.ForEach(static mark => mark.SetActive(false));
        UpdateView();
    }

    /// <summary>The window has come to rest.</summary>
    public void OnViewAppeared()
    {
        foreach (var category in Enum.GetValues<Category>())
        {
            // A roulette may belong to several categories and then marks each of their tabs. One
            // unplayed sale is enough for a mark.
            if (oprRoulettes.Exists(roulette => roulette.ContainsCategory(category) && !Game.User.IsPlayedRouletteSale(roulette)))
            {
                // The value of the category is the index, so firstTimeIcons, like tabs, needs an
                // entry at the place of each category.
                FirstTimeMark.FadeIn(firstTimeIcons[(int)category]);
            }
        }
    }

    private void UpdateView()
    {
        foreach (var category in Enum.GetValues<Category>())
        {
            tabs[(int)category].IsOpen = category == currentCategory;
        }

        Util.DeleteAllChildren(grid.Object);
        var listed = oprRoulettes.FindAll(roulette => roulette.ContainsCategory(currentCategory));
        // The highest display order comes first. The sort is stable, so equal ones keep their
        // order in oprRoulettes.
        foreach (var roulette in listed.OrderByDescending(roulette => roulette.GetDisplayOrder(currentCategory)))
        {
            itemPrefab.InstantiateTo<RouletteLineupListItem>(grid.Object).Initialize(roulette, OnSelect);
        }

        emptyNote.SetActive(listed.Count == 0);
        grid.Reposition();
    }

    private void Choose(Category category)
    {
        currentCategory = category;
        UpdateView();
        // Only choosing a tab returns to the top; RefreshListItems rebuilds the rows without
        // resetting the scroll position.
        scrollView.ResetPosition();
    }

    private void OnSelect(OprRoulette roulette) => Window.GiveWay().InitializeForCrystal(roulette, Window);
}
