/*
 * Sells the player a round of marriage candidates for one unmarried avatar of the family.
 * OpenAvatarMenu lets the player pick the avatar, GenerateUseCrystalWindow asks for the price, and
 * ExecUseCrystal requests the candidates and shows them. An avatar with a proposal already sent
 * takes a detour first: the proposals are reloaded and WarnOfProposal decides whether buying still
 * makes sense. The two window fields guard against opening a second copy, and the crystal window's
 * field also lets a conflict close it.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// For crystals the butler brings people who never say no.
public partial class ButlerMenuView
{
    private AvatarSelectWindow? avatarSelectWindow;
    private ButlerUseCrystalWindow? butlerCrystalWindow;

    /// <summary>Nothing can be pressed meanwhile.</summary>
    public static void ReloadProposals(Action then)
    {
        UIManager.Instance.Lock();
        AvatarEventChecker.Instance.ReloadProposal(_ =>
        {
            // The lock goes before the continuation runs, because that opens windows which need
            // the player's input.
            UIManager.Instance.Unlock();
            then();
        });
    }

    /// <summary>Whether a proposal is on the way, undecided or refused, so that the avatar has no eyes for others.</summary>
    private static bool CanMeetFiances(AvatarModel avatar) =>
        avatar is { CanMarry: true, IsVoyaging: false } && !Game.User.GiftedAction.IsGiftedAvatar(avatar)
        && !Game.User.Proposals.Hesitant(avatar) && Game.User.Proposals.FindSent(avatar) is not ({ Hesitant: true } or { Rejected: true });

    private void OpenAvatarMenu()
    {
        // A sent proposal that is neither hesitant nor rejected doesn't exclude the avatar here,
        // which is why the purchase asks about sent proposals again.
        var singles = AvatarManager.Instance.Workers.FindAll(CanMeetFiances);
        if (AvatarManager.Instance.IsCapacityOver)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.ErrorMessage.MyHouseCapacityOver"));
        }
        else if (singles.Count == 0)
        {
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.ErrorMessage.NothingMarrigableAvatar"));
        }
        else if (!avatarSelectWindow.IsAlive())
        {
            singles.SortBirthday(false);
            avatarSelectWindow = UIManager.Instance.PresentUI<AvatarSelectWindow>(window => window.ReceiveSettingsProposal(
                Localization.Get("ButlerMenuView.ButlerBringFriend.SelectAvatarMessage"), AvatarSelectWindow.DisplayNumType.None, singles, null, 1));
            avatarSelectWindow.LeadsToWindow = true;
            avatarSelectWindow.onDecide = chosen => GenerateUseCrystalWindow(chosen[0]);
        }
    }

    private void GenerateUseCrystalWindow(AvatarModel avatar)
    {
        if (butlerCrystalWindow.IsAlive())
        {
            return;
        }

        // Read once, so that the price shown, the price handed to the purchase and the price
        // applied at the end are the same number.
        var needCrystal = Game.Config.Price.fianceCandidates;
        var dialog = butlerCrystalWindow = ButlerUseCrystalWindow.GenerateYesNo(needCrystal, Localization.Get("ButlerMenuView.ButlerBringFriend.ButlerMessage"));
        // Cancelling leads back to the choice of avatar, where the singles are collected afresh.
        dialog.onCancel = _ => OpenAvatarMenu();
        dialog.onUseCrystal = apply =>
        {
            void Buy() => ExecUseCrystal(needCrystal, avatar, apply);
            // The answer may have come since the proposals were last loaded, so they are fetched
            // again before the warning is chosen. Without a sent proposal there is nothing to wait
            // for.
            if (Game.User.Proposals.SentExists(avatar))
            {
                ReloadProposals(() => WarnOfProposal(avatar, dialog, Buy));
            }
            else
            {
                Buy();
            }
        };
    }

    /// <summary>The avatar has proposed to another one. If the answer is yes, nothing is bought.</summary>
    private void WarnOfProposal(AvatarModel avatar, ButlerUseCrystalWindow dialog, Action buy)
    {
        // Looks the proposal up again, since the reload may have changed it. Anything but
        // Accepted, even a proposal that is no longer found, goes on to the warning below.
        if (Game.User.Proposals.FindSent(avatar) is { state: ProposalModel.State.Accepted })
        {
            dialog.Close();
            AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.Proposal.Confirm.Accepted.Message")).OnDisappeared = () =>
            {
                CloseNavigationUI();
                AvatarEventChecker.Instance.CheckProposalEvent(false);
            };
            return;
        }

        var warning = AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("ButlerMenuView.Proposal.Confirm.Pending.Message"));
        // IsOK is read only once the warning has gone. OK goes on to buy, and anything else gives
        // the crystal dialog its cancel.
        warning.OnDisappeared = () => (warning.IsOK ? buy : dialog.CancelUseCrystal)();
    }

    private void ExecUseCrystal(int needCrystal, AvatarModel avatarModel, Action<int, Vector3> applyMethod) => Api.AvatarFianceApi.Candidates(avatarModel)
        .WithLock()
        .AddTo(this)
        .Done(fiances =>
        {
            // Reached only when the request has succeeded, so a conflict never applies the price.
            applyMethod(needCrystal, Vector3.Zero);
            CloseNavigationUI();
            UIManager.Instance.PresentUI<ButlerBringFriendWindow>().Initialize(avatarModel, [.. fiances]);
        })
        .Conflict(message =>
        {
            butlerCrystalWindow.Alive()?.Close();
            ButlerBringFriendView.TellConflict(message, CloseNavigationUI);
        });
}
