using Marrowby;

namespace Model;

/// <summary>A small task outside the game that pays a reward.</summary>
public sealed class SocialMissionModel(Data.MstSocialMission data) : SocialMissionModelEnums
{
    public int Id => data.id;

    public string Title => data.title;

    public string Description => data.description;

    public string ButtonText => data.buttonText;

    public string Url => data.url;

    public int RewardAmount => data.rewardAmount;

    public MissionCategory Category => data.category;

    /// <summary>The task can be done where the game is played.</summary>
    public bool IsPossible => Category != MissionCategory.facebook_link || SocialNetworkHelper.IsThere;
}
