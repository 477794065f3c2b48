/*
 * Checks how ServerApi sends, repeats, signs and reports requests, against a TrialServer whose
 * answers each test sets. Writes normally wait in a queue and carry a Request-Id, while concurrent
 * ones pass it by. A refusal rejects the promise and usually lands in Errors, a missing answer
 * lands in Timeouts and leaves the promise pending, and an unreadable answer is logged. The tests
 * tell these paths apart mostly by counting requests and comparing their headers.
 */
using System.Security.Cryptography;
using System.Text;

namespace Marrowby.Tests;

public sealed class ServerApiTests : NetTest
{
    [Fact]
    public void WritesAreSignedNamedAndSentInOrder()
    {
        var first = ServerApi.Post("/api/a", new HTTPForm { { "name", "Marrow & Söhne" }, { "amount", 3 } });
        var second = ServerApi.Get("/api/b", new HTTPForm { { "ids[]", 1 }, { "ids[]", 2 } });
        var third = ServerApi.Post("/api/c", concurrent: true);
        Result(first);
        Result(second);
        Result(third);

        // Needs each path to be there once, so a request sent twice would already fail here.
        var sent = Server.Requests.ToDictionary(r => r.Path);
        var a = sent["/api/a"];
        // Values are escaped as UTF-8: the space becomes %20, the ampersand %26 and the ö its two
        // bytes, %C3%B6.
        Assert.Equal("name=Marrow%20%26%20S%C3%B6hne&amount=3", a.Body);
        Assert.Equal("Token token=\"first\"", a.Headers["Authorization"]);
        // The signature is an HMAC-MD5, keyed with the shared secret, over path, body and access
        // token joined without separators: /api/a, then name=...&amount=3, then first.
        var signed = HMACMD5.HashData(Encoding.UTF8.GetBytes(Secret), Encoding.UTF8.GetBytes("/api/a" + a.Body + "first"));
        Assert.Equal(Convert.ToHexStringLower(signed), a.Headers["Content-MD5"]);
        Assert.Equal(22, a.Headers["Request-Id"].Length);
        Assert.Equal("ids%5B%5D=1&ids%5B%5D=2", sent["/api/b"].Body);
        Assert.False(sent["/api/b"].Headers.ContainsKey("Content-MD5") || sent["/api/b"].Headers.ContainsKey("Request-Id"));
        // A write sent past the queue by its own argument gets no Request-Id.
        Assert.False(sent["/api/c"].Headers.ContainsKey("Request-Id"));
        // A write without a form still states its length, 0.
        Assert.Equal("0", sent["/api/c"].Headers["Content-Length"]);
        // Only a and b are compared, because the concurrent c may arrive at any point.
        Assert.True(Server.Requests.FindIndex(r => r.Path == "/api/a") < Server.Requests.FindIndex(r => r.Path == "/api/b"));
    }

    /// <summary>
    /// The bodies range from empty JSON and HTML to nothing at all, since the status must come
    /// through whatever the body holds.
    /// </summary>
    [Theory]
    [InlineData(400, "{}")]
    [InlineData(404, "<html>Not found</html>")]
    [InlineData(500, "")]
    [InlineData(503, "{\"message\":\"Back at noon.\"}")]
    public void RefusalsRejectTellThePlayerAndLetTheQueueGoOn(int status, string body)
    {
        Server.Answer = r => r.Path == "/api/bad" ? new TrialAnswer(status, body) : new TrialAnswer(200);
        var bad = ServerApi.Post("/api/bad");
        // Queued before the first one is refused, so it shows that a rejection doesn't block those
        // behind it. The single error belongs to the refused request.
        var next = ServerApi.Post("/api/next");

        Assert.Equal(status, (int)Assert.IsType<HTTPException>(Failure(bad)).response.StatusCode);
        Result(next);
        Assert.Single(Errors);
    }

