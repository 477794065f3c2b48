using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using SQLite;

namespace Marrowby.Server;

/// <summary>
/// The way of every request of a signed-in player: who asks, is it unchanged, was it answered before, then the work and its
/// answer in one transaction. Requests are served one after the other, which keeps handlers free of locks; each takes a few
/// milliseconds at most.
/// </summary>
internal sealed class Road(World world, Database database, Accounts accounts, Signature signature, Action<string> log)
{
    /// <summary>The largest request, a saved layout of a full town, has some tens of kilobytes.</summary>
    public const int MaxBody = 1 << 20;

    private readonly Lock gate = new();
    private readonly Answers answers = new(database);
    private readonly Dictionary<int, GameTime> lastSeen = [];

    public async Task Serve(HttpContext http, Handler handler)
    {
        var (status, answer) = await ReadBody(http.Request) is { } body
            ? Answer(http, body, handler)
            : (Refusal.TooLarge, Trouble("the request is too large"));
        http.Response.StatusCode = status;
        http.Response.ContentLength = answer.Length;
        if (answer.Length > 0)
        {
            http.Response.ContentType = "application/json; charset=utf-8";
            await http.Response.Body.WriteAsync(answer);
        }

        Tidy();
    }

    /// <summary>
    /// What the player should read when nothing can be saved: the disk is full, or the file was deleted. Nothing of what was
    /// answered is lost. Null for any other fault.
    /// </summary>
    public string? WhyUnsaved(SQLiteException fault) => fault.Result switch
    {
        SQLite3.Result.Full or SQLite3.Result.IOError => world.Content.Texts["Server.DiskFull"],
        SQLite3.Result.CannotOpen => world.Content.Texts["Server.FileGone"],
        _ => null,
    };

    /// <summary>Does the housekeeping of the save file when it is due. Comes after an answer, so that no player waits for it.</summary>
    public void Tidy()
    {
        if (database.IsUntidy)
        {
            lock (gate)
            {
                database.Tidy();
            }
        }
    }

    /// <summary>The household whose access token a request carries; null when it has none that is good.</summary>
    public int? WhoAsks(HttpRequest request)
    {
        lock (gate)
        {
            return accounts.HouseholdOf(Token(request), world.Clock.Now);
        }
    }

    /// <summary>Does something outside of any player's request, with the same guarantees.</summary>
    public T Run<T>(Func<T> work)
    {
        lock (gate)
        {
            try
            {
                T result = default!;
                database.Transact(() =>
                {
                    result = work();
                    world.Save();
                });
                world.Rest();
                return result;
            }
            catch
            {
                world.Undo();
                throw;
            }
        }
    }

    /// <summary>Answers questions that nobody has asked. Nothing of it is kept.</summary>
    public void Rehearse(Func<Household> family, IEnumerable<Handler> questions)
    {
        lock (gate)
        {
            try
            {
                database.Transact(() =>
                {
                    var home = family();
                    foreach (var question in questions)
                    {
                        Json.Write(question(new Call(world, home, new Form(), new Dictionary<string, object?>()) { IsRehearsal = true }) ?? Json.Null);
                    }

                    world.Save();
                    throw new OperationCanceledException();
                });
            }
            catch (OperationCanceledException)
            {
                // So the transaction is undone.
            }
            catch (Exception fault)
            {
                log($"A rehearsal failed: {fault}");
            }

            world.Undo();
        }
    }

    /// <summary>The body, or null when it is larger than any sound request.</summary>
    private static async Task<byte[]?> ReadBody(HttpRequest request)
    {
        if (request.ContentLength is 0 || (request.ContentLength is null && !request.Headers.ContainsKey("Transfer-Encoding")))
        {
            return [];
        }

        if (request.ContentLength > MaxBody)
        {
            return null;
        }

        using var body = new MemoryStream();
        var buffer = new byte[8192];
        for (int read; (read = await request.Body.ReadAsync(buffer)) > 0;)
        {
            if (body.Length + read > MaxBody)
            {
                return null;
            }

            body.Write(buffer, 0, read);
        }

        return body.ToArray();
    }

    private static byte[] Trouble(string message, string trace = "") => Json.Write(new { message, trace });

    private static string? Token(HttpRequest request)
    {
        const string scheme = "Token token=";
        var header = request.Headers.Authorization.ToString();
        return header.StartsWith(scheme, StringComparison.OrdinalIgnoreCase) ? header[scheme.Length..].Trim('"') : null;
    }

    private (int Status, byte[] Body) Answer(HttpContext http, byte[] body, Handler handler)
    {
        var request = http.Request;
        lock (gate)
        {
            try
            {
                var token = Token(request);
                var home = accounts.HouseholdOf(token, world.Clock.Now) ?? throw new Refusal(Refusal.SignInAgain, "sign in first");
                var target = http.Features.Get<IHttpRequestFeature>()!.RawTarget;
                var isWrite = !HttpMethods.IsGet(request.Method) && !HttpMethods.IsHead(request.Method);
                if (isWrite && body.Length > 0 && !signature.Fits(request.Headers.ContentMD5, target.Split('?')[0], body, token))
                {
                    throw new Refusal("the signature does not fit");
                }

                var id = isWrite ? request.Headers["Request-Id"].ToString() : "";
                var question = id.Length > 0 ? Answers.Digest(request.Method, target, body) : [];
                if (id.Length > 0 && answers.Find(home, id, question) is { } known)
                {
                    return known;
                }

                // The signature covers the body alone, so a write can't have fields anywhere else.
                var form = Form.Parse(isWrite ? "" : request.QueryString.Value ?? "", Encoding.UTF8.GetString(body));
                var now = (GameTime)world.Clock.Now;
                var seen = lastSeen.GetValueOrDefault(home, now);
                lastSeen[home] = now;

                // Here, because a server may run for weeks and nothing else in it tells that a day has passed.
                if (world.Clock.DayOf(seen) < world.Clock.DayOf(now))
                {
                    database.Transact(() => Founding.PassMidnight(database, world.Clock));
                }

                var answer = (Status: StatusCodes.Status200OK, Body: Array.Empty<byte>());
                database.Transact(() =>
                {
                    var call = new Call(world, world.Serve(home), form, request.RouteValues) { LastSeenAt = seen, RequestId = id };
                    var result = handler(call);
                    answer = (call.Status, result is null ? [] : Json.Write(result));
                    if (isWrite)
                    {
                        // After a load, which has to see the absence.
                        Absence.Note(call);
                        world.Scores.Follow(call.Home);
                    }

                    world.Save();
                    if (id.Length > 0)
                    {
                        answers.Keep(home, id, question, answer);
                    }
                });
                world.Rest();
                return answer;
            }
            catch (Refusal refusal)
            {
                world.Undo();
                log($"{request.Method} {request.Path}: {refusal.Status} {refusal.Message}");
                return (refusal.Status, Trouble(refusal.Message));
            }
            catch (OverflowException fault)
            {
                world.Undo();
                log($"{request.Method} {request.Path}: {fault}");
                return (Refusal.BadRequest, Trouble("a number is out of range"));
            }
            catch (SQLiteException fault) when (WhyUnsaved(fault) is { } reason)
            {
                world.Undo();
                log($"{request.Method} {request.Path}: cannot save: {fault.Message}");
                return (Refusal.Maintenance, Trouble(reason));
            }
            catch (Exception fault)
            {
                world.Undo();
                log($"{request.Method} {request.Path}: {fault}");
                return (StatusCodes.Status500InternalServerError, Trouble(fault.Message));
            }
        }
    }
}
