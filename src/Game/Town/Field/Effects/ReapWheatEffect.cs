using Marrowby.Engine;

namespace Marrowby;

/// <summary>What was reaped jumps out of the field and bursts into pieces. Events of its animation call the operations.</summary>
public class ReapWheatEffect : Component
{
    [Authored("The pieces.")]
    private Prefab particle = null!;

    public void Initialize(Sprite sprite)
    {
        if (GetComponentInChildren<SpriteRenderer>(includeInactive: true) is { } renderer)
        {
            renderer.Sprite = sprite;
        }
    }

    public void OnParticleStart()
    {
        var pieces = particle.Instantiate();
        if (Object.Parent is { } parent)
        {
            pieces.SetParent(parent, keepWorldPlacement: false);
        }

        pieces.Position = Object.Position;
    }

    public void OnFinish() => Object.Destroy();
}
