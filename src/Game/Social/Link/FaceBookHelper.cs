using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the social network of a player's milestones.</summary>
public static class FaceBookHelper
{
    public static void AppEventLogin() => Platform.SocialNetwork.SendEvent("login");
}
