using Marrowby.Engine;

namespace Marrowby;

/// <summary>Gives each colour another one, out of a table that is a picture: as many squares in a row as it is high.</summary>
public class ColorCorrection2DLutFilter : FilterBase
{
    public override Material GetAppliedMaterial(Texture image)
    {
        var height = (float)(copy.GetTexture("_ClutTex")?.Height ?? 16);
        copy.SetFloat("_Dimension", height);
        copy.SetFloat("_Scale", (height - 1) / height);
        copy.SetFloat("_Offset", 1 / (2 * height));
        return copy;
    }
}
