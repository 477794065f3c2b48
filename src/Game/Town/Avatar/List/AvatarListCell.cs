using Marrowby.Engine;

namespace Marrowby;

/// <summary>A place in the list of those who work. The last one may wait for a child that the family takes in.</summary>
public class AvatarListCell : Component
{
    [Authored]
    private AvatarListItem avatarListItem = null!;

    [Authored]
    private AdoptedChildButton adoptedChildButton = null!;

    public AvatarListItem ShowAvatar()
    {
        Show(isAvatar: true);
        return avatarListItem;
    }

    /// <param name="onAdopted">None where it can't be pressed.</param>
    public void ShowAdoptedChildButton(Action? onAdopted)
    {
        Show(isAvatar: false);
        adoptedChildButton.onAdopted = onAdopted;
        adoptedChildButton.GetComponent<Button>()!.Enabled = onAdopted is not null;
        adoptedChildButton.UpdateView();
    }

    private void Show(bool isAvatar)
    {
        avatarListItem.Object.SetActive(isAvatar);
        adoptedChildButton.Object.SetActive(!isAvatar);
    }
}
