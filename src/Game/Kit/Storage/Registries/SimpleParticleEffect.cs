/*
 * Gathers the particle systems under its object once at the start, then looks at them on each late
 * update and destroys the object when none is alive any more.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A burst of particles over the field, which removes itself when the last one is gone.</summary>
public class SimpleParticleEffect : Component
{
    private const float smallestScale = 0.001f;

    [Authored("Keeps its size whatever it is attached to.")]
    private bool alwayNormalizedScale;

    [Authored("Moves it from where it was put.")]
    private Vector2 offset;

    private List<ParticleSystem> particleSystems = [];

    protected override void OnStarted()
    {
        particleSystems = Object.GetComponentsInChildren<ParticleSystem>(includeInactive: true);
        foreach (var particles in particleSystems)
        {
            particles.SortingLayer = "Particle";
            particles.SortingOrder = 1;
        }

        Object.LocalPosition += new Vector3(offset, 0);
    }

    protected override void OnLateUpdate()
    {
        if (alwayNormalizedScale && Object.Parent is { } parent)
        {
            var scale = parent.Scale;
            // Cancels the parent's scale axis by axis: 2 gives 0.5, and -2 gives -0.5.
            Object.LocalScale = new Vector3(Inverse(scale.X), Inverse(scale.Y), Inverse(scale.Z));
        }

        foreach (var particles in particleSystems)
        {
            if (particles.IsAlive() && particles.IsAlive)
            {
                return;
            }
        }

        // Reached only when the loop found no living system, so an object without any goes at its
        // first late update.
        Object.Destroy();
    }

    /// <summary>
    /// A scale near zero gives 1, which avoids a division by zero.
    /// </summary>
    private static float Inverse(float scale) => MathF.Abs(scale) < smallestScale ? 1 : 1 / scale;
}
