/*
 * Shows one typhoon at a given share of its life. Initialize has to come first, since Apply reads
 * the curve stored there for both place and size. Appear and Disappear switch the object and fire
 * animator triggers; the movement comes from calls to Apply.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The whirl of a typhoon.</summary>
public class MapTyphoon : WorldMapObject
{
    /// <summary>How far it reaches as it is painted.</summary>
    private const float BaseRadius = 256;

    private static readonly TimeSpan fadeTime = TimeSpan.FromSeconds(0.3);

    [Authored]
    private Animator animator = null!;

    [Authored("Grows and shrinks.")]
    private SceneObject root = null!;

    [Authored]
    private SpriteIcon whirl = null!;

    private TyphoonCurve curve = null!;

    public void Initialize(TyphoonCurve curve)
    {
        this.curve = curve;
        whirl.Load("Trade/WorldMap/Typhoon");
    }

    public void Apply(float progress)
    {
        Position = curve.Evalute(progress);
        // A radius of 128 gives a scale of 128 / 256 = 0.5; depth stays at 1.
        root.LocalScale = new Vector3(new Vector2(curve.Radius(progress) / BaseRadius), 1);
    }

    public void Appear()
    {
        Object.SetActive(true);
        if (Object.IsActive)
        {
            animator.SetTrigger("appear");
        }
    }

    public Promise<Unit> Disappear()
    {
        var gone = new Deferred<Unit>();
        gone.Done(_ => Object.SetActive(false));
        if (Object.IsActive)
        {
            animator.SetTrigger("disappear");
            // Bound to this component, so if it is destroyed during the fade the promise stays
            // open.
            Observable.Timer(fadeTime).Subscribe(gone.Resolve).AddTo(this);
        }
        else
        {
            gone.Resolve(Unit.Default);
        }

        return gone;
    }
}
