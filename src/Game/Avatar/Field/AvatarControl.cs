using System.Numerics;

namespace Marrowby;

/// <summary>A person of the family on the field.</summary>
public abstract class AvatarControl : FieldObject
{
    public override string RootName => FarmRoot.avatarsRootName;

    public abstract AvatarModel Model { get; }

    /// <summary>None until the server has stored the avatar.</summary>
    public int? Id => Model.id;

    /// <summary>Where it works or rests.</summary>
    public TileObject? TileObject { get; set; }

    public FacilityBase? Facility => TileObject as FacilityBase;

    /// <summary>Stands at the object at once.</summary>
    public abstract void PutToTarget(TileObject target);

    /// <summary>Walks to the object, out of the house first if it is in there.</summary>
    public abstract void GoToTarget(TileObject target, float delaySeconds);

    /// <summary>Walks to a place.</summary>
    public abstract void GoToTarget(Vector3 position, float delaySeconds);

    /// <summary>Goes back to where it came from.</summary>
    public abstract void ReturnToStartPoint(TileObject from, bool immediate, float delaySeconds);

    /// <summary>False while it is busy with something that taps must not disturb.</summary>
    public abstract bool CanMoveFreely();

    /// <summary>Has a task now. With <paramref name="needHandoff"/> a butler takes it over when the avatar leaves the family.</summary>
    public abstract void Assign(bool needHandoff);

    public abstract void Unassign();

    /// <summary>The facility to which it belongs was carried elsewhere: goes on from there.</summary>
    public abstract void FacilityMoveEnd();

    /// <summary>Undoes what animations have done to its place, turn and size.</summary>
    public abstract void CleaningTransform();

    /// <summary>Moves as another set of animations tells.</summary>
    public abstract void OverrideAnimation(string name);

    public abstract void ResetAnimator();
}
