namespace Marrowby;

/// <summary>A student, and the time until graduation.</summary>
public sealed class UniversityStudent
{
    public UniversityStudent(AvatarModel avatar, UniversityModel university)
    {
        (Avatar, University) = (avatar, university);
        Counter.Initialize(university.enrollAt, university.graduateAt);
        Counter.OnCompleted = () => OnCompleteCallBack?.Invoke(this);
        RemainingTimeExecuter.StartTimer(Counter);
    }

    /// <summary>Called when the studies are over.</summary>
    public event Action<UniversityStudent>? OnCompleteCallBack;

    public AvatarModel Avatar { get; }

    public UniversityModel University { get; }

    public RemainingCounter Counter { get; } = new();

    /// <summary>Seconds to wait for others who graduate at the same moment.</summary>
    public float UnAssignAvatarDelay { get; init; }

    /// <summary>Drops the student without telling of the graduation.</summary>
    public void Drop() => RemainingTimeExecuter.StopTimer(Counter);
}
