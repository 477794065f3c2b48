using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>What belongs to a household stays with it, whatever another player of the server asks for.</summary>
public sealed partial class StrangerTests
{
    private const int Victim = 1, FirstAvatar = 1_000_001;

    /// <summary>Where sums wrap around and checks end.</summary>
    private static readonly int[] ends = [int.MinValue, -1_000_000, -1, 0, 1, 2, 100, (int.MaxValue / 2) + 1, int.MaxValue - 1, int.MaxValue];

    /// <summary>Fields that requests may leave out. The others name themselves by a refusal.</summary>
    private static readonly string[] known =
    [
        "ids[]", "slot_ids[]", "avatar_ids[]", "add_avatar_ids[]", "remove_member_ids[]", "entry_ids[]", "user_ids[]", "from_avatar_ids[]", "need_crystal", "crystal", "page",
        .. new[] { "intelligence", "vitality", "charm", "exp_point", "none" }.Select(static gain => $"results[{FirstAvatar}][{gain}]"),
    ];

    /// <summary>Calls everything that can be asked with the ids of the other household and with numbers from the ends of their range.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(7, false)]
    [InlineData(14, false)]
    [InlineData(0, true)]
    public async Task NobodyTakesOrSpoilsWhatBelongsToAnotherHousehold(int calendarDay, bool isOld)
    {
        await using var town = isOld ? await Town.Open(begins: OldTown.Now, save: await OldTown.Save) : await Town.Open();
        var victim = await town.Player(OldTown.Device);
        town.Pass(TimeSpan.FromDays(calendarDay));
        var theirs = (int)(await (await victim.SignIn()).Post("/api/user/modernize"))!["avatars"]![0]!["id"]!;
        await victim.Get("/api/kiosks", ("user_id", Victim));
        var before = await town.Records(Victim);
        var (dice, names) = (new Random(calendarDay), known.ToHashSet());
        for (var stranger = 0; stranger < 2; stranger++)
        {
            var player = await town.Player();
            var own = (int)(await player.Post("/api/user/modernize"))!["avatars"]![0]!["id"]!;
            await AskEverything(town, player, own, theirs, dice, names);
        }

        var after = await town.Records(Victim);
        foreach (var (what, record) in before)
        {
            Assert.True(after.TryGetValue(what, out var now) && Kept(record) == Kept(now), $"{what}\n{record}\n{now}");
        }
    }

    /// <summary>Its own player asks the same, so that the server goes through all that three years have left.</summary>
    [Fact]
    public async Task AnOldTownAnswersEverything()
    {
        await using var town = await Town.Open(begins: OldTown.Now, save: await OldTown.Save);
        var player = await town.Player(OldTown.Device);
        var (dice, names) = (new Random(1), known.ToHashSet());
        for (var turn = 0; turn < 5; turn++)
        {
            var people = (await player.Post("/api/user/modernize"))!["avatars"]!;
            var (one, other) = ((int)people[turn]!["id"]!, (int)people[turn + 1]!["id"]!);
            await AskEverything(town, player, one, other, dice, names);
            town.Pass(TimeSpan.FromHours(20));
            await player.SignIn();
        }
    }

    /// <param name="own">An avatar of the player.</param>
    /// <param name="wanted">The avatar with whom most requests are concerned.</param>
    /// <param name="names">Fields that have been asked for. Grows.</param>
    private static async Task AskEverything(Town town, Client player, int own, int wanted, Random dice, HashSet<string> names)
    {
        foreach (var question in town.Server.Questions)
        {
            var (verb, path) = (question.Split(' ')[0], Place().Replace(question.Split(' ')[1], _ => Pick([Victim, wanted, own, own + 1, 100, 100_001, 10_001, .. ends])));
            for (var tries = 0; tries < 12; tries++)
            {
                var (status, answer) = await player.Send(verb, path, Client.Encode([.. names.Select(name => (name, ValueOf(name)))]));
                if (Missing().Match(answer) is not { Success: true } missing || !names.Add(missing.Groups[1].Value))
                {
                    Assert.True((int)status < 500, $"{question}: {town.Log.LastOrDefault()}");
                    break;
                }
            }
        }

        string Pick(int[] values) => values[dice.Next(values.Length)].ToString(System.Globalization.CultureInfo.InvariantCulture);

        object ValueOf(string name) =>
            name.EndsWith("_at", StringComparison.Ordinal) ? town.Time.GetUtcNow().ToString("u")
            : name.Contains("avatar_id", StringComparison.Ordinal) ? Pick([wanted, wanted, .. ends])
            : name.Contains("user_id", StringComparison.Ordinal) ? Pick([Victim, Victim, Victim, .. ends])
            : Pick(ends);
    }

    /// <summary>A record without what others may leave: their visits, and their offers of friendship and marriage.</summary>
    private static string Kept(string record)
    {
        var whole = JObject.Parse(record);
        foreach (var name in new[] { "visitedBy", "visits", "bookmarkedBy", "lastIds", "courtships" })
        {
            whole.Remove(name);
        }

        return whole.ToString();
    }

    [GeneratedRegex(@"\{\w+(:\w+)?\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"""message"":""([\w\[\]]+) is missing""")]
    private static partial Regex Missing();
}
