using Marrowby.Engine;

namespace Marrowby;

/// <summary>The points at which people stand at an object, and where they look there.</summary>
public class PathWithDirection : GuideTerrainBase
{
    [Authored("The points, written as \"x,y,Up,Left\".")]
    private VertexProperty[] vertexes = [];

    public VertexProperty[] Vertexes
    {
        set => vertexes = value;
    }

    public int Count => vertexes.Length;

    public VertexProperty GetProperty(int index) => vertexes[index];
}
