/*
 * Switches a tab between two looks by showing one of two scene objects and hiding the other.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A tab in its two looks.</summary>
public class AnnouncementTab : Component
{
    [Authored]
    private SceneObject selected = null!;

    [Authored]
    private SceneObject unselected = null!;

    public void Select(bool isSelected)
    {
        selected.SetActive(isSelected);
        unselected.SetActive(!isSelected);
    }
}
