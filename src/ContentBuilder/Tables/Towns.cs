/*
 * Replays the layout and the numbers of two prepared homes, brandNew and established, against the
 * master tables. Both homes share one map, from which the usable ground is worked out anew for
 * each. CheckHome leads: it places facilities first, then obstacles and weeds, all into one set of
 * taken tiles, and then checks amounts, people and storage. Findings go to the shared Faults with
 * the line of the JSON token, so a wrong value doesn't end the check.
 */
using Data;
using Model;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>Proves that a prepared town could have come about by play: everything stands on free ground, fits and is allowed.</summary>
public sealed class Towns(ServerDocument document, MasterTables tables, Faults faults)
{
    private readonly Mst mst = tables.Mst;
    private readonly JObject town = (JObject)document.Content;

    public void Check()
    {
        foreach (string name in new[] { "brandNew", "established" })
        {
            CheckHome((JObject)town[name]!);
        }
    }

    private void CheckHome(JObject home)
    {
        var status = home["user"]!["status"]!;
        var rank = mst.ranks.First(r => r.id == (int)status["mstRankId"]!);
        int level = (int)status["level"]!;
        // Rank points may lie on either end of the range. The levels are read by position, so
        // level 3 takes its limit from mst.levels[2], and the table has to list them in order from
        // level 1.
        if ((int)status["rankPoint"]! < rank.rangeMin || (int)status["rankPoint"]! > rank.rangeMax
            || (int)status["expPoint"]! > mst.levels[level - 1].expPoint)
        {
            Fault(status, "level or rank do not fit their points");
        }

        // Shared by facilities, obstacles and weeds. Whatever is placed later gets the fault when
        // two things claim one tile.
        var taken = new HashSet<(int, int)>();
        var plain = PlainGround();
        // The tables count the tiles of locked lands from 1. Only what nature put there may lie on them.
        var open = plain.Except(mst.untappedLands.SelectMany(l => l.uv).Select(t => (t.u - 1, t.v - 1))).ToHashSet();
        // Facilities must stay on open ground, outside locked lands, while obstacles and weeds
        // below are tested against the whole plain.
        foreach (var facility in home["facilities"]!)
        {
            PutFacility(facility, home, open, taken);
        }

        CheckObstacles(home, plain, taken);
        CheckNumbers(home, level);
        foreach (string list in new[] { "avatars", "headAvatarCandidates", "relatives", "spouseAvatarCandidates" })
        {
            // A home may leave out any of these lists; an absent one counts as empty.
            foreach (var avatar in home[list] ?? new JArray())
            {
                CheckAvatar(avatar, home, rank);
            }
        }

        foreach (var (store, place) in new[] { (ItemStoreType.InBarn, FacilityCategory.Barn), (ItemStoreType.InSilo, FacilityCategory.Silo) })
        {
            CheckRoom(home, store, place);
        }
    }

    /// <summary>
    /// Collects the tiles whose letter the map's legend calls PLAIN. The row index is u and the
    /// position in the row is v, both counted from 0, which is why the locked lands are shifted by
    /// one before they are subtracted.
    /// </summary>
    private HashSet<(int, int)> PlainGround()
    {
        var letters = town["map"]!["tileTypes"]!;
        var rows = town["map"]!["rows"]!.Select(r => (string)r!).ToArray();
        var plain = new HashSet<(int, int)>();
        for (int u = 0; u < rows.Length; u++)
        {
            for (int v = 0; v < rows[u].Length; v++)
            {
                if ((string?)letters[rows[u][v].ToString()] == "PLAIN")
                {
                    plain.Add((u, v));
                }
            }
        }

        return plain;
    }

    private void PutFacility(JToken facility, JObject home, HashSet<(int, int)> open, HashSet<(int, int)> taken)
    {
        var row = mst.facilities.First(f => f.id == (int)facility["mstFacilityId"]!);
        bool front = (string?)facility["direction"] == "Front";
        // Any direction but Front swaps the two sizes. A facility of 3 by 2 at (5, 4) covers u 5
        // to 7 and v 4 to 5 when it faces Front, otherwise u 5 to 6 and v 4 to 6.
        for (int u = 0; u < (front ? row.sizeU : row.sizeV); u++)
        {
            for (int v = 0; v < (front ? row.sizeV : row.sizeU); v++)
            {
                var tile = ((int)facility["u"]! + u, (int)facility["v"]! + v);
                // Add returns false for a tile already in the set, so this line both tests and
                // claims the tile. Each bad tile gives its own fault.
                if (!open.Contains(tile) || !taken.Add(tile))
                {
                    Fault(facility, $"{row.category} cannot stand at {tile}");
                }
            }
        }

        var people = home["avatars"]!.Select(a => (int?)a["id"]).ToHashSet();
        foreach (var slot in facility["slots"]!)
        {
            var recipe = mst.itemRecipes.FirstOrDefault(r => r.id == (int)slot["mstItemRecipeId"]!);
            // The recipe must belong to this very facility. One that needs ingredients also needs
            // a worker from the home's avatars; one without ingredients runs with nobody assigned.
            if (recipe.mstFacilityId != row.id || (recipe.ingredients.Length > 0 && !people.Contains((int?)slot["avatarId"])))
            {
                Fault(slot, $"this slot does not fit a {row.category}");
            }
        }
    }

