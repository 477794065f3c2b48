using Marrowby.Engine;

namespace Marrowby;

/// <summary>Somebody retires: of his own will or because it is time, at the beach or aboard.</summary>
public class CutinRetireWindow : CutinAvatarWindow
{
    [Authored("The title of who goes willingly.")]
    private SceneObject titleTextImg = null!;

    [Authored("The title of who has to go.")]
    private SceneObject titleTextImgForce = null!;

    [Authored]
    private SceneObject stageBeach = null!;

    [Authored]
    private SceneObject stageShip = null!;

    public void ReceiveSettings(bool force, AvatarModel first)
    {
        Initialize(CutinType.Retire, first, null);
        titleTextImg.SetActive(!force);
        titleTextImgForce.SetActive(force);
        stageShip.SetActive(first.IsVoyaging);
        stageBeach.SetActive(!first.IsVoyaging);
    }
}
