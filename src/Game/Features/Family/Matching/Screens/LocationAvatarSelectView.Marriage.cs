/*
 * Carries a marriage attempt from the player's confirmation to its outcome, and then starts the
 * next attempt with the same partner. The path runs from OnMarriageButton through the propose
 * window to EvaluateProposeResult and, after a hesitation, through a retry, until a success or
 * fail sequence plays. The window of the current step sits in stepWindow, and CloseStep has to run
 * before another takes its place. ShowOutcome raises isShowingOutcome, BeginAgain lowers it, and
 * in between OnTheyLeft does nothing. The steps rely on selector and them, which Initialize sets.
 */
using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// From the two choices to the wedding.
public partial class LocationAvatarSelectView
{
    private const string texts = "LocationAvatarSelectView.";
    /// <summary>
    /// Prefix for the butler's messages and for the refusal that the sender is told of; the other
    /// texts of the attempt use the prefix above.
    /// </summary>
    private const string butlerTexts = "LocationMatchingAvatarSelectView.";

    private const float fadeSeconds = 0.16f;

    /// <summary>The window shown while the attempt goes on. It closes when the other player withdraws the confirmation.</summary>
    private WindowUI? stepWindow;
    /// <summary>
    /// Holds the last outcome and isn't cleared when a new attempt begins, so a partner who leaves
    /// after a wedding is still reported with the wedding's text.
    /// </summary>
    private bool proposalSuccess;

    /// <summary>A wedding or a refusal is being shown.</summary>
    private bool isShowingOutcome;

    /// <summary>
    /// The badge and the wait panel come before Confirm, because its answer closes whatever
    /// stepWindow holds and then opens the propose window.
    /// </summary>
    public void OnMarriageButton()
    {
        if (!RelationValidation())
        {
            return;
        }

        Mine.SetConfirmed();
        var panel = UIManager.Instance.PresentUI<LocationWaitPanel>();
        (stepWindow, panel.onCancel) = (panel, Withdraw);
        selector.Confirm().Done(_ =>
        {
            CloseStep();
            OpenProposeConfirmWindow();
        });
    }

    /// <summary>False, after the player has been told why, when the two can't marry.</summary>
    private bool RelationValidation()
    {
        // The order decides which reason is told when several apply. A missing choice comes first,
        // since the windows below need the player's avatar. If the other has not chosen yet, both
        // relations are Normal and don't stop the player.
        if (Mine.Avatar is not { } own)
        {
            ConfirmWindow.GenerateOK(Localization.Get(texts + "NotSelect"));
        }
        else if (MyRelation == Relation.Hate)
        {
            OpenReceiverHateWindow(own);
        }
        else if (MyRelation == Relation.SameGender)
        {
            OpenSameGenderWindow(own);
        }
        else if (selector.IsSender && own.costume.IsTop)
        {
            // Asked of the sender alone, since it is the sender's avatar that moves to the other
            // family.
            OpenTopCostumeWindow();
        }
        else if (TheirRelation == Relation.Hate)
        {
            // Reached on the sender's side: TheirRelation can be Hate just when this player is the
            // sender. The receiver meets the same dislike earlier, as MyRelation.
            OpenSenderHateWindow(own);
        }
        else
        {
            return true;
        }

        return false;
    }

    private static void OpenReceiverHateWindow(AvatarModel own) => Courtship.Comment(own, texts + "Hate.Comment", texts + "Hate.Text", Courtship.Hate);

    /// <summary>
    /// The comment depends on the avatar's gender: for Male the key is
    /// "LocationAvatarSelectView.SameGender.Male.Comment". The text below it is shared by both.
    /// </summary>
    private static void OpenSameGenderWindow(AvatarModel own) =>
        Courtship.Comment(own, $"{texts}SameGender.{own.gender}.Comment", texts + "SameGender.Text", new(AnimationRequest.idleTag));

    /// <summary>Robes of honour don't leave the family.</summary>
    private static void OpenTopCostumeWindow() => ButlerMessagePopup.Generate(
        Localization.Get(butlerTexts + "TopCostume.ButlerMessage"), null, Localization.Get(butlerTexts + "TopCostume.ButlerMessage.Supplement"));

    private static void OpenSenderHateWindow(AvatarModel own) =>
        AvatarConfirmWindow.GenerateOK(Localization.Get(butlerTexts + "Sender.Hate.Message"), own, new(AnimationRequest.unskillful));

