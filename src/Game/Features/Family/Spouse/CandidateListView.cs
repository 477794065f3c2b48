/*
 * Builds the page on which one avatar of the player's meets a list of candidates, and carries a
 * choice up to its confirmation. A derived class calls LeftContentsSet with the avatar, and
 * RightContentsSet once the candidates are there. Proposals from a card and from the detail page
 * both run through OnProposal: TryProposal may stop them, the approach window asks the player, and
 * OnProposalConfirmed hands over to the derived class.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar of the family, and the people whom a friend or the butler has brought to meet it.</summary>
public abstract class CandidateListView : WindowPage
{
    [Authored("For whom they have come.")]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView avatarNameView = null!;

    [Authored("How full the house is.")]
    protected Label myHouseCapacity = null!;

    [Authored("A candidate.")]
    private Prefab bringFriendItemPrefab = null!;

    [Authored("Holds them.")]
    private Grid contentsGrid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored]
    private SceneObject closeButton = null!;

    protected AvatarModel myAvatar = null!;
    protected List<NpcAvatarModel> npcAvatars = [];

    /// <summary>Who is being proposed to.</summary>
    protected NpcAvatarModel? selectedAvatar;

    private ProposeApproachWindow? approachWindow;

    protected void LeftContentsSet(AvatarModel avatar)
    {
        myAvatar = avatar;
        avatarPanel.Option = AvatarPanel.IconOption.None with { head = true, marriageActivity = true };
        avatarPanel.Initialize(avatar, null, true, AnimationRequest.Idle());
        avatarNameView.Initialize(avatar);
        closeButton.SetActive(!TutorialManager.InTutorial);
        UpdateCapacityLabel();
    }

    protected void RightContentsSet(List<NpcAvatarModel> candidates)
    {
        npcAvatars = candidates;
        // Cards are added to what the grid already holds, so a second call would append a second
        // set. Each card's index must match its place in npcAvatars, as OnDetail starts from it.
        for (var i = 0; i < candidates.Count; i++)
        {
            var item = bringFriendItemPrefab.InstantiateTo<BringFriendItem>(contentsGrid.Object);
            item.Initialize(candidates[i], i);
            (item.onProposal, item.onDetailButton, item.onPreviewDefaultCostume) = (OnProposal, OnDetail, OnPreviewDefaultCostume);
        }

        contentsGrid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>
    /// GetType gives the derived class, so BringFriendView passes its own name; renaming such a
    /// class changes the argument.
    /// </summary>
    protected void UpdateCapacityLabel() => myHouseCapacity.Text = FamilySize.CapacityText(GetType().Name);

    /// <summary>Returns false, after telling the player why, when proposing is no longer possible.</summary>
    protected abstract bool TryProposal();

    protected abstract void OnProposalConfirmed(AvatarModel avatarModel);

    private void OnProposal(NpcAvatarModel npcAvatar)
    {
        // The open window is tested first, so that another press doesn't run TryProposal, which
        // may show a message.
        if (approachWindow.IsAlive() || !TryProposal())
        {
            return;
        }

        // Set before the window opens, because BringFriendView reads it in OnProposalConfirmed.
        // Cancelling clears it.
        selectedAvatar = npcAvatar;
        approachWindow = ProposeApproachWindow.Present("AvatarListProposeWindow", myAvatar, npcAvatar).SetProposeView();
        (approachWindow.onOK, approachWindow.onCancel) = (OnProposalConfirmed, _ => selectedAvatar = null);
    }

    /// <summary>
    /// The cast holds because the detail page is filled only from a copy of npcAvatars.
    /// </summary>
    private void OnDetail(int index) => navigation!.Push<AvatarWidgetView>()
        .Initialize([.. npcAvatars], index, Localization.Get("ProposeApproachWindow.Propose.OK"), shown => OnProposal((NpcAvatarModel)shown))
        .AbilityWidget.ClarifyingAvatar = myAvatar;

    private void OnPreviewDefaultCostume(NpcAvatarModel npcAvatar) => UIManager.Instance.PresentUI<AvatarDefaultCostumeWindow>().Initialize(npcAvatar, Theme);
}
