/*
 * Registers the requests around the start of a client. Those mapped on the app itself get the bare
 * HTTP context and write their answers through Send or SendMasterData, while those on routes get a
 * Call and return an answer or throw a Refusal. Sign-in runs through road.Run, and a failure to
 * save there is turned into a maintenance answer.
 */
using Data;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using SQLite;

namespace Marrowby.Server;

/// <summary>What a client asks before it has a player: version, environment, sign-in; and the data that is the same for all.</summary>
internal static class GameRequests
{
    public static void Map(WebApplication app, Routes routes, Road road, Accounts accounts, World world, Action<string> log)
    {
        app.MapMethods("/api/game/check_version", ["HEAD", "GET"], http =>
        {
            // The address is put together from the scheme and host of the request, so the client
            // is sent back to the server under the name it has just used.
            http.Response.Headers["cdn-url"] = $"{http.Request.Scheme}://{http.Request.Host}";
            return Task.CompletedTask;
        });
        app.MapGet("/api/game/environment", http =>
            Send(http, StatusCodes.Status200OK, new Env { serverTime = world.Clock.Text, mstRevision = world.Content.Revision, videoAdEnabled = true }));
        app.MapPost("/authenticator/sign_in", async http =>
        {
            try
            {
                // SignIn may write response headers, so it has to finish before Send starts the
                // body; after that headers can't change.
                var (status, answer) = road.Run(() => accounts.SignIn(http.Request, http.Response.Headers));
                await Send(http, status, answer);
                // Comes after the answer is written, so the client needn't wait for it. It is
                // skipped when signing in or sending throws.
                road.Tidy();
            }
            catch (SQLiteException fault) when (road.WhyUnsaved(fault) is { } message)
            {
                // Reached only for faults that WhyUnsaved has a message for; the filter lets other
                // database faults pass on.
                log($"A sign-in cannot be saved: {fault.Message}");
                await Send(http, Refusal.Maintenance, new { message });
            }
        });
        app.MapGet("/api/master_data.mpac", http => SendMasterData(http, world.Content));

        routes.Get("/api/game/ping", _ => null);
        routes.Get("/api/game/check_access", _ => throw new Refusal(Refusal.Forbidden, "the environment cannot be changed here"));
        routes.Post("/api/game/client_error_report", call =>
        {
            log($"The client of household {call.Home.Id} reports: {call.Form.Text("message")}\n{call.Form.Text("trace")}\n{call.Form.Text("system")}");
            return null;
        });
        routes.Post("/api/log_clients", _ => null);
        routes.Get("/api/automatic_generations", call => call.World.Content.Sea.Typhoons(call.Now));
    }

    private static Task Send(HttpContext http, int status, object? answer)
    {
        // The status has to be set before the body begins. A null answer sends the status alone,
        // without content type or body.
        http.Response.StatusCode = status;
        if (answer is null)
        {
            return Task.CompletedTask;
        }

        http.Response.ContentType = "application/json; charset=utf-8";
        return http.Response.Body.WriteAsync(Json.Write(answer)).AsTask();
    }

    /// <summary>The only answer that a client may keep: it names its own state.</summary>
    private static Task SendMasterData(HttpContext http, GameContent content)
    {
        // The quotes belong to the tag: the client sends them back, and the comparison below is
        // exact.
        var tag = $"\"{content.Revision}\"";
        http.Response.Headers.ETag = tag;
        // "no-cache" lets the client keep the data but makes it ask each time whether its copy
        // still holds. An unchanged revision then costs a 304 without a body.
        http.Response.Headers.CacheControl = "no-cache";
        if (http.Request.Headers.IfNoneMatch == tag)
        {
            http.Response.StatusCode = StatusCodes.Status304NotModified;
            return Task.CompletedTask;
        }

        http.Response.ContentType = "application/msgpack";
        http.Response.ContentLength = content.Document.Length;
        return http.Response.Body.WriteAsync(content.Document).AsTask();
    }
}
