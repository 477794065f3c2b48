namespace Marrowby;

/// <summary>The window of the board that tells who has most points.</summary>
public class BalloonRankingWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI<BalloonRankingView>();
        SetRootUI(view);
        view.Initialize();
    }
}

/// <summary>Who has most points from balloons.</summary>
public class BalloonRankingView : EventRankingView
{
    protected override Promise<EventRankingPage> Index(int? pageNum, int? userId) =>
        BalloonRankingPagerModel.Index(pageNum, userId).Select(static page => new EventRankingPage(page.Current, page.Max, page.Rankings));
}
