namespace Marrowby;

/// <summary>Holds the knights' ranking.</summary>
public class GiftedRankingWindow : WindowUI
{
    public void Initialize() => EventRankingView.PutInto<GiftedRankingView>(this);
}

/// <summary>Whose gifted child has earned most.</summary>
public class GiftedRankingView : EventRankingView
{
    protected override Promise<EventRankingPage> Index(int? pageNum, int? userId) =>
        GiftedRankingModel.Index(pageNum, userId).Select(static page => new EventRankingPage(page.CurrentPage, page.TotalPages, page.Entries));
}
