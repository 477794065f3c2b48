#nullable disable // What an answer leaves out stays null.

using Api;

namespace Marrowby;

/// <summary>Another player's cargo that asks for help. Answers are read straight into it.</summary>
public class BalloonHelpModel : BaseModel
{
    public Data.UserProfile player;
    public BalloonCargoModel cargo;

    public UserProfileModel UserProfile => field ??= player is null ? null : new UserProfileModel(player);

    public static Promise<List<BalloonHelpModel>> Index(BalloonCargoModel.HelpType helpType) => BalloonHelpApi.Index(helpType);

    /// <summary>Has the server draw other calls.</summary>
    public static Promise<List<BalloonHelpModel>> Shuffle(BalloonCargoModel.HelpType helpType) => BalloonHelpApi.Shuffle(helpType);
}
