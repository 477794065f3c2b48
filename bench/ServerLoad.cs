/*
 * Starts the game server as a child process, plays against it through ServerClient and prints
 * times, processor use and memory. Run measures twice on one temporary folder, so the second
 * server starts on what the first one left there. Measure reads the address from the server's
 * output and the secret from the folder, lets Play gather the times and Report print them. The
 * server must have ended before the folder is deleted.
 */
using System.Diagnostics;
using Newtonsoft.Json.Linq;

namespace Marrowby.Bench;

/// <summary>
/// Measures the game server as a process of its own: start, answers to a busy player, the snapshot of a large household,
/// memory, and what an idle game costs. Run it from the solution's folder after "./play" has built the content.
/// </summary>
internal static class ServerLoad
{
    public static async Task Run()
    {
        var data = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
        try
        {
            await Measure(data);
            await Measure(data);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>Starts the server on a save file of its own. The framework's host needs to be told this program's name.</summary>
    public static Process Start(string data)
    {
        string[] arguments = ["server-alone", "--server", "--data", data, "--sample-household"];
        var program = typeof(ServerLoad).Assembly.Location;
        // Under the dotnet host the running executable is dotnet itself, which needs the program's
        // path as its first argument. A program with an executable of its own gets the arguments
        // alone.
        var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        return Process.Start(new ProcessStartInfo(Environment.ProcessPath!, isHosted ? [program, .. arguments] : arguments) { RedirectStandardOutput = true })!;
    }

    /// <summary>Waits until a server listens, and returns where.</summary>
    public static async Task<string> AddressOf(Process server) =>
        (await server.StandardOutput.ReadLineAsync())!.Split(' ').First(static word => word.StartsWith("http", StringComparison.Ordinal)).TrimEnd('.');

    private static async Task Measure(string data)
    {
        var clock = Stopwatch.StartNew();
        using var server = Start(data);
        try
        {
            var address = await AddressOf(server);
            Console.WriteLine($"start of the process until it listens  {clock.ElapsedMilliseconds,8} ms");
            var player = new ServerClient(address, await File.ReadAllTextAsync(Path.Combine(data, "secret.txt")));
            // A first round of 400 requests warms the server up; its times are dropped.
            await Play(server, player, 400);
            // Work and times both cover only the requests that go through Take, so their quotient
            // leaves out signing in and snapshots.
            var (times, work) = await Play(server, player, 3000);
            Console.WriteLine($"processor time for one of its requests {work.TotalMilliseconds / times.Count,8:0.00} ms");
            Report("busy player", times);
            var loads = new List<double>();
            for (var i = 0; i < 200; i++)
            {
                clock.Restart();
                await player.Send("POST", "/api/user/modernize");
                loads.Add(clock.Elapsed.TotalMilliseconds);
            }

            Report("snapshot of a large household", loads);
            // A Process keeps values it has read; Refresh drops them, so that the two readings
            // around the pause are both new.
            server.Refresh();
            var busy = server.TotalProcessorTime;
            await Task.Delay(TimeSpan.FromSeconds(5));
            server.Refresh();
            Console.WriteLine($"memory of its own, of all              {OwnMemory(server),8} MB, {server.WorkingSet64 >> 20} MB");
            Console.WriteLine($"processor time of five idle seconds    {(server.TotalProcessorTime - busy).TotalMilliseconds,8:0} ms\n");
        }
        finally
        {
            // Waiting after the kill matters: the next Measure uses the same folder, and Run
            // deletes it at the end.
            server.Kill();
            await server.WaitForExitAsync();
        }
    }

    /// <summary>Sows, hurries, harvests and polls without a pause. Before the silo is full, a new household goes on.</summary>
    private static async Task<(List<double> Times, TimeSpan Work)> Play(Process server, ServerClient player, int requests)
    {
        // Each turn of the outer loop adds 25 rounds of four requests, 100 times in all, and the
        // count is checked only between turns. So 400 requests take four households and 3000 take
        // thirty; 250 would become 300.
        var (times, work) = (new List<double>(), TimeSpan.Zero);
        while (times.Count < requests)
        {
            // Signing in makes up a new device id, so each turn plays as another device.
            await player.SignIn();
            var snapshot = JObject.Parse(await player.Send("POST", "/api/user/modernize"));
            // All is also true of a facility without slots, hence the Any below: only a slot that
            // holds something finished is emptied before sowing.
            var ripe = snapshot["facilities"]!.First(facility => (int)facility["mstFacilityId"]! == 21 && facility["slots"]!.All(slot => (bool)slot["completed"]!));
            // The first slot's id follows from its facility's: facility 7 has slot 701.
            var slot = ((long)ripe["id"]! * 100) + 1;
            if (ripe["slots"]!.Any())
            {
                await player.Send("DELETE", "/api/slots/collect", $"slot_ids[]={slot}");
            }

            var away = snapshot["facilities"]!.SelectMany(facility => facility["explorers"]!).Select(explorer => (int)explorer["avatarId"]!).ToHashSet();
            // Takes the avatar with the least work among those born more than six days ago and not
            // out exploring. If none is left, MinBy gives null and the measurement ends with an
            // exception.
            var farmer = snapshot["avatars"]!.Where(avatar => (DateTime)avatar["birthday"]! < DateTime.UtcNow.AddDays(-6) && !away.Contains((int)avatar["id"]!)).MinBy(avatar => (int)avatar["work"]!["count"]!)!["id"];
            server.Refresh();
            var before = server.TotalProcessorTime;
            for (var i = 0; i < 25; i++)
            {
                // The order is fixed: sowing needs the slot empty, and collecting empties it again
                // for the next round.
                await Take("POST", "/api/slots/utilize", $"slots[0][id]={slot}&slots[0][avatar_id]={farmer}&slots[0][mst_item_recipe_id]=1&slots[0][start_at]={DateTime.UtcNow.AddSeconds(-29):u}");
                await Take("PATCH", $"/api/slots/{slot}/chop_time");
                await Take("DELETE", "/api/slots/collect", $"slot_ids[]={slot}");
                await Take("GET", "/api/polling");
            }

            server.Refresh();
            work += server.TotalProcessorTime - before;
        }

        return (times, work);

        // The time runs until the whole answer has been read, as Send returns its text.
        async Task Take(string verb, string path, string form = "")
        {
            var start = Stopwatch.GetTimestamp();
            await player.Send(verb, path, form);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    /// <summary>Without the files that all programs of the framework share; only Linux tells.</summary>
    private static long OwnMemory(Process process) => !OperatingSystem.IsLinux() ? process.WorkingSet64 >> 20 : File.ReadLines($"/proc/{process.Id}/status")
        .Where(line => line.StartsWith("RssAnon", StringComparison.Ordinal) || line.StartsWith("RssShmem", StringComparison.Ordinal))
        .Sum(line => long.Parse(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)[1])) >> 10;

    private static void Report(string what, List<double> times)
    {
        // Sorts the caller's own list, which must not be empty. With 200 times the three numbers
        // stand at places 100, 198 and 199: the median, the 99th percentile and the slowest.
        times.Sort();
        Console.WriteLine($"{what,-38} {times[times.Count / 2],8:0.00} ms half, {times[times.Count * 99 / 100]:0.00} ms 99 in 100, {times[^1]:0.0} ms all");
    }
}
