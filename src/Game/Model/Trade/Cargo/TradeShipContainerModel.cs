namespace Marrowby;

/// <summary>A place on the ship, for a person or for goods.</summary>
public abstract class TradeShipContainerModel;
