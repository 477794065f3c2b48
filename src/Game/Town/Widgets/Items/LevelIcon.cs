using Marrowby.Engine;

namespace Marrowby;

/// <summary>A row of stars, as many lit as the level has.</summary>
public class LevelIcon : Component
{
    [Authored("The lit stars in their order.")]
    private List<SceneObject> icons = [];

    private int level;

    public int Level
    {
        get => level;
        set
        {
            level = value;
            for (var i = 0; i < icons.Count; i++)
            {
                icons[i].SetActive(value > i);
            }
        }
    }

    protected override void OnCreated() => level = icons.Count;
}