    /// <summary>
    /// Status 409 becomes a ServerConflict with the message from the body and is left out of
    /// Errors, so the caller has to handle it.
    /// </summary>
    [Fact]
    public void AConflictIsTheCallersOwn()
    {
        Server.Answer = _ => new TrialAnswer(409, "{\"message\":\"No room.\"}");

        Assert.Equal("No room.", Assert.IsType<ServerConflict>(Failure(ServerApi.Post<int>("/api/a"))).Message);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ALockedServerIsAskedOnceMore()
    {
        Server.Answer = _ => new TrialAnswer(423);

        Failure(ServerApi.Post("/api/a"));
        Assert.Equal(2, Server.Requests.Count);
        // Both tries bear the same Request-Id, by which a server can tell a repetition from a new
        // write.
        Assert.Equal(Server.Requests[0].Headers["Request-Id"], Server.Requests[1].Headers["Request-Id"]);
    }

    [Fact]
    public void ARequestWithoutAnswerKeepsItsPlaceUntilItHasOne()
    {
        // The answer to /api/a breaks off, which has to count as no answer at all, though its
        // status is 200.
        Server.Answer = r => r.Path == "/api/a" ? new TrialAnswer(200, "{\"x\":") { Missing = 5 } : new TrialAnswer(200);
        var first = ServerApi.Post("/api/a");
        var second = ServerApi.Post("/api/b");
        RunUntil(() => Timeouts.Count == 1);
        // The second request waits behind the first, so both are pending until a retry is
        // scheduled.
        Assert.True(first.IsPending && second.IsPending);

        Server.Answer = _ => new TrialAnswer(200);
        Timeouts[0].ScheduleRetry(TimeSpan.FromSeconds(3));
        Result(first);
        Result(second);

        // The retry goes out before /api/b, so the order of writes survives the broken line.
        Assert.Equal(["/api/a", "/api/a", "/api/b"], Server.Requests.Select(r => r.Path));
        Assert.Equal(Server.Requests[0].Headers["Request-Id"], Server.Requests[1].Headers["Request-Id"]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ALoadGoesOnWhenALineBreaks()
    {
        // The request being answered is already in the list. The first two on a path therefore get
        // nothing and the third gets 200, which makes 3 + 3 = 6 for the two paths.
        Server.Answer = r => Server.Requests.Count(sent => sent.Path == r.Path) < 3 ? TrialAnswer.None : new TrialAnswer(200);
        Result(ServerApi.Get("/api/a", concurrent: true));
        // A write that is concurrent only through this switch keeps its Request-Id and is
        // repeated. One posted with concurrent: true is not, even while the switch is on.
        ServerApi.ForceConcurrent = true;
        Result(ServerApi.Post("/api/b"));
        Assert.Single(Server.Requests.Where(static r => r.Path == "/api/b").Select(static r => r.Headers["Request-Id"]).Distinct());
        Assert.Equal(6, Server.Requests.Count);
        Assert.Empty(Errors);

        // Other concurrent writes are sent only once, because the game can't know what they do when they come twice.
        Failure(ServerApi.Post("/api/c", concurrent: true));
        Assert.Equal(7, Server.Requests.Count);
    }

    /// <summary>A fresh machine paints while the game runs already, and its server gives each picture when it is done.</summary>
    [Fact]
    public void PicturesThatAreStillBeingPaintedHoldUpNothingElse()
    {
        // asked completes when /api/a reaches the server, and the pictures wait for that.
        var (asked, isHeldUp) = (new TaskCompletionSource(), false);
        Server.Answer = r => r.Path == "/api/a" && asked.TrySetResult() ? new TrialAnswer(200) : new TrialAnswer(404) { After = Paint() };
        // Six pictures are under way before the API request. If they used up the connections it
        // needs, it could arrive only after they were given up.
        for (var i = 0; i < 6; i++)
        {
            new ImageRequest(new Uri($"{Server.Address}/assets/{i}.png"), static _ => { }).Send();
        }

        Result(ServerApi.Get("/api/a"));
        Assert.False(isHeldUp);

        // Holds a picture back until /api/a has arrived or five seconds are over. WhenAny gives
        // the task that ended first, so a result other than asked means that the pictures blocked
        // the request.
        async Task Paint() => isHeldUp |= await Task.WhenAny(asked.Task, Task.Delay(TimeSpan.FromSeconds(5))) != asked.Task;
    }

    [Fact]
    public void OneSignInServesAllRefusedRequests()
    {
        // The sign-in takes two steps: without Authorization it is refused with a Digest
        // challenge, and with it the new token is given. The old token is refused with 401 on one
        // path and 419 on the others, and both must lead to a renewal. Any token but these two
        // gets 400 and would fail the test.
        Server.Answer = r => r switch
        {
            { Path: "/authenticator/sign_in" } when !r.Headers.ContainsKey("Authorization") =>
                new TrialAnswer(401, Headers: "WWW-Authenticate: Digest realm=\"R\", nonce=\"N\", algorithm=MD5, qop=\"auth\"\r\n"),
            { Path: "/authenticator/sign_in" } =>
                new TrialAnswer(200, "{\"access_token\":\"second\",\"expires_at\":\"2030-01-01T00:00:00+00:00\"}"),
            _ when r.Headers["Authorization"].Contains("first") => new TrialAnswer(r.Path == "/api/a" ? 401 : 419),
            _ => new TrialAnswer(r.Headers["Authorization"] == "Token token=\"second\"" ? 200 : 400),
        };
        var requests = new[] { "/api/a", "/api/b", "/api/c" }.Select(path => ServerApi.Post(path, new HTTPForm { { "x", 1 } }, concurrent: true)).ToArray();
        foreach (var request in requests)
        {
            Result(request);
        }

        // One sign-in makes two requests, the challenge and its answer. In all there are 3
        // refused, 2 for the sign-in and 3 repeated, which makes 8.
        Assert.Equal(2, Server.Requests.Count(r => r.Path == "/authenticator/sign_in"));
        Assert.Equal(8, Server.Requests.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADeviceKeepsItsNameThoughAFileIsDamaged()
    {
        var name = AuthResponse.FindUdid();
        var file = Path.Combine(DataPath.InternalFilesPath, "quorrel.dat");
        // With the file damaged and install.key gone, the name has to come from the twin.
        File.WriteAllText(file, "damage");
        File.Delete(Path.Combine(DataPath.InternalFilesPath, "install.key"));
        Assert.Equal(name, AuthResponse.FindUdid());

        // Among others a new name would make a new player, without the old town.
        File.Delete(file);
        // Now neither copy can be read. On a shared server that must throw instead of making up a
        // name.
        File.WriteAllText(file + TwinFile.TwinExtension, "damage");
        Deployment.Current.UseLocalServer(Server.Address, Secret, isShared: true);
        Assert.Throws<InvalidDataException>(AuthResponse.FindUdid);

        // At home there is only one town to open.
        Deployment.Current.UseLocalServer(Server.Address, Secret);
        // On a server that isn't shared, the same damage gives a new name without an exception.
        Assert.NotEqual(name, AuthResponse.FindUdid());
    }

    [Fact]
    public void AServerThatNeverAcceptsItsOwnTokenEndsInAnError()
    {
        // The sign-in succeeds every time, but the token it gives is refused like the old one.
        // Without a limit the client would renew and repeat for ever, so five requests in all,
        // sign-ins included, mark the end.
        Server.Answer = r => r.Path == "/authenticator/sign_in"
            ? new TrialAnswer(200, "{\"access_token\":\"second\",\"expires_at\":\"2030-01-01T00:00:00+00:00\"}")
            : new TrialAnswer(401);

        Failure(ServerApi.Get("/api/a"));
        Assert.Equal(HTTPStatusCodes.Unauthorized, Assert.Single(Errors).StatusCode);
        Assert.Equal(5, Server.Requests.Count);
    }

    [Fact]
    public void AnAnswerThatMakesNoSenseIsAFaultOfTheClient()
    {
        Server.Answer = _ => new TrialAnswer(200, "{\"mstObstacleId\":null}");

        var promise = ServerApi.Get<Data.RemovedObstacle>("/api/a");
        // Waits for the log and not for Failure, because the promise is neither fulfilled nor
        // rejected by an answer that can't be read. The logged message ends with the body, which
        // shows what arrived.
        RunUntil(() => Exceptions.Count == 1);
        Assert.True(promise.IsPending);
        Assert.EndsWith(" === {\"mstObstacleId\":null}", Exceptions[0].Message);
    }

    [Fact]
    public void AnUnchangedDocumentComesFromMemoryAndAfterAResetFromDisk()
    {
        // The server sends the document with the tag "v1" and answers 304 once the client names
        // that tag. The body of the 304 is no document, so the client must not try to read it.
        var document = MsgPackEncoder.Encode(new Data.MstSeries { id = 7, name = "Oak" });
        Server.Answer = r => r.Headers.GetValueOrDefault("If-None-Match") == "\"v1\""
            ? new TrialAnswer(304, "still good")
            : new TrialAnswer(200, Headers: "ETag: \"v1\"\r\n") { Bytes = document };

        for (var i = 0; i < 3; i++)
        {
            Assert.Equal("Oak", Result(ServerApi.Get<Data.MstSeries>("/api/table.mpac")).name);
            // The first round loads the document and the second takes it from memory. Clear then
            // empties the memory, so in the third round both the tag and the document have to come
            // from disk.
            if (i == 1)
            {
                ServerApi.Clear();
            }
        }

        Assert.Equal([false, true, true], Server.Requests.Select(r => r.Headers.ContainsKey("If-None-Match")));
    }

    [Fact]
    public void NothingCallsBackAfterAReset()
    {
        var promise = ServerApi.Post("/api/a");
        // Resets before the host has run a single step, so the request is dropped while still
        // under way. Its promise stays pending for good.
        ServerApi.Clear();
        HTTPConnectionPool.ClearConnections();
        Host.RunFor(1);

        Assert.True(promise.IsPending);
        Assert.Equal(0, HTTPConnectionPool.Count);
    }

    [Fact]
    public void TheServerOnThisMachineIsReachedPastAnyProxy()
    {
        var usual = HttpClient.DefaultProxy;
        // A request sent through this proxy would not reach the trial server. The setting holds
        // for the whole process, so it is put back even when the test fails.
        HttpClient.DefaultProxy = new System.Net.WebProxy("http://127.0.0.1:9");
        try
        {
            // The length of a body that an answer to HEAD never has.
            Server.Answer = _ => new TrialAnswer(200, "a page");
            Assert.Equal(HTTPStatusCodes.OK, Result(ServerApi.Head("/api/a")).StatusCode);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }
}
