/*
 * Shows the current and last page of a ranking and turns three button presses into calls on two
 * callbacks. Initialize must run first, since the handlers call the delegates it stores. The
 * footer keeps no page number itself, so whoever receives the callbacks answers with UpdateView.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leafs through the places, and leads to the player's own.</summary>
public class RankingViewFooter : Component
{
    [Authored]
    private Label pagerLabel = null!;

    [Authored]
    private Button nextPagerButton = null!;

    [Authored]
    private Button backPagerButton = null!;

    [Authored]
    private Button ownersRankingButton = null!;

    private Action<bool> onPagerButton = null!;
    private Action onOwnerRankingButton = null!;

    /// <param name="onPagerButton">Gets whether the next page is wanted.</param>
    public void Initialize(Action<bool> onPagerButton, Action onOwnerRankingButton)
    {
        (this.onPagerButton, this.onOwnerRankingButton) = (onPagerButton, onOwnerRankingButton);
        // Dashes stand in both places of the pager text until UpdateView brings real numbers,
        // which is why Show takes objects.
        Show("-", "-");
    }

    public void UpdateView(int currentPage, int lastPage)
    {
        Show(currentPage, lastPage);
        // Pages count from 1. On page 1 of 3 only next is open, on page 3 only back, and with a
        // single page neither.
        nextPagerButton.Enabled = currentPage < lastPage;
        backPagerButton.Enabled = currentPage > 1;
        ownersRankingButton.Enabled = true;
    }

    /// <summary>Until the next <see cref="UpdateView"/>.</summary>
    public void DisableButtons() => backPagerButton.Enabled = nextPagerButton.Enabled = ownersRankingButton.Enabled = false;

    public void OnNextButton() => onPagerButton(true);

    public void OnBackButton() => onPagerButton(false);

    public void OnOwnersRankingButton() => onOwnerRankingButton();

    private void Show(object page, object last) => pagerLabel.Text = string.Format(Localization.Get("RankingViewFooter.Pager"), page, last);
}
