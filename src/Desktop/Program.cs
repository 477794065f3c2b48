if (args.Contains("--server"))
{
    return await Marrowby.Server.CommandLine.RunAsync(args);
}

Console.WriteLine("Marrowby Folk");
return 0;
