using Marrowby.Engine;

namespace Marrowby;

// The ways of opening the page; a feature may add its own. Each is called once, right after the page was made.
public partial class AvatarWidgetView
{
    /// <summary>An avatar of the player's own family, in the own town.</summary>
    public AvatarWidgetView InitializeForMyHouse(AvatarModel avatar, List<AvatarModel> avatars)
    {
        allFamilyMembers = Game.User.Avatars;
        Show<OwnAvatarOperation>(avatars, avatar, out var operation).showTalismanEffect = true;
        operation.Initialize(avatar, this);
        descriptionWidget.ShowFamily(OpenFamilyWindow);
        descriptionWidget.ShowDressCode();
        UpdateView();
        abilityWidget.AvatarTalismanEffect = avatar.talismanEffect;
        if (Game.User.InTutorial)
        {
            descriptionWidget.HideFamily();
        }

        return this;
    }

    /// <summary>An avatar of the family whose town is visited.</summary>
    public AvatarWidgetView InitializeForNeighbor(NeighborUserModel neighborUser, AvatarModel? visitingAvatar, List<AvatarModel> avatars, int selectedIndex)
    {
        allFamilyMembers = neighborUser.Avatars;
        if (visitingAvatar is null)
        {
            Show<AvatarOperationWidget>(avatars, avatars[selectedIndex], out _);
        }
        else
        {
            Show<GuestAvatarOperation>(avatars, avatars[selectedIndex], out var operation);
            operation.Initialize(currentAvatar, visitingAvatar, neighborUser.Proposals);
        }

        descriptionWidget.SetNeigbor(neighborUser.AsPlayer());
        descriptionWidget.ShowRelationship();
        descriptionWidget.ShowFamily(OpenFamilyWindow);
        UpdateView();
        return this;
    }

    /// <summary>One of the player's own people, in another town.</summary>
    public AvatarWidgetView InitializeForNeighbor(AvatarModel visitMyAvatar)
    {
        skillForceOwnFamily = true;
        return Initialize(visitMyAvatar);
    }

    public AvatarWidgetView Initialize(AvatarModel avatar) => Initialize([avatar], 0);

    /// <summary>
    /// The list may come from the server and hold copies of the player's own people. The page shows those themselves, because the player can
    /// give them something here.
    /// </summary>
    public AvatarWidgetView Initialize(List<AvatarModel> avatars, int selectedIndex)
    {
        var people = avatars.ConvertAll(static avatar => avatar.id is { } id && Game.User.Avatars.FindByID(id) is { } own ? own : avatar);
        Show<AvatarOperationWidget>(people, people[selectedIndex], out _);
        UpdateView();
        return this;
    }

    /// <summary>With a button; the action gets the avatar that is shown when it is pressed.</summary>
    public AvatarWidgetView Initialize(List<AvatarModel> avatars, int selectedIndex, string buttonText, Action<AvatarModel> buttonAction)
    {
        Show<AvatarOperationWidget>(avatars, avatars[selectedIndex], out var operation);
        operation.Initialize(buttonText, () => buttonAction(currentAvatar));
        UpdateView();
        return this;
    }

    /// <summary>People whom the church has found. Without words or an action there is no button.</summary>
    public AvatarWidgetView InitializeForChurchTarget(List<AvatarModel> avatars, int selectedIndex, string? buttonText, Action<AvatarModel>? buttonAction)
    {
        iconOption = AvatarPanel.IconOption.Default with { proposalReceived = false, enableProposalIfOtherAvatar = true };
        descriptionWidget.ShowLastAccesedAt();
        descriptionWidget.ShowRelationship();
        if (string.IsNullOrEmpty(buttonText) || buttonAction is null)
        {
            Initialize(avatars, selectedIndex);
        }
        else
        {
            Initialize(avatars, selectedIndex, buttonText, buttonAction);
        }

        return this;
    }

    public AvatarWidgetView InitializeForChurchTarget(AvatarModel avatar, string? buttonText, Action<AvatarModel>? buttonAction) =>
        InitializeForChurchTarget([avatar], 0, buttonText, buttonAction);

    /// <param name="nickname">The player to whom the avatar belonged.</param>
    /// <param name="generatePosition">The avatar's part in the family.</param>
    public AvatarWidgetView InitializeForFamilyTree(AvatarModel avatar, string nickname, FamilyTreeRelationEnum relation, string generatePosition)
    {
        skillNoneFamily = true;
        Initialize(avatar);
        descriptionWidget.SetNeigbor(new UserProfileModel(new Data.UserProfile { nickname = nickname }));
        descriptionWidget.AddGeneratePosition(
            Localization.Get(relation == FamilyTreeRelationEnum.Spouse ? "FamilyTree.AvatarDetail.Subject.Relation" : "FamilyTree.AvatarDetail.Subject.Generation"),
            generatePosition);
        return this;
    }

    /// <summary>Those who have proposed. Both actions get the proposal and what brings the player back from here.</summary>
    public AvatarWidgetView InitializeForMarriageOffer(
        List<ProposalModel> proposals, int selectedIndex, Action<ProposalModel, Action> onAccept, Action<ProposalModel, Action> onReject)
    {
        var suitors = proposals.ConvertAll(static proposal => proposal.fromAvatar);
        Show<AvatarOperationMarriageOfferWidget>(suitors, suitors.Find(suitor => suitor.id == suitors[selectedIndex].id)!, out var operation);
        operation.Initialize(proposals, selectedIndex);
        operation.onAccept = proposal => onAccept(proposal, GoBack);
        operation.onReject = proposal => onReject(proposal, GoBack);
        UpdateView();
        return this;

        void GoBack() => navigation?.PopUI(true);
    }

    /// <summary>People of another family who help with a task.</summary>
    public AvatarWidgetView InitializeForCollaboratorAvatarList(List<AvatarModel> avatars, int selectedIndex)
    {
        skillNoneFamily = true;
        descriptionWidget.ShowOwnerButton();
        descriptionWidget.ShowRelationship();
        return Initialize(avatars, selectedIndex);
    }

    /// <summary>People of a player who is nearby.</summary>
    public AvatarWidgetView InitializeForLocation(
        List<AvatarModel> avatars, int selectedIndex, UserProfileModel player, string? buttonText, Action<AvatarModel>? buttonAction)
    {
        Show<AvatarOperationWidget>(avatars, avatars[selectedIndex], out var operation);
        if (!string.IsNullOrEmpty(buttonText) && buttonAction is not null)
        {
            operation.Initialize(buttonText, () => buttonAction(currentAvatar));
        }

        abilityWidget.permitUseItem = false;
        descriptionWidget.SetOwner(player);
        descriptionWidget.ShowRelationship();
        UpdateView();
        return this;
    }
}
