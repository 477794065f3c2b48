using Marrowby.Engine;

namespace Marrowby;

/// <summary>A view in the parade's window.</summary>
public abstract class ParadePage : NavigationUI<UITitleNavigationBar>
{
    protected static ParadeBundleModel Bundle => Game.User.ParadeBundle;

    public void SetTitle(string key) => navigationBar!.SetTitle(Localization.Get(key));

    /// <summary>Whatever lies below it has to look again.</summary>
    public void Back() => navigation?.Back(true);
}
