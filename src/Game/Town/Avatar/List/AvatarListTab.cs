/*
 * Keeps whether a tab is chosen and how many people it counts, and redraws through UpdateVisual
 * when either is set. Subclasses extend that method to show more.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tab with the number of people behind it.</summary>
public class AvatarListTab : Component
{
    [Authored("How many there are.")]
    protected Label countLabel = null!;

    [Authored("Its look while it is chosen.")]
    private SceneObject tabOn = null!;

    [Authored("Its other look.")]
    private SceneObject tabOff = null!;

    public Action? onSelect { get; set; }

    protected bool isEnabled { get; private set; }

    /// <summary>None until the family is known.</summary>
    protected int? avatarCount { get; private set; }

    public void SetActive(bool flag)
    {
        isEnabled = flag;
        UpdateVisual();
    }

    public void SetCount(int count)
    {
        avatarCount = count;
        UpdateVisual();
    }

    /// <summary>
    /// The tab doesn't switch itself; its look changes when the owner answers with SetActive.
    /// </summary>
    public void OnClick() => onSelect?.Invoke();

    protected virtual void UpdateVisual()
    {
        tabOn.SetActive(isEnabled);
        tabOff.SetActive(!isEnabled);
        // A count of zero is shown as a number; only a count never set gets the other text.
        countLabel.Text = avatarCount is null ? Localization.Get("AvatarListView.Tab.CountNotSet") : string.Format(Localization.Get("AvatarListView.Tab.Count"), avatarCount);
    }
}
