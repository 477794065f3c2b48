/*
 * Takes the levels of the ship's parts from the status and holds them against the tables. A grade
 * asks for minimum levels, found in the row of the next grade; a part asks for materials, found in
 * the row of its next level. Check IsExistNextGrade before the members that compare with the next
 * grade, and IsExistNextUpgrade before IsEnoughMaterialForUpgrade: at the top there is no such
 * row, and they throw.
 */
using Model;

namespace Marrowby;

// The four parts of the ship and its grade. What is asked about the next step needs that there is one.
public partial class TradeShipModel
{
    public int Grade => status.Grade;

    /// <summary>Each grade has its own look.</summary>
    public string ImagePath => $"Field/Ship/TradeShip{Grade:00}";

    public int CapacityLevel => status.CapacityLevel;

    public int DurabilityLevel => status.DurabilityLevel;

    public int VelocityLevel => status.VelocityLevel;

    public int FuelLevel => status.FuelLevel;

    public MstTradeShipGrade? MstTradeShipGrade => MstTradeShipGrade.GetTradeShipGrade(Grade);

    /// <summary>
    /// Null when the table has no higher grade. It is looked up on each read, so it follows a new
    /// status at once.
    /// </summary>
    public MstTradeShipGrade? MstTradeShipGradeNext => MstTradeShipGrade.GetTradeShipGrade(Grade + 1);

    public bool IsExistNextGrade => MstTradeShipGradeNext is not null;

    public int RequireNextCapacityLevel => MstTradeShipGradeNext!.RequireCapacityLevel;

    public int RequireNextDurabilityLevel => MstTradeShipGradeNext!.RequireDurabilityLevel;

    public int RequireNextVelocityLevel => MstTradeShipGradeNext!.RequireVelocityLevel;

    public int RequireNextFuelLevel => MstTradeShipGradeNext!.RequireFuelLevel;

    public bool IsMetCapacityLevel => CapacityLevel >= RequireNextCapacityLevel;

    public bool IsMetDurabilityLevel => DurabilityLevel >= RequireNextDurabilityLevel;

    public bool IsMetVelocityLevel => VelocityLevel >= RequireNextVelocityLevel;

    public bool IsMetFuelLevel => FuelLevel >= RequireNextFuelLevel;

    /// <summary>
    /// A category without an arm here throws, so a new one must be added.
    /// </summary>
    public int UpgradeLevel(UpgradeCategory category) => category switch
    {
        UpgradeCategory.Capacity => CapacityLevel,
        UpgradeCategory.Durability => DurabilityLevel,
        UpgradeCategory.Velocity => VelocityLevel,
        UpgradeCategory.Fuel => FuelLevel,
        _ => throw new ArgumentOutOfRangeException(nameof(category), "Undefined UpgradeCategory actual : " + (int)category),
    };

    public MstTradeShipUpgrade? NextMstTradeShipUpgrade(UpgradeCategory category) => MstTradeShipUpgrade.FindByCategoryAndLevel(category, UpgradeLevel(category) + 1);

    public bool IsExistNextUpgrade(UpgradeCategory category) => NextMstTradeShipUpgrade(category) is not null;

    /// <summary>
    /// Each material must be there in full: where 5 and 2 are needed, 5 and 1 give false. A row
    /// without materials gives true.
    /// </summary>
    public bool IsEnoughMaterialForUpgrade(UpgradeCategory category) =>
        NextMstTradeShipUpgrade(category)!.GenerateMaterialItems().All(material => currentUser.Items.AmountOfItem(material.Key.Id) >= material.Value);
}
