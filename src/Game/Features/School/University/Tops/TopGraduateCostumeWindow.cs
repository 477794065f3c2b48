/*
 * Fills all its pages with the costumes of one university before it shows them. The caller's
 * callback is kept from Initialize until the window is gone, and is called then, if there is one.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Tells on two pages what the best of the year is given.</summary>
public class TopGraduateCostumeWindow : PagingWindow
{
    [Authored]
    private List<TopGraduateCostumePage> pages = [];

    private Action? closeCallback;

    public void Initialize(MstUniversity mstUniversity, Action onClose)
    {
        closeCallback = onClose;
        title.Text = Localization.Get("TopGraduateCostumeWindow.Title");
        closeButton.SetActive(false);
        pages.ForEach(page => page.ShowPageView(mstUniversity, withColors: true));
        ShowPages();
    }

    protected override void OnGone() => closeCallback?.Invoke();
}
