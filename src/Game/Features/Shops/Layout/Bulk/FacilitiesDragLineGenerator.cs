using System.Numerics;
using Model;

namespace Marrowby;

/// <summary>
/// Lays copies of a facility along a line that the player draws. They come out of the store first, and are planned as purchases
/// while the coins last. They stand on the field like any other, but the server hears of them only when they are sealed.
/// </summary>
/// <param name="original">What the player is placing.</param>
/// <param name="isShop">It comes out of the shop, so it counts against store and limit too.</param>
public partial class FacilitiesDragLineGenerator(FacilityBase original, bool isShop)
{
    private const int mostFacilities = 50;

    /// <summary>Copies count down from here until the server has given them ids.</summary>
    private const int firstProvisionalId = -10000;

    private readonly FacilityBase original = original;
    private readonly MstFacility kind = original.MstData!;

    /// <summary>The copies of the lines that were let go.</summary>
    private readonly List<ProvisionalInfo> provisionalFacilities = [];

    /// <summary>Those of the line in hand, from its start on.</summary>
    private readonly OrderedDictionary<GridUV, ProvisionalInfo> dragLineFacilities = [];

    /// <summary>Directions on the screen: up runs to the upper right, left to the upper left.</summary>
    public enum Direction
    {
        Up = 0,
        Down = 1,
        Left = 2,
        Right = 3,
    }

    /// <summary>Where the next line begins.</summary>
    public FacilityBase startingTarget { get; set; } = original;

    /// <summary>The end of the line in hand, if it stands already.</summary>
    public FacilityBase? DragHeadFacility => dragLineFacilities.Count == 0 ? null : dragLineFacilities.GetAt(dragLineFacilities.Count - 1).Value.facility;

    public int generatedProvisionalCount => provisionalFacilities.Count;

    public int dragSetCount => dragLineFacilities.Count;

    public int PurchasePlanCount => Copies.Count(static copy => copy.isPurchasePlan);

    /// <summary>What is placed is bought too.</summary>
    public bool BuysOriginal => isShop && IngameController.Shop!.CurrentStatus != Shop.Status.Rebirth;

    /// <summary>What is left in store; less than none when the line reaches further.</summary>
    public int RemainingStock => Stock - Used;

    /// <summary>None for what the shop doesn't know.</summary>
    public MstShop? ShopRow { get; } = MstShop.FindByFacilityID(original.MstData!.Id);

    /// <summary>Whether another copy could be had.</summary>
    public bool CanGrow => Used < mostFacilities && (RemainingStock > 0 || CanBuy(PurchaseAmount + 1));

    /// <summary>How many the player is about to buy, including the one in hand.</summary>
    public int PurchaseAmount => PurchasePlanCount + (BuysOriginal ? 1 : 0);

    private static LayoutModel? EditTarget => IngameController.Layout?.EditTarget;

    private IEnumerable<ProvisionalInfo> Copies => provisionalFacilities.Concat(dragLineFacilities.Values);

    /// <summary>What the player sees: a stand-in leads the real thing.</summary>
    private FacilityBase target => (original as FacilityShopMockup)?.Target ?? original;

    private int Used => dragSetCount + generatedProvisionalCount + (isShop ? 1 : 0);

    private int Stock => EditTarget?.FindStocks(kind.Id).Count ?? Game.User.StoredFacilities.AmountOfFacility(kind.Id);

    /// <summary>Takes two points of the screen.</summary>
    public static Direction GetDirection(Vector2 startPos, Vector2 touchPos) => float.RadiansToDegrees(MathF.Atan2(touchPos.X - startPos.X, touchPos.Y - startPos.Y)) switch
    {
        > -90 and <= 0 => Direction.Left,
        > -180 and <= -90 => Direction.Down,
        > 90 and <= 180 => Direction.Right,
        _ => Direction.Up,
    };

    /// <summary>One tile in a direction.</summary>
    public static GridUV StepOf(Direction direction) => direction switch
    {
        Direction.Up => new GridUV(-1, 0),
        Direction.Down => new GridUV(1, 0),
        Direction.Left => new GridUV(0, -1),
        _ => new GridUV(0, 1),
    };

    /// <summary>The finger is over another tile. Only the copies that the line gains or loses are touched.</summary>
    public void CreateDummyFacilities(GridUV startUV, GridUV touchUV, Direction generateDirection)
    {
        var list = GetDummyFacilitySetPositionList(startUV, touchUV, generateDirection);
        RemoveSurplusFacilitiesUVList(list);
        GeneratorDummyFacilitiesUVList(list);
        JoinOriginal();
    }

    /// <summary>A line of one, beside the last copy.</summary>
    public void AddOne(Direction direction)
    {
        var (start, step, size) = (startingTarget.GetGridPoint(), StepOf(direction), target.GetGridSize());
        var next = step.u == 0 ? size.v : size.u;
        CreateDummyFacilities(start, start + (next + 1) * step, direction);
    }

    /// <summary>One of the copies stands on the tile.</summary>
    public bool Covers(GridUV tile) => Standing().Any(facility => facility.GetUVList().Contains(tile));

    /// <summary>The line is let go and stays; the next one begins at its end.</summary>
    public void ProvisionalPutDummyFacilities()
    {
        provisionalFacilities.AddRange(dragLineFacilities.Values);
        dragLineFacilities.Clear();
        startingTarget = provisionalFacilities.FindLast(static copy => copy.facility is not null)?.facility ?? startingTarget;
    }

