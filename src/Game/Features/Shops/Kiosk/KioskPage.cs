using Marrowby.Engine;

namespace Marrowby;

/// <summary>A page of the stall's window.</summary>
public abstract class KioskPage : WindowPage
{
    protected static string TitleOf(string nickname) => UserDecorator.FamilyName(nickname) + Localization.Get("Kiosk.Title");

    /// <summary>Lets the player choose who goes to that player's town.</summary>
    protected static void Visit(int userId)
    {
        var people = AvatarManager.Instance;
        people.GoOut(people.IsCapacityOver && people.IsPossibleMarriage, avatar => IngameController.Instance!.VisitFriend(avatar, userId));
    }
}
