/*
 * Starts the server as a child process on a temporary folder and signs a hundred clients in one
 * after the other. Then all of them poll at once, each waiting for its answer before it asks
 * again, in three rounds that print their own line. Whatever happens, the server is killed and its
 * folder deleted at the end.
 */
using System.Diagnostics;

namespace Marrowby.Bench;

/// <summary>Measures how many polls a second the game server answers to a hundred players, as a process of its own.</summary>
internal static class CrowdLoad
{
    private const int Players = 100, PollsOfEach = 200;

    public static async Task Run()
    {
        var data = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
        using var server = ServerLoad.Start(data);
        try
        {
            var address = await ServerLoad.AddressOf(server);
            var secret = await File.ReadAllTextAsync(Path.Combine(data, "secret.txt"));
            var players = Enumerable.Range(0, Players).Select(_ => new ServerClient(address, secret)).ToList();
            foreach (var player in players)
            {
                await player.SignIn();
                await player.Send("POST", "/api/user/modernize");
            }

            // Once to warm up.
            for (var round = 0; round < 3; round++)
            {
                // Process keeps the values it has read; without a refresh before each reading, the
                // difference below would be wrong.
                server.Refresh();
                var (clock, before) = (Stopwatch.StartNew(), server.TotalProcessorTime);
                await Task.WhenAll(players.Select(static player => Task.Run(async () =>
                {
                    for (var i = 0; i < PollsOfEach; i++)
                    {
                        await player.Send("GET", "/api/polling");
                    }
                })));
                server.Refresh();
                // Summed over all cores and shared among 20,000 polls: 4,000 ms of work make 0.2
                // ms each.
                var busy = (server.TotalProcessorTime - before).TotalMilliseconds / (Players * PollsOfEach);
                Console.WriteLine($"polls a second {Players * PollsOfEach / clock.Elapsed.TotalSeconds,8:0}   processor time of one {busy,6:0.000} ms   memory {server.WorkingSet64 >> 20} MB");
            }
        }
        finally
        {
            server.Kill();
            // Kill returns before the process has ended, and the folder should go only when
            // nothing uses it.
            await server.WaitForExitAsync();
            Directory.Delete(data, recursive: true);
        }
    }
}
