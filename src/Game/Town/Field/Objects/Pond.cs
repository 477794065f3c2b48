/*
 * Gives a tile object a fixed grid size and adjusts its grid position once it has started.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The pond. A tap tells a story about it.</summary>
public class Pond : TileObject
{
    private static readonly GridUV sizeUV = new(4, 6);

    public override GridUV GetGridSize() => sizeUV;

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        // Opens in other players' towns too, as isHome goes only to the base.
        AvatarConfirmWindow.GenerateOKAsButler(Localization.Get("Pond.ButlerMessage"), new AnimationRequest(AnimationRequest.unskillful));
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        AdjustGridPosition();
    }
}
