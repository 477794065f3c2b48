using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// A wish of the princess for clothes. It must be accepted first, then delivered in time; the gladder she is, the more it brings.
/// </summary>
public class PrincessOrderModel(Data.PrincessOrder data) : OrderModel(data)
{
    /// <summary>Her place on the board.</summary>
    public const int orderNumber = 1;

    /// <summary>The rank from which on she knows the town.</summary>
    public const int activateRankLevel = OrderRules.PrincessRank;

    private readonly Data.PrincessOrder pdata = data;
    private GameTime prevTime = GameTime.Now;
    private bool isOver;

    /// <summary>None for a place without an order.</summary>
    public List<PrincessOrderProductModel>? Products { get; } = data.products?.ConvertAll(static product => new PrincessOrderProductModel(product));

    public string Title => pdata.title;

    public GameTime? ActivatedAt => pdata.activatedAt;

    /// <summary>Percent.</summary>
    public int Enjoyment
    {
        get => pdata.enjoyment;
        set => pdata.enjoyment = value;
    }

    public PrincessOrderStates PrincessOrderState => pdata.princessOrderState;

    public int TodayDeliveredCount => pdata.todayDeliveredCount;

    // Only for an accepted order.

    public GameTime FailAt => pdata.activatedAt!.Value.AddSeconds(Setting.FailSecond);

    public GameTime RecoverAt => pdata.activatedAt!.Value.AddSeconds(Setting.FailSecond + Setting.RecoverSecond);

    public bool IsFailed => IsAccepted && FailAt <= GameTime.Now && GameTime.Now < RecoverAt;

    public bool IsRecovered => IsAccepted && RecoverAt < GameTime.Now;

    public int CurrentEnjoyment => Math.Max(pdata.enjoyment - (IsFailed || IsRecovered ? Setting.ReduceEnjoyment : 0), Setting.MinEnjoyment);

    public int TodayRemainCount => Setting.ActivateLimitCount - pdata.todayDeliveredCount;

    public bool IsLimitOverTodayActivate => PrincessOrderState == PrincessOrderStates.Ready && TodayRemainCount < 1;

    public override bool IsComplete => PrincessOrderState == PrincessOrderStates.Delivered;

    public override bool IsEnabled => PrincessOrderState == PrincessOrderStates.Activated && !IsFailed;

    private static MstPrincessOrderSetting Setting => Game.Mst.PrincessOrderSetting;

    private bool IsAccepted => pdata.activatedAt is not null && PrincessOrderState == PrincessOrderStates.Activated;

    public static Promise<PrincessOrderModel> Create() => PrincessOrderApi.Create().Select(static order => new PrincessOrderModel(order));

    /// <summary>Ends a failure for crystals.</summary>
    public static Promise<PrincessOrderModel> Recover() => PrincessOrderApi.Recover().Select(static order => new PrincessOrderModel(order));

    public static Promise<PrincessOrderRewardModel> Reward() => PrincessOrderApi.Reward().Select(static reward => new PrincessOrderRewardModel(reward));

    /// <summary>Accepts the order.</summary>
    public Promise<Unit> Activate()
    {
        pdata.activatedAt = GameTime.Now;
        pdata.princessOrderState = PrincessOrderStates.Activated;
        pdata.todayDeliveredCount++;
        return PrincessOrderApi.Activate();
    }

    public override Promise<OrderModel> Complete() => Deliver(PrincessOrderApi.Complete);

    public override Promise<OrderModel> Vend() => Deliver(PrincessOrderApi.Vend);

    /// <inheritdoc cref="OrderModel.IsPossible"/>
    public bool IsPossible(CostumeItemCollection costumes)
    {
        foreach (var wish in Products!)
        {
            if (costumes.AmountOfColor(wish.MstCostume, wish.MstCostumeColor) < wish.Amount)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Costume and colour of what there isn't enough of, with the whole amount that is asked for.</summary>
    public Dictionary<(int, int), int> GetRequiredCostumeList(CostumeItemCollection costumeItems) => Products!
        .Where(wish => costumeItems.AmountOfColor(wish.MstCostume, wish.MstCostumeColor) < wish.Amount)
        .ToDictionary(static wish => (wish.MstCostume.Id, wish.MstCostumeColor.Id), static wish => wish.Amount);

    public int RewardRankPointBase(int rankLevel) => PrincessRules.RewardBase(rankLevel, Setting.RewardRankPointCoef);

    public int GainedRankPoint(int rankLevel) => PrincessRules.Reward(rankLevel, Setting.RewardRankPointCoef, CurrentEnjoyment);

    /// <summary>The sooner the order before was delivered, the gladder she is.</summary>
    public void addAndTakeOverEnjoyment(PrincessOrderModel beforeOrder)
    {
        var bonus = PrincessRules.Bonus((beforeOrder.FailAt - GameTime.Now).TotalSeconds, Setting.FailSecond, Setting.AddEnjoymentBase);
        pdata.enjoyment = Math.Min(beforeOrder.CurrentEnjoyment + bonus, Setting.MaxEnjoyment);
    }

    public void resetTodayDeliveredCountInChangeDay()
    {
        if (prevTime.Day != GameTime.Now.Day)
        {
            pdata.todayDeliveredCount = 0;
        }

        prevTime = GameTime.Now;
    }

    /// <summary>True once, when the princess has got over a broken promise.</summary>
    public bool IsFailedToRecover()
    {
        if (isOver || !IsRecovered)
        {
            return false;
        }

        return isOver = true;
    }

    private Promise<OrderModel> Deliver(Func<Promise<Data.PrincessOrder>> request)
    {
        pdata.princessOrderState = PrincessOrderStates.Delivered;
        return request().Select(static OrderModel (order) => new PrincessOrderModel(order));
    }
}

/// <summary>A costume that the princess wishes for.</summary>
public sealed class PrincessOrderProductModel(Data.PrincessOrderProduct data)
{
    public MstCostume MstCostume { get; set; } = Game.Mst.Products.FetchById(data.mstProductId).MstCostume!;

    public MstCostumeColor MstCostumeColor { get; set; } = Game.Mst.CostumeColors.FetchById(data.mstCostumeColorId);

    public int Amount { get; set; } = data.amount;
}

/// <summary>What the princess gives.</summary>
public sealed class PrincessOrderRewardModel(Data.PrincessOrderReward data)
{
    public int RankPoint => data.rankPoint;

    public int Enjoyment => data.enjoyment;
}
