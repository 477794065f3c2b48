using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// What a figure does at the moment. It is the same seen from the front and from behind, so a step that was begun goes on when
/// the figure turns round.
/// </summary>
public sealed class AvatarAnimationControl : Component
{
    private readonly FigurePace pace = new();
    private string state = AnimationRequest.idleTag;
    private string set = "";
    private Clip clip = Animations.Find(AnimationRequest.idleTag);
    private double startTime = FrameClock.Time;
    private float speed = 1;

    /// <summary>The movement, and how many seconds of it have passed. One that is played once stays at its end.</summary>
    public (Clip Clip, float Seconds) Now => (clip, (float)pace.SecondsInto(clip, Elapsed));

    /// <summary>The movement was shown to its end. One that goes on for ever has none.</summary>
    public bool IsPlayEnd => !clip.IsLoop && CountOfPlayLoop > 0;

    public int CountOfPlayLoop => (int)(Elapsed / clip.Seconds);

    private double Elapsed => (FrameClock.Time - startTime) * speed;

    /// <summary>A movement that goes on already isn't begun anew.</summary>
    public void ChangeAnimation(AnimationRequest request)
    {
        if (request.name != state)
        {
            Play(request);
        }
    }

    /// <summary>Begins a movement, as fast and as far in as the request tells.</summary>
    public void Play(AnimationRequest request)
    {
        (state, speed) = (request.name, request.speed);
        Begin(Animations.Find(state, set), request.startNormalizedTime);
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
            Begin(next, 0);
        }
    }

    private void Begin(Clip next, float from) => (clip, startTime) = (next, FrameClock.Time - from * next.Seconds / speed);
}
