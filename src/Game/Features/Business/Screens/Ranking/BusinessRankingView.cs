/*
 * Shows the event's two rankings in one list, on top of the common ranking view. The current
 * category decides everything: which tab looks open, which ranking Index fetches and which sign a
 * row carries. Choosing a tab sets the category, then clears the rows and loads anew. The window
 * only finds the view and starts it.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The rankings of the train event.</summary>
public class BusinessRankingWindow : WindowUI
{
    public void Initialize() => this.Root<BusinessRankingView>().Initialize();
}

/// <summary>The two rankings of the event: by points earned, and by help given.</summary>
public class BusinessRankingView : EventRankingView
{
    [Authored]
    private SmallTab businessPointButton = null!, supportPointButton = null!;

    /// <summary>
    /// Never set before the first choice of a tab, so it begins as BusinessPoint, the value 0.
    /// </summary>
    private Category currentCategory;

    public enum Category
    {
        BusinessPoint = 0,
        AssistPoint = 1,
    }

    public override void Initialize()
    {
        // Marks the open tab before the base class takes over.
        UpdateButton();
        base.Initialize();
    }

    public void OnSelectBusinessPoint() => Select(Category.BusinessPoint);

    public void OnSelectSupportPoint() => Select(Category.AssistPoint);

    /// <summary>
    /// Fetches a page of the current ranking and turns it into the form that the base view
    /// understands. The category is read at the time of the call.
    /// </summary>
    protected override Promise<EventRankingPage> Index(int? pageNum, int? userId)
    {
        var server = IngameController.Business!.ModelAction;
        return (currentCategory == Category.BusinessPoint ? server.GetPointRanking(pageNum, userId) : server.GetAssistRanking(pageNum, userId))
            .Select(static page => new EventRankingPage(page.CurrentPage, page.TotalPages, page.Entries));
    }

    /// <summary>
    /// The rows must be BusinessRankingListItem; any other kind of item makes the cast throw.
    /// </summary>
    protected override void InitializeListItem(PointRankingListItem item, IEventRankingModel ranking) => ((BusinessRankingListItem)item).Initialize(ranking, currentCategory);

    private void Select(Category category)
    {
        // Must be set before the load, because Index and InitializeListItem both go by it. Set
        // later, the new tab would be filled from the old ranking.
        currentCategory = category;
        UpdateButton();
        ClearRows();
        LoadRankings(null, null, false);
    }

    /// <summary>
    /// Sets both tabs from the category in one go, so exactly one of them is open.
    /// </summary>
    private void UpdateButton() =>
        (businessPointButton.IsOpen, supportPointButton.IsOpen) = (currentCategory == Category.BusinessPoint, currentCategory == Category.AssistPoint);
}

/// <summary>A player in either ranking, with the sign of its points.</summary>
public class BusinessRankingListItem : PointRankingListItem
{
    [Authored]
    private Picture pointSprite = null!;

    public void Initialize(IEventRankingModel model, BusinessRankingView.Category category)
    {
        // Calls the inherited overload with one argument, which fills the common part of the row;
        // only the sign is added here.
        Initialize(model);
        SetIconSprite(category);
    }

    public void SetIconSprite(BusinessRankingView.Category category) =>
        pointSprite.SpriteName = category == BusinessRankingView.Category.BusinessPoint ? "Point/business" : "Point/friend";
}
