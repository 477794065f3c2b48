using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// What a figure does at the moment. It is the same seen from the front and from behind, so a step that was begun goes on when
/// the figure turns round.
/// </summary>
public sealed class AvatarAnimationControl : Component
{
    private string state = AnimationRequest.idleTag;
    private string set = "";
    private Clip clip = Animations.Find(AnimationRequest.idleTag);
    private double startTime = FrameClock.Time;

    /// <summary>The movement, and how many seconds of it have passed. One that is played once stays at its end.</summary>
    public (Clip Clip, float Seconds) Now
    {
        get
        {
            var elapsed = FrameClock.Time - startTime;
            return (clip, (float)(clip.IsLoop ? elapsed % clip.Seconds : Math.Min(elapsed, clip.Seconds)));
        }
    }

    /// <summary>The movement was shown to its end. One that goes on for ever has none.</summary>
    public bool IsPlayEnd => !clip.IsLoop && CountOfPlayLoop > 0;

    public int CountOfPlayLoop => (int)((FrameClock.Time - startTime) / clip.Seconds);

    /// <summary>A movement that goes on already isn't begun anew.</summary>
    public void ChangeAnimation(AnimationRequest request)
    {
        if (request.name == state)
        {
            return;
        }

        state = request.name;
        Play(Animations.Find(state, set));
    }

    public void ChangeAnimatorController(AvatarAnimation animation) => ChangeSet(animation.Name);

    public void ChangeAnimatorController(DynamicAvatarAnimation animation) => ChangeSet(animation.Name);

    /// <summary>Moves as people usually do.</summary>
    public void ResetAnimator() => ChangeSet("");

    private void ChangeSet(string name)
    {
        set = name;
        if (Animations.Find(state, set) is var next && next != clip)
        {
            Play(next);
        }
    }

    private void Play(Clip next) => (clip, startTime) = (next, FrameClock.Time);
}
