using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A row without a player: some words, a free place, or one that a higher rank opens.</summary>
public class FriendInventoryItem : Component
{
    [Authored]
    private Label label = null!;

    [Authored("Shown while the place is closed.", Optional = true)]
    private SceneObject? lockedPart;

    [Authored("The class that opens it.", Optional = true)]
    private Label? rankLabel;

    /// <summary>Without words it is a free place.</summary>
    public void ReceiveSettings(string text)
    {
        label.Object.SetActive(true);
        lockedPart?.SetActive(false);
        if (text.Length > 0)
        {
            label.Text = text;
        }
    }

    public void ReceiveSettings(MstRank.Categories category)
    {
        label.Object.SetActive(false);
        lockedPart?.SetActive(true);
        if (rankLabel.IsAlive())
        {
            rankLabel.Text = MstRankDecorator.CategoryName(category);
        }
    }
}
