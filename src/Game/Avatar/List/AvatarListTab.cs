/*
 * Shows a count on a tab, switches between its two looks and passes taps on to onSelect. Being
 * tapped does not change the look; the listener has to call SetActive.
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

    private int? avatarCount;
    private int? countMax;

    public Action? onSelect { get; set; }

    public void SetActive(bool flag)
    {
        tabOn.SetActive(flag);
        tabOff.SetActive(!flag);
    }

    /// <param name="max">How many there is room for; none where that doesn't matter.</param>
    public void SetCount(int count, int? max = null)
    {
        (avatarCount, countMax) = (count, max);
        UpdateVisual();
    }

    public void OnClick() => onSelect?.Invoke();

    /// <summary>
    /// Without a maximum only the number is shown. With one, reaching it already counts as full: 10
    /// of 10 takes the text for a full house, 9 of 10 the normal one.
    /// </summary>
    private void UpdateVisual() => countLabel.Text = countMax is { } max
        ? string.Format(Localization.Get(avatarCount >= max ? "AvatarListView.AdultTab.FullCount" : "AvatarListView.AdultTab.Count"), avatarCount, max)
        : string.Format(Localization.Get("AvatarListView.Tab.Count"), avatarCount);
}
