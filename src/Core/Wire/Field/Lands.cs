#nullable disable // What an answer leaves out stays null.


namespace Data;

/// <summary>A block of land that has been opened.</summary>
public class TappedLand
{
    /// <summary>Id of a plot of untapped land that has been opened.</summary>
    public int landId;
}

/// <summary>A weed, grown or yet to grow.</summary>
public class Weed
{
    public int id;

    /// <summary>Tile coordinate u where it stands; no value until the client places it.</summary>
    public int? posU;

    /// <summary>Tile coordinate v.</summary>
    public int? posV;

    /// <summary>When it grows, as GameTime text that the client parses.</summary>
    public string growAt;

    /// <summary>Master obstacle row of the weed.</summary>
    public int mstObstacleId;

    /// <summary>Master drop row that its removal gives.</summary>
    public int mstObstacleDropId;
}

/// <summary>An obstacle cleared for good.</summary>
public class RemovedObstacle
{
    /// <summary>Master obstacle row that has been removed.</summary>
    public int mstObstacleId;

    /// <summary>Master drop row that the removal gave; no value when none.</summary>
    public int? mstObstacleDropId;
}

/// <summary>A visitor who felled a tree of the player.</summary>
public struct Chopper
{
    /// <summary>Id of the user's tree facility that was chopped.</summary>
    public int facilityId;

    /// <summary>Nickname of the visitor who chopped it; the tree shows felled with this name.</summary>
    public string chopperNickname;
}

/// <summary>The answer when the tree was felled before.</summary>
public struct ChopDownConflict
{
    /// <summary>The text that the butler shows.</summary>
    public string message;

    /// <summary>
    /// Nickname of the player who chopped the tree first: the tree shows felled with it; in a neighbour's town an empty
    /// nickname removes the tree instead.
    /// </summary>
    public string nickname;
}