    public void RemoveAll()
    {
        foreach (var copy in Copies)
        {
            copy.Drop();
        }

        provisionalFacilities.Clear();
        dragLineFacilities.Clear();
        startingTarget = original;
    }

    public void ChangeAllAngle()
    {
        foreach (var copy in Standing())
        {
            copy.Model.direction = copy.Direction = target.Direction;
        }
    }

    /// <summary>All blink in step.</summary>
    public void PlayAllMoveAnimetion()
    {
        foreach (var facility in Standing().Append(target))
        {
            facility.MoveStart();
        }
    }

    private IEnumerable<FacilityBase> Standing() => Copies.Select(static copy => copy.facility).OfType<FacilityBase>();

    /// <summary>One footprint after the other up to the finger's tile, which itself stays free.</summary>
    private List<GridUV> GetDummyFacilitySetPositionList(GridUV startUV, GridUV touchUV, Direction generateDirection)
    {
        var (step, way, size) = (StepOf(generateDirection), touchUV - startUV, target.GetGridSize());
        var occupied = FarmRoot.Territory.GetAttributes(target.GetGridPoint(), size).ToHashSet();
        var list = new List<GridUV>();
        for (var i = 0; i < way.u * step.u + way.v * step.v; i++)
        {
            var point = startUV + i * step;
            var tiles = FarmRoot.Territory.GetAttributes(point, size);
            if (!occupied.Overlaps(tiles))
            {
                list.Add(point);
                occupied.UnionWith(tiles);
            }
        }

        list.RemoveAll(point => provisionalFacilities.Exists(copy => copy.point == point));
        return list;
    }

    private void RemoveSurplusFacilitiesUVList(List<GridUV> list)
    {
        foreach (var point in dragLineFacilities.Keys.Except(list).ToArray())
        {
            dragLineFacilities[point].Drop();
            dragLineFacilities.Remove(point);
        }
    }

    /// <summary>What is in the way leaves a gap; limit, store and purse end the line.</summary>
    private void GeneratorDummyFacilitiesUVList(List<GridUV> list)
    {
        foreach (var point in list)
        {
            if (dragLineFacilities.ContainsKey(point) || !FacilityManager.IsPutable(kind, point, target))
            {
                continue;
            }

            if (!CanGrow)
            {
                return;
            }

            var model = NextModel();
            model.SetTransform(point.u, point.v, target.Direction);
            var copy = new ProvisionalInfo(point, model) { isPurchasePlan = RemainingStock < 1 };
            dragLineFacilities.Add(point, copy);
            FacilityManager.Instance.InstantiateFacility(
                FarmRoot.Territory.Tiles.UVToWorld(point), model, facility => OnCreated(copy, facility), applyConstruction: false, create: false, hide: false);
        }
    }

    private void OnCreated(ProvisionalInfo copy, FacilityBase facility)
    {
        if (!copy.Take(facility))
        {
            return;
        }

        if (EditTarget is not null)
        {
            facility.Restore(resting: true);
        }

        PlayAllMoveAnimetion();
        JoinOriginal();
    }

    /// <summary>A fence in hand doesn't stand on the field yet, so that the copies beside it can't find it by themselves.</summary>
    private void JoinOriginal() => (target as ConnectableFacility)?.RefreshSelfParts();

    /// <summary>In a layout each stored facility keeps its own state: a tree its fruit, a field its crop.</summary>
    private FacilityModel NextModel()
    {
        if (EditTarget is { } layout && RemainingStock > 0)
        {
            var free = layout.FindStocks(kind.Id).Select(static stock => (int?)stock.facilityId).Except(Copies.Select(static copy => copy.model.id).Append(original.Model.id));
            return FacilityModel.CreateDummyModel(kind, layout, free.Min()!.Value);
        }

        return new FacilityModel(kind) { id = firstProvisionalId - Used };
    }

    /// <summary>A layout only buys decorations. Crystals pay only for what has no price in coins.</summary>
    private bool CanBuy(int amount)
    {
        var user = Game.User;
        if (ShopRow is not { IsGift: false } row || !row.IsAvailable() || (EditTarget is not null && !kind.IsDecoration)
            || amount > row.AllowedAmount(user.Level) - ShopContent.HavingAmount(row))
        {
            return false;
        }

        var (money, crystal) = (ShopDecorator.CalcBulkMoneyPrice(amount, row), ShopDecorator.CalcBulkCrystalPrice(amount, row));
        return money > 0 ? user.IsEnoughMoney(money) : crystal > 0 && user.IsEnoughCrystal(crystal);
    }

    /// <summary>A copy. Its tile is its own from the moment at which it is asked for.</summary>
    private sealed class ProvisionalInfo(GridUV point, FacilityModel model)
    {
        public readonly GridUV point = point;
        public readonly FacilityModel model = model;

        /// <summary>It will be bought.</summary>
        public bool isPurchasePlan;

        private bool isDropped;

        /// <summary>None while it loads.</summary>
        public FacilityBase? facility { get; private set; }

        /// <summary>Puts it on the field; false when its line has gone meanwhile.</summary>
        public bool Take(FacilityBase made)
        {
            if (isDropped)
            {
                made.Remove();
                return false;
            }

            facility = made;
            FacilityManager.Instance.PutToField(made);
            return true;
        }

        public void Drop()
        {
            isDropped = true;
            if (facility is not null)
            {
                FacilityManager.Instance.LayoutRemove(facility);
                facility = null;
            }
        }
    }
}
