using Marrowby.Engine;

namespace Marrowby;

/// <summary>Texts about players.</summary>
public static class UserDecorator
{
    public static string FamilyName(string nickname) => string.Format(Localization.Get("User.FamilyName"), nickname);

    public static string FamilyName(UserModel user) => FamilyName(user.Nickname);

    public static string FamilyName(UserProfileModel user) => FamilyName(user.Nickname);

    /// <summary>Empty for strangers.</summary>
    public static string FriendRelationshipText(UserProfileModel user) => RelationshipText("Friend.", user);

    /// <summary>The family's name in the words of the church.</summary>
    public static string ChurchResultFriendRelationshipText(UserProfileModel user) =>
        RelationshipText("ChurchResult.Friend.", user);

    /// <summary>Roughly how long the player has been away.</summary>
    public static string LastAccessedAtText(UserProfileModel user) =>
        GameTimeHelper.GetAboutTimeText(GameTimeHelper.SubtractSeconds(GameTime.Now, user.LastAccessedAt));

    private static string RelationshipText(string prefix, UserProfileModel user) =>
        !user.IsFriend ? ""
        : Localization.Get(prefix + (user.IsBothFriend ? "Both" : user.IsRealFriend ? "Real" : "Game"));
}
