namespace Model;

/// <summary>What SocialMissionModel names on the wire. SocialMissionModel derives from this, so that its own name leads there too.</summary>
public abstract class SocialMissionModelEnums
{
    public enum MissionCategory
    {
        url_jump = 0,
        facebook_link = 1,
    }
}
