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
            var family = new AvatarCollection(Enumerable.Range(1, 60).Select(Relative));
            Measure("all derived values of a family of 60", 100, () => Derive(family));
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

    /// <summary>Families of six: two parents, whose ids are the first, and their children.</summary>
    private static AvatarModel Relative(int id)
    {
        var relative = Game.User.Avatars[id % Game.User.Avatars.Count].Clone();
        var parent = id - (id % 6);
        relative.id = id;
        relative.isHead = id == 6;
        (relative.spouseId, relative.fatherId, relative.motherId) = (id % 6) switch
        {
            0 => ((int?)id + 1, null, null),
            1 => (id - 1, null, null),
            _ => ((int?)null, (int?)parent, (int?)parent + 1),
        };
        return relative;
    }

    /// <summary>Works out for each member of the family what the screens show and offer.</summary>
    private static void Derive(AvatarCollection family)
    {
        var (head, field, known) = (family.FamilyHead!, Game.Mst.Facilities[0], 0);
        foreach (var avatar in family)
        {
            known += avatar is { IsBorn: true, IsBaby: false, IsChild: false, CanMarry: true, CanRetire: true, CanGotoSchool: true, CanEntryUniversity: true } ? 1 : 0;
            known += avatar.AvailableWorkload() + avatar.ability.RecoverConcentration + (avatar.IsStuckInARutAt(field) ? 1 : 0);
            known += AvatarDecorator.AgeText(avatar, true).Length + AvatarDecorator.VitalityText(avatar).Length;
            known += AvatarDecorator.FamilyRelationBetweenText(head, avatar)?.Length ?? 0;
            known += family.CollectChildren(avatar).Count + family.CollectSiblings(avatar).Count;
        }

        known += new FamilySkillCalculator(family)[Skill.Type.Cooking] + family.CollectCouples().Count;
        known += family.CollectInheritable().Count + family.CollectAbleToGoOut(Game.User.Proposals).Count + family.CollectForChangeCostume().Count;
        family.SortForExplore(FacilityCategory.Mine);
        family.SortBirthday(descendOrder: true);
        GC.KeepAlive(known);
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
