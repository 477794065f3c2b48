/*
 * Plays a birth from the announcement to the arrival. The town is first edited down to three
 * people and a child with a set birthday; a level-up then has the family cheer without the unborn
 * child, and after a restart and twelve skipped hours the birth message must appear. The order
 * matters: ShowedBorn has to be false once the town has loaded and true after the message.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>A child is announced, and comes into the world while the player is away.</summary>
public sealed class BirthTests : FamilyTest
{
    private const string Name = "ミント";

    [Fact]
    public void ABirthIsToldWhenThePlayerCanSeeItAndNoUnbornChildCheers()
    {
        EnterWithDaughter(change: static town =>
        {
            // So small a family that each member has a place among those who cheer.
            FreeEverybody(town);
            var people = town["avatars"]!.AsArray();
            // The copy is taken before the removal below, which may drop its source: people 1, 2
            // and 5 stay, and the clone makes a fourth.
            var child = people[^1]!.DeepClone();
            people.RemoveAll(static avatar => (int)avatar!["id"]! is not (1 or 2 or 5));
            (child["name"], child["birthday"], child["fatherId"], child["motherId"]) = (Name, "2025-01-01T13:00:00+00:00", 1, 2);
            people.Add(child);
        });
        var unborn = AvatarManager.Instance.Unborns.Find(static child => child.name == Name)!;
        var born = Game.User.Avatars.Count(static avatar => avatar.IsBorn);
        // Adds just the points missing to the level's threshold, so 100 needed and 70 held would
        // give 30, and the level-up brings on the cheering family.
        IngameController.AddExp(MstLevel.FindByLevel(Game.User.Level)!.ExpPoint - Game.User.ExpPoint, default, IconLauncher.Type.Popup, false);
        Player.WaitUntil(static () => Scenes.FindFirst<FamilyCheer>() is not null, "The cheering family", 30);
        Host.RunFor(0.5);
        Look("family-cheers");
        Assert.Equal(born, Scenes.FindFirst<FamilyCheer>()!.GetComponentsInChildren<UIAvatarView>().Count);
        WatchScenes();

        IngameController.Instance!.RestartAndReload();
        Host.Skip(TimeSpan.FromHours(12));
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        Assert.False(unborn.ShowedBorn);
        WaitForTown();
        Player.WaitFor(string.Format(Localization.Get("SimpleMessage.BornedAvatar"), Name), 5);
        Player.WaitUntil(static () => Scenes.FindFirst<SimpleMessage>()?.Object.GetComponentInChildren<AvatarIconView>() is { IsReady: true }, "The child's face", 3);
        Look("birth");
        Assert.True(unborn.ShowedBorn && IngameController.IsNormalState);
        Assert.Empty(Complaints);
    }
}
