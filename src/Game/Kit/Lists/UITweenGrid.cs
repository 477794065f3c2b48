using Marrowby.Engine;

namespace Marrowby;

/// <summary>A grid whose children glide into their cells when their order or number changes.</summary>
public class UITweenGrid : Grid
{
    public UITweenGrid()
    {
        Glides = true;
    }
}
