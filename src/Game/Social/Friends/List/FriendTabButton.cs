using Marrowby.Engine;

namespace Marrowby;

/// <summary>A small tab of a list. The open one can't be pressed.</summary>
public class FriendTabButton : Component
{
    [Authored]
    private Button button = null!;

    [Authored("Its look while it is open.")]
    private SceneObject openLook = null!;

    [Authored("Its look while it is closed.")]
    private SceneObject closedLook = null!;

    public bool IsOpen
    {
        set
        {
            button.Enabled = !value;
            openLook.SetActive(value);
            closedLook.SetActive(!value);
        }
    }
}
