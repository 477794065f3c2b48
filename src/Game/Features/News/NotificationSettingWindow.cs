/*
 * Edits a working copy of the player's notification settings. Initialize takes the copy and
 * UpdateView builds the controls from it; their callbacks write each change back into it.
 * Game.User.notification isn't touched by these edits, so UpdateResetButton can compare the two.
 * Closing sends the copy to be saved.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Which notices the player wants, and when. Leaving saves; there is no other way out.</summary>
public class NotificationSettingWindow : WindowUI
{
    [Authored("One kind of notice.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Brings back what is saved.")]
    private Button resetButton = null!;

    [Authored("The silent hours.")]
    private NotificationSettingTime settingTime = null!;

    [Authored("Holds the kinds.")]
    private Grid itemGrid = null!;

    private readonly List<NotificationSettingItem> listItems = [];
    private NotificationModel notification = null!;

    public void Initialize()
    {
        notification = new NotificationModel(Game.User.notification);
        UpdateView();
    }

    public void UpdateView()
    {
        settingTime.Initialize(notification);
        settingTime.onChange = OnChangeTime;
        Util.DeleteAllChildren(itemGrid.Object);
        listItems.Clear();
        // TypeCount is the end and gets no row; the kinds must have consecutive values from
        // Information on.
        for (var type = NotificationModel.Type.Information; type < NotificationModel.Type.TypeCount; type++)
        {
            var item = itemPrefab.InstantiateTo<NotificationSettingItem>(itemGrid.Object);
            // Four digits keep the names in the order of the kinds when sorted as text: 0002 comes
            // before 0010, whereas 10 would come before 2.
            item.Object.Name = $"{(int)type:D4}_{item.Object.Name}";
            item.Initialize(type, NotificationDecorator.SettingTitleText(type), notification.Check(type));
            // Attached after Initialize, so that setting the first value isn't reported as a
            // change by the player.
            item.onToggle = OnToggleNortification;
            listItems.Add(item);
        }

        itemGrid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>
    /// Takes over only the three silent values. The widget's copy dates from its Initialize, so its
    /// kinds may be older than the toggles here.
    /// </summary>
    public void OnChangeTime(NotificationModel changed)
    {
        (notification.SilentFlg, notification.SilentStartHour, notification.SilentEndHour) =
            (changed.SilentFlg, changed.SilentStartHour, changed.SilentEndHour);
        UpdateResetButton();
    }

    public void OnToggleNortification(NotificationModel.Type type, bool value)
    {
        notification.Set(type, value);
        UpdateResetButton();
    }

    /// <summary>
    /// Works through the toggles, whose change callbacks bring the values into the working copy.
    /// </summary>
    public void OnAllOnButton() => listItems.ForEach(static item => item.SetCheckBoxEnable(true));

    public void OnAllOffButton() => listItems.ForEach(static item => item.SetCheckBoxEnable(false));

    public void OnResetButton() =>
        ConfirmWindow.GenerateYesNo(Localization.Get("NotificationSettingWindow.Confirm.Reset")).onOK = _ =>
        {
            Initialize();
            // Needed because Initialize rebuilds the controls but leaves the reset button alone.
            UpdateResetButton();
        };

    protected override bool AsksBeforeClosing => true;

    /// <summary>
    /// If the player declines, nothing is sent and the window stays. Otherwise it closes only in
    /// Done, after the update has succeeded and the local notifications follow the new settings.
    /// </summary>
    public override void OnCloseButtonClicked() => ConfirmWindow.Generate(
        Localization.Get("NotificationSettingWindow.Close"),
        Localization.Get("NotificationSettingWindow.Close.OK"),
        Localization.Get("NotificationSettingWindow.Close.NO")).onOK =
        _ => Game.User.UpdateNotification(notification).WithLock(UIManager.LockType.Normal).AddTo(this).Done(_ =>
        {
            LocalNotificationManager.FollowSettings();
            base.OnCloseButtonClicked();
        });

    private void UpdateResetButton()
    {
        var saved = Game.User.notification;
        // Enabled if the silent settings or any kind differ from what is saved; switching a kind
        // off and on again disables it once more.
        resetButton.Enabled = !(notification.EqualsSilentSettings(saved) && notification.EqualsAllTypes(saved));
    }
}
