/*
 * Loads one mannequin, made for the costume's gender, into two views and turns the second one
 * round. Initialize only passes on to LoadAvatar, which can be called again to show another
 * costume.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A mannequin in a costume, from the front and from behind.</summary>
public class MannequinPanel : BaseUI
{
    [Authored("Seen from the front.")]
    private UIAvatarView front = null!;

    [Authored("Seen from behind.")]
    private UIAvatarView back = null!;

    public void Initialize(MstCostume mstCostume, MstCostumeColor mstCostumeColor) => LoadAvatar(mstCostume, mstCostumeColor);

    public void LoadAvatar(MstCostume mstCostume, MstCostumeColor mstCostumeColor)
    {
        var mannequin = DummyAvatarModelFactory.Mannequin(mstCostume.Gender, mstCostume, mstCostumeColor);
        front.Load(mannequin);
        back.Load(mannequin);
        // Control is taken as present here, so this must follow Load.
        back.Control!.SetDirection(isFront: false, isLeft: true);
    }
}