    private void OpenProposeConfirmWindow()
    {
        var window = ProposeApproachWindow.Present("AvatarListProposeWindow", sendingAvatarPlaceHolder.Avatar!, receivingAvatarPlaceHolder.Avatar!).SetLocationMatchingView();
        (stepWindow, window.onCancel) = (window, _ => Withdraw());
        window.onOK = _ =>
        {
            // Checked a second time, because the other's choice is still listened to while this
            // window is open and may have changed the relation since the button was pressed.
            if (!RelationValidation())
            {
                Withdraw();
                return;
            }

            // The server may be holding the wedding already, so the player's word stands from here on.
            window.SwitchLocationMatchingWait();
            window.disableBackButton = true;
            // A failure closes the window and clears both badges, so the players have to confirm
            // again. On success the window goes first, because the next step stores its own in
            // stepWindow.
            selector.Propose().Fail(_ => EndStep()).Conflict(HandleProposalConflict).Done(proposal =>
            {
                CloseStep();
                EvaluateProposeResult(proposal);
            });
        };
    }

    /// <summary>
    /// A refused proposal splits the two sides: the sender waits for the receiver's decision, while
    /// the receiver picks a ring for another try or gives up. Both meet again in
    /// EvaluateRetryResult.
    /// </summary>
    private void EvaluateProposeResult(LocationMatchingProposalModel proposal)
    {
        if (proposal.IsSuccessful)
        {
            TriggerProposeSuccessEvent(proposal);
        }
        else if (selector.IsSender)
        {
            OpenHesitantWaitWindow(proposal);
        }
        else
        {
            HesitantFlow(proposal);
        }
    }

    private void OpenHesitantWaitWindow(LocationMatchingProposalModel proposal)
    {
        var window = UIManager.Instance.PresentUI<LocationAvatarSelectHesitantWaitWindow>();
        window.Initialize(Mine.Avatar!);
        stepWindow = window;
        selector.WaitForRetry().Done(result => EvaluateRetryResult(proposal, result));
    }

    /// <summary>
    /// The price follows from the compatibility of this proposal and is fixed here, so the amount
    /// shown is also the amount handed to apply. The plain ring passes no payment, which Retry
    /// turns into false for the server.
    /// </summary>
    private void HesitantFlow(LocationMatchingProposalModel proposal)
    {
        var (window, price) = (UIManager.Instance.PresentUI<LocationAvatarSelectRingWindow>(), CrystalCalculator.ProposalRetry(proposal.Compatibility));
        window.Initialize(price);
        stepWindow = window;
        window.onRing = () => Retry(null);
        window.onExpensiveRing = apply => Retry(() => apply(price, Vector3.Zero));
        window.onCancel = () => selector.CancelRetry(proposal).WithLock(UIManager.LockType.Normal).Done(_ => EndStep());

        void Retry(Action? pay)
        {
            // Without this the countdown could run out during the request, and its end would press
            // cancel and call CancelRetry for the same proposal.
            window.StopCountdown();
            selector.Retry(proposal, pay is not null).WithLock(UIManager.LockType.Normal).Fail(_ => EndStep()).Conflict(HandleProposalConflict).Done(result =>
            {
                // The payment is applied once the request has gone through, whether or not the
                // retry won the other over; a failed request doesn't get here. It comes before
                // EvaluateRetryResult, which closes the ring window.
                pay?.Invoke();
                EvaluateRetryResult(proposal, result);
            });
        }
    }

    private void EvaluateRetryResult(LocationMatchingProposalModel proposal, bool result)
    {
        CloseStep();
        if (result)
        {
            TriggerProposeSuccessEvent(proposal);
        }
        else
        {
            TriggerProposeFailEvent();
        }
    }

    private void TriggerProposeSuccessEvent(LocationMatchingProposalModel proposal)
    {
        // The proposal runs against the direction of the move: from is the receiver's avatar and
        // to is the sender's. That is why the sender is given the To rewards and the receiver the
        // From rewards.
        var (from, to) = (receivingAvatarPlaceHolder.Avatar!, sendingAvatarPlaceHolder.Avatar!);
        if (selector.IsSender)
        {
            SequenceManager.Instance.Generate<SequenceLocationMarry>().Initialize(from, to, proposal.ToRewardRankPoint, proposal.RouletteTicketForToUser, them.IsFirstTime);
        }
        else
        {
            SequenceManager.Instance.Generate<SequenceLocationMarriageSuccess>()
                .Initialize(from, to, proposal.FromRewardRankPoint, proposal.RouletteTicketForFromUser, them.IsFirstTime);
        }

        // Comes after both sequences have been given IsFirstTime, so that the celebration is set
        // up with the value from before this wedding.
        them.DidCompleteFirstTime();
        ShowOutcome(isSuccess: true);
    }

