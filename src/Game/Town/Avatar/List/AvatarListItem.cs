/*
 * Fills a card with an avatar's name, panel and background colour, and hands the avatar to
 * OnSelect when it is tapped. Initialize may run again on the same card for another avatar.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar of the family.</summary>
public class AvatarListItem : Component
{
    /// <summary>The five colours of portraits.</summary>
    private static readonly string[] grounds = ["Ui/portrait", "Ui/portrait-rose", "Ui/portrait-straw", "Ui/portrait-mint", "Ui/portrait-lilac"];

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("Behind the figure, in the colour that the avatar has in all lists.", Optional = true)]
    private Picture? ground;

    [Authored]
    private AvatarPanel avatarPanel = null!;

    private AvatarModel avatar = null!;

    public Action<AvatarModel>? OnSelect { get; set; }

    /// <param name="proposalModels">Those that the avatar got.</param>
    public void Initialize(AvatarModel avatarModel, List<ProposalModel> proposalModels)
    {
        avatar = avatarModel;
        nameView.Initialize(avatarModel);
        avatarPanel.Initialize(avatarModel, proposalModels, false, null);
        if (ground is not null)
        {
            // The same id gives the same colour wherever the card is: id 7 leaves 2, the straw
            // one. An avatar without an id counts as 0.
            ground.SpriteName = grounds[(avatarModel.id ?? 0) % grounds.Length];
        }
    }

    /// <summary>
    /// Without a handler a tap does nothing, which the list uses during the tutorial.
    /// </summary>
    public void AvatarListItemsTap() => OnSelect?.Invoke(avatar);
}
