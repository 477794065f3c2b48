using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar retires, by the player's wish or by age, at the beach or aboard the ship.</summary>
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
