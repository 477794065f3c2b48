/*
 * Keeps the list of people on the field and sees that one avatar has one person there. The
 * Generate methods that return a control go through GetOrCreate, which finds somebody known or
 * makes him inside the house, and then send him on his way. DestroyControl is the way out of the
 * list: it also frees the thing he was linked to and destroys his object.
 */
using System.Numerics;

namespace Marrowby;

/// <summary>Everybody who walks about in the town on the screen.</summary>
public sealed class PeopleOnField : AvatarControlManager
{
    private readonly List<FamilyMember> people = [];

    /// <summary>
    /// Counts down from zero, so butlers who stand in for nobody get the ids -1, -2 and so on.
    /// </summary>
    private int lastButler;

    public override AvatarControl GenerateControl(AvatarModel avatar)
    {
        var person = GetOrCreate(avatar);

        // Whoever only enjoys himself leaves that for something new.
        if (avatar.IsEnjoying)
        {
            person.TileObject?.UnlinkAvatar(person, immediate: false);
        }

        return person;
    }

    public override AvatarControl? GenerateFamilyHead()
    {
        if (AvatarManager.Instance.FamilyHead is not { } head)
        {
            return null;
        }

        var person = GetOrCreate(head);
        person.Object.Name = "FamilyHead";
        person.GoToTarget(new Vector3(TownPeople.HeadPlace, 0), 0);
        return person;
    }

    public override AvatarControl? GenerateGuest(AvatarModel avatar)
    {
        var (person, entrance) = (GetOrCreate(avatar), FarmRoot.FixedObjects.FarmEntrance);
        // Puts the guest outside first. Somebody new is indoors, and would otherwise set out from
        // the door of the house.
        person.PutTo(new Vector2(entrance.X, entrance.Y));
        person.GoToTarget(FarmRoot.FixedObjects.Junction, 0);
        return person;
    }

    public override AvatarModel GenerateHandoffButlerModel(AvatarModel? avatar)
    {
        var butler = DummyAvatarModelFactory.Butler();
        // With the id of the avatar he replaces, the butler is matched to the person already on
        // the field.
        butler.id = avatar?.id ?? --lastButler;
        return butler;
    }

    public override AvatarControl? FindByID(int? avatarID) => avatarID is null ? null : people.Find(person => person.Id == avatarID);

    /// <summary>Nothing happens when he is gone already.</summary>
    public override void DestroyControl(AvatarControl? control)
    {
        // Leaves the list before the unlinking, so a second call for the same person ends here.
        if (control is not FamilyMember person || !people.Remove(person))
        {
            return;
        }

        person.TileObject?.UnlinkAvatar(person, immediate: false);
        person.Object.Destroy();
    }

    public override void NoticeTileObjectPut(TileObject tileObj)
    {
        foreach (var person in people)
        {
            person.StepAside(tileObj);
        }
    }

    /// <summary>Those without work go in, so that nobody stands in the way.</summary>
    public void ClearIdle()
    {
        // Goes over a copy, because DestroyControl takes people out of the list.
        foreach (var person in people.ToArray())
        {
            if (!person.Model.IsBusy)
            {
                DestroyControl(person);
            }
        }
    }

    private FamilyMember GetOrCreate(AvatarModel avatar)
    {
        // An avatar without an id is found by its model alone, so that two of them aren't taken
        // for one.
        if (people.Find(person => person.Model == avatar || (avatar.id is not null && person.Id == avatar.id)) is { } known)
        {
            return known;
        }

        var created = FamilyMember.Create(avatar);
        people.Add(created);
        return created;
    }
}
