namespace Marrowby.Tests;

/// <summary>The account of the social network, the tasks around it, and where the device is.</summary>
public class LinkTests : SocialTest
{
    [Fact]
    public void AnAccountIsTiedOncePaidOnceAndTakesTheTownToAnotherDevice()
    {
        Deployment.Current = new Deployment { SocialAppId = "marrowby" };
        Platform.SocialNetwork = new LocalSocialNetwork("somebody");
        EnterTown();
        var town = Game.User.Id;
        Player.Tap(Localization.Get("AddedMenuWidget.Mission"));
        Player.Tap(Localization.Get("Mst.SocialMission.Button.link"));
        Player.WaitFor(Localization.Get("SocialLinks.Link.Facebook.Success"));
        Assert.True(SocialLinksUtil.IsLinked);
        Player.WaitUntil(static () => Scenes.Current.Roots.Any(static root => root.FindDeep("completedView") is { IsActive: true }), "The stamp");

        // Asked again, the server has it done; another town can't have the same account.
        List<int>? done = null;
        Api.SocialMissionsApi.CompletedMission().Done(answer => done = answer.completedSocialMissions);
        Player.WaitUntil(() => done is not null, "The list");
        // The server must list the mission exactly once, though the client has shown the stamp
        // already.
        Assert.Equal([Game.Mst.SocialMissions[0].Id], done);

        // The tied account is answered with a session, the other one with a conflict, and neither
        // answer may change the town being played.
        ApiSession? session = null;
        Api.GameApi.LinkDeviceForFacebook("somebody").Done(answer => session = answer);
        Player.WaitUntil(() => session is not null, "The same town again");
        string? refusal = null;
        Api.GameApi.LinkDeviceForFacebook("nobody").Conflict(message => refusal = message);
        Player.WaitUntil(() => refusal is not null, "The refusal");
        Assert.Equal(town, Game.User.Id);
        Assert.Empty(Complaints);
        Platform.SocialNetwork = new LocalSocialNetwork();
    }

    [Fact]
    public void ThePlaceOfTheDeviceIsKnownAfterAWhileOrTheCallerHearsThatItIsNot()
    {
        Open();
        var place = LocationManager.Instance;
        // Asking before the place is ready throws, so callers have to check IsReady first.
        Assert.Throws<InvalidOperationException>(() => place.GetLocation());
        var failures = 0;
        place.Initialize(() => failures++);
        Player.WaitUntil(() => place.IsReady, "The place");
        Assert.Equal(Platform.Location.Last.Latitude, place.GetLocation().latitude);
        place.StopLocation();

        var usual = Platform.Location;
        Platform.Location = new SilentLocation();
        place.Initialize(() => failures++);
        // The wait for a place ends between 9 and 12 seconds: no failure is reported after nine,
        // exactly one after three more.
        Host.RunFor(9);
        Assert.Equal(0, failures);
        Host.RunFor(3);
        Assert.Equal((1, false), (failures, place.IsReady));
        Platform.Location = usual;
    }

    /// <summary>
    /// Enabled but never running, so a start is tried and no place ever comes.
    /// </summary>
    private sealed class SilentLocation : ILocation
    {
        public bool IsEnabled => true;

        public bool IsRunning => false;

        public (float Latitude, float Longitude) Last => default;

        public void Start()
        {
        }

        public void Stop()
        {
        }
    }
}
