using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The picture of a decoration that can be tapped or carried. It always goes back to its place; others decide what a drop means.</summary>
public class DraggableItemIcon : DragItem
{
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    private readonly Subject<(MstShop? Shop, SceneObject? Surface)> dragRelease = new();

    [Authored]
    private Picture itemIcon = null!;

    [Authored]
    private Button iconButton = null!;

    private MstShop? mstShop;
    private Vector3 startLocalPos;
    private SpriteLoader? iconLoader;

    /// <summary>Gives what it shows: null for an empty one.</summary>
    public Observable<MstShop?> OnTapIcon => iconButton.AsObservable().Select(_ => mstShop);

    /// <summary>Gives what it shows, and what lay under the finger.</summary>
    public Observable<(MstShop? Shop, SceneObject? Surface)> OnIconDragRelease => dragRelease;

    public void Initialize(MstShop? mstShop)
    {
        if (mstShop == this.mstShop && mstShop is not null)
        {
            return;
        }

        this.mstShop = mstShop;
        itemIcon.Enabled = mstShop is not null;
        if (mstShop is not null)
        {
            (iconLoader ??= new SpriteLoader(itemIcon, SpriteLoader.LoadingType.None)).Load(mstShop.ImagePath);
        }
    }

    public void SetDraggableActive(bool value)
    {
        Enabled = value;
        itemIcon.Color = value ? Color.White : grey;
        Object.GetComponent<TouchBox>()!.Enabled = value;
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        base.Lift();
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        Object.LocalPosition = startLocalPos;
        dragRelease.OnNext((mstShop, surface));
    }
}
