using Marrowby.Engine;

namespace Marrowby;

/// <summary>A small tab of a list. The open one can't be pressed.</summary>
public class SmallTab : Component
{
    [Authored]
    private Button button = null!;

    [Authored("Its look while it is open.")]
    private SceneObject openLook = null!;

    [Authored("Its look while it is closed.")]
    private SceneObject closedLook = null!;

    private bool isOpen;

    public bool IsOpen
    {
        get => isOpen;
        set
        {
            isOpen = value;
            button.Enabled = !value;
            openLook.SetActive(value);
            closedLook.SetActive(!value);
        }
    }

    /// <summary>It looks the same, but can't be pressed until it is opened or closed again.</summary>
    public void Lock() => button.Enabled = false;
}
