using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The name of a costume behind the sign of whom it fits.</summary>
public class CostumeNameLine : Component
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private SceneObject maleIcon = null!;

    [Authored]
    private SceneObject femaleIcon = null!;

    public void Show(MstCostume costume)
    {
        nameLabel.Text = costume.Name;
        maleIcon.SetActive(costume.Gender == AvatarModel.Gender.Male);
        femaleIcon.SetActive(costume.Gender == AvatarModel.Gender.Female);
    }
}
