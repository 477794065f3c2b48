namespace Model;

/// <summary>What MstObstacle names on the wire. MstObstacle derives from this, so that its own name leads there too.</summary>
public abstract class MstObstacleEnums
{
    public enum Categories
    {
        BroadleafTree = 0,
        ConiferousTree = 1,
        Stone = 2,
        Weed = 3,
    }

    public enum Directions
    {
        Front = 0,
        Back = 1,
    }
}