    private void CheckObstacles(JObject home, HashSet<(int, int)> plain, HashSet<(int, int)> taken)
    {
        // The ids listed in the home are those of obstacles already gone. All others still stand
        // where the master table puts them and must find their tile free.
        var cleared = home["obstacles"]!.Select(o => (int)o["mstObstacleId"]!).ToHashSet();
        foreach (var obstacle in mst.obstacles.Where(o => o.category != MstObstacleEnums.Categories.Weed && !cleared.Contains(o.id)))
        {
            if (!plain.Contains((obstacle.posU, obstacle.posV)) || !taken.Add((obstacle.posU, obstacle.posV)))
            {
                Fault(home, $"obstacle {obstacle.id} lies where something else is");
            }
        }

        // Weeds have positions of their own in the home, so the loop above leaves that category
        // out. A weed with no posU, or with one of 0 or less, is not placed at all.
        foreach (var weed in home["weeds"]!.Where(w => (int?)w["posU"] > 0))
        {
            if (!plain.Contains(((int)weed["posU"]!, (int)weed["posV"]!)) || !taken.Add(((int)weed["posU"]!, (int)weed["posV"]!)))
            {
                Fault(weed, "a weed grows where something else is");
            }
        }
    }

    private void CheckNumbers(JObject home, int level)
    {
        var owned = home["facilities"]!.CountBy(f => (int)f["mstFacilityId"]!).ToDictionary();
        foreach (var shop in mst.shops.Where(s => s.category != MstShopEnums.Categories.Animal))
        {
            // The highest amount among the steps already reached counts. If level 1 allows one and
            // level 5 allows two, a town of level 4 may have one. With no step reached the result
            // is 0, so owning even one is a fault.
            int allowed = shop.configs.Where(c => c.requiredLevel <= level).Select(c => c.allowedAmount).DefaultIfEmpty().Max();
            if (owned.GetValueOrDefault(shop.purchasableId) > allowed)
            {
                Fault(home, $"the town owns {owned[shop.purchasableId]} of facility {shop.purchasableId} and may have {allowed}");
            }
        }
    }

    private void CheckAvatar(JToken avatar, JObject home, MstRank rank)
    {
        // Who comes from elsewhere brings along everyday clothes that the town can't make yet.
        const int everyday = 1;
        var costume = mst.costumes.First(c => c.id == (int)avatar["costume"]!["mstCostumeId"]!);
        bool isBroughtAlong = (string?)avatar["origin"] == "Npc" && costume.rarity <= everyday;
        // The costume must match the avatar's gender and come in the chosen colour without
        // exception; only the rank requirement is waived for clothes brought along.
        if (costume.gender.ToString() != (string?)avatar["gender"] || (costume.requiredRankLevel > rank.level && !isBroughtAlong)
            || !costume.colors.Contains((int)avatar["costume"]!["mstCostumeColorId"]!))
        {
            Fault(avatar, "wears what it cannot have");
        }

        var looks = avatar["trait"]!.Select(t => (int)t).ToArray();
        // The first seven numbers are ids of traits and the last five ids of trait colours. The
        // length is tested first, because the slices would throw on a shorter list.
        if (looks.Length != 12 || !looks[..7].All(t => tables.Files.Has("avatarTraits", t)) || !looks[7..].All(c => tables.Files.Has("avatarTraitColors", c)))
        {
            Fault(avatar, "has looks that do not exist");
        }

        // Relatives are looked up among the home's avatars only, whichever list the checked avatar
        // comes from. Ids there must be unique, or building the dictionary throws.
        var people = home["avatars"]!.ToDictionary(a => (int)a["id"]!);
        foreach (string relative in new[] { "spouseId", "fatherId", "motherId" })
        {
            // A marriage has to be named from both sides: if avatar 3 names spouse 5, avatar 5
            // must name 3. For a father or mother it is enough to be present, and an absent or
            // null id is skipped.
            if ((int?)avatar[relative] is { } id && (!people.TryGetValue(id, out var other)
                || (relative == "spouseId" && (int?)other["spouseId"] != (int?)avatar["id"])))
            {
                Fault(avatar, $"{relative} names {id}, who is not there or knows nothing of it");
            }
        }
    }

    /// <summary>
    /// Adds up the capacity of all facilities of the category and compares it with the amounts of
    /// the items that belong in that store. Two barns of 50 hold 100 things together; exactly 100
    /// pass and 101 are a fault.
    /// </summary>
    private void CheckRoom(JObject home, ItemStoreType store, FacilityCategory place)
    {
        var stored = mst.items.Where(i => i.stored == store).Select(i => i.id).ToHashSet();
        int room = home["facilities"]!.Where(f => mst.facilities.First(m => m.id == (int)f["mstFacilityId"]!).category == place).Sum(f => (int)f["capacity"]!);
        int kept = home["items"]!.Where(i => stored.Contains((int)i["mstItemId"]!)).Sum(i => (int)i["amount"]!);
        if (kept > room)
        {
            Fault(home["items"]!, $"{place} holds {kept} things and has room for {room}");
        }
    }

    private void Fault(JToken token, string what) => faults.Add(document.PlaceOf(token), what);
}
