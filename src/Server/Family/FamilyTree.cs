using Data;

namespace Marrowby.Server;

/// <summary>
/// The heads of a family and how each of them descends from the first. Only those are told of who led the family, married
/// a head, or are an ancestor of such people: lines that lead to no head have no place of their own on the sheet.
/// </summary>
internal static class FamilyTree
{
    public static object Show(Call call)
    {
        var id = call.Form.OptionalInt("user_id") ?? call.Home.Id;
        return new { children = Neighbourhood.IsNeighbour(id) ? [call.World.Neighbours.TreeOf(id, call.Now)] : Of(call, call.World.Household(id)) };
    }

    private static CoupleData[] Of(Call call, Household home)
    {
        var people = home.Avatars.Concat(home.Relatives).ToDictionary(person => person.Id);
        var placed = new HashSet<int>();
        return [.. people.Values.Where(person => !HasParents(person)).OrderBy(Turn).Select(Build).OfType<CoupleData>()];

        // A founder comes before the spouse, who then has a place beside the founder.
        (int, int) Turn(Avatar person) => (SpouseOf(person) is { } spouse && HasParents(spouse) ? 1 : 0, person.HeadGeneration > 0 ? person.HeadGeneration : person.IsHead ? 1 : int.MaxValue);

        bool HasParents(Avatar person) =>
            (person.FatherId is { } father && people.ContainsKey(father)) || (person.MotherId is { } mother && people.ContainsKey(mother));

        Avatar? SpouseOf(Avatar person) => person.SpouseId is { } id ? people.GetValueOrDefault(id) : null;

        CoupleData? Build(Avatar person)
        {
            if (!placed.Add(person.Id))
            {
                return null;
            }

            var spouse = SpouseOf(person) is { } partner && placed.Add(partner.Id) ? partner : null;
            var children = people.Values
                .Where(child => IsParent(person, child) || (spouse is not null && IsParent(spouse, child)))
                .OrderBy(child => child.Birthday).Select(Build).OfType<CoupleData>().ToArray();
            var (one, other) = (Record(person), spouse is null ? null : Record(spouse));
            return !one.isHead && other is not { isHead: true } && children.Length == 0 ? null
                : new() { bloodRelative = one, spouse = other, isAdopted = person.Origin == AvatarOrigin.Adopted, children = children };
        }

        FamilyRecordData Record(Avatar person) => Write(person, person.FamilyId is { } family && family != home.Id ? NameOf(call, family) : home.User.Nickname);
    }

    /// <summary>A head of whom no number is known is the first one.</summary>
    public static FamilyRecordData Write(Avatar person, string familyName)
    {
        var generation = person.HeadGeneration == 0 && person.IsHead ? 1 : person.HeadGeneration;
        return new()
        {
            avatarId = person.Id,
            avatarName = person.Name,
            male = person.Gender == AvatarModelEnums.Gender.Male,
            isHead = generation > 0,
            headGeneration = generation,
            playerName = familyName,
        };
    }

    private static bool IsParent(Avatar person, Avatar child) => child.FatherId == person.Id || child.MotherId == person.Id;

    private static string NameOf(Call call, int household) =>
        Neighbourhood.IsNeighbour(household) ? call.World.Neighbours.At(household, call.Now).Nickname : call.World.Find(household)?.User.Nickname ?? "";
}
