namespace Marrowby;

/// <summary>Ways of opening an avatar's page that lead to a proposal.</summary>
public static class ProposalPages
{
    /// <summary>An avatar that has come by a link, and would like to be proposed to.</summary>
    public static AvatarWidgetView InitializeForURLProposal(this AvatarWidgetView view, AvatarModel avatar)
    {
        view.Theme = SharedPrefab.Find<UITheme>(avatar.IsMale ? "MaleTheme" : "FemaleTheme");
        view.Show<AvatarOperationURLProposalWidget>([avatar], avatar, out var operation);
        operation.Initialize(avatar, target => view.Navigation!.Push<SendProposalAvatarSelectView>().Initialize(target));
        view.DescriptionWidget.ShowRelationship();
        view.UpdateView();
        return view;
    }

    /// <summary>Avatars of the family that could propose to the given one.</summary>
    public static AvatarWidgetView InitializeForSendProposal(
        this AvatarWidgetView view, List<AvatarModel> avatars, int index, AvatarModel to_avatar, UserProfileModel to_player, Action OnProposeSuccess, Action<string> OnProposeError)
    {
        view.Show<AvatarOperationSendProposal>(avatars, avatars[index], out var operation);
        operation.Initialize(avatars[index], to_avatar, to_player, OnProposeSuccess, OnProposeError);
        view.UpdateView();
        return view;
    }
}
