/*
 * Sends people on errands through a running town and checks where they stand and what they do
 * next. A test enters the town, brings its people into a known state with Ready or Free, gives the
 * errand and lets time pass with Host or Player until a status is reached. Calls with no such wait
 * between them fall into the same moment, and several tests depend on that to interrupt an errand.
 * Site is a small workplace that Put sets on the field. At the end of each test the list of
 * complaints must be empty.
 */
using System.Numerics;
using Model;

namespace Marrowby.Tests;

/// <summary>People on the real field, with nothing else there than what a test puts.</summary>
public sealed class CommandTests : TownFacilityTest
{
    [Fact]
    public void PeopleWorkGoInComeOutAndKeepTheirPointsApart()
    {
        EnterTown();
        var head = FarmRoot.Instance.CommandableAvatar!;
        // The head may be bound to a place already, which would get in the way of the later
        // errands.
        Free(head);

        // Three builders share seven points: each works only at certain ones.
        var site = Put(new GridUV(33, 45));
        var workers = AvatarManager.Instance.Workers.Take(3).Select(avatar => Builder(site, avatar)).ToArray();
        foreach (var worker in workers)
        {
            worker.AssignedConstruction();
        }

        var seen = workers.ToDictionary(static worker => worker, static _ => new HashSet<int>());
        for (var i = 0; i < 60 * 30; i++)
        {
            Host.Step();
            // Only people at work are counted; on their way between two points they would pass
            // those of others.
            foreach (var worker in workers.Where(static worker => worker.IsActionGroup(ActionGroup.Working)))
            {
                seen[worker].Add(site.NearestPoint(worker.Position));
            }
        }

        // The seven points are split without overlap, from the far end: two for the first builder,
        // two for the second and three for the last.
        Assert.Equal([5, 6], seen[workers[0]].Order());
        Assert.Equal([3, 4], seen[workers[1]].Order());
        Assert.Equal([0, 1, 2], seen[workers[2]].Order());

        // The head of the family shrinks and fades on the way into a house, and grows again on the way out.
        foreach (var worker in workers)
        {
            // The builders leave before the site's command changes, since the site gives the same
            // command to whoever arrives.
            site.UnlinkAvatar(worker, immediate: true);
        }

        site.Command = ComStatus.EnterFacility;
        head.GoToTarget(site, 0);
        // The three conditions have to hold together: he has entered, he waits, and he has faded
        // completely.
        Player.WaitUntil(() => head is { ComStatus: ComStatus.EnterFacility, ActStatus: ActionStatus.Wait, Alpha: 0 }, "The head inside", 60);
        // The sign of the scale doesn't matter here, only its size.
        Assert.InRange(MathF.Abs(head.Scale.X), 0, 0.1f);
        head.ReturnToStartPoint(site, immediate: false, 1);
        Player.WaitUntil(() => head.ActStatus == ActionStatus.Walk, "The head on his way", 10);
        Assert.Equal((1f, 1f), (head.Alpha, MathF.Abs(head.Scale.X)));

        // Running is twice as fast as walking.
        head.RunToTarget(head.Position + new Vector2(0, -4000));
        // The first half second gets him going and isn't measured. In the second one he must cover
        // 70 to 95 units, which is 140 to 190 a second.
        Host.RunFor(0.5);
        var start = head.Position;
        Host.RunFor(0.5);
        Assert.InRange(Vector2.Distance(start, head.Position), 70, 95);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ACoupleMeetsGoesToTheChurchAndComesBackWithAChild()
    {
        EnterTown();
        var husband = AvatarManager.Instance.FamilyHead!;
        var wife = AvatarManager.Instance.Workers.FindSpouse(husband)!;
        // Both must be free of any place, or they couldn't be sent off together.
        foreach (var avatar in (AvatarModel[])[husband, wife])
        {
            Free(AvatarManager.Avatars.FindByID(avatar.id)!);
        }

        // The numbers are taken before the errand begins, because it costs crystals and later adds
        // a child.
        var (before, crystals) = (Game.User.Avatars.Count, Game.User.Crystal);
        var butler = AvatarManager.NpcAvatars.Find(DummyType.Butler)!;
        butler.OnTap(isHome: true);
        // The taps go through the butler's menu, the choice of the couple and the confirmation, as
        // a player would do it.
        Player.Tap(Localization.Get("ButlerMenuButton.Title.ConceptionPray"));
        Player.Tap(Localization.Get("AvatarSelectWindow.Decide"));
        Player.Tap("okButton");
        Player.WaitUntil(() => husband.IsBusy, "The couple on its way", 20);
        Assert.True(Game.User.Crystal < crystals);
        Assert.True(husband.IsBusy && wife.IsBusy);
        var man = AvatarManager.Avatars.FindByID(husband.id)!;
        Player.WaitUntil(() => man.ComStatus == ComStatus.WaitPraingBaby, "The couple at the church", 90);
        Show(man, "prayer");
        // The child has to appear twice: among the user's avatars and, at age 0, among those who
        // don't work.
        Player.WaitUntil(() => Game.User.Avatars.Count > before && AvatarManager.Instance.Unworkers.Exists(static child => child.Age == 0), "The child", 150);
        Assert.False(husband.IsBusy || wife.IsBusy);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ANewErrandEndsWhatWouldHaveFollowedTheLastOne()
    {
        EnterTown();
        // The head and voyagers are left out because they have errands of their own.
        var people = AvatarManager.Instance.Workers.FindAll(static avatar => avatar is { IsHead: false, IsVoyaging: false });
        var (member, late, newcomer) = (Ready(people[0]), Ready(people[1]), Ready(people[2]));
        var site = Put(new GridUV(33, 45));

        // Sent to work on the way back from the parade, and on the way to the church.
        member.ParadeStateReturn(isForeign: false, immediate: false);
        newcomer.JoinFarm();
        // Half a second lets both set out, so that the new errand interrupts one that is under
        // way.
        Host.RunFor(0.5);
        foreach (var worker in (AvatarControl[])[member, newcomer])
        {
            site.LinkAvatar(worker.ModelData, restore: false, "Construct");
        }

        Player.WaitUntil(() => member.ComStatus == ComStatus.Construct && newcomer.ComStatus == ComStatus.Construct, "Both at work", 90);
        // Three more seconds give a leftover step of the old errand time to show itself; both must
        // still be building afterwards.
        Host.RunFor(3);
        Assert.Equal((ComStatus.Construct, "Construct"), (member.ComStatus, newcomer.OverrideAnimationName));

        // Called to the parade while the door of the house closes behind him.
        late.ReturnToStartPoint(null, immediate: false, 0);
        // The call to the parade has to come while he is going in, because the way home ends with
        // his control being destroyed.
        Player.WaitUntil(() => late.IsActionGroup(ActionGroup.EnterFacility), "The door", 60);
        late.PutToTarget(new Vector3(FarmRoot.ParadeGuide.GetMembersPoint(3), 0));
        late.ParadeStatusNoisy();
        Host.RunFor(1);
        Assert.False(late.IsDestroyed);

        // Becomes the head of the family on the way home.
        late.ReturnToStartPoint(null, immediate: false, 0);
        AvatarManager.Instance.Inherit(AvatarManager.Instance.FamilyHead!, late.ModelData, needHandoff: false, newAdopted: false, null);
        // A destroyed control ends the wait as well, so that a failure shows in the next check and
        // not as a timeout.
        Player.WaitUntil(() => late.IsDestroyed || late.ComStatus == ComStatus.Invalid, "The new head before the house", 60);
        Assert.Equal(late, FarmRoot.Instance.CommandableAvatar.Alive());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleComeOutAtTheDoorOfAHouseThatWasTurned()
    {
        EnterTown();
        var house = FacilityManager.Instance.MyHouse!;
        house.Direction = FacilityModel.Direction.Back;
        var avatar = AvatarManager.Instance.Workers.Find(static worker => worker is { IsHead: false, IsVoyaging: false })!;
        // His control is removed so that the new one has to start inside the house and come out by
        // the turned door.
        AvatarManager.Avatars.DestroyControl(AvatarManager.Avatars.FindByID(avatar.id));
        var control = AvatarManager.Avatars.GenerateControl(avatar);
        control.GoToTarget(FarmRoot.FixedObjects.Junction, 0);
        Player.WaitUntil(() => control.ActStatus == ActionStatus.LeaveFacility, "The first step", 20);
        // The first point of the entrance path is where he begins to step out. It is turned into
        // world coordinates with the house as it stands now.
        Assert.InRange(Vector2.Distance(house.Object.ToWorld(house.GetEntranceLocalPath(control)![0]), control.Position), 0, 5);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleOnTheWayHomeEnterTheHouseThatWasBuiltAnewMeanwhile()
    {
        EnterTown();
        var house = FacilityManager.Instance.MyHouse!;
        var control = SendSomebodyHome();
        // The change replaces the house while he is walking, and the old object is gone before he
        // arrives.
        house.ChangeRank(Game.User.Rank.Level);
        Player.WaitUntil(() => house.IsDestroyed, "The new house", 20);
        // Going in at home ends with the control being destroyed, so this shows that he found the
        // new door.
        Player.WaitUntil(() => control.IsDestroyed, "The door behind him", 60);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(FacilityCategory.Mine)]
    [InlineData(FacilityCategory.Sea)]
    public void ExplorersComeOutBeforeTheyTurnToOtherWork(FacilityCategory category)
    {
        EnterTown();
        var (place, site) = (FacilityManager.Instance.Find(facility => facility.Category == category)!, Put(new GridUV(33, 45)));
        var avatar = AvatarManager.Instance.Workers.Find(static worker => worker is { IsHead: false, IsVoyaging: false })!;
        Ready(avatar);
        var explorer = place.LinkAvatar(avatar, restore: true)!;
        Host.RunFor(0.5);
        // He isn't taken out at once, so the new work reaches him while he is still leaving.
        place.UnlinkAvatar(explorer, immediate: false, 5);
        Host.RunFor(0.5);
        site.LinkAvatar(avatar, restore: false, "Construct");
        Player.WaitUntil(() => explorer.ComStatus == ComStatus.GotoWalk, "The way over the field", 20);
        // The last point of the path is its outer end: he must start over the field from there and
        // not from somewhere inside.
        Assert.InRange(Vector2.Distance(place.Object.ToWorld(place.GetEntranceLocalPath(explorer)![^1]), explorer.Position), 0, 20);
        Player.WaitUntil(() => explorer.ComStatus == ComStatus.Construct, "The new work", 90);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleWhoAreCalledBackBeforeTheyHaveComeOutStayInTheHouse()
    {
        EnterTown();
        var site = Put(new GridUV(33, 45));
        var avatar = InNewClothes(0);
        var control = site.LinkAvatar(avatar, restore: false, "Construct")!;
        // The pictures of his clothes are still missing, so he hasn't come out when he is called
        // back.
        Assert.False(control.IsReady);
        site.UnlinkAvatar(control, immediate: false);
        // That is long enough for the pictures to arrive, and still nobody may step out of the
        // house.
        Host.RunFor(30);
        Assert.Null(AvatarManager.Avatars.FindByID(avatar.id));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleWhoAreSentToPlayAndAtOnceToWorkComeToWork()
    {
        EnterTown();
        var (site, avatar) = (Put(new GridUV(33, 45)), InNewClothes(1));
        var playground = FacilityManager.Instance.Find(static facility => facility is ActionDecorationFacility)!;
        Assert.False(playground.LinkAvatar(avatar, restore: false)!.IsReady);
        // No time passes between the two errands, so the second comes while the first still waits
        // for the pictures.
        var control = site.LinkAvatar(avatar, restore: false, "Construct")!;
        Player.WaitUntil(() => control.ComStatus == ComStatus.Construct, "The work", 90);
        // The control that went to work must be the one that is registered, and it must have
        // survived the cancelled play.
        Assert.Equal((control, false), (AvatarManager.Avatars.FindByID(avatar.id), control.IsDestroyed));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATutorLeavesTheNurseryByItsGate()
    {
        EnterTown();
        var nursery = FacilityManager.Instance.Nursery!;
        var tutor = AvatarManager.NpcAvatars.CallAvatar(DummyType.PhysicalTeacher, nursery, immediate: true);
        Host.RunFor(0.5);
        AvatarManager.NpcAvatars.ReturnAvatar(DummyType.PhysicalTeacher, ComStatus.LeaveTutor);
        Player.WaitUntil(() => tutor.ComStatus == ComStatus.ReturnTutor, "The gate", 20);
        var gate = Tiles.TileCenter(nursery.GetEntranceTile(tutor));
        // He may turn to the road only at the gate, within 5 units of the middle of the entrance
        // tile.
        Assert.InRange(Vector2.Distance(new(gate.X, gate.Y), tutor.Position), 0, 5);
        Player.WaitUntil(() => tutor.IsDestroyed, "The end of the road", 90);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PeopleFollowTheHouseThatIsCarriedElsewhereWhileTheyWalkHome()
    {
        EnterTown();
        var house = FacilityManager.Instance.MyHouse!;
        var control = SendSomebodyHome();
        // The house is moved in the order that carrying it takes: lift, new position, set down,
        // and then enter it on the field again.
        house.MoveStart();
        house.Position = Tiles.TileCenter(new GridUV(33, 45));
        house.MoveEnd();
        FarmRoot.Instance.Put(house);
        Player.WaitUntil(() => control.ComStatus == ComStatus.EnterMyHouse, "The door", 90);
        // The entrance tile is worked out from the new position, so he must have changed his way
        // while walking.
        Assert.Equal(house.GetEntranceTile(control), control.GetGridPoint());
        Assert.Empty(Complaints);
    }

    /// <summary>An avatar in the house, whose pictures aren't there yet. The server doesn't know of the clothes.</summary>
    private AvatarModel InNewClothes(int number)
    {
        var avatar = AvatarManager.Instance.Workers.FindAll(static worker => worker is { IsHead: false, IsVoyaging: false })[number];
        // Without a control he is in the house, and the next errand has to make a new one, which
        // needs pictures of the new clothes.
        AvatarManager.Avatars.DestroyControl(AvatarManager.Avatars.FindByID(avatar.id));
        ComparesBooks = false;
        avatar.costume = DummyAvatarModelFactory.Guest(avatar.gender).costume;
        return avatar;
    }

    /// <summary>
    /// Half a second is enough to set out but not to arrive, so that a test can change the house
    /// while somebody is on the way to it.
    /// </summary>
    private AvatarControl SendSomebodyHome()
    {
        var control = Ready(AvatarManager.Instance.Workers.Find(static avatar => avatar is { IsHead: false, IsVoyaging: false })!);
        control.ReturnToStartPoint(null, immediate: false, 0);
        Host.RunFor(0.5);
        return control;
    }

    /// <summary>The avatar on the square, with nothing to do.</summary>
    private static AvatarControl Ready(AvatarModel avatar)
    {
        // Somebody who is already outside is first released from his places; otherwise he would
        // still be bound to them on the square.
        if (AvatarManager.Avatars.FindByID(avatar.id) is { } known)
        {
            Free(known);
        }

        var control = AvatarManager.Avatars.GenerateControl(avatar);
        control.PutToTarget(FarmRoot.FixedObjects.Junction);
        return control;
    }

    private static void Free(AvatarControl control)
    {
        // Leaving one place can leave the avatar bound to another, so this repeats until there is
        // none. It relies on the immediate unlinking: a delayed one would leave the place set and
        // the loop would not end.
        while (control.TileObject is { } place)
        {
            place.UnlinkAvatar(control, immediate: true);
        }
    }

    private static Site Put(GridUV uv)
    {
        var site = new SceneObject("site").AddComponent<Site>();
        // The grid point is set first, so that the field receives the site at its final place.
        site.SetGridPoint(uv);
        FarmRoot.Instance.Put(site);
        return site;
    }

    private static AvatarControl Builder(Site site, AvatarModel avatar)
    {
        if (AvatarManager.Avatars.FindByID(avatar.id) is { } known)
        {
            Free(known);
        }

        // The link gives the control back, so that a test can follow the builder directly.
        return site.LinkAvatar(avatar, restore: true, "Construct")!;
    }

    /// <summary>A row of points, and a way in.</summary>
    private sealed class Site : TileObject, IWorkplace
    {
        /// <summary>
        /// Seven points lie 30 units apart, from x = 0 to x = 180, at y = -20 from the site's own
        /// origin.
        /// </summary>
        private readonly Path2D points = new(Enumerable.Range(0, 7).Select(static i => new Vector2(i * 30, -20)), false);

        /// <summary>
        /// Tests change this to turn the same site from a place of work into a house to go into.
        /// </summary>
        public ComStatus Command { get; set; } = ComStatus.Construct;

        public override bool HasDoor => true;

        public override ComStatus GetArrivalCommand(AvatarControl control) => Command;

        public override Path2D GetEntranceLocalPath(AvatarControl control) => new(new Vector2(0, 20), new Vector2(0, -30));

        public int GetVertexPropertyCount() => points.Count;

        public VertexProperty GetVertexProperty(int index) => new(points[index], VertexProperty.Vertical.Up, VertexProperty.Horizon.Left, null);

        /// <summary>
        /// The points are local, so the site's position is taken off first. With the site at (100,
        /// 50), the world point (165, 30) becomes (65, -20), and the nearest is point 2 at x = 60.
        /// </summary>
        public int NearestPoint(Vector2 world) => points.FindNearestIndex(world - new Vector2(Object.Position.X, Object.Position.Y));
    }
}
