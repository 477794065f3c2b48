#nullable disable // What the document leaves out stays null.

namespace Data;

/// <summary>A task outside the game that earns crystals.</summary>
public sealed class MstSocialMission
{
    public int id;
    public string title;
    public string description;
    public string buttonText;
    public string url;
    public int rewardAmount;
    public Model.SocialMissionModelEnums.MissionCategory category;
}
