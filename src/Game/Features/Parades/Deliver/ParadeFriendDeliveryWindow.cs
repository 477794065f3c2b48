/*
 * Loads the deliveries of friends when the window starts and makes one row for each. A loading
 * icon fills the wait; CreateItems then shows either the rows or the message for an empty list.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What friends have brought to the player's noble. Whatever it shows counts as read.</summary>
public class ParadeFriendDeliveryWindow : WindowUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    [Authored]
    private SceneObject emptyMessageLabel = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconRoot);
        ParadeNobleDeliverySummaryModel.FriendDeliveries().AddTo(this).Done(deliveries =>
        {
            loadingIcon.Destroy();
            CreateItems(deliveries);
        });
    }

    private void CreateItems(List<ParadeNobleDeliverySummaryModel> models)
    {
        emptyMessageLabel.SetActive(models.Count == 0);
        foreach (var delivery in models)
        {
            // The row is filled before Read, because its new sign depends on IsRead; the other way
            // round, a fresh delivery would not look new.
            itemPrefab.InstantiateTo<ParadeFriendDeliveryItem>(grid.Object).Initialize(delivery);
            delivery.Read();
        }

        // Laid out once, after the last row is there.
        grid.Reposition();
    }
}

/// <summary>
/// One row of the list. It takes the values once and doesn't follow later changes, so the new sign
/// stays visible after the delivery is marked as read.
/// </summary>
public class ParadeFriendDeliveryItem : Component
{
    [Authored]
    private Label friendNameLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private SceneObject newIcon = null!;

    public void Initialize(ParadeNobleDeliverySummaryModel delivery)
    {
        friendNameLabel.Text = UserDecorator.FamilyName(delivery.Friend.Nickname);
        amountLabel.Text = string.Format(Localization.Get("ParadeReception.FriendDelivaryAmount"), delivery.DeliveredAmount);
        newIcon.SetActive(!delivery.IsRead);
    }
}
