namespace Marrowby.Tests;

/// <summary>The player at home, with friends around.</summary>
public abstract class SocialTest : TownFacilityTest
{
    protected void OpenFriendList()
    {
        Player.Tap("menuButton");
        Player.Tap("1-friends");
        Player.WaitFor("gotoOtherButton");
    }

    /// <summary>Takes the first one of the family along. The butler may have something to say before.</summary>
    protected void Leave()
    {
        Player.WaitUntil(() => Player.Sees("ButlerMessagePopup") || Player.Sees("AvatarSelectWindow"), "The choice of who goes");
        if (Player.Sees("ButlerMessagePopup"))
        {
            Player.Tap(Localization.Get("Common.Button.Thanks"));
        }

        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        WaitForOtherTown();
    }

    protected void WaitForOtherTown() => Player.WaitUntil(static () => !SceneContext.IsHome && IsFree, "The other town", 60);

    protected void GoHome()
    {
        Player.Tap("homeButton");
        Player.WaitUntil(static () => SceneContext.IsHome && IsFree, "Home", 60);
    }

    private static bool IsFree => IngameController.Instance?.Loaded == true && IngameController.IsNormalState;
}
