using Marrowby.Engine;

namespace Marrowby;

/// <summary>A withered tree, until it falls and leaves its stump.</summary>
public class TreeDeadWood : Component
{
    [Authored("Sprites that lie flat on the ground.")]
    private List<SpriteRenderer> bgSprites = [];

    [Authored("Plays the states ChopDown and Felled.")]
    private Animator animator = null!;

    [Authored("What stays of it.")]
    private SpriteRenderer stump = null!;

    public List<SpriteRenderer> AdditionalBgSprites => bgSprites;

    public SpriteRenderer Stump => stump;

    /// <summary>Calls back when it lies.</summary>
    public void Fall(Action onFallen)
    {
        Object.NeedComponent<AnimationControl>().onDestroyDeadTree = onFallen;
        animator.Play("ChopDown");
    }

    public void ShowStump() => animator.Play("Felled");
}
