using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that lies on the chart. Places count from its middle, upwards.</summary>
public class WorldMapObject : Component
{
    public Vector2 Position
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set => Object.LocalPosition = new Vector3(value, 0);
    }
}

/// <summary>A picture on the chart that stands for a place.</summary>
public class MapIcon : WorldMapObject;
