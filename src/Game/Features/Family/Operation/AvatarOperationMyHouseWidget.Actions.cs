/*
 * Carries out what the player chooses for an avatar of the family: retiring, new clothes,
 * marriage, a friend's visit, a new name or a look at the future. Retiring and a friend's visit
 * first pass a check and a question, then run as a sequence through SequenceManager. A visit
 * closes the screens as soon as its sequence is started, whereas a retirement closes them when its
 * sequence has finished. The handlers read the avatar, the view and the friend's schedule that
 * Initialize and UpdateWidget have stored, so both must run before a press.
 */
using Marrowby.Engine;

namespace Marrowby;

// What happens at a press.
public partial class AvatarOperationMyHouseWidget
{
    /// <summary>So many stay to do the work.</summary>
    private const int fewestWorkers = 4;

    /// <summary>
    /// Kept so that a further press can tell whether the window is still open.
    /// </summary>
    private RetireConfirmWindow? retireConfirmWindow;
    private MarriageOfferView? marriageOfferView;

    public void OnRetireButtonClick()
    {
        var workers = AvatarManager.Instance.Workers;
        // The order matters: too few workers ends the matter before any window opens, and an open
        // confirm window stops a second one. A small family is asked once more by the butler
        // before ConfirmRetire.
        if (workers.Count < fewestWorkers)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("AvatarDetailView.Retire.Reject"));
        }
        else if (retireConfirmWindow.IsAlive())
        {
            return;
        }
        else if (!FamilySize.IsSmall)
        {
            ConfirmRetire();
        }
        else
        {
            AvatarConfirmWindow.GenerateYesNoAsButler(Localization.Get("AvatarDetailView.Retire.ButlerConfirm")).onOK = _ => ConfirmRetire();
        }
    }

    public void OnChangeClothesButtonClick()
    {
        if (!AvatarCare.MayChangeClothes(avatar))
        {
            return;
        }

        SoundManager.Instance.PlaySound("se_common_decide");
        // Cleared first, so that a change from an earlier visit isn't taken for a new one when the
        // player leaves the wardrobe without choosing.
        ChangedAvatar = null;
        var wardrobe = UIManager.Instance.GenerateUI<ChangeClothesView>();
        wardrobe.InitializeFromMyHouse(avatar, changed => ChangedAvatar = changed);
        view.Navigation!.BaseUI!.AddChild(wardrobe, true);
        view.Navigation.PushUI(wardrobe, true);
    }

    public void OnMarriageButtonClick() => UIManager.Instance.PresentUI<AvatarMarriageMenuView>(menu =>
    {
        menu.Initialize(marriageButton.Object, avatar);
        menu.OnToggledMarriageActivity = view.SwitchWidget.UpdateLookingPartnerIcon;
        menu.OnMarrigeOfferButton = Offer;
    });

    public void OnBringFriendButtonClick()
    {
        // Room can be made in two ways: the house can still grow, or some other worker could
        // retire who is neither gifted nor hesitating over a proposal. A missing house counts as
        // one that can't grow.
        if (!CanBringFriend())
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.ErrorMessage.MyHouseCapacityOver"));
            return;
        }

        // Held in a local, because UpdateWidget may replace the field while the question is open.
        // The answer then still concerns the friend who was asked about.
        var schedule = npcSpouseSchedule!;
        var question = AvatarConfirmWindow.GenerateAsButler(
            Localization.Get("BringFriendWindow.ConfirmOpenDialog.Message"),
            Localization.Get("BringFriendWindow.ConfirmOpenDialog.OK"),
            Localization.Get("BringFriendWindow.ConfirmOpenDialog.Cancel"));
        question.OnDisappeared = () =>
        {
            // This runs however the question ends, so the answer is checked here. The widget may
            // also have been destroyed in the meantime, and BringFriend needs its view.
            if (question.IsOK && !IsDestroyed)
            {
                BringFriend(schedule);
            }
        };
    }

    public void OnNameChangeButtonClick() => AvatarCare.NameChange(avatar, this, () => view.NavigationBar?.UpdateView());

    public void OnFutureButtonClick() => AvatarCare.ShowFuture(avatar);

    /// <summary>While a friend still waits, the player returns to the list of the family.</summary>
    private static void ReturnToFamily()
    {
        if (Game.User.NpcSpouseSchedules.Exists(static schedule => schedule.IsVisible))
        {
            UIManager.Instance.PresentUI<AvatarListWindow>();
        }
    }

    private void BringFriend(NpcSpouseScheduleModel schedule)
    {
        SequenceManager.Instance.Generate<SequenceBringFriend>().Initialize(schedule);

        // The queue only calls what has a living owner, and this page is gone by then.
        SequenceManager.Instance.StartSequence(static () => ReturnToFamily());
        view.CloseNavigationUI();
    }

    private void Offer()
    {
        // A second press while the offers are open must not push the same page twice.
        if (!marriageOfferView.IsAlive())
        {
            marriageOfferView = view.Navigation!.Push<MarriageOfferView>();
            marriageOfferView.Initialize(avatar);
        }
    }

    private void ConfirmRetire()
    {
        retireConfirmWindow = UIManager.Instance.PresentUI<RetireConfirmWindow>();
        retireConfirmWindow.ReceiveSettings(avatar);
        retireConfirmWindow.onRetire = OnRetire;
        retireConfirmWindow.onRetireHead = OnRetireHead;
    }

    private void OnRetire(RetireConfirmWindow window)
    {
        window.Close();
        var sequence = SequenceManager.Instance.Generate<SequenceRetire>();
        sequence.SetParameters(avatar);
        // Set before StartSequence, so that the end of the sequence can't be missed.
        sequence.onSequenceFinish = CloseScreens;
        SequenceManager.Instance.StartSequence();
    }

    private void OnRetireHead(RetireConfirmWindow window)
    {
        window.Close();
        var sequence = SequenceManager.Instance.Generate<SequenceRetireHead>();
        // The head's sequence also gets the avatar's offers, selected at this moment, and the
        // navigation.
        sequence.SetParameters(avatar, Offers, view.Navigation!);
        sequence.onSequenceFinish = CloseScreens;
        SequenceManager.Instance.StartSequence();
    }

    /// <summary>An avatar that has left can't be shown any more.</summary>
    private void CloseScreens()
    {
        // The sequence may outlast this widget, and then there is no screen left to close.
        if (!IsDestroyed)
        {
            view.CloseNavigationUI();
        }
    }

    /// <summary>There is room, or room can be made.</summary>
    private bool CanBringFriend() =>
        !AvatarManager.Instance.IsCapacityOver
        || FacilityManager.Instance.MyHouse is { IsExpandable: true }
        || AvatarManager.Instance.Workers.Exists(worker => worker.id != avatar.id && worker.CanRetire && !Game.User.Proposals.Hesitant(worker) && !Game.User.GiftedAction.IsGiftedAvatar(worker));
}
