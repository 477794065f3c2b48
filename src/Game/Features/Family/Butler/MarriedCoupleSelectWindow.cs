/*
 * Shows one row for each couple and reports the chosen one to the caller. Initialize builds the
 * rows, and each tap comes back through TapItem, which moves the selection. OnDecideButton
 * arranges for onDecide to run after the window has gone, then closes it.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets the player choose a couple of the family. The first one is chosen already.</summary>
public class MarriedCoupleSelectWindow : WindowUI
{
    private readonly List<MarriedCoupleSelectItem> items = [];

    [Authored]
    private Label titleLabel = null!;

    [Authored("A couple.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    /// <summary>Gets the couple when the window has gone. Not called when the player leaves it.</summary>
    public Action<AvatarCouple>? onDecide;

    /// <summary>
    /// Meant to be called once for a window: rows are added to those already there, and none are
    /// removed.
    /// </summary>
    public void Initialize(string title, List<AvatarCouple> avatarCouples)
    {
        titleLabel.Text = title;
        foreach (var couple in avatarCouples)
        {
            var item = itemPrefab.InstantiateTo<MarriedCoupleSelectItem>(grid.Object);
            item.Initialize(couple);
            item.onTap = TapItem;
            items.Add(item);
        }

        // With an empty list this is null, so nothing is selected and the decide button merely
        // closes the window.
        TapItem(items.FirstOrDefault());
        grid.Reposition();
    }

    public void OnDecideButton()
    {
        if (items.Find(static item => item.IsSelected) is { } chosen)
        {
            // Set before Close, so that the callback is in place when the window disappears. The
            // caller's onDecide is looked up only then, and may therefore be assigned after
            // Initialize.
            OnDisappeared = () => onDecide?.Invoke(chosen.Couple);
        }

        Close();
    }

    /// <summary>
    /// Visits every row, so choosing one clears the rest and at most one is ever selected. Null
    /// clears them all.
    /// </summary>
    private void TapItem(MarriedCoupleSelectItem? chosen)
    {
        foreach (var item in items)
        {
            item.Select(item == chosen);
        }
    }
}

/// <summary>A couple that can be chosen.</summary>
public class MarriedCoupleSelectItem : Component
{
    [Authored]
    private UIAvatarView wifeView = null!;

    [Authored]
    private UIAvatarNameView wifeNameView = null!;

    [Authored]
    private UIAvatarView husbandView = null!;

    [Authored]
    private UIAvatarNameView husbandNameView = null!;

    [Authored("Shown around the chosen one.")]
    private SceneObject selectSpriteObj = null!;

    public Action<MarriedCoupleSelectItem>? onTap;

    /// <summary>
    /// Null until Initialize has run, which must come before the row can be decided on.
    /// </summary>
    public AvatarCouple Couple { get; private set; } = null!;

    public bool IsSelected { get; private set; }

    public void Initialize(AvatarCouple couple)
    {
        Couple = couple;
        Show(couple.wife, wifeView, wifeNameView);
        Show(couple.husband, husbandView, husbandNameView);
    }

    /// <summary>
    /// Changes the flag and the frame together, so that the row OnDecideButton finds is the one the
    /// player sees marked.
    /// </summary>
    public void Select(bool isSelected)
    {
        IsSelected = isSelected;
        selectSpriteObj.SetActive(isSelected);
    }

    public void OnTap() => onTap?.Invoke(this);

    private static void Show(AvatarModel avatar, UIAvatarView view, UIAvatarNameView nameView)
    {
        view.Load(avatar);
        nameView.Initialize(avatar);
    }
}
