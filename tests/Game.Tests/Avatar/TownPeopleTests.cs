/*
 * People are sent about the loaded field, and their places are read back from their grid points or
 * positions. Each test first calls EnterWithPeople, because the head of the family may appear some
 * time after the town itself. Walks are waited for with a limit in seconds, while pushing aside
 * and placing are checked at once. The tests link and unlink workers directly at a tile object or
 * bakery, without going through the screen.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>The family on the real field of the whole game.</summary>
public sealed class TownPeopleTests : TownFacilityTest
{
    private static readonly GridUV Plot = new(40, 52);

    [Fact]
    public void TheHeadWaitsAndGoesWhereHeIsSent()
    {
        EnterWithPeople();
        var head = Assert.IsType<AvatarControl>(FarmRoot.Instance.CommandableAvatar);
        Assert.True(head.ModelData.IsHead);
        // He may be tied to a tile object when the town opens; he is released first so that he is
        // free to walk to his waiting point.
        head.TileObject?.UnlinkAvatar(head, immediate: false);
        Player.WaitUntil(() => PlaceOf(head) == AvatarManager.Instance.WaitPointForHead, "The head before the house", 60);

        Assert.True(head.CanMoveFreely());
        var crossing = FarmRoot.FixedObjects.Junction;
        head.GoToTarget(crossing, 0);
        Player.WaitUntil(() => PlaceOf(head) == new Vector2(crossing.X, crossing.Y), "The head at the crossing", 30);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void WorkersComeOutWorkAndGoHome()
    {
        EnterWithPeople();
        var worker = Worker();
        // A bare tile object serves as workplace. Its grid point is set before it is put on the
        // field.
        var workplace = new SceneObject("workplace").AddComponent<TileObject>();
        workplace.SetGridPoint(Plot);
        FarmRoot.Instance.Put(workplace);

        var control = (AvatarControl)workplace.LinkAvatar(worker, restore: false)!;
        // The control returned by linking must be the one the manager lists under the worker's id,
        // since the wait for his way home relies on that list.
        Assert.Same(control, AvatarManager.Avatars.FindByID(worker.id));
        Player.WaitUntil(() => Distance(control, workplace) < 2, "The worker at his work", 60);
        // Less than 2 away but not on the plot itself leaves the neighbouring cells, diagonal ones
        // included.
        Assert.NotEqual(Plot, control.GetGridPoint());

        workplace.UnlinkAvatar(control, immediate: false);
        Player.WaitUntil(() => AvatarManager.Avatars.FindByID(worker.id) is null, "The worker at home", 60);
        // Being gone from the list does not yet show that the control is destroyed, so one more
        // frame runs before that check.
        Host.Step();
        Assert.True(control.IsDestroyed);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheHudCountsBusyHands()
    {
        EnterWithPeople();
        var bakery = FarmRoot.FacilitiesRoot!.GetComponentsInChildren<FacilityBase>().Find(static one => one.Category == FacilityCategory.Bakery)!;
        var worker = Worker(static avatar => !avatar.IsHead);
        var plate = IngameController.IngamePanel!.Normal.Status.GetComponentsInChildren<Label>(includeInactive: true);
        Host.RunFor(1.5);
        // The expected texts are built from the count before linking. With 2 busy the label must
        // begin with "3/" and later with "2/"; the slash keeps 1 from matching "12/".
        var before = Game.User.Avatars.Count(static avatar => avatar.IsBusy);

        var control = bakery.LinkAvatar(worker, restore: false)!;
        Player.WaitUntil(() => plate.Exists(label => label.Text.StartsWith($"{before + 1}/")), "One more busy", 5);
        bakery.UnlinkAvatar(control, immediate: true);
        Player.WaitUntil(() => plate.Exists(label => label.Text.StartsWith($"{before}/")), "One less busy", 5);
    }

    [Fact]
    public void WhatIsPutOnSomebodyPushesHimAside()
    {
        EnterWithPeople();
        var head = (AvatarControl)FarmRoot.Instance.CommandableAvatar!;
        // The head is set on the junction without a walk, so that the intruder can be given
        // exactly his cell.
        head.PutToTarget(FarmRoot.FixedObjects.Junction);
        var crossing = head.GetGridPoint();
        var intruder = new SceneObject("intruder").AddComponent<TileObject>();
        intruder.SetGridPoint(crossing);
        intruder.AdjustGridPosition();
        FarmRoot.Instance.Put(intruder);
        // No frame runs between the placing and this check: Put itself has to move him, and to a
        // cell that can be walked on.
        Assert.NotEqual(crossing, head.GetGridPoint());
        Assert.True(FarmRoot.Territory.GetAttribute(head.GetGridPoint())!.IsMovable);
    }

    private static Vector2 PlaceOf(FieldObject one) => new(one.Object.Position.X, one.Object.Position.Y);

    /// <summary>
    /// The larger of the two axis differences, so a diagonal neighbour counts as 1: from (40, 52)
    /// to (41, 53) the distance is 1, not 2.
    /// </summary>
    private static int Distance(FieldObject one, FieldObject other)
    {
        var (a, b) = (one.GetGridPoint(), other.GetGridPoint());
        return Math.Max(Math.Abs(a.u - b.u), Math.Abs(a.v - b.v));
    }

    private void EnterWithPeople()
    {
        Enter();
        Player.WaitUntil(() => FarmRoot.Instance.CommandableAvatar is not null, "The head of the family", 10);
    }
}
