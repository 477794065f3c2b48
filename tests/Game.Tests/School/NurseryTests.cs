/*
 * Drives the nursery twice: once through the game's screens, once on the student model alone. The
 * first test sends a child to play, strokes it with a drag of the hand, restarts the town and then
 * fetches the sulking child home. Its steps build on one another, so the nursery and the child
 * have to be looked up again after the restart. The second test praises a bare model until its
 * mood turns, then lets it recover.
 */
namespace Marrowby.Tests;

/// <summary>Children at play, and what a stroke of the hand does for them.</summary>
public sealed class NurseryTests : TownFacilityTest
{
    [Fact]
    public void AChildPlaysIsPraisedAndComesHome()
    {
        EnterTown();
        var nursery = Facilities.Find<NurseryFacility>()!;
        nursery.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarSelectWindow>() is { IsOpen: true, IsAnimating: false }, "The choice");
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.WaitUntil(() => nursery.Students.Count == 1 && nursery.AvatarControls[0].IsNurseryPlaying(), "The child at play", 60);
        // Kept across the restart below, where its id is compared with that of the child found in
        // the new town.
        var student = nursery.Students[0];
        var child = nursery.AvatarControls[0];
        Assert.True(child.ModelData.IsBusy);

        child.OnTap(isHome: true);
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is { IsOpen: true, IsAnimating: false }, "The hand");
        var hand = Scenes.FindFirst<HandDialog>()!.Object.GetComponentInChildren<CollectContent>()!.Object;
        Player.Drag([Driver.PointOf(hand), Driver.PointOf(child.Object)]);
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is null, "The end of the stroke");
        Assert.Equal(1, student.praiseCount);

        // It still beams, and takes the next stroke at once.
        Assert.Equal(ActionStatus.Happy, child.ActStatus);
        // The tap below goes to the child's place on the screen, so the camera is first brought to
        // it and given a moment to move.
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, child.Object.Position, FarmRoot.startCameraZoom, clearDrag: true);
        Host.RunFor(0.1);
        Player.Tap(child.Object);
        Player.WaitUntil(static () => Scenes.FindFirst<HandDialog>() is { IsOpen: true, IsAnimating: false }, "The hand again");
        Scenes.FindFirst<HandDialog>()!.Close();

        // The server has heard of it, and the child still plays when the player comes back.
        IngameController.Instance!.Restart();
        // Waits first for the old town to go; otherwise WaitForTown could be content with the one
        // that is being left.
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        WaitForTown();
        Player.WaitUntil(static () => Facilities.Find<NurseryFacility>() is { AvatarControls.Count: 1 }, "The child at play");
        nursery = Facilities.Find<NurseryFacility>()!;
        child = nursery.AvatarControls[0];
        Assert.Equal((student.avatarId, 1), (child.Id, nursery.Students[0].praiseCount));

        // A child that sulks can be fetched, too.
        while (!nursery.Students[0].IsAngry)
        {
            // Praises the model directly, without the hand, until it has had too much.
            nursery.Students[0].PraiseStudent(isGifted: false);
        }

        child.Object.GetComponent<NurseryChild>()!.PraiseAvatar();
        child.OnTap(isHome: true);
        // The same tap that opened HandDialog for a contented child opens RemainingTime for an
        // angry one.
        Player.WaitUntil(static () => Scenes.FindFirst<RemainingTime>() is { IsOpen: true, IsAnimating: false }, "How long it stays");
        Scenes.FindFirst<RemainingTime>()!.OnShortenButton();
        Player.Tap("okButton");
        Player.WaitUntil(() => nursery.Students.Count == 0, "The way home");
        Host.RunFor(1);
        Assert.False(child.ModelData.IsBusy);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PraiseHelpsWhileAChildLikesIt()
    {
        EnterTown();
        // The counts expected below hold for a personality from 30 to 39, so the avatar is picked
        // by that range.
        var avatar = AvatarManager.Instance.Collection.Find(static avatar => avatar.ability.Personality is >= 30 and < 40)!;
        var student = new NurseryFacilityStudentModel { avatarId = avatar.id!.Value, returnAt = GameTime.Now.AddSeconds(60) };
        var moods = new List<NurseryFacilityStudentModel.States>();
        for (var i = 0; i < 12; i++)
        {
            student.PraiseStudent(isGifted: false);
            moods.Add(student.State);
        }

        // The first number is a count, the second an index from zero: the third praise is the last
        // to please, and the twelfth, at index 11, is the first to anger.
        Assert.Equal((3, 11), (moods.LastIndexOf(NurseryFacilityStudentModel.States.Pleasure) + 1, moods.IndexOf(NurseryFacilityStudentModel.States.Angry)));
        // Of the 12 praises 3 pleased, which leaves 9 without effect.
        Assert.Equal(9, student.praiseResult.noneCount);

        // Once it has recovered, it begins anew.
        student.praiseCount = 5;
        // One second past the recovery time. The count of 5 then starts again at 1, and noneCount
        // stays at 9 because this praise has its effect.
        student.praisedAt = GameTime.Now.AddSeconds(-NurseryRules.RecoverSeconds(avatar.ability.Personality) - 1);
        student.PraiseStudent(isGifted: false);
        Assert.Equal((1, 9), (student.praiseCount, student.praiseResult.noneCount));
    }
}
