using System.Numerics;

namespace Marrowby;

/// <summary>A house in which people learn. They come over its yard to the steps, go in, and come out the same way.</summary>
public abstract class SchoolHouse : FacilityBase, IJourneyPaths
{
    /// <summary>An avatar within this distance of the door or the steps has arrived.</summary>
    private const float near = 40;

    public override bool HasDoor => true;

    public override bool HoldsAvatars => true;

    public Path2D GotoLocalPath => new(Gate, DoorWay[^1]);

    public Path2D ReturnLocalPath => new(DoorWay[^1], Gate);

    /// <summary>The errands over the yard, to the house and away from it.</summary>
    protected abstract (ComStatus To, ComStatus From) Ways { get; }

    private Path2D DoorWay => Object.GetComponent<AreaEntrance>()!.LocalPathes[0];

    private Vector2 Gate => Local(FarmRoot.Territory.Tiles.TileCenter(GetEntranceTile(null)));

    /// <summary>Learning is never dull.</summary>
    public override bool HasStyleOfMannerism() => false;

    public override ComStatus GetArrivalCommand(AvatarControl control) => IsAt(control, DoorWay[0]) ? ComStatus.EnterFacility : Ways.To;

    /// <summary>A student who is called back on the way here turns round at once.</summary>
    public override ComStatus GetWayHomeCommand(AvatarControl control) => IsAt(control, DoorWay[^1]) ? Ways.From : ComStatus.ReturnWalk;

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0) =>
        LinkLearner(avatar, restore, overrideAnime, delaySeconds);

    /// <summary>Students who were here before the town was loaded are inside.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control) =>
        RestoreAvatarParameter.Inside(base.GetRestoreAvatarParameter(control).Position);

    /// <summary>The student's figure, while the student belongs here.</summary>
    public AvatarControl? ControlOf(AvatarModel avatar) => AvatarControls.Find(control => control.Id == avatar.id);

    protected Vector2 Local(Vector3 place)
    {
        var local = Object.ToLocal(place);
        return new Vector2(local.X, local.Y);
    }

    private bool IsAt(AvatarControl control, Vector2 point) => Vector2.Distance(Local(control.Object.Position), point) < near;
}
