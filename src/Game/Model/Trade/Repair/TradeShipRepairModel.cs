using Model;
using R3;

namespace Marrowby;

/// <summary>The repair in the own harbour. One model serves all repairs of a ship, and the times between them.</summary>
public class TradeShipRepairModel
{
    private readonly ReactiveProperty<bool> reactiveIsRepairing = new();
    private readonly Subject<Unit> avatarsChanged = new();
    private Data.TradeShipRepair data = null!;

    public TradeShipRepairModel(Data.TradeShipRepair? data) => Update(data);

    /// <summary>What stands for no repair.</summary>
    public static Data.TradeShipRepair Default => new() { startAt = GameTime.Now, endAt = GameTime.Now, repairAvatars = [] };

    public int Id => data.id;

    public GameTime StartAt => data.startAt;

    public GameTime EndAt => data.endAt;

    /// <summary>The repairers in the order in which they joined. They stay until the repair ends.</summary>
    public List<TradeShipRepairAvatarModel> RepairAvatars { get; } = [];

    /// <summary>Workers have come, or all have gone.</summary>
    public Observable<Unit> RepairAvatarsChanged => avatarsChanged;

    public ReadOnlyReactiveProperty<bool> IsRepairing => reactiveIsRepairing;

    public bool IsCompleteReady => reactiveIsRepairing.Value && EndAt < GameTime.Now;

    /// <summary>The seconds left, until there are none.</summary>
    public Observable<int> RepairingTimer => PennyrootObservable.EverySecondUntil(EndAt);

    public void Update(Data.TradeShipRepair? data)
    {
        var before = RepairAvatars.Count;
        if (data is null)
        {
            RepairAvatars.Clear();
        }

        this.data = data ?? Default;
        foreach (var worker in this.data.repairAvatars)
        {
            if (!RepairAvatars.Exists(known => known.AvatarId == worker.avatarId))
            {
                RepairAvatars.Add(new TradeShipRepairAvatarModel(worker));
            }
        }

        if (RepairAvatars.Count != before)
        {
            avatarsChanged.OnNext(default);
        }

        reactiveIsRepairing.Value = data is not null;
    }
}

/// <summary>An avatar who repairs the ship.</summary>
public class TradeShipRepairAvatarModel(Data.TradeShipRepairAvatar data) : TradeShipContainerModel, IIdentifiedModel
{
    public int Id => data.id;

    public int TradeShipRepairId => data.tradeShipRepairId;

    public int? AvatarId => data.avatarId;

    public int RepairingAbility => data.repairingAbility;

    /// <summary>The avatar; null after leaving the family.</summary>
    public AvatarModel? Avatar => AvatarId is { } id ? Game.User.Avatars.FindByID(id) : null;
}
