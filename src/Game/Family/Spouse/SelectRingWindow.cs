/*
 * Presents the proposer, the candidate and the choice between a plain ring and a better one.
 * Initialize counts the better rings that the player owns and picks the button to match. The
 * buttons only invoke callbacks, so paying, proposing and closing are left to whoever sets them.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Two people, and the ring that one of them shall bring: a plain one, or one that can't be refused.</summary>
public class SelectRingWindow : WindowUI
{
    [Authored("Who proposes.")]
    private UIAvatarView fromAvatarView = null!;

    [Authored("Who is asked.")]
    private UIAvatarView toAvatarView = null!;

    [Authored]
    private Label messageLabel = null!;

    [Authored("The better ring for crystals.")]
    private SceneObject expensiveRingButton = null!;

    [Authored("What it costs.")]
    private Label crystalLabel = null!;

    [Authored("The better ring, which the player has.")]
    private SceneObject itemRingButton = null!;

    [Authored("How many he has.")]
    private Label itemRingLabel = null!;

    public Action? onRing { get; set; }

    public Action? onExpensiveRing { get; set; }

    public Action? onItemRing { get; set; }

    /// <param name="ring">The better ring for this one.</param>
    public void Initialize(AvatarModel from, NpcAvatarModel to, MstItem ring)
    {
        fromAvatarView.Load(from);
        fromAvatarView.Flip = true;
        toAvatarView.Load(to);
        messageLabel.Text = string.Format(Localization.Get("SelectRingWindow.Message"), to.name);
        var amount = Game.User.Items.AmountOfItem(ring.Id);
        // One of the two buttons shows: with 0 rings the one for crystals, with 2 the one for the
        // owned ring. Crystals are thus not offered while a ring is in stock.
        expensiveRingButton.SetActive(amount == 0);
        itemRingButton.SetActive(amount > 0);
        crystalLabel.Text = ring.Crystal.ToString();
        itemRingLabel.Text = string.Format(Localization.Get("SelectRingWindow.ItemRing.Amount"), amount);
    }

    public void OnRingButton() => onRing?.Invoke();

    public void OnExpensiveRingButton() => onExpensiveRing?.Invoke();

    public void OnItemRingButton() => onItemRing?.Invoke();
}
