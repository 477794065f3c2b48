/*
 * Writes the place of the current avatar in a list and the list's length, as "3" and "/ 5" for the
 * third of five.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who of how many is shown.</summary>
public class AvatarPagerWidget : Component
{
    [Authored("Which one, counted from 1.")]
    private Label currentLabel = null!;

    [Authored("Of how many.")]
    private Label totalLabel = null!;

    private AvatarModel? current;
    private List<AvatarModel> collection = [];

    public AvatarModel? Current
    {
        get => current;
        set
        {
            current = value;
            UpdateView();
        }
    }

    public void Initialize(AvatarModel current, List<AvatarModel> collection)
    {
        // Comes before Current, whose setter already counts in the list. The list isn't copied, so
        // later changes show with the next UpdateView.
        this.collection = collection;
        Current = current;
    }

    /// <summary>An avatar that isn't in the list counts as 0.</summary>
    public void UpdateView()
    {
        totalLabel.Text = "/ " + collection.Count + Localization.Get("AvatarDetailView.PersonNumbers");
        currentLabel.Text = (collection.IndexOf(current!) + 1).ToString();
    }
}
