using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A mannequin in a costume, from the front and from behind.</summary>
public class MannequinPanel : BaseUI
{
    [Authored]
    private UITwoSidesAvatarView avatarView = null!;

    public void Initialize(MstCostume mstCostume, MstCostumeColor mstCostumeColor) => LoadAvatar(mstCostume, mstCostumeColor);

    public void LoadAvatar(MstCostume mstCostume, MstCostumeColor mstCostumeColor) =>
        avatarView.Load(DummyAvatarModelFactory.Mannequin(mstCostume.Gender, mstCostume, mstCostumeColor));
}
