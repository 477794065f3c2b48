namespace Marrowby;

/// <summary>The window of the board that tells who has most points.</summary>
public class BalloonRankingWindow : WindowUI
{
    public void Initialize() => EventRankingView.PutInto<BalloonRankingView>(this);
}

/// <summary>Who has most points from balloons.</summary>
public class BalloonRankingView : EventRankingView
{
    protected override Promise<EventRankingPage> Index(int? pageNum, int? userId) =>
        BalloonRankingPagerModel.Index(pageNum, userId).Select(static page => new EventRankingPage(page.Current, page.Max, page.Rankings));
}
