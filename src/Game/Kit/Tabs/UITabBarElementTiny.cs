using Marrowby.Engine;

namespace Marrowby;

/// <summary>A plain tab: the selected one is a disabled button.</summary>
public class UITabBarElementTiny : UITabBarElementBase, IClickHandler
{
    private Button? button;
    private bool selected;
    private Action<UITabBarElementBase>? onClick;

    public override UITabIcon? OptionalIcon => null;

    public override Badge? OptionalBadge => null;

    public override Button Button => button ??= Object.GetComponent<Button>()!;

    public override bool Selected
    {
        get => selected;
        set
        {
            selected = value;
            if (Object.IsActive)
            {
                Button.Enabled = !selected;
            }
        }
    }

    public override void Initialize(Action<UITabBarElementBase> onClick) => this.onClick = onClick;

    public void OnClick()
    {
        // The button takes no click while it is disabled, but its neighbours on the object would.
        if (Button.Enabled)
        {
            onClick?.Invoke(this);
        }
    }

    protected override void OnEnabled() => Button.Enabled = !selected;
}
