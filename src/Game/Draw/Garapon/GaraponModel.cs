namespace Model;

/// <summary>The player's points for the drum.</summary>
public interface IGaraponModel
{
    int CurrentPoint { get; }

    int PlayCount { get; }
}

/// <summary>What the player can do at the drum.</summary>
public interface IGaraponAction
{
}

/// <inheritdoc cref="IGaraponModel"/>
public class GaraponModel(Data.Garapon data) : IGaraponModel, IGaraponAction
{
    public int CurrentPoint => data.currentPoint;

    public int PlayCount => data.playCount;
}
