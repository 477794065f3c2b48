using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Those of the family who have retired, and would work once more.</summary>
public class BusinessOBAvatarsView : BusinessCandidatesView
{
    private readonly Subject<AvatarModel?> onAssignButton = new();

    [Authored]
    private SceneObject loadingIconPos = null!;

    /// <summary>Gives the selected avatar at each press of the button; null without candidates.</summary>
    public Observable<AvatarModel?> AssignButton => onAssignButton;

    public void DisplayLoadingIcon() => LoadingIcon.InstantiateTo(loadingIconPos);

    public void InitializeContent(List<AvatarModel> avatars)
    {
        Util.DeleteAllChildren(loadingIconPos);
        SetUpScrollView(avatars, bored: [], isRiderFirst: false);
    }

    public void OnAssignButton() => onAssignButton.OnNext(assignableAvatars.SelectedEntry?.Avatar);

    public void OnCancelButton() => this.CloseWindow();

    /// <summary>The avatar who is on the request can't be called again.</summary>
    protected override void UpdateView()
    {
        base.UpdateView();
        assignButton.Enabled = assignableAvatars.SelectedEntry is { IsAssigned: false };
    }
}
