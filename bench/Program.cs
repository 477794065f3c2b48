// Picks what to run by the first argument. The load measurements match only when their word stands
// alone; anything else goes with all its arguments to BenchmarkDotNet.
switch (args)
{
    case ["server"]:
        await Marrowby.Bench.ServerLoad.Run();
        break;
    case ["crowd"]:
        await Marrowby.Bench.CrowdLoad.Run();
        break;
    case ["load"]:
        Marrowby.Bench.GameLoad.Run();
        break;
    case ["storage"]:
        Marrowby.Bench.StorageLoad.Run();
        break;
    case ["town"]:
        Marrowby.Bench.TownLoad.Run();
        break;
    case ["program"]:
        Marrowby.Bench.ProgramLoad.Run();
        break;
    // Takes further arguments too, and passes them on with this word still in front.
    case ["server-alone", ..]:
        await Marrowby.Server.CommandLine.RunAsync(args);
        break;
    default:
        BenchmarkDotNet.Running.BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
        break;
}
