using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The truck beside the order board. It takes the goods away and comes back with the payment.</summary>
public class Truck : FieldObject
{
    private const float pause = 0.5f;

    /// <summary>The share of its time that it needs to the road.</summary>
    private const float cornerShare = 0.1f;

    /// <summary>From here on its way a new player sees it come.</summary>
    private const float nearShare = 0.6f;

    /// <summary>So far from the end of the road it is in plain sight.</summary>
    private const float borderWidth = 96;

    /// <summary>On its way people keep so far from its middle: ahead and behind, and to its sides, in tiles.</summary>
    private const float roomAlong = 3.5f, roomAcross = 0.8f;

    /// <summary>Where people on the road step to the side that is nearer to the player, in tiles from its middle.</summary>
    private const float middle = 0.1f;

    /// <summary>The one of the town that is shown.</summary>
    private static Truck? present;

    [Authored("Shows the truck.")]
    private SpriteRenderer body = null!;

    [Authored("Empty, ready to be loaded.")]
    private Sprite idleSprite = null!;

    [Authored("Full, on its way.")]
    private Sprite loadedSprite = null!;

    [Authored("Back with the payment.")]
    private Sprite paidSprite = null!;

    [Authored("Coming for the first time, from behind.")]
    private Sprite comingSprite = null!;

    [Authored("Coming with the payment, from behind.")]
    private Sprite returningSprite = null!;

    [Authored("Shines while there is a payment to take.")]
    private SceneObject payment = null!;

    [Authored("Where it turns into the road, seen from its place.")]
    private Vector2 corner;

    [Authored("Where the road leaves the town between the last trees, seen from its place.")]
    private Vector2 exit;

    [Authored("Seconds that it drives there.")]
    private float driveSeconds = 5.5f;

    [Authored("Seconds for which it is away.")]
    private float awaySeconds = 1;

    [Authored("Heard for each thing that is loaded."), Names(NamesAttribute.Sound)]
    private string itemSE = "se_common_notice";

    [Authored("Heard when it drives off."), Names(NamesAttribute.Sound)]
    private string truckMoveSE = "se_req_roof rack_move";

    private OrderModel? shippingOrder;
    private bool isDriving;
    private GridUV? place;

    public enum ActionStateType
    {
        Idle = 0,

        /// <summary>Being loaded, or on the road.</summary>
        Ship = 1,

        /// <summary>Back with the payment.</summary>
        Arrived = 2,

        Collected = 3,
        Tutorial = 4,
    }

    public ActionStateType ActionState { get; private set; }

    /// <summary>What drives; the truck's own place stays where it is.</summary>
    public SceneObject Body => body.Object;

    /// <summary>Where it is on its way.</summary>
    public override Vector3 GroundPoint => body.Object.Position;

    /// <summary>It is being loaded or drives off, for all to see.</summary>
    public bool IsSettingOff { get; private set; }

    /// <summary>It can take an order.</summary>
    public bool IsDecidable => ActionState is ActionStateType.Idle or ActionStateType.Arrived or ActionStateType.Collected;

    public Action? onTap { get; set; }

    /// <summary>It is back.</summary>
    public Action? onShipComplete { get; set; }

    /// <summary>It has its place on this tile, so that people go round it.</summary>
    public static bool StandsOn(GridUV tile) => present is { } truck && (truck.place ??= FarmRoot.Territory.Tiles.WorldToUV(truck.Object.Position)) == tile;

    /// <summary>How far somebody at a place has to step aside for the truck that is on its way.</summary>
    public static Vector2 WayAside(Vector2 place)
    {
        if (present is not { isDriving: true } truck)
        {
            return default;
        }

        var tiles = FarmRoot.Territory.Tiles;
        var from = (tiles.WorldToGridPosition(new Vector3(place, 0)) - tiles.WorldToGridPosition(truck.GroundPoint)) / tiles.TileLength;
        var isOnRoad = truck.body.FlipX;
        var (along, across, side) = isOnRoad ? (from.Y, from.X, tiles.AxisU) : (from.X, from.Y, tiles.AxisV);
        if (MathF.Abs(along) > roomAlong || MathF.Abs(across) > roomAcross)
        {
            return default;
        }

        // Whoever walks in the middle of the road keeps to one side.
        var way = side * tiles.TileLength * ((across < -middle ? -roomAcross : roomAcross) - across);
        return new Vector2(way.X, way.Y);
    }

    public void Initialize(OrderModel? completeOrder) => Show(completeOrder is null ? ActionStateType.Idle : ActionStateType.Arrived);

    /// <summary>Drives into the town for the first time, and tells when it is there.</summary>
    public void ComeUp()
    {
        Object.SetActive(true);
        Show(ActionStateType.Ship);
        StartRoutine(ComeUpAnimation());
    }

    /// <summary>Loads what the order asked for, and drives off.</summary>
    public void StartShipping(OrderModel order)
    {
        (shippingOrder, IsSettingOff) = (order, true);
        Show(ActionStateType.Ship);
        StartRoutine(ShipAnimation());
    }

