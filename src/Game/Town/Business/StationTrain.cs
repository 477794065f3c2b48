using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The train at the station, as those who ride see it.</summary>
public abstract class StationTrain : FieldObject
{
    /// <summary>The way to the platform.</summary>
    public abstract IReadOnlyList<SceneObject> Paths { get; }

    /// <summary>Where people get in.</summary>
    public abstract SceneObject EndPos { get; }

    /// <summary>Where people wait for it.</summary>
    public abstract Vector3 WaitPos { get; }

    /// <summary>The train is due to leave, but a rider is still on the way.</summary>
    public bool IsWaitStaring { get; set; }
}
