using Marrowby.Engine;

namespace Marrowby;

/// <summary>The dot of a page: filled for the one that is shown.</summary>
public class Pager : Component
{
    [Authored]
    private SceneObject on = null!;

    [Authored]
    private SceneObject off = null!;

    private bool active;

    public bool Active
    {
        get => active;
        set
        {
            active = value;
            on.SetActive(value);
            off.SetActive(!value);
        }
    }
}
