using Marrowby.Engine;

namespace Marrowby;

/// <summary>One kind of notice, on or off.</summary>
public class NotificationSettingItem : Component
{
    [Authored]
    private Label label = null!;

    [Authored]
    private Toggle toggle = null!;

    private NotificationModel.Type type;

    /// <summary>Hears of every change, by a tap or by code.</summary>
    public Action<NotificationModel.Type, bool>? onToggle { get; set; }

    public void Initialize(NotificationModel.Type type, string title, bool initCheck)
    {
        this.type = type;
        label.Text = title;
        SetCheckBoxEnable(initCheck);
    }

    public void SetCheckBoxEnable(bool flag) => toggle.Value = flag;

    public void OnToggleChange() => onToggle?.Invoke(type, toggle.Value);
}
