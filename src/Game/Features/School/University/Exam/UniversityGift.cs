/*
 * Lists the wishes of one examinee and sends gifts or requests for another wish to the server.
 * SetAvatar picks the entry and loads the wishes of all examinees once; UpdateGifts then filters
 * them by entry and rebuilds the grid. OnChange and OnGift act on the chosen wish, and both go
 * through Send, which holds back the update runner, pays after success and passes the outcome to
 * AfterGiftAction. Tell finally lets the runner go on and informs the page.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What an examinee wishes for. A gift helps to concentrate; asking for another wish tires.</summary>
public class UniversityGift : Component
{
    [Authored("A wish.")]
    private Prefab universityGiftItemPrefab = null!;

    [Authored("Holds them.")]
    private Container giftGrid = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject giftLoading = null!;

    [Authored]
    private Button changeButton = null!;

    [Authored]
    private Button giftButton = null!;

    [Authored("What a gift brings.")]
    private Label recoverConcentrationLabel = null!;

    [Authored("Holds wishes and buttons.")]
    private SceneObject giftsObject = null!;

    [Authored("Shown in its place once the doors have closed.")]
    private SceneObject aggregateObject = null!;

    [Authored]
    private UniversityUpdateRunner updateRunner = null!;

    private readonly List<UniversityGiftItem> itemList = [];
    private AvatarModel selectAvatar = null!;
    private UniversityModel universityModel = null!;
    private UniversityEntryModel universityEntry = null!;
    /// <summary>
    /// Null while nothing is chosen, which is the state after every rebuild of the grid.
    /// </summary>
    private UniversityGiftModel? currentSelectGift;

    /// <summary>Those of all examinees; none until the server has told them.</summary>
    private List<UniversityGiftModel>? gifts;

    /// <summary>Gets the change of the concentration, and what else has risen.</summary>
    public Action<int, UniversityEntryModel.GiftUpdate.IncreasedStatuses?>? onGiftUpdate { get; set; }

    public void SetAvatar(AvatarModel avatar, UniversityModel university, bool isOpen)
    {
        (selectAvatar, universityModel, universityEntry) = (avatar, university, university.EntryOf(avatar));
        GiftEnabled(isOpen);
        UpdateGifts();
        // The loading icon is a child of giftLoading, so a child there means that a request is
        // under way and no second one is started. Once loaded, the list is kept and other avatars
        // are served from it.
        if (isOpen && gifts is null && giftLoading.ChildCount == 0)
        {
            LoadGift();
        }
    }

    public void OnChange()
    {
        if (currentSelectGift is { } gift)
        {
            // The wish is captured when the dialog opens, so choosing another one meanwhile
            // doesn't alter what is sent.
            ConfirmWindow.GenerateYesNo(Localization.Get("UniversityGift.ChangeGift.Confirm.Message")).onOK = _ => Send(universityEntry.ChangeGift(gift), null);
        }
    }

    public void OnGift()
    {
        if (currentSelectGift is not { } gift)
        {
            return;
        }

        var item = Game.User.Items.FindByMstID(gift.mstItemId);
        // A full concentration is checked before the stock, so that the player isn't offered to
        // pay crystals for a gift that can't help.
        if (universityModel.IsMaxCurrentConcentration(universityEntry))
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("UniversityGift.Concentration.Max"));
        }
        else if (item.amount > 0)
        {
            // The stock is lowered only after the server has accepted, and the event points follow
            // after that.
            Send(universityEntry.Gift(gift), () => item.DecreaseAmount(1)).Done(_ => TryAddGiftedPoint(item));
        }
        else
        {
            var dialog = ShortageItemDialog.Generate(
                Localization.Get("ShortageItemDialog.Notice"), Localization.Get("OrderBoardWindow.ShortageItemDialog.OK"),
                Localization.Get("OrderBoardWindow.ShortageItemDialog.Cancel"), new Dictionary<ItemModel, int> { [item] = 1 });
            // The crystal amount is read from the dialog when the answer arrives. On a conflict
            // the dialog is closed, if it still exists.
            dialog.onUseCrystal = apply => Send(universityEntry.GiftWithCrystal(gift), () => apply(dialog.NeedCrystalAmount, Vector3.Zero))
                .Done(_ => TryAddGiftedPoint(item))
                .Conflict(_ => dialog.Alive()?.Close());
        }
    }

    private void GiftEnabled(bool enabled)
    {
        giftsObject.SetActive(enabled);
        aggregateObject.SetActive(!enabled);
    }

    private void LoadGift()
    {
        var icon = LoadingIcon.InstantiateTo(giftLoading);
        // The redraw uses the entry that is current when the answer arrives, so changing the
        // avatar while loading shows the right wishes.
        UniversityGiftModel.Index().AddTo(this).Done(all =>
        {
            gifts = all;
            icon.Destroy();
            UpdateGifts();
        });
    }

    private void TryAddGiftedPoint(ItemModel item)
    {
        if (EvtGifted.Exist)
        {
            IngameController.Gifted?.TryAddPoint(selectAvatar, EvtGifted.Current.PointForUniversityGift(item, 1), Vector3.Zero);
        }
    }

    private void UpdateGifts()
    {
        UpdateRecoverConcentrationLabel();
        // Objects and list are emptied together, because OnSelect goes through itemList and would
        // otherwise reach deleted items.
        Util.DeleteAllChildren(giftGrid.Object);
        itemList.Clear();
        // Until the wishes are loaded the list is null and the grid simply stays empty.
        foreach (var gift in gifts?.FindAll(gift => gift.universityEntryId == universityEntry.id) ?? [])
        {
            var item = universityGiftItemPrefab.InstantiateTo<UniversityGiftItem>(giftGrid.Object);
            item.Object.Name = $"Gift_{itemList.Count}";
            item.Initialize(universityEntry, gift);
            // Compared at the moment of the tap: tapping the chosen wish again clears the choice.
            item.onTap = () => OnSelect(gift == currentSelectGift ? null : gift);
            itemList.Add(item);
        }

        giftGrid.Reposition();
        // Drops a choice that may belong to the previous grid and disables both buttons until the
        // next tap.
        OnSelect(null);
    }

    private void UpdateRecoverConcentrationLabel() => recoverConcentrationLabel.Text =
        string.Format(Localization.Get("UniversityGift.Recover.Concentration.Value"), selectAvatar.ability.RecoverConcentration);

    private void OnSelect(UniversityGiftModel? gift)
    {
        currentSelectGift = gift;
        itemList.ForEach(item => item.SetCheckFrame(item.Gift == gift));
        changeButton.Enabled = giftButton.Enabled = gift is not null;
    }

    /// <summary>
    /// Pending is set before waiting for the answer and must be cleared on every outcome: Fail does
    /// it for errors, Tell for success. A flag left set would stop the runner from asking for new
    /// numbers.
    /// </summary>
    private Promise<UniversityEntryModel.GiftUpdate> Send(Promise<UniversityEntryModel.GiftUpdate> request, Action? pay)
    {
        updateRunner.Pending = true;
        return request.WithLock(UIManager.LockType.Normal).AddTo(this)
            .Fail(_ => updateRunner.Pending = false)
            .ToldIfRefused()
            .Done(update =>
            {
                // Paying comes first, because AfterGiftAction rebuilds the items, which print the
                // stock that is left.
                pay?.Invoke();
                AfterGiftAction(update);
            });
    }

    private void AfterGiftAction(UniversityEntryModel.GiftUpdate update)
    {
        // After a loss, Tell waits until the complaint is closed, so the runner stays held back
        // that long; the grid below is rebuilt at once in either case.
        if (update.diff < 0)
        {
            // It would cover the loss, which is shown when it has gone.
            var complaint = UIManager.Instance.PresentUI<AvatarCommentWindow>();
            complaint.Initialize(
                selectAvatar, Localization.Get("UniversityGift.Concentration.Down.Dialog.AvatarMessage"),
                Localization.Get("UniversityGift.Concentration.Down.Dialog.Message"), AnimationRequest.Avatar.Tired(""));
            complaint.onClose = () => this.Alive()?.Tell(update);
        }
        else
        {
            Tell(update);
        }

        UpdateGifts();
    }

    /// <summary>
    /// Clears Pending before the callback, so the runner is free again whatever the listener does.
    /// </summary>
    private void Tell(UniversityEntryModel.GiftUpdate update)
    {
        updateRunner.Pending = false;
        onGiftUpdate?.Invoke(update.diff, update.increasedStatus);
    }
}
