/*
 * Shows one candidate with picture, name and relation to the head, and passes that avatar to
 * onDetail or onInherit, depending on the button. Initialize must run before either button is
 * pressed, as both send the stored model.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A candidate for the headship.</summary>
public class InheritAvatarItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("Shown for relatives.")]
    private SceneObject relationObject = null!;

    [Authored("The relation to the head who leaves.")]
    private Label detailRelationshipLabel = null!;

    private AvatarModel avatarModel = null!;

    public Action<AvatarModel>? onDetail { get; set; }

    public Action<AvatarModel>? onInherit { get; set; }

    public void Initialize(AvatarModel avatar, AvatarModel head, List<ProposalModel> proposals)
    {
        avatarModel = avatar;
        nameView.Initialize(avatar);
        avatarPanel.Initialize(avatar, proposals, false, null);
        // Null stands for no relation: the marker is hidden and the label emptied, so no earlier
        // text stays in it.
        var relation = AvatarDecorator.FamilyRelationBetweenText(head, avatar);
        relationObject.SetActive(relation is not null);
        detailRelationshipLabel.Text = relation ?? "";
    }

    public void OnDetailButton() => onDetail?.Invoke(avatarModel);

    public void OnInheritButton() => onInherit?.Invoke(avatarModel);
}
