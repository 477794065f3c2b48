using Marrowby.Engine;

namespace Marrowby;

/// <summary>The board that tells who has most points. After the event it only opens for those who took part.</summary>
public class BalloonRankingBoard : BalloonBase
{
    private BalloonRankingWindow? window;

    protected override void OnTapAfterStartAt(bool isHome) => ShowRankingWindow();

    protected override void OnTapInAfterEndAt(bool isHome)
    {
        if (isHome && IsTutorialDone())
        {
            ShowRankingWindow();
        }
        else
        {
            NoticeEventEnd();
        }
    }

    private void ShowRankingWindow()
    {
        if (!window.IsAlive())
        {
            InsertTutorial(() => (window = UIManager.Instance.PresentUI<BalloonRankingWindow>()).Initialize());
        }
    }
}

/// <summary>The board on which others ask for help with their cargos.</summary>
public class BalloonHelpBoard : BalloonBase
{
    private BalloonHelpWindow? window;

    protected override void OnTapAfterStartAt(bool isHome)
    {
        if (isHome && !window.IsAlive())
        {
            InsertTutorial(() => (window = UIManager.Instance.PresentUI<BalloonHelpWindow>()).Initialize());
        }
    }
}
