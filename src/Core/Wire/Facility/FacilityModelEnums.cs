namespace Marrowby;

/// <summary>What FacilityModel names on the wire. FacilityModel derives from this, so that its own name leads there too.</summary>
public abstract class FacilityModelEnums : BaseModel
{
    public enum Direction
    {
        Front = 0,
        Back = 1,
    }
}
