using System.Drawing;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Anything that stands on the field. It keeps the drawing order of its place, follows another field object if it hangs on
/// one, faces forward or back, and answers taps.
/// </summary>
public class FieldObject : Component, IRaycasterPriority
{
    private const int priorityDelta = 10;

    /// <summary>How many different orders there are.</summary>
    private const int orders = OrderInLayerManager.maxOrderNum - OrderInLayerManager.minOrderNum + 1;

    /// <summary>Buildings, ornaments, and avatars that have nothing to say to a tap.</summary>
    private const int ranks = 3;

    [Authored("Sprites that lie flat on the ground, such as shadows.", Optional = true)]
    protected List<SpriteRenderer> bgSprites = [];

    protected List<FlipPart> flipParts = [];

    protected SpriteRenderer[] renderers = [];

    private readonly List<FieldObject> children = [];
    private int sortingOrder = OrderInLayerManager.minOrderNum;
    private FieldObject? parent;

    /// <summary>The order in layer of all its renderers.</summary>
    public int OrderInLayer => sortingOrder;

    /// <summary>The field object that this one hangs on.</summary>
    public FieldObject? Parent => parent.Alive();

    /// <summary>The point on the ground that decides what it covers.</summary>
    public virtual Vector3 GroundPoint => Object.Position;

    public virtual bool IsFront => Object.LocalScale.X >= 0;

    /// <summary>The farm root's child under which it is kept.</summary>
    public virtual string RootName => FarmRoot.othersRootName;

    /// <summary>The touch area from the object's place: how far it reaches to the left and up, and its size.</summary>
    public RectangleF RectForUIOffset
    {
        get
        {
            if (Object.GetComponent<TouchShape>() is not { } shape)
            {
                return default;
            }

            var (box, place) = (shape.Bounds, Object.Position);
            return new RectangleF(place.X - box.Right, box.Top - place.Y, box.Width, box.Height);
        }
    }

    /// <summary>Closes the tooltips and menus that it holds open.</summary>
    public virtual void CloseAllRetainUI()
    {
    }

    public virtual int RaycastPriority(List<SceneObject> hitObjs) => (sortingOrder - OrderInLayerManager.minOrderNum) * priorityDelta;

    /// <summary>
    /// The tap priority of what gives way to everything of a lower rank. Of those of one rank the player means what stands before
    /// the others.
    /// </summary>
    protected int PriorityOfRank(int rank) => OrderInLayer - OrderInLayerManager.maxOrderNum - 1 - rank * orders;

    /// <summary>The tap priority of paving. It comes after all ranks, and of several pieces what lies further back wins.</summary>
    protected int PriorityOfPaving() => OrderInLayerManager.minOrderNum - OrderInLayer - 1 - ranks * orders;

