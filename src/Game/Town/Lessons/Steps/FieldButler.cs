using System.Numerics;
using Marrowby;

namespace Tutorial;

/// <summary>What the butler says who stands beside the target.</summary>
public sealed class FieldButler
{
    public string message = "";
    public ButlerPostion position;
    public Vector2 offset;

    public enum ButlerPostion
    {
        Left = 0,
        Right = 1,
    }

    /// <summary>Beside the target, half its width away. Without one the offset is the place.</summary>
    public Vector3 GetPosition(Target target)
    {
        var place = new Vector3(offset, 0);
        if (target.type == Target.Type.None || target.GetObject()?.GetComponent<FieldObject>() is not { } thing)
        {
            return place;
        }

        if (target.type == Target.Type.Facility)
        {
            var half = ((FacilityBase)thing).GetGridSize().u * FarmRoot.Territory.Tiles.TileWidth * 0.5f;
            place.X += position == ButlerPostion.Right ? half : -half;
        }

        return thing.GroundPoint + place;
    }
}
