/*
 * Runs a server alone, the help, the gallery or the game, as the arguments ask; "--server" is
 * looked for before Options reads and judges them.
 */
using Marrowby.Desktop;
using Marrowby.Engine;

Console.SetError(new TerminalWriter(Console.Error));
if (args.Contains("--server"))
{
    return await Marrowby.Server.CommandLine.RunAsync(args);
}

var options = new Options(args);
if (options.Has("help") || options.Mistake is not null)
{
    if (options.Mistake is { } mistake)
    {
        Console.Error.WriteLine($"{mistake}\n");
    }

    Console.WriteLine(Options.Help);
    return options.Mistake is null ? 0 : 2;
}

return options.Has("gallery") ? Gallery.Run(options) : Play.Run(options, args);
