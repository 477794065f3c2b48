/*
 * Shows the proposer and the one who is asked once a proposal has gone out, and reports through
 * onClose when the window has disappeared.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A proposal is on its way.</summary>
public class ProposeRequestSuccessWindow : WindowUI
{
    [Authored]
    private ProposingPairView pair = null!;

    /// <summary>The window has gone.</summary>
    public Action? onClose { get; set; }

    public static ProposeRequestSuccessWindow Present(string template, AvatarModel my, AvatarModel target)
    {
        var window = UIManager.Instance.PresentUI<ProposeRequestSuccessWindow>(template, null);
        window.Initialize(my, target);
        return window;
    }

    public void Initialize(AvatarModel my, AvatarModel target)
    {
        pair.Initialize(my, target.IsNew ? null : target);
        // The handler reads onClose only at that moment, so callers can set it after Present has
        // returned.
        OnDisappeared = () => onClose?.Invoke();
    }

    public void OnClose() => Close();
}
