using Marrowby.Engine;

namespace Marrowby;

/// <summary>A screen with a bar on which the way back lies.</summary>
public class NavigationUI<T> : BaseUI
    where T : UINavigationBar
{
    [Authored("Title and way back.", Optional = true)]
    protected T? navigationBar;

    public T? NavigationBar => navigationBar;

    public override void Open(bool animation)
    {
        if (navigationBar.IsAlive())
        {
            navigationBar.Initialize(this);
        }

        base.Open(animation);
    }

    /// <summary>Closes the window in which this view stands.</summary>
    public virtual void CloseNavigationUI() => navigation?.BaseUI?.Close();
}

/// <inheritdoc/>
public class NavigationUI : NavigationUI<UINavigationBar>;
