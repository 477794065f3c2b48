/*
 * Turns command-line arguments into server options and can run the server as a process of its own.
 * Parse folds the arguments one by one into an options record and reports bad input as a
 * FormatException. RunAsync parses in the strict mode, starts the server, waits for an interrupt
 * or terminate signal, and turns the outcome into an exit code: 0 after help or an orderly end, 1
 * after an I/O or format error.
 */
using System.Globalization;
using System.Net;

namespace Marrowby.Server;

/// <summary>The server's share of the game's options, and the server on its own.</summary>
public static class CommandLine
{
    public const string Help = """
        --server               runs the game server alone, until Ctrl+C
        --new-household        a new player begins with the prologue, as usual
        --sample-household     a new player begins with a household of some weeks
        --calendar-day DAYS    the calendar of events is so many days ahead
        --fault FAULTS         trouble on purpose: latency=800ms,drop=5%,status=503
        --data FOLDER          where the save file lies
        --content FOLDER       where the built content lies
        --port NUMBER          a fixed port instead of any free one
        --listen ADDRESS       lets other machines in, for example 0.0.0.0
        """;

    /// <summary>The save file's place when no option names another.</summary>
    public static string DataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "marrowby-folk", "server");

    /// <summary>
    /// Reads the options above and leaves all others to the game. Throws <see cref="FormatException"/> with a reason for the
    /// player when a value is missing or wrong.
    /// </summary>
    /// <param name="isAlone">No game reads the others, so an unknown one is a mistake.</param>
    public static ServerOptions Parse(string[] args, bool isAlone = false)
    {
        // These defaults hold for whatever the arguments leave out. Each option below replaces the
        // record with a changed copy, so when one is given twice the last wins.
        var options = new ServerOptions { DataFolder = DataFolder, FirstHousehold = FirstHousehold.New, SellsCrystals = false };
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            options = name switch
            {
                "--new-household" => options with { FirstHousehold = FirstHousehold.New },
                "--sample-household" => options with { FirstHousehold = FirstHousehold.Sample },
                "--calendar-day" => options with { CalendarDay = byte.TryParse(Value(), CultureInfo.InvariantCulture, out var day) ? day : throw new FormatException("--calendar-day wants a number of days up to 255.") },
                "--fault" => options with { Faults = Faults.Parse(Value()) },
                "--data" => options with { DataFolder = Value() },
                "--content" => options with { ContentFolder = Value() },
                "--port" => options with { Port = ushort.TryParse(Value(), CultureInfo.InvariantCulture, out var port) ? port : throw new FormatException("--port wants a number up to 65535.") },
                "--listen" => options with { Listen = IPAddress.TryParse(Value(), out var address) ? address : throw new FormatException("--listen wants an address such as 0.0.0.0.") },
                "--server" => options,
                _ => isAlone ? throw new FormatException($"There is no option {name} for the server.\n\n{Help}") : options,
            };

            // Moves the loop's own index on, so that the value isn't read as an option next. With
            // "--port 8080" at 0 and 1, i becomes 1 here and the loop goes on at 2. As the last
            // argument, "--port" has nothing after it and is refused.
            string Value() => ++i < args.Length ? args[i] : throw new FormatException($"{name} wants a value.");
        }

        return options;
    }

    /// <summary>Runs a server until the process is told to end. Returns the process's exit code.</summary>
    public static async Task<int> RunAsync(string[] args)
    {
        // Must come before parsing, which knows no "--help" and would refuse it as an unknown
        // option.
        if (args.Contains("--help"))
        {
            Console.WriteLine(Help);
            return 0;
        }

        try
        {
            // Disposed on leaving the try block, so an I/O error while the server shuts down also
            // ends in the catch below.
            await using var server = await GameServer.StartAsync(Parse(args, isAlone: true));
            if (server.SetAside is not null)
            {
                Console.Error.WriteLine($"A save file was damaged, or another one lay beside it. It is kept in {server.SetAside}; the server goes on with the newest that could be read.");
            }

            Console.WriteLine($"The game server listens at {server.Address}. Ctrl+C ends it.");
            // Completed by the signal handler; until then the method waits here and keeps the
            // server alive.
            var end = new TaskCompletionSource();
            using var interrupt = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGINT, End);
            using var terminate = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGTERM, End);
            await end.Task;
            return 0;

            void End(System.Runtime.InteropServices.PosixSignalContext signal)
            {
                // Without this the runtime would go on to end the process at once, and the server
                // would not be disposed.
                signal.Cancel = true;
                // A second signal may arrive while the first is being handled; SetResult would
                // throw then, this does nothing.
                end.TrySetResult();
            }
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }
}
