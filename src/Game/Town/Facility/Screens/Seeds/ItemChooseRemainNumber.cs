/*
 * Shows the worker beside two numbers, the amount left of the item and the worker's available
 * workload. Initialize must come first, since UpdateCount reads both models.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Goes with the hand: how many seeds are left, and how much strength.</summary>
public class ItemChooseRemainNumber : Component
{
    [Authored("The worker.")]
    private AvatarIconView avatarView = null!;

    [Authored("His strength.")]
    private Label avatarCountLabel = null!;

    [Authored("What is left to sow.")]
    private Label remainNumberLabel = null!;

    private AvatarModel avatar = null!;
    private ItemModel item = null!;

    public void Initialize(ItemModel item, AvatarModel avatar)
    {
        (this.item, this.avatar) = (item, avatar);
        avatarView.GenerateIcon(avatar);
        UpdateCount();
    }

    /// <summary>
    /// Reads both models anew; the labels don't follow them, so a caller repeats this after either
    /// number changes.
    /// </summary>
    public void UpdateCount()
    {
        remainNumberLabel.Text = item.amount.ToString();
        avatarCountLabel.Text = avatar.AvailableWorkload().ToString();
    }
}
