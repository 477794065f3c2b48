/*
 * Lets the player pick a genre and a category through five tabs and reports each press through one
 * of two callbacks. A press changes no tab here: the receiver decides, then calls UpdateView with
 * the choice that holds. Initialize has to come before any press, because it stores both
 * callbacks.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses among whom, and by what.</summary>
public class RankingViewHeader : Component
{
    [Authored]
    private SmallTab friendButton = null!;

    [Authored]
    private SmallTab globalButton = null!;

    [Authored]
    private SmallTab popularButton = null!;

    [Authored]
    private SmallTab levelButton = null!;

    [Authored]
    private SmallTab rankButton = null!;

    private Action<RankingModel.Genre> onGenreButton = null!;
    private Action<RankingModel.Category> onCategoryButton = null!;

    public void Initialize(Action<RankingModel.Genre> onGenreButton, Action<RankingModel.Category> onCategoryButton)
    {
        (this.onGenreButton, this.onCategoryButton) = (onGenreButton, onCategoryButton);
        friendButton.Object.SetActive(true);
    }

    public void UpdateView(RankingModel.Genre genre, RankingModel.Category category)
    {
        // Genre and category are compared separately, so one tab can stand open in each group.
        // With Global and Level, globalButton and levelButton are open and the other three closed.
        friendButton.IsOpen = genre == RankingModel.Genre.Friend;
        globalButton.IsOpen = genre == RankingModel.Genre.Global;
        popularButton.IsOpen = category == RankingModel.Category.Popularity;
        levelButton.IsOpen = category == RankingModel.Category.Level;
        rankButton.IsOpen = category == RankingModel.Category.RankPoint;
    }

    /// <summary>Until the next <see cref="UpdateView"/>.</summary>
    public void DisableButtons()
    {
        // These are the same five tabs that UpdateView writes. A new tab has to be added in both
        // places, or it stays unlocked here.
        foreach (var button in (ReadOnlySpan<SmallTab>)[friendButton, globalButton, popularButton, levelButton, rankButton])
        {
            button.Lock();
        }
    }

    public void OnFriendButton() => onGenreButton(RankingModel.Genre.Friend);

    public void OnGlobalButton() => onGenreButton(RankingModel.Genre.Global);

    public void OnPopularButton() => onCategoryButton(RankingModel.Category.Popularity);

    public void OnLevelButton() => onCategoryButton(RankingModel.Category.Level);

    public void OnRankButton() => onCategoryButton(RankingModel.Category.RankPoint);
}
