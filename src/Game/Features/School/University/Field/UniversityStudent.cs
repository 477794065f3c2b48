namespace Marrowby;

/// <summary>Somebody who studies, and the time until he graduates.</summary>
public sealed class UniversityStudent
{
    public UniversityStudent(AvatarModel avatar, UniversityModel university)
    {
        (Avatar, University) = (avatar, university);
        Counter.Initialize(university.enrollAt, university.graduateAt);
        Counter.OnCompleted = () => OnCompleteCallBack?.Invoke(this);
        RemainingTimeExecuter.StartTimer(Counter);
    }

    /// <summary>His studies are over.</summary>
    public event Action<UniversityStudent>? OnCompleteCallBack;

    public AvatarModel Avatar { get; }

    public UniversityModel University { get; }

    public RemainingCounter Counter { get; } = new();

    /// <summary>Seconds that he lets others go first who graduate with him.</summary>
    public float UnAssignAvatarDelay { get; init; }

    /// <summary>Nobody hears of his graduation any more.</summary>
    public void Drop() => RemainingTimeExecuter.StopTimer(Counter);
}
