using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One of a party of explorers. A butler stands for those who have left the family.</summary>
public class ExplorerContent : Component
{
    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("His tool.")]
    private Picture itemIcon = null!;

    [Authored("Shown with a tool: he may find something rare.")]
    private SceneObject rareText = null!;

    /// <summary>A figure in front of others hides what they hold up, instead of having it across the face.</summary>
    public int FigureDepth
    {
        set => avatarView.Control!.Depth = value;
    }

    public void Initialize(FacilityModel.Explorer explorer, MstFacility facility)
    {
        itemIcon.Object.SetActive(explorer.useTool);
        rareText.SetActive(explorer.useTool);
        if (explorer.useTool && MstItem.FindById(FacilityModel.Explorer.ToolItemId(facility.Id)) is { } tool)
        {
            new SpriteLoader(itemIcon, SpriteLoader.LoadingType.None).Load(tool.ImagePath);
        }

        avatarView.Load(AvatarManager.Instance.Collection.FindByID(explorer.avatarId) ?? (AvatarModel)DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        avatarView.AnimationRequest = AnimationRequest.Avatar.Working(ExplorationKind.Of(facility.Category).Animation);
    }
}
