/*
 * Lets the player switch the silent hours on and choose their start and end. Initialize copies the
 * settings, and every edit changes only that copy. Changed then hands it to onChange and draws it
 * again. The listener gets the same object each time until the next Initialize, so it should take
 * the values rather than keep the object.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The hours in which nothing is announced.</summary>
public class NotificationSettingTime : Component
{
    /// <summary>
    /// The list offers 0 to 23; 24 itself is left out.
    /// </summary>
    private const int hours = 24;

    [Authored]
    private Button fromButton = null!;

    [Authored]
    private Button toButton = null!;

    [Authored]
    private Label fromLabel = null!;

    [Authored]
    private Label toLabel = null!;

    [Authored("Shown while the hours count.")]
    private SceneObject checkBox = null!;

    private NotificationModel notification = null!;

    /// <summary>Gets this widget's own copy of the settings after each change.</summary>
    public Action<NotificationModel>? onChange { get; set; }

    public void Initialize(NotificationModel notification)
    {
        this.notification = new NotificationModel(notification);
        UpdateView();
    }

    public void OnSwitchSetting()
    {
        notification.SilentFlg = !notification.SilentFlg;
        Changed();
    }

    /// <summary>
    /// The chosen hour is written to whichever copy is current at the time of the choice, not to
    /// the one from when the list opened.
    /// </summary>
    public void OnFromLabelButton() => ChooseHour(fromLabel, hour => notification.SilentStartHour = hour);

    public void OnToLabelButton() => ChooseHour(toLabel, hour => notification.SilentEndHour = hour);

    private static string TextOf(int hour) => string.Format(Localization.Get("NotificationSettingTime.Lable.Format"), hour);

    private void ChooseHour(Label place, Action<int> set)
    {
        var list = UIManager.Instance.GenerateUI<DropDownList>();
        list.Initialize(place.Object.Position);
        for (var hour = 0; hour < hours; hour++)
        {
            list.AddItem(hour, TextOf(hour));
        }

        // The entry's value is the hour itself, so it can be stored without conversion.
        list.onSelectValue = hour =>
        {
            set(hour);
            Changed();
        };
        list.Open();
        list.ResetPosition();
        Object.Own(list);
    }

    private void Changed()
    {
        onChange?.Invoke(notification);
        UpdateView();
    }

    private void UpdateView()
    {
        fromLabel.Text = TextOf(notification.SilentStartHour);
        toLabel.Text = TextOf(notification.SilentEndHour);
        // While the silent hours are off, both hours remain visible but can't be changed.
        fromButton.Enabled = toButton.Enabled = notification.SilentFlg;
        checkBox.SetActive(notification.SilentFlg);
    }
}
