using System.Diagnostics;
using Marrowby.Engine;
using Marrowby.Server;
using Model;
using Quorrel;

namespace Marrowby.Bench;

/// <summary>
/// Loads the game again and again against the real server over HTTP, from the clock to the player's model: under 1.5 s
/// once warm. Then asks the loaded state what screens ask: rows by id, and all derived values of a family of 60, which must
/// take less than 1 ms. Run it from the solution's folder after "./play" has built the content.
/// </summary>
internal static class GameLoad
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("marrowby-bench-").FullName;
        var server = Task.Run(() => GameServer.StartAsync(new ServerOptions { DataFolder = folder })).Result;
        try
        {
            DataPath.Use(folder);
            EngineLoop.Start(TimeProvider.System);
            Deployment.Current.UseLocalServer(server.Address, server.SharedSecret);
            AppConfig.ResetEnvironment();
            new SceneObject("Managers").AddComponent<StopWatchController>();
            for (var i = 1; i <= 10; i++)
            {
                var clock = Stopwatch.StartNew();
                Load();
                Console.WriteLine($"game load {i,-30} {clock.Elapsed.TotalMilliseconds,8:0} ms");
            }

            var ids = Game.Mst.Items.ConvertAll(static item => item.Id);
            Measure("1000 items by id", 100, () =>
            {
                for (var i = 0; i < 1000; i++)
                {
                    _ = MstItem.FindById(ids[i % ids.Count]);
                }
            });
            var family = Enumerable.Range(0, 60).Select(static i => Game.User.Avatars[i % Game.User.Avatars.Count]).ToList();
            Measure("skills and abilities of a family of 60", 100, () => Derive(family));
        }
        finally
        {
            EngineLoop.Clear();
            Task.Run(async () => await server.DisposeAsync()).Wait();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Load()
    {
        var progress = Game.Load();
        while (progress.IsLoading)
        {
            EngineLoop.RunFrame();
        }
    }

    private static void Derive(List<AvatarModel> family)
    {
        _ = new FamilySkillCalculator(family)[Skill.Type.Cooking];
        foreach (var avatar in family)
        {
            _ = avatar.ability.WorkVelocity + avatar.ability.RecoverConcentration;
        }
    }

    private static void Measure(string what, int times, Action action)
    {
        action();
        var clock = Stopwatch.StartNew();
        for (var i = 0; i < times; i++)
        {
            action();
        }

        Console.WriteLine($"{what,-40} {clock.Elapsed.TotalMilliseconds / times,8:0.000} ms");
    }
}
