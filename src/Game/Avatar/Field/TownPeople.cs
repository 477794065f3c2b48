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

    private readonly PeopleOnField people = new();

    public static Vector2 Door => ((TownPeople)Instance).door;

    public static Vector2 HeadPlace => ((TownPeople)Instance).headPlace;

    public override AvatarCollection Collection => Owner.Avatars.FindAll(static avatar => avatar.IsBorn);

    public override AvatarCollection Workers => Owner.Avatars.FindAll(static avatar => avatar.IsBorn && avatar.CanBeginWork);

    public override AvatarModel? FamilyHead => Owner.Avatars.FamilyHead;

    protected override AvatarControlManager Controls => people;

    private static UserModel Owner => IngameController.Instance?.User ?? Game.User;

    public override Promise<Unit> SwitchLayoutEdit()
    {
        people.ClearIdle();
        return Promises.Resolved(Unit.Default);
    }

    public override Promise<Unit> SwitchUserData(UserModel user) => Promises.Resolved(Unit.Default);
}
