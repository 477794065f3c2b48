/*
 * Checks which window an error brings up, where the game goes when it closes, and what happens to
 * requests meanwhile. The class itself stands in for the screens: ErrorHandler.Screens points to
 * it, ShowError and the moves only write into lists, and no real window opens. A test therefore
 * ends a window by calling onDisappear itself. Server.Answer decides what each request gets, and
 * time passes only through Host.RunFor, RunUntil and helpers such as Failure and Result.
 */
using Api;
using R3;

namespace Marrowby.Tests;

/// <summary>What the player sees when something goes wrong, and where the game leads afterwards.</summary>
public sealed class ErrorWindowTests : NetTest, INetworkScreens
{
    private readonly List<string> windows = [];
    private readonly List<string> moves = [];
    /// <summary>
    /// Kept from the latest ShowError and null until then, so a test may call it only after a
    /// window was recorded.
    /// </summary>
    private Action? onDisappear;
    private int aborts;
    private bool isRetryShown;
    private bool isAtTitle;
    private bool isBroken;

    /// <summary>
    /// ErrorHandler and NetworkManager are static and outlive a test, so Showing and the network
    /// are set back before each one.
    /// </summary>
    public ErrorWindowTests()
    {
        ErrorHandler.Screens = this;
        ErrorHandler.Showing = false;
        NetworkManager.Initialize();
    }

    bool INetworkScreens.IsAtTitle => isAtTitle;

    /// <summary>
    /// Gives back the key itself, so the expected texts are keys and do not hang on a language.
    /// </summary>
    string INetworkScreens.TextOf(string key) => key;

    /// <summary>
    /// Counts the call and really drops the requests, which the tests about waiting requests depend
    /// on.
    /// </summary>
    void INetworkScreens.AbortAll()
    {
        aborts++;
        NetworkManager.Reset();
    }

    IDisposable INetworkScreens.ShowError(string window, string message, string detail, int errorCode, Action onDisappear)
    {
        if (isBroken)
        {
            throw new InvalidOperationException("There is no such window.");
        }

        // An empty detail would leave a space at the end, which TrimEnd removes: a 401 gives
        // "ErrorWindow 300 Errorwindow.Unauthorized".
        windows.Add($"{window} {errorCode} {message} {detail}".TrimEnd());
        this.onDisappear = onDisappear;
        return Disposable.Empty;
    }

    IDisposable INetworkScreens.ShowRetry(Action onDestroy)
    {
        isRetryShown = true;
        // The flag falls only when the caller disposes of the result, so it shows whether the
        // retry sign was taken away again.
        return Disposable.Create(() => isRetryShown = false);
    }

    void INetworkScreens.ReturnToTitle() => moves.Add("title");

    void INetworkScreens.LoadTitle() => moves.Add("title at once");

    void INetworkScreens.Restart() => moves.Add("restart");

    /// <summary>
    /// Where a window shows the server's message, an empty object or a body that is no JSON must
    /// lead to the default text. The 500 leaves its message out altogether.
    /// </summary>
    [Theory]
    [InlineData(401, "", "ErrorWindow 300 Errorwindow.Unauthorized", "title")]
    [InlineData(406, "", "ErrorWindow 300 Errorwindow.NotAcceptable", "restart")]
    [InlineData(412, "{\"message\":\"Too old.\"}", "ReturnToTitleWindow 300 ErrorWindow.ServerError Too old.", "title")]
    [InlineData(418, "{}", "ReturnToTitleWindow 300 ErrorWindow.ServerError ErrorWindow.DefaultImATeapotMessage", "title")]
    [InlineData(426, "", "UpgradeWindow 300 Errorwindow.UpgradeRequired", "title")]
    [InlineData(500, "{\"message\":\"Oh.\"}", "ErrorWindow 300 ErrorWindow.ServerError", "restart")]
    [InlineData(503, "{\"message\":\"Back at noon.\"}", "MaintenanceWindow 300 ErrorWindow.Maintenance Back at noon.", "title")]
    [InlineData(503, "<html>", "MaintenanceWindow 300 ErrorWindow.Maintenance ErrorWindow.DefaultMaintenanceMessage", "title")]
    public void EachRefusalHasItsWindowAndItsWay(int status, string body, string window, string move)
    {
        Server.Answer = r => r.Path.StartsWith("/auth", StringComparison.Ordinal) ? new TrialAnswer(400) : new TrialAnswer(status, body);
        if (status == 401)
        {
            // A 401 through ServerApi would first try to sign in again, so here the raw response
            // is handed to the handler directly.
            ServerErrorHandler.Execute(((HTTPException)Failure(AskWithoutSignIn())).response);
        }
        else
        {
            Failure(ServerApi.Get("/api/a"));
        }

        Assert.Equal([window], windows);
        onDisappear!();
        Assert.Equal([move], moves);
        Assert.False(ErrorHandler.Showing);
    }