    /// <summary>
    /// Takes the payment of the order, if the truck has brought it, and calls back when the server agrees; otherwise at once. Coins,
    /// experience and rank are the player's before that, except those of the princess.
    /// </summary>
    public void Collect(OrderModel? completeOrder, Action? callback)
    {
        if (ActionState != ActionStateType.Arrived || completeOrder is null)
        {
            callback?.Invoke();
            return;
        }

        if (completeOrder is PrincessOrderModel)
        {
            PrincessOrderModel.Reward().Done(reward =>
            {
                OrderBoardManager.Instance.RemoveOrder(completeOrder);
                if (OrderBoardManager.Instance.GetPrincessOrder() is { } next)
                {
                    next.Enjoyment = reward.Enjoyment;
                }

                IngameController.AddRankPoint(reward.RankPoint, IconLauncher.WorldToUIPoint(Object), IconLauncher.Type.Homing, isSupportActive: true);
                callback?.Invoke();
            });
        }
        else
        {
            OrderModel.Receive().Done(_ =>
            {
                OrderBoardManager.Instance.RemoveOrder(completeOrder);
                callback?.Invoke();
            });
            Pay(completeOrder);
        }

        Show(ActionStateType.Collected);
        if (TutorialManager.EventTag == "CarryOrder")
        {
            TutorialManager.Instance.CompleteOneStep();
        }
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (isHome)
        {
            onTap?.Invoke();
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        present = this;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        present = present == this ? null : present;
    }

    protected override void OnLateUpdate() => UpdateOrders();

    /// <summary>Pictures and amounts of what is loaded.</summary>
    private static List<(string Path, int Amount)> Cargo(OrderModel order) => order is PrincessOrderModel { Products: { } wishes }
        ? wishes.ConvertAll(static wish => (wish.MstCostume.ThumbnailPath(wish.MstCostumeColor), wish.Amount))
        : order.Mst!.RequiredItems.ConvertAll(static need => (MstItem.FindById(need.MstItemId)!.ImagePath, need.Amount));

    private void Pay(OrderModel order)
    {
        var start = IconLauncher.WorldToUIPoint(Object);
        var (mst, evt) = (order.Mst!, Game.Evt);
        var money = evt.GetCampaignMoney(mst.Money);
        if (money > 0)
        {
            IngameController.ObtainMoneyWithHomingIcon(money, start);
        }

        IngameController.AddExp(evt.GetCampaignExpPoint(mst.ExpPoint), start, IconLauncher.Type.Homing, isSupportActive: true);
        IngameController.AddRankPoint(order.IsKingOrder ? evt.GetCampaignRankPoint(mst.RankPoint) : mst.RankPoint, start, IconLauncher.Type.Homing, isSupportActive: true);
    }

    private IEnumerator ComeUpAnimation()
    {
        SoundManager.Instance.PlaySound(truckMoveSE);
        yield return Drive(nearShare, 0, idleSprite, comingSprite);
        Show(ActionStateType.Collected);
        onShipComplete?.Invoke();
    }

    private IEnumerator ShipAnimation()
    {
        yield return new WaitForSeconds(pause);
        foreach (var (path, amount) in Cargo(shippingOrder!))
        {
            SoundManager.Instance.PlaySound(itemSE);
            yield return SequenceBase.Await(loaded => IconLauncher.Instance.CreateFallProductIcon(IconLauncher.WorldToUIPoint(Object), -amount, path, loaded));
            yield return new WaitForSeconds(pause);
        }

        SoundManager.Instance.PlaySound(truckMoveSE);
        yield return Drive(0, 1, loadedSprite, loadedSprite);
        IsSettingOff = false;
        yield return new WaitForSeconds(awaySeconds);
        yield return Drive(1, 0, paidSprite, returningSprite);
        ShipComplete();
    }

    private void ShipComplete()
    {
        Show(ActionStateType.Arrived);
        onShipComplete?.Invoke();
    }

    /// <summary>Goes along the road between its place, which is 0, and the end of the road, which is 1.</summary>
    private IEnumerator Drive(float from, float to, Sprite beside, Sprite onRoad)
    {
        isDriving = true;
        var seconds = driveSeconds * MathF.Abs(to - from);
        for (float passed = 0; passed < seconds; passed += FrameClock.Delta)
        {
            Place(from + (to - from) * passed / seconds, beside, onRoad);
            yield return null;
        }

        Place(to, beside, onRoad);
        isDriving = false;
    }

    /// <summary>Its pictures show it across the road; mirrored, they show it along the road. It fades at the end of the road.</summary>
    private void Place(float way, Sprite beside, Sprite onRoad)
    {
        var isOnRoad = way > cornerShare;
        var along = (way - cornerShare) / (1 - cornerShare);
        var place = isOnRoad ? Vector2.Lerp(corner, exit, along * (1 + along) / 2) : corner * way / cornerShare;
        body.Object.LocalPosition = new Vector3(place, body.Object.LocalPosition.Z);
        (body.Sprite, body.FlipX) = (isOnRoad ? onRoad : beside, isOnRoad);
        body.Color = Color.White with { A = Math.Clamp(Vector2.Distance(place, exit) / borderWidth, 0, 1) };
    }

    private void Show(ActionStateType state)
    {
        ActionState = state;
        body.Sprite = state == ActionStateType.Arrived ? paidSprite : idleSprite;
        payment.SetActive(state == ActionStateType.Arrived);
    }
}
