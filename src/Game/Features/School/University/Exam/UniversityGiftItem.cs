/*
 * Shows one wish with its item, name and stock, or a countdown while the wish isn't enabled yet.
 * Initialize fills it and starts the timer only for a resting wish. Taps go out through onTap to
 * UniversityGift, which decides on the choice and returns it through SetCheckFrame.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One wish of an examinee, or the time until there is a new one.</summary>
public class UniversityGiftItem : Component
{
    [Authored("Shown while it is chosen.")]
    private SceneObject checkFrame = null!;

    [Authored("Shown while it can be given.")]
    private SceneObject activatingObj = null!;

    [Authored]
    private InventoryItem inventoryItem = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored("Shown while it rests.")]
    private InnerUIRemainingTime remainingTime = null!;

    private readonly RemainingCounter counter = new();
    private UniversityEntryModel entry = null!;

    public UniversityGiftModel Gift { get; private set; } = null!;

    public Action? onTap { get; set; }

    public void Initialize(UniversityEntryModel entryModel, UniversityGiftModel giftModel)
    {
        (entry, Gift) = (entryModel, giftModel);
        var item = Game.User.Items.FindByMstID(Gift.mstItemId);
        inventoryItem.Initialize(item);
        // One piece is needed. A stock of 0 gives "[FF7A70]0[-]/1", a stock of 3 gives
        // "[FFFFFF]3[-]/1".
        inventoryItem.SetAmountLabelText($"[{(item.amount < 1 ? "FF7A70" : "FFFFFF")}]{item.amount}[-]/1");
        nameLabel.Text = item.Mst!.Name;
        ShowResting(!Gift.IsEnable);
        if (!Gift.IsEnable)
        {
            SetRemainingTimer();
        }
    }

    public void SetCheckFrame(bool isChosen) => checkFrame.SetActive(isChosen);

    public void OnTap() => onTap?.Invoke();

    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(counter);

    private void ShowResting(bool rests)
    {
        activatingObj.SetActive(!rests);
        remainingTime.Object.SetActive(rests);
    }

    private void SetRemainingTimer()
    {
        // A resting wish must have a redrewAt; reading Value from null would throw.
        counter.Initialize(Gift.redrewAt!.Value, Gift.enabledAt);
        // Running out only switches what is shown; the wish itself isn't changed here.
        counter.OnCompleted = () => ShowResting(false);
        RemainingTimeExecuter.StartTimer(counter);
        remainingTime.Initialize(counter);
        // The price is applied only after the server has enabled the wish.
        remainingTime.OnCrystalUsed = (price, apply) => entry.ActivateGift(Gift).WithLock(UIManager.LockType.Normal)
            .Done(_ => apply(price, Vector3.Zero))
            .Conflict(static message =>
            {
                // Closing comes before the message, which would otherwise be closed with the rest.
                UIManager.Instance.CloseAllUI();
                ConfirmWindow.GenerateOK(message);
            });
    }
}
