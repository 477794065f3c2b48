/*
 * Hands taps to the callback from Initialize and shows whether the tab is selected or can't be
 * used.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tab within a page. One that can't be used is pale.</summary>
public class TradeTab : UITabBarElementBase
{
    [Authored]
    private SceneObject openLook = null!;

    [Authored("Lies over it while it can't be used.")]
    private SceneObject veil = null!;

    private Action<UITabBarElementBase>? onClick;

    public override UITabIcon? OptionalIcon => null;

    public override Badge? OptionalBadge => null;

    public override Button Button => field ??= Object.GetComponent<Button>()!;

    public override bool Selected
    {
        // The active state of openLook is the only record of the selection.
        get => openLook.IsActiveSelf;
        set => openLook.SetActive(value);
    }

    public override void Initialize(Action<UITabBarElementBase> onClick) => this.onClick = onClick;

    public void OnTap() => onClick?.Invoke(this);

    /// <summary>
    /// Worked out anew at each call, so Button.Enabled can change without telling the tab. A
    /// selected tab stays unveiled even when disabled.
    /// </summary>
    protected override void OnLateUpdate() => veil.SetActive(!Button.Enabled && !Selected);
}
