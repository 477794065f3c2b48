using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The recipes of a facility, a few at a time: first those that the player has known longest. Recipes above the player's level don't
/// show. The last page leads back to the first.
/// </summary>
public class RecipePages : Component
{
    /// <summary>Keeps recipes of one level in the order of their numbers.</summary>
    private const int levelWeight = 1000;

    private readonly List<MstItemRecipe> mstRecipes = [];
    private readonly List<SceneObject> itemContents = [];
    private readonly List<Pager> pagers = [];

    [Authored("Recipes on a page.")]
    private int countPerPage = 4;

    [Authored("Holds the recipes.")]
    private Container itemGrid = null!;

    [Authored("Holds a dot for each page.")]
    private Container pagerGrid = null!;

    [Authored("The dot of a page.")]
    private Prefab pagerPrefab = null!;

    [Authored("Leads to the next page.")]
    private SceneObject pagerButton = null!;

    [Authored("Shown while there is something new on a later page.")]
    private SceneObject newIcon = null!;

    public int CurrentPage { get; private set; }

    public int PageCount => pagers.Count;

    /// <summary>Begins with the first page. The cells are made in their order, below the given place.</summary>
    public void Initialize(IEnumerable<MstItemRecipe> all, Func<SceneObject, MstItemRecipe, SceneObject> makeCell)
    {
        var level = Game.User.Level;
        mstRecipes.AddRange(all.Where(recipe => recipe.RequiredLevel <= level).OrderBy(static recipe => recipe.RequiredLevel * levelWeight + recipe.Id));
        foreach (var recipe in mstRecipes)
        {
            var cell = makeCell(itemGrid.Object, recipe);
            cell.Name = $"{recipe.RequiredLevel:0000}_{recipe.Id:0000}";
            itemContents.Add(cell);
        }

        for (var page = 0; page * countPerPage < mstRecipes.Count; page++)
        {
            var dot = pagerPrefab.InstantiateTo<Pager>(pagerGrid.Object);
            dot.Object.Name = $"{page:0000}";
            pagers.Add(dot);
        }

        pagerButton.SetActive(pagers.Count > 1);
        pagerGrid.Object.SetActive(pagers.Count > 1);
        UpdatePageContents(0);
    }

    public void OnPagerButton()
    {
        if (pagers.Count == 0)
        {
            Debug.LogWarning("ページないよー.");
            return;
        }

        UpdatePageContents((CurrentPage + 1) % pagers.Count);
    }

    private void UpdatePageContents(int page)
    {
        CurrentPage = page;
        var end = (page + 1) * countPerPage;
        for (var i = 0; i < itemContents.Count; i++)
        {
            itemContents[i].SetActive(i >= page * countPerPage && i < end);
        }

        for (var i = 0; i < pagers.Count; i++)
        {
            pagers[i].Active = i == page;
        }

        itemGrid.Reposition();
        UpdateNewIcon(end);
    }

    private void UpdateNewIcon(int end) => newIcon.SetActive(mstRecipes.Skip(end).Any(RecipeStorage.IsNewRecipe));
}
