using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tick that the player sets and removes. Taps do nothing while it is disabled.</summary>
public class SelectionMark : Component
{
    [Authored("Shown while it is selected.")]
    private SceneObject selection = null!;

    private Action<bool>? onClicked;

    /// <summary>Setting it raises no callback.</summary>
    public bool Selected
    {
        get => selection.IsActiveSelf;
        set => selection.SetActive(value);
    }

    public void Initialize(Action<bool>? onClicked) => this.onClicked = onClicked;

    public void OnClicked()
    {
        Object.GetComponent<UIButtonSe>()!.Enabled = Enabled;
        if (Enabled)
        {
            Selected = !Selected;
            onClicked?.Invoke(Selected);
        }
    }
}
