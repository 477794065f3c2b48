/*
 * Lists the people met at a party and carries a proposal to one of them through to its outcome.
 * Initialize fills the grid with an item for each person, whose callbacks lead to a costume
 * preview, a detail screen or OnProposal; the detail screen's button ends in OnProposal too. That
 * method either clears away a party that has run out or sends the proposal through the city
 * controller. Await then turns the answer into a marriage sequence, or shows the refusal, and the
 * screen is left.
 */
using Marrowby.Engine;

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

    private static TradeCityController City => TradeManager.CityController;

    /// <summary>
    /// Meant for one call per view, since items are added to the grid and none are removed. The
    /// container must hold an avatar.
    /// </summary>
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
            item.Initialize(npcs[i], i);
            (item.onProposal, item.onDetailButton, item.onPreviewDefaultCostume) = (OnProposal, OnDetail, OnPreviewDefaultCostume);
        }
    }

    public void OnCloseButtonClicked() => (Navigation?.BaseUI as WindowUI)?.OnCloseButtonClicked();

    private void OnPreviewDefaultCostume(NpcAvatarModel npc) => UIManager.Instance.PresentUI<AvatarDefaultCostumeWindow>().Initialize(npc, Theme);

    private void OnDetail(int index) => Navigation!.PushScreen<AvatarWidgetView>(detail =>
    {
        // The index is the item's place in npcs, so the copy has to keep the same order. The cast
        // holds as long as only people from that list are shown.
        detail.Initialize([.. npcs], index, Localization.Get("ProposeApproachWindow.Propose.OK"), shown => OnProposal((NpcAvatarModel)shown));
        detail.AbilityWidget.ClarifyingAvatar = avatar;
    });

    private void OnProposal(NpcAvatarModel other)
    {
        var party = Game.User.TradeShip.CurrentCityParty;
        // A party can run out while this screen is open, so the time is looked at again with each
        // proposal. The exact moment of expiry still counts as in time.
        if (party.ExpiresAt < GameTime.Now)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("CityParty.TimeOut"));
            party.UpdateExpiresAt(null);
            City.RejectCandidates();
            CloseNavigationUI();
        }
        else
        {
            Await(other, City.Propose(other.hashCode));
        }
    }

    /// <summary>Whoever accepts comes back with an id.</summary>
    private void Await(NpcAvatarModel other, Promise<AvatarModel> proposal) => proposal.Conflict(OnMarryRequestConflict).Done(answer =>
    {
        if (answer.id is null)
        {
            SequenceManager.Instance.Generate<SequenceMarriageFail>().Initialize(avatar, answer, null);
        }
        else
        {
            SequenceManager.Instance.Generate<SequenceMarriageSuccess>().Initialize(avatar, answer, other.MarriageRankPoint());
        }

        SequenceManager.Instance.StartSequence();
        Leave();
    });

    /// <summary>
    /// Leaving waits until the message has disappeared, so the player reads the refusal before the
    /// screen goes.
    /// </summary>
    private void OnMarryRequestConflict(string message) => AvatarConfirmWindow.GenerateOK(message, avatar, TradeConfirm.Tired).OnDisappeared = Leave;

    private void Leave()
    {
        CloseNavigationUI();
    }
}
