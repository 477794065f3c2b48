/*
 * Each owner sets its own factor, and the late update writes their product as the alpha of the
 * renderer found at creation: 0.5 and 0.5 show 0.25. Both begin at 1, so an owner that sets
 * nothing changes nothing.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lets two owners fade one renderer without writing over each other.</summary>
public class AlphaMultiSetter2 : Component
{
    private SpriteRenderer? spriteRenderer;
    private MeshRenderer? meshRenderer;
    private float alphaFirst = 1;
    private float alphaSecond = 1;

    public float AlphaFirst
    {
        set => alphaFirst = value;
    }

    public float AlphaSecond
    {
        set => alphaSecond = value;
    }

    protected override void OnCreated()
    {
        spriteRenderer = Object.GetComponent<SpriteRenderer>();
        meshRenderer = spriteRenderer is null ? Object.GetComponent<MeshRenderer>() : null;
    }

    /// <summary>
    /// Written anew each frame, so an alpha set directly on the renderer doesn't last; the other
    /// colour channels are kept.
    /// </summary>
    protected override void OnLateUpdate() => SetAlpha(alphaFirst * alphaSecond);

    private void SetAlpha(float alpha)
    {
        if (spriteRenderer.IsAlive())
        {
            spriteRenderer.Color = spriteRenderer.Color with { A = alpha };
        }
        else if (meshRenderer.IsAlive())
        {
            meshRenderer.Material.Color = meshRenderer.Material.Color with { A = alpha };
        }
    }
}
