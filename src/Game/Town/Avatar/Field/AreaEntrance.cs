using Marrowby.Engine;

namespace Marrowby;

/// <summary>Base of what tells people where they may walk on an object.</summary>
public abstract class GuideTerrainBase : Component;

/// <summary>The way from the grid into an object. Tiles and points count from the object's place.</summary>
public class AreaEntrance : GuideTerrainBase
{
    [Authored("The tiles on which people enter.")]
    private GridUV[] localTile = [];

    [Authored("Their ways from there into the object.", Optional = true)]
    private List<Path2D> localPath = [];

    public GridUV[] LocalTiles
    {
        get => localTile;
        set => localTile = value;
    }

    public List<Path2D> LocalPathes
    {
        get => localPath;
        set => localPath = value;
    }
}
