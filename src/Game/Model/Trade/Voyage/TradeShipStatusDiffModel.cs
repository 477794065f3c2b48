namespace Marrowby;

/// <summary>What an event at sea did to the ship.</summary>
public class TradeShipStatusDiffModel(Data.TradeShipStatusDiff data)
{
    public int Fuel => data.fuel;

    public int Durability => data.durability;

    public int Money => data.money;

    public bool IsSuccess => data.isSuccess;
}
