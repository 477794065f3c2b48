using System.Collections;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A tree, stone or weed on the field. It comes from a pool and goes back there once it is cleared away.</summary>
public partial class ObstacleObject : TileObject
{
    private const string idleState = "Idle";
    private const string cutState = "Cut";

    [Authored("Moves it when it is cut.")]
    private Animator animator = null!;

    [Authored("Its looks; which one stands where goes by the number of the obstacle.")]
    private List<Sprite> looks = [];

    [Authored("The shadow of each look.")]
    private List<Sprite> shadows = [];

    [Authored("The shadow of each look when it is turned round: the sun stays where it is.")]
    private List<Sprite> flippedShadows = [];

    [Authored("Shows the look.")]
    private SpriteRenderer body = null!;

    [Authored("Shows the shadow.")]
    private SpriteRenderer shadow = null!;

    private MstObstacle? mstObstacle;

    /// <summary>The server knows that it is gone.</summary>
    private bool sentRemove;

    /// <summary>Nothing of it is to be seen any more.</summary>
    private bool playedRemoveAnime;

    protected override bool HidesWhatIsBehind => !IsPiledUntappedBlock();

    public override string RootName => FarmRoot.obstaclesRootName;

    public void Initialize(MstObstacle mst)
    {
        mstObstacle = mst;
        body.Sprite = looks[mst.Id % looks.Count];
        shadow.Sprite = (mst.IsFont ? shadows : flippedShadows)[mst.Id % shadows.Count];
        if (mst.IsFont)
        {
            SetFront();
        }
        else
        {
            SetBack();
        }
    }

    /// <summary>Stands in its place again after its rest in the pool.</summary>
    internal void OnSpawned()
    {
        sentRemove = playedRemoveAnime = false;
        StartRoutine(ResetAnimation());
        SetTouchable(true);
        AdjustGridPosition();
        foreach (var swing in GetComponentsInChildren<SwingTree>(includeInactive: true))
        {
            swing.Initialize();
        }

        UpdateOrders();
    }

    /// <summary>The woods of land that isn't open yet hide it; then it can't be touched either.</summary>
    internal void SetCovered(bool isCovered)
    {
        Object.SetActive(!isCovered);
        if (!isCovered)
        {
            StartRoutine(ResetAnimation());
        }
    }

    /// <summary>Called by the pool when it comes back.</summary>
    public virtual void OnDespawned()
    {
        mstObstacle = null;
        dialog = null;
    }

    /// <summary>Orders are taken when it comes from the pool.</summary>
    protected override void OnStarted()
    {
    }

    /// <summary>Shows how it falls; only then it goes back to the pool.</summary>
    protected void PlayCutAnimation()
    {
        animator.Enabled = true;
        animator.Play(cutState);
        SetTouchable(false);
        if (Object.GetComponent<AnimationControl>() is { } control)
        {
            control.onDestroyDeadTree = OnPlayedRemoveAnimation;
        }
        else
        {
            OnPlayedRemoveAnimation();
        }
    }

    private void OnPlayedRemoveAnimation() => playedRemoveAnime = true;

    protected void OnRemovalSent() => sentRemove = true;

    /// <summary>Gives the object back when the server has answered and its last movement is over.</summary>
    protected IEnumerator DespawnAfterRemoval()
    {
        while (!sentRemove || !playedRemoveAnime)
        {
            yield return null;
        }

        FarmRoot.Obstacle.Despawn(this);
    }

    /// <summary>An animator costs time in every frame, and a standing tree needs none.</summary>
    private IEnumerator ResetAnimation()
    {
        animator.Enabled = true;
        animator.Play(idleState);
        yield return null;
        yield return null;
        animator.Enabled = false;
    }

    private void SetTouchable(bool isTouchable)
    {
        if (Object.GetComponent<TouchShape>() is { } shape)
        {
            shape.Enabled = isTouchable;
        }
    }
}
