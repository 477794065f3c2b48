using System.Numerics;

namespace Marrowby;

/// <summary>A person of the family on the field.</summary>
public abstract class AvatarControl : FieldObject
{
    public override string RootName => FarmRoot.avatarsRootName;

    /// <summary>None until the server has stored the avatar.</summary>
    public abstract int? Id { get; }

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

    /// <summary>Undoes what animations have done to its place, turn and size.</summary>
    public abstract void CleaningTransform();

    /// <summary>Moves as another set of animations tells.</summary>
    public abstract void OverrideAnimation(string name);

    public abstract void ResetAnimator();
}
