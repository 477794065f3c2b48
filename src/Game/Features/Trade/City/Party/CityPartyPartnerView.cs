/*
 * Shows the player's sailor beside the guests of the party and carries a proposal from the first
 * tap to the wedding or the refusal. Each guest's item, or the detail view, leads to OnProposal,
 * which opens the approach window; its OK leads to OnProposalConfirmed and the choice of a ring.
 * Each kind of ring makes its own request to the city controller, and all of them end in
 * OnRingSelected, which settles the cost and queues the matching sequence. selectedAvatar carries
 * the guest through these steps, so it has to be set before the approach window opens.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The people met at a party, and the proposal to one of them: with a plain ring, one for crystals, or one from the hold.</summary>
public class CityPartyPartnerView : NavigationUI
{
    [Authored]
    private Prefab itemPrefab = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SceneObject familyHeadIcon = null!;

    [Authored]
    private SceneObject captainIcon = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored]
    private SceneObject grid = null!;

    private AvatarModel avatar = null!;
    private List<NpcAvatarModel> npcs = [];
    /// <summary>
    /// Set in OnProposal and read by each later step, up to the points for the wedding.
    /// </summary>
    private NpcAvatarModel selectedAvatar = null!;
    private ProposeApproachWindow? approachWindow;
    private SelectRingWindow? ringWindow;

    private static TradeCityController City => TradeManager.CityController;

    public void Initialize(TradeShipAvatarContainerModel container, List<NpcAvatarModel> npcs)
    {
        (avatar, this.npcs) = (container.Avatar!, npcs);
        familyHeadIcon.SetActive(avatar.IsHead);
        captainIcon.SetActive(container.IsCaptain);
        avatarView.Flip = true;
        avatarView.Show(avatar, AnimationRequest.Avatar.Idle("CityParty"));
        avatarNameView.Initialize(avatar);
        for (var i = 0; i < npcs.Count; i++)
        {
            var item = itemPrefab.InstantiateTo<CityPartyPartnerItem>(grid);
            // The index handed to the item is the one OnDetail gets back, so the order of npcs
            // must stay as it is while the items live.
            item.Initialize(npcs[i], i);
            (item.onProposal, item.onDetailButton, item.onPreviewDefaultCostume) = (OnProposal, OnDetail, OnPreviewDefaultCostume);
        }
    }

    /// <summary>
    /// Goes through the window that holds this view, so that its question about turning the guests
    /// down comes first. Without such a window nothing happens.
    /// </summary>
    public void OnCloseButtonClicked() => (Navigation?.BaseUI as WindowUI)?.OnCloseButtonClicked();

    /// <summary>The guest's favourite ring, if the ship carries it; else null.</summary>
    private static MstItem? GetMstRingItem(NpcAvatarModel other) => Game.User.TradeShip.ProductContainers
        .Find(box => box.IsItem && box.MstItem.IsRingItem && box.MstItem.Keyword == ProposalRings.KeywordFor(other.relationship.ToString()))?.MstItem;

    private void OnPreviewDefaultCostume(NpcAvatarModel npc) => UIManager.Instance.PresentUI<AvatarDefaultCostumeWindow>().Initialize(npc, Theme);

    private void OnDetail(int index) => Navigation!.Push<AvatarWidgetView>(detail =>
    {
        // The spread makes a new list for the widget. It holds the guests alone, which is why the
        // cast back to NpcAvatarModel holds when one of them is proposed to.
        detail.Initialize([.. npcs], index, Localization.Get("ProposeApproachWindow.Propose.OK"), shown => OnProposal((NpcAvatarModel)shown));
        detail.AbilityWidget.ClarifyingAvatar = avatar;
    });

    private void OnProposal(NpcAvatarModel other)
    {
        var party = Game.User.TradeShip.CurrentCityParty;
        // The time is checked at the moment of the tap, as the view may have stood open past the
        // end. A party whose end equals the present moment still goes on.
        if (party.ExpiresAt < GameTime.Now)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("CityParty.TimeOut"));
            party.UpdateExpiresAt(null);
            City.RejectCandidates();
            CloseNavigationUI();
        }
        else if (!approachWindow.IsAlive())
        {
            // The guest changes only when no approach window is alive, so another tap can't swap
            // the person an open question is about.
            selectedAvatar = other;
            approachWindow = ProposeApproachWindow.Present("AvatarListProposeWindow", avatar, other).SetProposeView();
            approachWindow.onOK = OnProposalConfirmed;
        }
    }

    private void OnProposalConfirmed(AvatarModel _)
    {
        if (!ringWindow.IsAlive())
        {
            // The favourite ring from the hold takes the place of the crystal ring when the ship
            // has it; otherwise the relationship sets the price in crystals.
            ringWindow = GetMstRingItem(selectedAvatar) is { } ringItem
                ? OpenSelectItemRingWindow(ringItem, Game.User.TradeShip.CountInContainer(ringItem))
                : OpenSelectCrystalRingWindow(CrystalCalculator.ProposalNpc(selectedAvatar.relationship));
            // The plain ring is offered in both windows. Its null payment means that it costs
            // nothing and doesn't count as a better ring.
            ringWindow.onRing = () => OnRingSelected(City.Propose(selectedAvatar.hashCode), null);
        }
    }

    private SelectRingWindow OpenSelectItemRingWindow(MstItem ringItem, int havingAmount) => UIManager.Instance.PresentUI<SelectRingWindow>(window =>
    {
        window.InitializeItem(ringItem, havingAmount, isParty: true);
        // The request is made inside the callback of the question, so opening this window sends
        // nothing. Using up one ring is handed on as the payment and waits for the answer.
        window.onItemRing = applyItem => Courtship.AskAboutRing(
            "BringFriendView.UseItemRing.Message", ringItem.Name, () => OnRingSelected(City.ProposeWithRing(selectedAvatar.hashCode, ringItem), () => applyItem(1, Vector3.Zero)));
    });

    private SelectRingWindow OpenSelectCrystalRingWindow(int needCrystal) => UIManager.Instance.PresentUI<SelectRingWindow>(window =>
    {
        window.InitializeCrystal(needCrystal);
        // The same needCrystal is shown, asked about and paid, so the three can't differ.
        window.onExpensiveRing = applyCrystal => Courtship.AskAboutRing(
            "BringFriendView.UseExpensiveRing.Message", needCrystal, () => OnRingSelected(City.ProposeWithCrystal(selectedAvatar.hashCode), () => applyCrystal(needCrystal, Vector3.Zero)));
    });

    /// <summary>A guest who accepts is answered with an id. The ring is paid for in any case.</summary>
    private void OnRingSelected(Promise<AvatarModel> proposal, Action? pay) => proposal.Conflict(OnMarryRequestConflict).Done(answer =>
    {
        // Runs once the answer is in and before it is looked at, so a refusal costs the same as a
        // yes.
        pay?.Invoke();
        if (answer.id is null)
        {
            SequenceManager.Instance.Generate<SequenceMarriageFail>().Initialize(avatar, answer, null);
        }
        else
        {
            var wedding = SequenceManager.Instance.Generate<SequenceCityPartyMarriageSuccess>();
            wedding.Initialize(avatar, answer, selectedAvatar.MarriageRankPoint());
            // True for the ring from the hold and the one for crystals, since both bring a
            // payment.
            wedding.IsBetterRing = pay is not null;
        }

        CloseQuestions();
        Courtship.ShowOutcome(navigation);
    });

    /// <summary>
    /// The view is left once the message has disappeared, so the player can read why before the
    /// guests vanish.
    /// </summary>
    private void OnMarryRequestConflict(string message) => AvatarConfirmWindow.GenerateOK(message, avatar, TradeConfirm.Tired).OnDisappeared = Leave;

    private void Leave()
    {
        CloseQuestions();
        CloseNavigationUI();
    }

    private void CloseQuestions()
    {
        // Either window may be missing or gone already, for example after a conflict, so each is
        // closed only if alive.
        ringWindow.Alive()?.Close();
        approachWindow.Alive()?.Close();
    }
}
