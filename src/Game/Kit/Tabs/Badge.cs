/*
 * Turns a count into a label text and shows or hides its own object by it.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many things wait behind a tab, a button or a menu entry.</summary>
public class Badge : Component
{
    private const int mostShown = 99;

    [Authored("Shows the number.")]
    private Label label = null!;

    [Authored("Hidden while nothing waits.")]
    private bool disableIfEmpty = true;

    public bool IsEnable
    {
        get => Object.IsActiveSelf;
        set => Object.SetActive(value);
    }

    public int Count
    {
        set
        {
            // 99 is shown as it is, 100 as "99+".
            label.Text = value > mostShown ? $"{mostShown}+" : value.ToString(CultureInfo.InvariantCulture);
            // Without disableIfEmpty a count of 0 stays visible as "0".
            IsEnable = !disableIfEmpty || value >= 1;
        }
    }
}
