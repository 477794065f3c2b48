using System.Globalization;
using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>The people of other families who could marry, as the church and a link find them.</summary>
internal static class Singles
{
    private const int Listed = 12;

    public static void Map(Routes routes)
    {
        routes.Get("/api/avatars/search", Search);
        routes.Get("/api/avatars/search/suggest", Suggest);
        routes.Get("/api/avatars/search/clarified_singles", call => call.Page(
            Wanted(call).Where(static single => single.Avatar.MarriageActivity).OrderBy(single => Distance(call, single)), single => Write(call, single.Avatar)));
        routes.Get("/api/avatars/{id:int}/marriage_url", call => new { url = $"marrowbyfolk://marriage/{call.Home.Avatars.Get(call.Id()).Id}" });
        routes.Get("/api/avatars/code_search", call =>
            int.TryParse(call.Form.Text("code"), CultureInfo.InvariantCulture, out var id) && Anybody(call, id) is { } avatar ? Write(call, avatar) : null);
    }

    /// <summary>Computer-run families remember nothing, so the household has to: the avatar lives here, or has married a member of it.</summary>
    public static bool IsTaken(Household home, int avatarId) =>
        home.Avatars.Find(avatarId) is not null || home.Relatives.Any(relative => relative.Id == avatarId || relative.SpouseId == avatarId);

    /// <summary>Those of a computer-run family who may leave it to marry.</summary>
    public static IEnumerable<Party> Of(Call call, Neighbour neighbour) =>
        call.World.Neighbours.SinglesOf(neighbour, call.Now).Select(avatar => Party.Of(call, neighbour, avatar)).Where(single => single.CanLeave(call));

    /// <summary>The few members of computer-run families who are nearest to an avatar in age and rank, and could propose to it.</summary>
    public static IEnumerable<Party> Suiting(Call call, Party own) => Strangers(call, OfNeighbours(call), 1 - own.Avatar.Gender)
        .Where(single => !call.Home.Books.BlockedUsers.Contains(single.Avatar.UserId) && !AreKin(call, own.Avatar, single))
        .OrderBy(single => Math.Abs(call.AgeOf(single.Avatar) - call.AgeOf(own.Avatar)) + Distance(call, single)).Take(Listed);

    /// <summary>In ranks.</summary>
    private static int Distance(Call call, Party single) => Math.Abs(single.Rank.level - call.Master.RankOf(call.Home.User).level);

    private static IEnumerable<Party> OfNeighbours(Call call) => call.World.Neighbours.All(call.Now).SelectMany(neighbour => Of(call, neighbour));

    /// <summary>Avatars that look for a partner and are near in age and rank. Each time some others come along.</summary>
    private static List<JsonNode> Suggest(Call call)
    {
        var avatar = call.Home.Avatars.Get(call.Form.Int("avatar_id"));
        var age = call.AgeOf(avatar);
        return List(call, Wanted(call).Where(single => single.Avatar.MarriageActivity && !AreKin(call, avatar, single))
            .OrderBy(single => (single.Home is null ? 0 : -10) + Math.Abs(call.AgeOf(single.Avatar) - age) + Distance(call, single) + call.Dice.Next(6)));
    }

    private static List<JsonNode> Search(Call call)
    {
        var form = call.Form;
        var (category, youngest, oldest) = (form.Int("rank_category"), form.OptionalInt("age_min") ?? 0, form.OptionalInt("age_max") ?? int.MaxValue);
        var skills = form.Records("skill").ConvertAll(static skill => (Type: (SkillEnums.Type)skill.Int("type_id"), Level: skill.Int("level")));

        var singles = Wanted(call)
            .Where(single => single.Avatar.MarriageActivity || !form.Flag("marriage_activity"))
            .Where(single => call.AgeOf(single.Avatar) is var age && age >= youngest && age <= oldest)
            .Where(single => skills.TrueForAll(skill => ProgressRules.SkillLevelFor(call.Master.Mst.skillPoints, skill.Type, single.Avatar.Skill.Of(skill.Type)) >= skill.Level))
            .ToList();

        // Computer-run families rise at a busy player's pace, so a new or slow one may have none in the same class, and one above those
        // that can be chosen has only few: then the nearest classes help out.
        var isOfClass = category <= (int)Model.MstRankEnums.Categories.Landgraf && singles.Exists(single => single.Home is null && ClassesBetween(single, category) == 0);
        return List(call, singles.Where(single => !isOfClass || ClassesBetween(single, category) == 0)
            .OrderBy(single => ClassesBetween(single, category)).ThenBy(single => single.Home is null ? call.Dice.Next() : -1));
    }

    /// <summary>The client's form ends with Landgraf, so that a search for this class finds those of all higher ones, too.</summary>
    private static int ClassesBetween(Party single, int category)
    {
        var own = (int)single.Rank.category;
        return category == (int)Model.MstRankEnums.Categories.Landgraf && own > category ? 0 : Math.Abs(own - category);
    }

    /// <summary>All avatars of the requested gender, of players and of computer-run families.</summary>
    private static IEnumerable<Party> Wanted(Call call)
    {
        var players = call.World.Players().Where(home => home != call.Home && !home.Books.BlockedUsers.Contains(call.Home.Id))
            .SelectMany(home => home.Avatars.Select(avatar => Party.Of(call, home, avatar))).Where(single => single.CanLeave(call));
        return Strangers(call, players.Concat(OfNeighbours(call)), (AvatarModelEnums.Gender)call.Form.Int("gender"));
    }

    /// <summary>In the family from which a parent came, people are aunts, uncles and cousins.</summary>
    private static bool AreKin(Call call, Avatar own, Party other) =>
        HasParentFrom(other.Avatar.FamilyId, call.Home, own) || (other.Home is { } home && HasParentFrom(own.FamilyId, home, other.Avatar));

    private static bool HasParentFrom(int? family, Household home, Avatar avatar) => family is not null && new[] { avatar.FatherId, avatar.MotherId }
        .Any(id => id is { } parent && (home.Avatars.Find(parent) ?? home.Relatives.Find(parent))?.FamilyId == family);

    /// <summary>Those of a gender with whom nothing is going on yet.</summary>
    private static IEnumerable<Party> Strangers(Call call, IEnumerable<Party> singles, AvatarModelEnums.Gender gender)
    {
        var book = call.Home.Books.Courtships;
        var known = book.Sent.Concat(book.Received).Select(static proposal => proposal.Other.Id).ToHashSet();
        return singles.Where(single => single.Avatar.Gender == gender && !known.Contains(single.Avatar.Id));
    }

    private static Avatar? Anybody(Call call, int id) =>
        call.Home.Avatars.Find(id) ?? call.Home.Relatives.Find(id) ?? Party.Find(call, id)?.Avatar ?? call.World.Find(id / Settlers.AvatarsPerHousehold)?.Relatives.Find(id);

    private static List<JsonNode> List(Call call, IEnumerable<Party> singles) => [.. singles.Take(Listed).Select(single => Write(call, single.Avatar))];

    private static JsonNode Write(Call call, Avatar avatar)
    {
        var node = Party.Write(call, avatar);
        if (Friends.TiesWith(call, avatar.UserId).FirstOrDefault() is { } tie)
        {
            node["friend"] = Json.ToNode(tie);
        }

        return node;
    }
}
