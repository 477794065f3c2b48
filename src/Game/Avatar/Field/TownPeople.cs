/*
 * Supplies the avatars of the town on the screen and the two places by the house that FamilyMember
 * walks to. People on the field are left to PeopleOnField. Once a second at home OnUpdate counts
 * the busy and tells the HUD when the number has changed.
 */
using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The family whose town is shown, and the places where it comes and goes.</summary>
public sealed class TownPeople : AvatarManager
{
    [Authored("Before the door of the house, where people come out and go in.")]
    private Vector2 door;

    [Authored("Where the head of the family waits for the player.")]
    private Vector2 headPlace;

    /// <summary>Seconds between counts of those who are busy.</summary>
    private const float countSeconds = 1;

    private readonly PeopleOnField people = new();
    private float untilCount;
    private int busy;

    /// <summary>
    /// Needs a TownPeople as the manager's Instance, since the cast fails for another kind.
    /// </summary>
    public static Vector2 Door => ((TownPeople)Instance).door;

    public static Vector2 HeadPlace => ((TownPeople)Instance).headPlace;

    public override AvatarCollection Collection => Owner.Avatars.FindAll(static avatar => avatar.IsBorn);

    public override AvatarCollection Workers => Owner.Avatars.FindAll(static avatar => avatar.IsBorn && avatar.CanBeginWork);

    public override AvatarModel? FamilyHead => Owner.Avatars.FamilyHead;

    protected override AvatarControlManager Controls => people;

    /// <summary>
    /// The user of the running field comes first; without one it is the player himself.
    /// </summary>
    private static UserModel Owner => IngameController.Instance?.User ?? Game.User;

    public override Promise<Unit> SwitchLayoutEdit()
    {
        // People at work stay, and StepAside moves them if something is put on them.
        people.ClearIdle();
        return Promises.Resolved(Unit.Default);
    }

    public override Promise<Unit> SwitchUserData(UserModel user) => Promises.Resolved(Unit.Default);

    /// <summary>Work begins and ends in many places; the HUD hears of it from here.</summary>
    protected override void OnUpdate()
    {
        untilCount -= FrameClock.Delta;
        // Leaves the timer run out when there is no HUD, so the count comes as soon as one
        // appears.
        if (untilCount > 0 || !SceneContext.IsHome || IngameController.IngamePanel is not { } hud)
        {
            return;
        }

        untilCount = countSeconds;
        var now = 0;
        foreach (var avatar in Game.User.Avatars)
        {
            now += avatar.IsBusy ? 1 : 0;
        }

        // Compares with the number last told to the HUD, so the label isn't rebuilt for nothing.
        if (now != busy)
        {
            busy = now;
            hud.Normal.Status.UpdateAvatarLabel();
        }
    }
}
