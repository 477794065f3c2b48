namespace Marrowby.Server;

/// <summary>A weed of the fixed set that every town has. Without a tile it has yet to grow.</summary>
public sealed class Weed
{
    public int Id { get; set; }

    public int? PosU { get; set; }

    public int? PosV { get; set; }

    public GameTime GrowAt { get; set; }

    public int MstObstacleId { get; set; }

    public int MstObstacleDropId { get; set; }
}

/// <summary>A tree or stone that was in the way and never comes back.</summary>
public sealed class RemovedObstacle
{
    public int MstObstacleId { get; set; }

    public int? MstObstacleDropId { get; set; }
}

/// <summary>A block of land that has been opened.</summary>
public sealed class TappedLand
{
    public int LandId { get; set; }
}
