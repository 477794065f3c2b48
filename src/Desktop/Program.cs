using Marrowby.Desktop;

if (args.Contains("--server")) return await Marrowby.Server.CommandLine.RunAsync(args);

var options = new Options(args);
if (options.Has("gallery")) return Gallery.Run(options);

Console.WriteLine("Marrowby Folk");
return 0;
