using Marrowby.Engine;

namespace Marrowby;

/// <summary>A title with the time for which an event lasts.</summary>
public class TermNavigationBar : UITitleNavigationBar
{
    [Authored("\"3/1 9:00 to 3/12 14:30\".")]
    private Label termLabel = null!;

    private GameTime startAt;
    private GameTime endAt;

    public void SetTitle(string title, GameTime startAt, GameTime endAt)
    {
        this.startAt = startAt;
        this.endAt = endAt;
        SetTitle(title);
    }

    public override void UpdateView()
    {
        base.UpdateView();
        termLabel.Text = string.Format(Localization.Get("NavigationBar.Term"), Text(startAt), Text(endAt));
    }

    /// <summary>Day and hour stay on one line.</summary>
    private static string Text(GameTime time) => time.ToString("M/d\u00A0H:mm");
}
