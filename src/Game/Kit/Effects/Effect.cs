using Marrowby.Engine;

namespace Marrowby;

/// <summary>Plays an effect, and removes it when its last particle is gone.</summary>
public class Effect : Component
{
    [Authored("The effect's template.")]
    private Prefab effect = null!;

    public void Show()
    {
        var made = effect.InstantiateTo(Object);
        var longest = 0f;
        foreach (var child in made.Children)
        {
            if (child.GetComponent<ParticleSystem>() is { } particles)
            {
                longest = Math.Max(longest, Math.Max(particles.Lifetime.X, particles.Lifetime.Y));
            }
        }

        made.Destroy(longest);
    }
}
