using Marrowby.Engine;
using static Marrowby.AvatarModelEnums;

namespace Marrowby;

/// <summary>
/// A figure in an explanation, played by the player's own family, so that the player recognises who is meant.
/// </summary>
public sealed class HouseholdView : UIAvatarView
{
    /// <summary>Where nobody of the family is a child yet, a grown-up is shown at this age.</summary>
    private const int childAge = 8;

    /// <summary>A head who is a child still is shown at this age: it may stand beside a spouse.</summary>
    private const int grownAge = 20;

    [Authored("Who of the family is shown, or who comes from outside.")]
    private Part part;

    private enum Part
    {
        Head,

        /// <summary>The head's spouse, or else whom the head could marry.</summary>
        Partner,

        /// <summary>The youngest.</summary>
        Child,

        /// <summary>Who can follow the head.</summary>
        Heir,

        /// <summary>A child that looks for a family.</summary>
        Orphan,

        /// <summary>The oldest.</summary>
        Elder,

        /// <summary>A stranger whom the head could marry.</summary>
        Guest,

        /// <summary>A stranger of the head's own gender.</summary>
        OtherGuest,
    }

    protected override void OnStarted()
    {
        if (Avatar is null && Game.IsReady && Game.User.Avatars.FamilyHead is { } head)
        {
            Load(Find(head));
        }

        base.OnStarted();
    }

    private AvatarModel Find(AvatarModel head)
    {
        var other = head.gender == Gender.Female ? Gender.Male : Gender.Female;
        var family = Game.User.Avatars.FindAll(static avatar => avatar is { IsBorn: true, retired: false });
        return part switch
        {
            Part.Partner => family.FindSpouse(head) ?? DummyAvatarModelFactory.Guest(other),
            Part.Child => family.Where(static avatar => !avatar.IsAdult).MinBy(static avatar => avatar.Age) ?? At(head, childAge),
            Part.Heir => Game.User.Avatars.CollectInheritable().FirstOrDefault() ?? At(DummyAvatarModelFactory.Guest(other), childAge),
            Part.Orphan => At(DummyAvatarModelFactory.Guest(other), childAge),
            Part.Elder => family.MaxBy(static avatar => avatar.Age) ?? head,
            Part.Guest => DummyAvatarModelFactory.Guest(other),
            Part.OtherGuest => DummyAvatarModelFactory.Guest(head.gender),
            _ => head.Age < LifeStages.FamilyAgeMin ? At(head, grownAge) : head,
        };
    }

    private static AvatarModel At(AvatarModel avatar, int age)
    {
        var copy = avatar.CloneWithDefaultCostume();
        copy.fixedAge = age;
        return copy;
    }
}
