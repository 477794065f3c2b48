using Marrowby.Engine;

namespace Marrowby;

/// <summary>A grade: open, waiting to be collected, or collected.</summary>
public class AchievementIcon : Component
{
    [Authored]
    private SceneObject nonattainment = null!;

    [Authored]
    private SceneObject achieved = null!;

    [Authored("Blinks while the grade can be collected.")]
    private TweenColor achievableTween = null!;

    [Authored("Plays when the grade is collected.")]
    private Animator animator = null!;

    public enum State
    {
        Nonattainment = 0,
        Achievable = 1,
        Achieved = 2,
    }

    private Widget TweenSprite => achievableTween.Object.GetComponent<Widget>()!;

    public void UpdateView(State achieveState)
    {
        achieved.SetActive(achieveState == State.Achieved);
        nonattainment.SetActive(achieveState != State.Achieved);
        TweenSprite.Enabled = achieveState == State.Achievable;
    }

    /// <summary>From its beginning: while the list rolls, a row that has played it before shows another achievement.</summary>
    public void PlayAchieveEffect()
    {
        animator.Enabled = true;
        animator.Rebind();
    }

    protected override void OnCreated() => achievableTween.Style = TweenStyle.PingPong;

    protected override void OnStarted() => animator.Enabled = false;
}
