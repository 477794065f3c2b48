using Marrowby;
using R3;

namespace Model;

/// <summary>The player's points for the drum, and what waits there to be fetched.</summary>
public interface IGaraponModel
{
    int CurrentPoint { get; }

    /// <summary>Draws so far, as counted when the town was loaded.</summary>
    int PlayCount { get; }

    IGaraponGacha Gacha { get; }

    IGaraponRecycle Recycle { get; }
}

/// <summary>What the player can do at the drum. Nothing changes before the server has agreed.</summary>
public interface IGaraponAction
{
    /// <summary>Takes one of each from the storage; their points wait.</summary>
    Promise<Unit> RecycleFacility(List<int> mstFacilityIds);

    Promise<Unit> ReceiveRecycleResult();

    /// <summary>Pays a draw; its prize waits.</summary>
    Promise<GaraponGachaResultModel> PlayGacha();

    Promise<Unit> ReceiveGachaResult();
}

/// <inheritdoc cref="IGaraponModel"/>
public class GaraponModel(Data.Garapon data) : IGaraponModel, IGaraponAction
{
    private readonly GaraponGacha gacha = new(data.garaponGacha ?? new() { received = true });
    private readonly GaraponRecycle recycle = new(data.garaponRecycle ?? new() { received = true });

    public int CurrentPoint => data.currentPoint;

    public int PlayCount => data.playCount;

    public IGaraponGacha Gacha => gacha;

    public IGaraponRecycle Recycle => recycle;

    private static IOprGaraponSetting Setting => Game.Opr.Garapon.Setting!;

    public Promise<Unit> RecycleFacility(List<int> mstFacilityIds) => Api.GaraponRecycleApi.Create(mstFacilityIds).Done(result =>
    {
        recycle.Update(result);
        recycle.Put();
        mstFacilityIds.ForEach(static id => Game.User.StoredFacilities.DecreaseAmount(id, 1));
    }).AsUnit();

    public Promise<Unit> ReceiveRecycleResult() => Api.GaraponRecycleApi.Receive().Done(_ =>
    {
        recycle.Receive();
        IncreasePoint(recycle.Point);
    });

    public Promise<GaraponGachaResultModel> PlayGacha() => Api.GaraponGachaApi.Create().SelectWithCatch(result =>
    {
        DecreasePoint();
        gacha.Update(result);
        gacha.Put();
        return new GaraponGachaResultModel(result);
    });

    public Promise<Unit> ReceiveGachaResult() => Api.GaraponGachaApi.Receive().Done(_ => gacha.Receive());

    /// <summary>What goes beyond the limit is lost.</summary>
    public void IncreasePoint(int point) => data.currentPoint = Math.Min(data.currentPoint + point, Setting.LimitGaraponPoint);

    /// <summary>Takes the price of a draw. Throws when there are too few, and takes none.</summary>
    public void DecreasePoint() => data.currentPoint -= data.currentPoint >= Setting.RequiredGaraponPoint
        ? Setting.RequiredGaraponPoint
        : throw new InvalidOperationException("所持がらぽんポイントが不足しています");
}
