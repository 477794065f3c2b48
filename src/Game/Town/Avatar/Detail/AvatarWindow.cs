namespace Marrowby;

/// <summary>Shows an avatar over the screen that is open.</summary>
public class AvatarWindow : WindowUI
{
    private AvatarWidgetView view = null!;
    private Action<AvatarWidgetView>? onStart;

    /// <summary>The callback chooses what the view is about, as soon as it is there.</summary>
    public static AvatarWindow Present(Action<AvatarWidgetView> onStart) =>
        UIManager.Instance.PresentUI<AvatarWindow>(window => window.Initialize(onStart, null));

    public void Initialize(Action<AvatarWidgetView> onStart, UITheme? windowTheme)
    {
        this.onStart = onStart;
        Theme = windowTheme;
        view = UIManager.Instance.GenerateUI<AvatarWidgetView>();
        SetRootUI(view);
    }

    protected override bool AsksBeforeClosing => ConfirmClose;

    protected override void OnStarted() => onStart?.Invoke(view);
}
