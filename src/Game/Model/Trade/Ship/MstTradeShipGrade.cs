using Marrowby;

namespace Model;

/// <summary>The levels that a ship must have reached to rise to a grade.</summary>
public sealed class MstTradeShipGrade(Data.MstTradeShipGrade data) : IIdentifiedModel
{
    public int Id => data.id;

    public int Grade => data.grade;

    public int RequireCapacityLevel => data.requireCapacityLevel;

    public int RequireDurabilityLevel => data.requireDurabilityLevel;

    public int RequireVelocityLevel => data.requireVelocityLevel;

    public int RequireFuelLevel => data.requireFuelLevel;

    public static MstTradeShipGrade? GetTradeShipGrade(int grade) => Game.Mst.TradeShipGrades.Find(row => row.Grade == grade);
}
