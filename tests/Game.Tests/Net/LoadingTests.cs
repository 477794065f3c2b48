/*
 * Checks three things that outlast a single request: the progress of loading, the polling for news
 * and the chosen server environment. The tests queue calls against the trial server, let simulated
 * time pass through Host and then compare the state left behind. The environment test works on a
 * file in the test's own folder instead.
 */
namespace Marrowby.Tests;

public sealed class LoadingTests : NetTest
{
    [Fact]
    public void AFailedRequestStaysInTheProgressByItsName()
    {
        Server.Answer = r => new TrialAnswer(r.Path == "/api/c" ? 500 : 200, "[]");
        ServerApi.ForceConcurrent = true;
        using var downloader = new FirstNewsDownloader();
        var news = downloader.Annoucements(ServerApi.Get<List<Data.Announcement>>("/api/a"));
        downloader.FlushPoolingPoint(ServerApi.Post("/api/b"));
        var failed = downloader.FianceAvatars(ServerApi.Get("/api/c"));
        downloader.NpcSpouseSchedules(ServerApi.Get("/api/d"));
        downloader.InvitationRecieveReward(ServerApi.Post("/api/e"));
        Result(news);
        Failure(failed);
        // Only two of the five promises were waited for, so this second lets the others finish.
        // Four of five then count as loaded, 4 / 5 = 0.8, and the tag names the one that failed.
        Host.RunFor(1);

        Assert.Equal((0.8f, "AvatarFiance", true), (downloader.Progress.Loaded, downloader.Progress.Tag, downloader.Progress.IsLoading));
    }

    [Fact]
    public void PollingAsksForNewsSinceTheLastTimeAndStopsForGood()
    {
        var polling = new SceneObject("Town").AddComponent<PollingController>();
        var answers = new List<Data.PollingResult>();
        polling.Answered += answers.Add;
        Server.Answer = _ => new TrialAnswer(200, "{\"popularity\":{\"friendCount\":3},\"purchasedShoppingCartNumbers\":[2]}");
        polling.SetRequestTimeNow();
        var loaded = GameTime.Now.ToString("R");
        // Moves the clock on between SetRequestTimeNow and the start, so that the first request
        // shows which of the two times it carries. It must be the earlier one.
        Host.RunFor(5);
        polling.StartPolling(60);
        // Starting a second time must not add a second round of polling, which the count of
        // requests at the end would reveal.
        polling.StartPolling(60);
        RunUntil(() => answers.Count == 2, 70);

        Assert.Equal("requested_at=" + Uri.EscapeDataString(loaded), Server.Requests[0].Body);
        Assert.NotEqual(Server.Requests[0].Body, Server.Requests[1].Body);
        Assert.Equal((3, 2), (answers[0].popularity.friendCount, answers[0].purchasedShoppingCartNumbers[0]));

        // This check sends a third request, but stopping right after it drops its answer: three
        // requests reach the server and two answers are reported. The 120 seconds then show that
        // no further round follows.
        polling.Check();
        polling.StopPolling();
        Host.RunFor(120);
        Assert.Equal((2, 3), (answers.Count, Server.Requests.Count));
    }

    [Fact]
    public void TheChoiceOfServerLastsUnreadableByOthers()
    {
        var file = Path.Combine(DataPath.InternalFilesPath, "app_environment.dat");
        Deployment.Current.Servers[AppEnvironment.Option.Staging] = new ServerSettings { Api = "https://staging.test" };
        AppConfig.Environment.PersistentOverride(AppEnvironment.Option.Staging);
        AppConfig.ResetEnvironment();
        // The override has to outlast the reset before it, so the address is read only now.
        Assert.Equal("https://staging.test", ApiConfig.BaseUrl);
        Assert.DoesNotContain("Staging", File.ReadAllText(file));
        // The staging settings above name only an Api address, so asking for the asset host has to
        // throw.
        Assert.Equal("No Environment Dedfined!", Assert.Throws<InvalidOperationException>(() => AssetConfig.Host).Message);

        // A file that can't be read leads back to Local instead of an exception.
        File.WriteAllText(file, "damaged");
        Assert.Equal(AppEnvironment.Option.Local, AppConfig.Environment.ResetMemoryOverride());
        AppConfig.Environment.ResetPresistentOverride();
        Assert.False(AppConfig.Environment.IsPresistentlyOverridden);
    }
}
