/*
 * Creates its RankingView on the first Initialize, makes it the root and hands it both bundles.
 */
namespace Marrowby;

/// <summary>The rankings.</summary>
public class RankingWindow : WindowUI
{
    private RankingView? view;

    public void Initialize(RankingBundle global, RankingBundle friend)
    {
        // Later calls return here, so their bundles are ignored.
        if (view is not null)
        {
            return;
        }

        view = UIManager.Instance.GenerateUI<RankingView>();
        SetRootUI(view);
        view.Initialize(global, friend);
    }
}
