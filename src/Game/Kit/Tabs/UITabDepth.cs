using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lays the selected tab above its neighbours, and the others below them.</summary>
public class UITabDepth : Component
{
    [Authored("Depth of the selected tab.")]
    private int selectedDepth = 1;

    [Authored("Depth of the others.")]
    private int unSelectedDepth = -1;

    private Widget? sprite;

    public bool Selected
    {
        set => SetDepth(value);
    }

    public void SetDepth(bool isSelected)
    {
        sprite ??= Object.GetComponent<Widget>();
        if (sprite is not null)
        {
            sprite.Depth = isSelected ? selectedDepth : unSelectedDepth;
        }
    }
}
