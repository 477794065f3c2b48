namespace Marrowby;

/// <summary>A line in the log of a fight with pirates.</summary>
public class TradeShipVoyageBattleHistoryModel(Data.TradeShipVoyageBattleHistory data)
{
    public int Id => data.id;

    public int TradeShipVoyageEventId => data.tradeShipVoyageEventId;

    public BattleHistoryActionCategory ActionCategory => data.actionCategory;

    /// <summary>Whose line it is.</summary>
    public BattleHistoryColorType TextColorType => data.textColorType;

    public int Turn => data.turn;

    public string ActionAvatarName => data.actionAvatarName;

    public string? SupportAvatarName => data.supportAvatarName;

    public int? EffectiveValue => data.effectiveValue;

    /// <summary>After the turn.</summary>
    public int? MyshipDurability => data.myshipDurability;

    /// <summary>After the turn.</summary>
    public int? EnemyDurability => data.enemyDurability;

    public bool IsSupport => SupportAvatarName is not null;

    public bool IsCritical => data.critical;

    public bool IsEffective => EffectiveValue.HasValue;

    /// <summary>Always false, because sailors and pirates are unarmed.</summary>
    public bool HasWeapon => false;
}
