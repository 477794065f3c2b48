/*
 * Watches figures in the running game: a guest's name plate, a growing child, a newcomer's walk to
 * the church, the loading and dropping of pictures, and a sailor's retirement. A test enters the
 * town, the title or the sea, changes a model or gives an order, and lets frames pass until the
 * effect shows. Models come from AvatarManager and their figures are controls made for them, so a
 * change to a model such as its birthday has to reach the figure by itself. Where WaitUntil is
 * given a number, it is the limit in seconds.
 */
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>What people on the field show of who they are.</summary>
public sealed class FieldLifeTests : SocialTest
{
    [Fact]
    public void AGuestWearsTheFamilysNameAndEvenCheeringPeopleTellAboutThemselves()
    {
        EnterTown();
        OpenFriendList();
        Player.Tap("gotoOtherButton");
        Leave();
        var guest = FarmRoot.Instance.CommandableAvatar!;
        // The plate isn't looked up through the figure but by its text among all roots of the
        // scene. Single fails if no plate or more than one bears the family's name.
        var plate = Scenes.Current.Roots.SelectMany(static root => Util.GetAllComponents<AvatarNamePlate>(root))
            .Single(static one => one.Object.GetComponentInChildren<Label>()?.Text == UserDecorator.FamilyName(Game.User));
        Player.WaitUntil(() => guest.ComStatus == ComStatus.Invalid, "The guest before the house", 90);
        Show(guest, "guest");
        Host.Step();
        // The figure stands in the field's coordinates and the plate in the interface's, so one is
        // converted first; 8 units of difference are allowed.
        Assert.Equal(FieldPoints.ToInterface(guest.Object.Position).X, plate.Object.Position.X, 8f);

        // The tap has to open the page even while the figure is busy cheering, and the plate has
        // to stay open beside it.
        guest.SetActionStatus(ActionStatus.Happy);
        guest.OnTap(isHome: false);
        Player.WaitUntil(static () => Scenes.FindFirst<AvatarWindow>() is { IsOpen: true }, "His page");
        Assert.True(plate.IsOpen);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ABabyTakesLittleRoomUntilItGrowsWithSparks()
    {
        EnterTown();
        var child = AvatarManager.Instance.Unworkers[0];
        // Puts the child five seconds before ChildAgeMin. This comes before the figure is made, so
        // that it starts out with a baby's shape.
        child.birthday = GameTime.Now.AddSeconds(5 - (double)LifeStages.ChildAgeMin * Game.Config.GameYear);
        var figure = AvatarManager.Avatars.GenerateControl(child);
        figure.PutToTarget(FarmRoot.FixedObjects.Junction);
        // A point 75 units up lies outside a baby's bounds and inside those of a grown child, so
        // it tells the two shapes apart.
        var (shape, overItsHead) = (figure.Object.GetComponent<BoxShape>()!, new Vector2(0, 75));
        Assert.False(shape.LocalBounds.Contains(overItsHead));

        Player.WaitUntil(() => shape.LocalBounds.Contains(overItsHead), "The third birthday", 20);
        Assert.Equal(LifeStages.ChildAgeMin, child.Age);
        // The sparks are looked for right after the shape has grown, while they are still there.
        Assert.NotNull(figure.Object.GetComponentInChildren<ParticleSystem>());
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ANewcomerWalksToTheChurchBowsAndGoesHome()
    {
        EnterTown();
        var avatar = AvatarManager.Instance.Unworkers[0];
        var figure = AvatarManager.Instance.JoinAvatarControl(avatar);
        HashSet<string> trodden = [];
        // The condition also takes notes: at each check it records the object on the tile below
        // the figure, until the bow begins.
        Player.WaitUntil(
            () =>
            {
                if (FarmRoot.Territory.GetAttribute(figure.GetGridPoint())?.TileObj is { } thing)
                {
                    trodden.Add(thing.Object.Name);
                }

                return figure.ActStatus == ActionStatus.Working;
            },
            "The bow",
            90);
        Assert.Empty(trodden);
        var church = FarmRoot.FixedObjects.FrontOfChurch;
        // The newcomer has to stop within one unit of the spot in front of the church.
        Assert.InRange(Vector2.Distance(new Vector2(church.X, church.Y), figure.Position), 0, 1);
        Assert.Equal(("Bow", true), (figure.OverrideAnimationName, figure.IsFront));
        Show(figure, "bow");

        Player.WaitUntil(() => figure.ComStatus == ComStatus.ReturnWalk, "The way home", 20);
        // The bow's animation must be cleared by the time the figure turns back, or it would go on
        // bowing as it walks.
        Assert.Null(figure.OverrideAnimationName);
        Player.WaitUntil(() => figure.IsDestroyed, "The door behind him", 90);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ThePicturesOfSeveralPeopleCanBeFetchedTogether()
    {
        EnterTown();
        var family = Game.User.Avatars.FindAll(static avatar => avatar.IsBorn);
        // All pictures are requested before the first wait, so the fetches overlap instead of
        // following one another.
        var here = Promises.AllDone(family.Select(static avatar => AtlasManager.Instance.Fetch(avatar, FigurePrint.Page)));
        Player.WaitUntil(() => here.IsResolved, "The pictures");
        Assert.All(family, static avatar => Assert.True(AtlasManager.Instance.GetAvatarAtlas(avatar, option: null, FigurePrint.Page).IsReady, avatar.name));
    }

    [Fact]
    public void TheTutorsPicturesGoWithTheirWindow()
    {
        EnterTown();
        var window = UIManager.Instance.PresentUI<TutorSelectWindow>(static choice => choice.Initialize(Facilities.Find<NurseryFacility>()!));
        // Waits until the tutors' pictures are really in the cache; otherwise finding none after
        // closing would prove nothing.
        Player.WaitUntil(() => !window.IsAnimating && IsKept(), "The tutors");
        window.Close();
        Player.WaitUntil(() => window.IsDestroyed, "The end of the window");
        Assert.False(IsKept());

        static bool IsKept() => AtlasManager.Instance.Caching.Keys.Any(static key => key.Contains("CharmAtlas"));
    }

    [Fact]
    public void ClearingTheCacheOnTheTitleTakesTheKeptLooksToo()
    {
        Open();
        Player.WaitFor("startButton");
        // WriteAllText doesn't create folders, so the cache's directory has to exist first. An
        // empty file is enough, as only its presence is checked.
        Directory.CreateDirectory(AtlasDiskCache.CacheDirectory);
        File.WriteAllText(AtlasDiskCache.AtlasPath("somebody"), "");
        Player.Tap("settingButton");
        Player.WaitUntil(static () => Scenes.FindFirst<TitleSettingView>() is { IsOpen: true, IsAnimating: false }, "The settings");
        Scenes.FindFirst<TitleSettingView>()!.OnCacheClearButton();
        Player.Tap("okButton");
        // The message tells that the clearing is over; the disk is looked at only after it.
        Player.WaitFor(Localization.Get("TitleSettingView.Confirm.Message"), 30);
        Assert.False(AtlasDiskCache.Exists("somebody"));
        Assert.Empty(Complaints);
    }
}

/// <summary>Age doesn't spare the crew.</summary>
public sealed class OldSailorTests : SeaTest
{
    /// <summary>
    /// Runs once in port and once at sea with the same old sailor; only SetSail makes the
    /// difference.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASailorRetiresInPortButNotAtSea(bool isAtSea)
    {
        EnterSeas();
        if (isAtSea)
        {
            SetSail(Ship.Cities.First(static city => city.MstCity.Id != Home).MstCity.Id);
        }

        var old = AvatarManager.Instance.Workers.Find(static avatar => avatar is { IsHead: false, IsVoyaging: true })!;
        // Half a game year beyond RetireAgeMax, so that the age is clearly past the limit.
        old.birthday = GameTime.Now.AddSeconds(-(LifeStages.RetireAgeMax + 0.5) * Game.Config.GameYear);
        Host.RunFor(3);
        // In port the retirement has to be waiting in SequenceManager, so it isn't empty; at sea
        // nothing may have been queued.
        Assert.Equal(isAtSea, SequenceManager.Instance.Empty);
    }
}