    /// <summary>Something that was hit as well stands before it and hides all of it, so that the player can't have meant it.</summary>
    protected bool IsOutOfSight(List<SceneObject> hitObjs)
    {
        foreach (var hit in hitObjs)
        {
            if (hit.GetComponent<TileObject>()?.Hides(this) == true)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether the player may put it back into storage.</summary>
    public virtual bool IsPutbackable() => false;

    /// <param name="isHome">The town on the screen is the player's own.</param>
    public virtual void OnTap(bool isHome)
    {
    }

    public virtual void SetFront()
    {
        Object.LocalScale = Object.LocalScale with { X = MathF.Abs(Object.LocalScale.X) };
        foreach (var part in flipParts)
        {
            part.SetPositive();
        }
    }

    /// <summary>Mirrors the object; one that is mirrored already stays so.</summary>
    public virtual void SetBack()
    {
        Object.LocalScale = Object.LocalScale with { X = -MathF.Abs(Object.LocalScale.X) };
        foreach (var part in flipParts)
        {
            part.SetNegative();
        }
    }

    /// <summary>
    /// Takes the drawing order of its place, or of the object it hangs on, where only the depth tells them apart. Call it
    /// whenever the object has moved.
    /// </summary>
    public virtual void UpdateOrders()
    {
        if (parent.IsAlive())
        {
            SetOrderInLayer(parent.sortingOrder);
            SetDepth(parent.CalculateZ(this));
            return;
        }

        var ground = GroundPoint;
        SetOrderInLayer(OrderInLayerManager.CalculateOrderInLayer(new Vector2(ground.X, ground.Y)));
        SetDepth(0);
    }

    /// <summary>The depth of something that hangs on this object.</summary>
    public virtual float CalculateZ(FieldObject child) => child.Object.Position.Y - Object.Position.Y;

    /// <summary>Puts the renderers into their sorting layers.</summary>
    public virtual void SetSortingLayer()
    {
        foreach (var renderer in bgSprites)
        {
            if (renderer.IsAlive())
            {
                renderer.SortingLayer = OrderInLayerManager.ProjToGroundLayerName;
            }
        }
    }

    /// <summary>Sets the order of the object and of all that hangs on it. The order that it has already changes nothing.</summary>
    public virtual void SetOrderInLayer(int order)
    {
        if (order == sortingOrder)
        {
            return;
        }

        sortingOrder = order;
        SetSortingLayer();
        foreach (var renderer in renderers)
        {
            renderer.SortingOrder = order;
        }

        foreach (var child in children)
        {
            if (child.IsAlive())
            {
                child.SetOrderInLayer(order);
            }
            else
            {
                Log.Warning("Child is null!");
            }
        }
    }

    /// <summary>Where a tooltip opens, from the object's place.</summary>
    public virtual Vector3 ToolTipPosition()
    {
        var area = RectForUIOffset;
        return new Vector3(area.X + area.Width * 0.25f, area.Y - area.Height * 0.25f, 0);
    }

    /// <summary>Where the tutorial's arrow points, from the object's place: the middle of its touch area.</summary>
    public Vector3 IndicatorPosition()
    {
        var area = RectForUIOffset;
        return new Vector3(-(area.X + area.Width * 0.5f), area.Y - area.Height * 0.5f, 0);
    }

    /// <summary>Lets words rise from it, in answer to a tap.</summary>
    public virtual void NoticeFieldMessage(string msg) => PopupMessageNotifier.Instance.AnswerTap(msg, GroundPoint);

    /// <summary>Hangs the other one on this object; it leaves the one on which it hung before.</summary>
    public void AddChild(FieldObject fo)
    {
        if (fo.parent.IsAlive())
        {
            fo.parent.RemoveChild(fo);
        }

        fo.parent = this;
        children.Add(fo);
    }

    public void RemoveChild(FieldObject fo)
    {
        if (children.Remove(fo))
        {
            fo.parent = null;
        }
    }

    /// <summary>The tile under it.</summary>
    public GridUV GetGridPoint() => FarmRoot.Territory.Tiles.WorldToUV(Object.Position);

    /// <summary>Moves it to the middle of a tile.</summary>
    public Vector3 SetGridPoint(GridUV uv) => Object.Position = FarmRoot.Territory.Tiles.UVToWorld(uv);

    public void SetDepth(float depth) => Object.LocalPosition = Object.LocalPosition with { Z = depth };

    /// <summary>Shows that the tap was felt. A second tap begins anew.</summary>
    public virtual void PlayTapAnimation()
    {
        Object.GetComponent<TapVibrateEffect>()?.DestroyNow();
        var effect = Object.AddComponent<TapVibrateEffect>();
        effect.Play(FarmRoot.Instance.TapEffectParameter, effect.Destroy);
    }

    protected override void OnCreated() => InitRender();

    /// <summary>Collects the sprites. Call it again after adding some.</summary>
    protected virtual void InitRender()
    {
        renderers = [.. Object.GetComponentsInChildren<SpriteRenderer>(includeInactive: true)];
        sortingOrder = OrderInLayerManager.minOrderNum;
    }

    protected override void OnDestroyed()
    {
        if (parent.IsAlive())
        {
            parent.RemoveChild(this);
        }
    }

    /// <summary>A part that shows another picture when the object is turned.</summary>
    public sealed class FlipPart(SpriteRenderer renderer, Sprite positiveSprite, Sprite negativeSprite)
    {
        private readonly SpriteRenderer renderer = renderer;
        private readonly Sprite positiveSprite = positiveSprite;
        private readonly Sprite negativeSprite = negativeSprite;

        public void SetPositive() => (renderer.Sprite, renderer.FlipX) = (positiveSprite, false);

        public void SetNegative() => (renderer.Sprite, renderer.FlipX) = (negativeSprite, true);
    }
}
