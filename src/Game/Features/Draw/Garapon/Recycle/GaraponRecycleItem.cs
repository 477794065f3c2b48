using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A place on the truck. What lies in it goes back when it is tapped or carried off.</summary>
public class GaraponRecycleItem : Component
{
    [Authored("Its place in the row, from 0.")]
    private int number;

    [Authored]
    private DraggableItemIcon icon = null!;

    [Authored("Seen while it is empty.")]
    private SceneObject NumberLabel = null!;

    public int Number => number;

    public Observable<int> OnClear => icon.OnTapIcon.Select(_ => number);

    public Observable<int> OnDragRelease => icon.OnIconDragRelease.Select(_ => number);

    public void UpdateSprite(MstShop? mstShop)
    {
        icon.Initialize(mstShop);
        NumberLabel.SetActive(mstShop is null);
    }
}
