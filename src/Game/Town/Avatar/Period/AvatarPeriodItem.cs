/*
 * Fills one row of the period window from an option, and reports the option's id when it is
 * clicked. The window sets onSelect after Initialize.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One length of time.</summary>
public class AvatarPeriodItem : Component
{
    [Authored]
    private Label periodLabel = null!;

    [Authored("Its price.")]
    private Label crystalLabel = null!;

    [Authored]
    private Button button = null!;

    [Authored("Lies over what can't be had now.")]
    private SceneObject disabledCover = null!;

    private int id;

    public Action<int>? onSelect { get; set; }

    public void Initialize(AvatarPeriodOption option)
    {
        id = option.id;
        periodLabel.Text = string.Format(Localization.Get("AvatarPeriodWindow.Date"), option.period);
        // A price of 0 or less gives the word for free, and 1 is the first that shows as a number.
        crystalLabel.Text = option.needCrystal < 1 ? Localization.Get("AvatarPeriodWindow.FreePrice") : option.needCrystal.ToString();
        button.Enabled = option.isEnabled;
        disabledCover.SetActive(!option.isEnabled);
    }

    public void OnClicked() => onSelect?.Invoke(id);
}