    private void TriggerProposeFailEvent()
    {
        SequenceManager.Instance.Generate<SequenceMarriageFail>().Initialize(receivingAvatarPlaceHolder.Avatar!, sendingAvatarPlaceHolder.Avatar!, null);
        ShowOutcome(isSuccess: false);
    }

    /// <summary>
    /// The flags are set before the sequence starts, so that a partner who leaves during it doesn't
    /// close the show. Reload follows when the sequence is over.
    /// </summary>
    private void ShowOutcome(bool isSuccess)
    {
        (proposalSuccess, isShowingOutcome) = (isSuccess, true);
        StartRoutine(FadeWindow(to: 0));
        SequenceManager.Instance.StartSequence(Reload);
    }

    /// <summary>The couple is seen in the celebration, and not once more through it.</summary>
    private IEnumerator FadeWindow(float to)
    {
        var panel = Navigation!.BaseUI!.MainPanel!;
        // Starts from the present alpha. With frames of 0.05 seconds, a fade from 1 to 0 passes 1,
        // 0.6875, 0.375 and 0.0625.
        for (var (from, passed) = (panel.Alpha, 0f); passed < fadeSeconds; passed += FrameClock.Delta)
        {
            panel.Alpha = float.Lerp(from, to, passed / fadeSeconds);
            yield return null;
        }

        // The loop stops short of the goal, so the exact end value is set here.
        panel.Alpha = to;
    }

    private void HandleProposalConflict(string message) => Courtship.ShowConflict(Mine.Avatar!, message);

    /// <summary>Families that are related now hear from the butler that they can become friends.</summary>
    private void Reload()
    {
        if (proposalSuccess && them.FriendCategory != FriendCategory.Game)
        {
            // BeginAgain waits for the butler's window to go, and until then a leaving partner is
            // still held back.
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get(butlerTexts + "Relation.ButlerMessage")).OnDisappeared = BeginAgain;
        }
        else
        {
            BeginAgain();
        }
    }

    private void BeginAgain()
    {
        // Lowered first, because OnTheyLeft, which may be called below, does nothing while it is
        // set.
        isShowingOutcome = false;
        if (AlreadyDestroyed())
        {
            return;
        }

        // Counted afresh, since myAvatarCandidates still holds the list from before the outcome.
        if (FindCandidates().Count == 0)
        {
            // Nobody of the family is left to marry: the town is what the player wants to see now.
            UIManager.Instance.CloseAllUI();
        }
        else if (selector.IsRoomConnected)
        {
            // The next model is built from the old selector before Initialize clears the attempt
            // and disposes of the old one. The fade then brings back the panel that ShowOutcome
            // had hidden.
            Initialize(new LocationMatchingAvatarSelectModel(them, selector), them);
            StartRoutine(FadeWindow(to: 1));
        }
        else
        {
            // Makes up for a departure that was passed over while the outcome was showing.
            OnTheyLeft();
        }
    }

    /// <summary>A wedding is seen to its end first.</summary>
    private void OnTheyLeft()
    {
        if (!isShowingOutcome)
        {
            // Closing comes before the message, which would otherwise be closed along with the
            // rest.
            UIManager.Instance.CloseAllUI();
            LocationSearchMatchingView.EndWith(proposalSuccess ? "LocationMatching.Socket.LeftAfterWedding" : "LocationMatching.Socket.ClosedByThem");
        }
    }

    /// <summary>The step that the player was waiting for won't come. The other's confirmation is void, so it has to be given again.</summary>
    private void OnTheyDisconfirmed() => EndStep();

    /// <summary>
    /// For the player's own retreat: the selector is told as well. EndStep alone serves where the
    /// other has withdrawn or a request has failed.
    /// </summary>
    private void Withdraw()
    {
        EndStep();
        selector.Disconfirm();
    }

    private void EndStep()
    {
        CloseStep();
        ResetAvatarConfirmationBadge();
    }

    /// <summary>Also a window that is still opening goes.</summary>
    private void CloseStep()
    {
        if (stepWindow.Alive() is { Navigation: { } stack } window)
        {
            // The window leaves the stack before it closes. With no living window on a stack
            // nothing is closed, so a repeated call does no harm.
            stack.RemoveUI(window);
            window.Close();
        }

        stepWindow = null;
    }

    private void ResetAvatarConfirmationBadge()
    {
        Mine.UnsetConfirmed();
        Theirs.UnsetConfirmed();
    }
}