    [Fact]
    public void OneWindowAtATime()
    {
        Server.Answer = _ => new TrialAnswer(500);
        Failure(ServerApi.Get("/api/a"));
        Failure(ServerApi.Get("/api/b"));
        ClientErrorHandler.Execute("Broken", "here");
        Host.RunFor(2);

        // The three errors each abort the requests, but only the first gets a window. The client's
        // fault is not reported either while that window stands.
        Assert.Single(windows);
        Assert.Equal(3, aborts);
        Assert.DoesNotContain(Server.Requests, r => r.Path.Contains("error_report"));
    }

    [Theory]
    [InlineData("Marrowby.Engine.BundleException: it is damaged")]
    [InlineData("System.ArgumentException: 'assetBundle' is null. icons/wheat")]
    public void DamagedFilesAreCalledSo(string fault)
    {
        // A fault of the game is not shown within the call, so the host has to run until the
        // window is recorded.
        ClientErrorHandler.Execute(fault, "here");
        RunUntil(() => windows.Count > 0);
        Assert.Contains("ErrorWindow.DamagedFiles", Assert.Single(windows));
    }

    /// <summary>The report of a load that failed goes out beside the window, and may find no server either.</summary>
    [Fact]
    public void WhatWasAskedBesideAnErrorHoldsNothingUp()
    {
        Server.Answer = r => r.Path == "/api/a" ? new TrialAnswer(500) : TrialAnswer.None;
        Failure(ServerApi.Get("/api/a"));
        LogClientApi.Create("LoadingError", "a");
        RunUntil(() => Server.Requests.Count == 2);
        Host.RunFor(1);
        // The log entry is still unanswered while the window stands. Closing the window must drop
        // it, or it would hold up the way out.
        Assert.True(ServerApi.HasUnansweredWrites);
        onDisappear!();
        Assert.False(ServerApi.HasUnansweredWrites);
    }

    [Fact]
    public void AnErrorThatCannotBeShownLeadsToTheTitle()
    {
        isBroken = true;
        ClientErrorHandler.Execute("Broken", "here");
        RunUntil(() => moves.Count > 0);
        // With ShowError throwing, the title is loaded at once and Showing falls back to false, so
        // that later errors can be shown.
        Assert.Equal(["title at once"], moves);
        Assert.False(ErrorHandler.Showing);
    }

    [Fact]
    public void AServerThatComesBackAfterAMinuteGetsEachRequestOnce()
    {
        Server.Answer = _ => TrialAnswer.None;
        var first = ServerApi.Post("/api/a");
        var second = ServerApi.Post("/api/b");
        Host.RunFor(60);
        // After a minute of silence the requests are still pending and the retry sign is up, but
        // no error window has come.
        Assert.True(isRetryShown && first.IsPending);

        Server.Answer = r => r.Path == "/api/a" ? new TrialAnswer(409, "{\"message\":\"Sold.\"}") : new TrialAnswer(200);
        Assert.Equal("Sold.", Failure(first).Message);
        Result(second);
        // The count is taken once both requests are settled, and ten more seconds must add none to
        // it.
        var count = Server.Requests.Count;
        Host.RunFor(10);

        Assert.False(isRetryShown);
        Assert.Equal(count, Server.Requests.Count);
        // However often the request was sent, it carried one Request-Id, by which a server can
        // tell a repetition from a new order.
        Assert.Single(Server.Requests.Where(r => r.Path == "/api/a").Select(r => r.Headers["Request-Id"]).Distinct());
        Assert.Empty(windows);
    }

    [Fact]
    public void AFaultOfTheGameIsShownAndReportedWithoutNames()
    {
        ClientErrorHandler.Execute("Broken", "here");
        RunUntil(() => Server.Requests.Count == 1);

        Assert.Equal(["ErrorWindow 100 ErrorWindow.ClientError Broken\nhere"], windows);
        // The body is form-encoded and has to be unescaped before its text can be compared.
        var report = Uri.UnescapeDataString(Server.Requests[0].Body);
        Assert.StartsWith("message=Broken&trace=here&system={", report);
        Assert.DoesNotContain(Environment.MachineName, report);
        // At the title there is nowhere to return to, so closing the window must make no move.
        isAtTitle = true;
        onDisappear!();
        Assert.Empty(moves);
    }

    [Fact]
    public void AnAccountThatCannotMoveSaysWhy()
    {
        Server.Answer = _ => new TrialAnswer(409, "{\"message\":\"Unknown code.\"}");

        // A 409 goes back to the caller as a ServerConflict with the server's message and opens no
        // window.
        Assert.Equal("Unknown code.", Assert.IsType<ServerConflict>(Failure(GameApi.LinkDevice("a", "b"))).Message);
        Assert.Equal("link-device", Server.Requests[0].Headers["X-ACTION"]);
        Assert.Empty(windows);
    }

    /// <summary>A refusal that no sign-in can heal.</summary>
    private static Promise<HTTPResponse> AskWithoutSignIn()
    {
        // Goes past ServerApi with a bare request. Only onError is wired, so the promise is
        // rejected on an error and stays pending otherwise.
        var deferred = new Deferred<HTTPResponse>();
        new HTTPRequest(new Uri(ApiConfig.BaseUrl + "/api/a"), HTTPMethods.Get, onError: res => deferred.Reject(new HTTPException(res))).Send();
        return deferred;
    }
}
