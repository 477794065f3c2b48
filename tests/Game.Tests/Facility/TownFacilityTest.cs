namespace Marrowby.Tests;

/// <summary>Plays the whole game in the player's own town.</summary>
public abstract class TownFacilityTest : FlowTest
{
    protected static FacilityManager Facilities => FacilityManager.Instance;

    protected static TerritoryTiles Tiles => FarmRoot.Territory.Tiles;

    /// <summary>A member of the family who is free to work. Waits until there is one.</summary>
    protected AvatarModel Worker(Predicate<AvatarModel>? isWanted = null)
    {
        AvatarModel? free = null;
        Player.WaitUntil(() => (free = AvatarManager.Instance.Workers.Find(avatar => CanCome(avatar) && isWanted?.Invoke(avatar) != false)) is not null, "A free hand", 90);
        return free!;
    }

    /// <summary>Makes the whole family older, as only the client knows. Take it back before the test ends.</summary>
    protected static void Grow(int years) =>
        AvatarManager.Instance.Collection.ForEach(avatar => avatar.birthday = avatar.birthday.AddSeconds(-(double)years * Game.Config.GameYear));

    protected void EnterTown()
    {
        Enter();
        WaitForFacilities();
    }

    protected void WaitForFacilities() => Player.WaitUntil(static () => Facilities.FindAll<FacilityShopMockup>().Count == 0, "All facilities", 60);

    /// <summary>The player goes away for a while, and finds the town as the server has it.</summary>
    protected void Reload(TimeSpan after = default)
    {
        IngameController.Instance!.RestartAndReload();
        Host.Skip(after);
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        WaitForFacilities();
    }

    /// <summary>Leads the camera there, and looks.</summary>
    protected void Show(FieldObject thing, string name)
    {
        var arrived = false;
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(thing.Object, default), () => arrived = true);
        Player.WaitUntil(() => arrived, "The camera");
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        Look(name);
    }

    /// <summary>Lets time pass, a frame a second.</summary>
    protected void Pass(Func<bool> until, string what, double seconds)
    {
        var rate = Host.FrameRate;
        Host.FrameRate = 1;
        Player.WaitUntil(until, what, seconds);
        Host.FrameRate = rate;
    }

    private static bool CanCome(AvatarModel avatar) => avatar.Workable && avatar.IsAvailable;
}
