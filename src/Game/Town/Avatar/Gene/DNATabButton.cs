using Marrowby.Engine;

namespace Marrowby;

/// <summary>A choice of which one of a row is on.</summary>
public class DNATabButton : Component
{
    [Authored("Its look while it is chosen.")]
    private SceneObject activeObj = null!;

    [Authored("Its other look.")]
    private SceneObject deActiveObj = null!;

    private bool isSelect;

    public Action<DNATabButton>? onSelect { get; set; }

    public bool IsSelect => isSelect;

    public void Select(bool isSelect)
    {
        this.isSelect = isSelect;
        activeObj.SetActive(isSelect);
        deActiveObj.SetActive(!isSelect);
    }

    /// <summary>Does nothing for the chosen one.</summary>
    public void OnSelect()
    {
        if (!isSelect)
        {
            onSelect?.Invoke(this);
        }
    }
}
