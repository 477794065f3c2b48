using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Fills and empties the heart of the search step by step, with a tone that rises and falls. It goes on from where it stands.
/// </summary>
public sealed class LocationHeartAnimController(Animator animator) : IDisposable
{
    private const string animatorParamName = "switch";
    private const int minStatus = 0;
    private const int maxStatus = 9;
    private const float basePitch = 1;
    private const float pitchVelocity = 0.1f;
    private static readonly TimeSpan period = TimeSpan.FromSeconds(0.1);

    private IDisposable? ticker;

    public int CurrentStatus
    {
        get;
        private set => animator.SetInteger(animatorParamName, field = value);
    }

    public bool IsMin => CurrentStatus <= minStatus;

    public bool IsMax => CurrentStatus >= maxStatus;

    /// <summary>Resolves a step after the heart is full. It then sounds until it is stopped.</summary>
    public Promise<Unit> StartIncrease() => Run(() => IsMax, Next).Done(static _ => SoundManager.Instance.PlaySoundLoop("se_common_proposal_max"));

    public Promise<Unit> StartDecrease() => Run(() => IsMin, Prev);

    /// <summary>What was going on never resolves.</summary>
    public void Stop()
    {
        ticker?.Dispose();
        if (SoundManager.Exist)
        {
            SoundManager.Instance.Stop(loopOnly: true);
        }
    }

    public void Reset()
    {
        Stop();
        CurrentStatus = minStatus;
    }

    public void Dispose() => Stop();

    private void Next()
    {
        if (++CurrentStatus < maxStatus)
        {
            PlayStatusSound("se_common_proposal_up");
        }
    }

    private void Prev()
    {
        if (CurrentStatus-- < maxStatus)
        {
            PlayStatusSound("se_common_proposal_down");
        }
    }

    private void PlayStatusSound(string clip) => SoundManager.Instance.PlaySound(clip, 1, basePitch + (CurrentStatus * pitchVelocity), 0);

    private Promise<Unit> Run(Func<bool> isDone, Action step)
    {
        Stop();
        var done = new Deferred<Unit>();
        ticker = Observable.Interval(period).TakeWhile(_ => !isDone()).Subscribe(_ => step(), _ => done.Resolve(Unit.Default));
        return done;
    }
}
