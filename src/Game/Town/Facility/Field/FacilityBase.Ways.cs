namespace Marrowby;

// Where people come to the facility and go in.
public partial class FacilityBase
{
    /// <summary>Unless the template tells otherwise, the front corner: it can be reached from two sides, so no neighbour shuts people out.</summary>
    public override GridUV GetEntranceTile(AvatarControl? control) =>
        Object.GetComponent<AreaEntrance>() is { LocalTiles.Length: > 0 } ? base.GetEntranceTile(control) : GetGridPoint() + GetGridSize() - GridUV.one;

    /// <summary>A painted door is the way in, unless the template tells another one.</summary>
    private void FindEntrance(FieldLook painted)
    {
        if (Object.GetComponent<AreaEntrance>() is not null || !painted.Spots.TryGetValue("door", out var door))
        {
            return;
        }

        Object.AddComponent<AreaEntrance>().LocalPathes = [new Path2D(door, painted.Spots["step"])];
    }
}
