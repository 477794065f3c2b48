using Marrowby.Desktop;
using Marrowby.Engine;

Console.SetError(new TerminalWriter(Console.Error));
if (args.Contains("--server"))
{
    return await Marrowby.Server.CommandLine.RunAsync(args);
}

var options = new Options(args);
if (options.Has("help") || options.Unknown is not null)
{
    if (options.Unknown is { } unknown)
    {
        Console.Error.WriteLine($"There is no option --{unknown}.\n");
    }

    Console.WriteLine(Options.Help);
    return options.Unknown is null ? 0 : 2;
}

return options.Has("gallery") ? Gallery.Run(options) : Play.Run(options, args);
