/*
 * Writes the intensity into this filter's own material for every picture, so a changed value shows
 * in the next one.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Bends the picture like a lens.</summary>
public class DistortionFilter : FilterBase
{
    [Authored("0 bends nothing.")]
    public float intensity = 1;

    public override Material GetAppliedMaterial(Texture image)
    {
        copy.SetFloat("_Intensity", intensity);
        return copy;
    }
}
