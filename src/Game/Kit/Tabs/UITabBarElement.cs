/*
 * Keeps the selected flag and passes it on to the animator and the optional depth. A change while
 * the object is active sets the animator's parameter and leaves the switch to the animator; one
 * made while it is inactive is only stored, and OnEnabled applies it later by jumping straight to
 * the state. Clicks go to the callback from Initialize and don't change the flag here.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tab that shows by its animator whether it is selected, and may carry an icon and a badge.</summary>
public class UITabBarElement : UITabBarElementBase, IClickHandler
{
    public const string SelectedStateName = "Base Layer.Selected";
    public const string UnSelectedStateName = "Base Layer.UnSelected";
    public const string SelectedParameterName = "selected";

    public static readonly int SelectedState = AnimatorController.HashOf(SelectedStateName);
    public static readonly int UnSelectedState = AnimatorController.HashOf(UnSelectedStateName);

    [Authored("Lifts the selected tab above the others.", Optional = true)]
    private UITabDepth? tabDepth;

    [Authored(Optional = true)]
    private Badge? optionalBadge;

    [Authored(Optional = true)]
    private UITabIcon? optionalIcon;

    private Action<UITabBarElementBase>? onClick;
    private Animator? animator;
    private Button? button;

    [Authored("Selected until code says otherwise.")]
    private bool selected;

    public override UITabIcon? OptionalIcon => optionalIcon;

    public override Badge? OptionalBadge => optionalBadge;

    public override Button Button => button ??= Object.GetComponent<Button>()!;

    public override bool Selected
    {
        get => selected;
        set
        {
            selected = value;
            if (Object.IsActive)
            {
                Apply(false);
            }
        }
    }

    public override void Initialize(Action<UITabBarElementBase> onClick)
    {
        this.onClick = onClick;
        // Starts at zero, which hides a badge that is set to hide when empty.
        if (optionalBadge.IsAlive())
        {
            optionalBadge.Count = 0;
        }
    }

    public void OnClick() => onClick?.Invoke(this);

    protected override void OnEnabled() => Apply(true);

    private void Apply(bool immediate)
    {
        // Looked up at first use, and again while none is found; without an animator only the
        // depth shows the selection.
        animator ??= Object.GetComponent<Animator>();
        animator?.SetBool(SelectedParameterName, selected);
        if (immediate)
        {
            // Starts the state at once instead of waiting for the parameter to take effect.
            animator?.Play(selected ? SelectedState : UnSelectedState);
        }

        if (tabDepth.IsAlive())
        {
            tabDepth.Selected = selected;
        }
    }
}
