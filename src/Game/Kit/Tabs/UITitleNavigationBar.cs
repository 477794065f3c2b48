using Marrowby.Engine;

namespace Marrowby;

/// <summary>A bar with the name of the screen.</summary>
public class UITitleNavigationBar : UINavigationBar
{
    [Authored("Shows the title.")]
    protected Label titleLabel = null!;

    protected string title = "";

    public void SetTitle(string title)
    {
        this.title = title;
        UpdateView();
    }

    public virtual void UpdateView() => titleLabel.Text = title;
}
