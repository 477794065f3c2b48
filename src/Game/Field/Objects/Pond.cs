namespace Marrowby;

/// <summary>The pond. Somebody knows a story about it.</summary>
public partial class Pond : TileObject
{
    private static readonly GridUV sizeUV = new(4, 6);

    public override GridUV GetGridSize() => sizeUV;

    protected override void OnStarted()
    {
        base.OnStarted();
        AdjustGridPosition();
    }
}
