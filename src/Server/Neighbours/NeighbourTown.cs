using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// The town of a computer-run household as a visitor finds it at some moment: as far built as its level allows, with crops
/// that really grow, drawn from the established town of the content and arranged a little differently for each.
/// </summary>
internal sealed class NeighbourTown(Call call, Neighbour owner)
{
    private const int FirstFields = 4;

    /// <summary>Long enough for a withered tree to wait for friends: most towns have one.</summary>
    private const int HoursOfATree = 168;

    private const int HoursToPickAFruit = 7;

    private readonly Chance chance = new(owner.Id);
    private readonly long hour = call.Now.DateTimeOffset.ToUnixTimeSeconds() / 3600;

    /// <summary>Roads, fences and hedges are there from end to end or not at all: a single post would look forgotten.</summary>
    private readonly HashSet<int> continuous = [.. call.Master.Mst.shops.Where(shop => shop.connectable).Select(shop => shop.purchasableId)];

    /// <summary>Trees that are withered now, with a number for the life they have behind them.</summary>
    public Dictionary<int, string> Withered { get; } = [];

    /// <summary>What stood where there are houses now is gone, and of the rest the more, the longer they have lived here.</summary>
    public IEnumerable<RemovedObstacle> Cleared
    {
        get
        {
            var built = call.World.Content.ReadTowns(call.Now).Established.Obstacles.Select(obstacle => obstacle.mstObstacleId).ToHashSet();
            return call.Master.Mst.obstacles.Where(row => built.Contains(row.id) || chance.Next(200_000 + row.id, 90) < owner.Level)
                .Select(row => new RemovedObstacle { mstObstacleId = row.id });
        }
    }

    public List<Facility> Build(List<Avatar> family)
    {
        // One of them looks after all fields, one has a workshop, each other one looks after a pen.
        var workers = new Queue<Avatar>(family.FindAll(avatar => LifeStages.CanWork(call.AgeOf(avatar))));
        var (farmer, artisan) = (workers.TryDequeue(out var first) ? first : null, workers.TryDequeue(out var second) ? second : null);
        var facilities = call.World.Content.ReadTowns(call.Now).Established.Facilities.FindAll(Stands);
        var fields = 0;
        facilities.RemoveAll(facility => call.Master.CategoryOf(facility) == FacilityCategory.Field && ++fields > FirstFields + owner.Level);
        Rearrange(facilities);
        var shops = facilities.FindAll(IsWorkshop);
        var shop = artisan is not null && shops.Count > 0 ? shops[chance.Next(300_000, shops.Count)] : null;
        foreach (var facility in facilities)
        {
            facility.Slots.Clear();
            facility.Explorers.Clear();
            facility.AssignedAvatarId = null;
            var category = call.Master.CategoryOf(facility);
            if (Trees.IsTree(category))
            {
                Grow(facility);
            }
            else if (category == FacilityCategory.Kiosk)
            {
                facility.Capacity = NeighbourStalls.Capacity(call, owner);
            }
            else if (farmer is not null && category == FacilityCategory.Field)
            {
                Work(facility, farmer, isDone: false);
            }
            else if (facility == shop)
            {
                facility.Capacity = 1;
                Work(facility, artisan!, isDone: false);
            }
            else if (farmer is not null && FacilityRequests.IsPen(category))
            {
                var isDone = !workers.TryDequeue(out var worker);
                Work(facility, worker ?? farmer, isDone);
            }
        }

        return facilities;
    }

    /// <summary>A house in which something is made, and in which this neighbour knows how.</summary>
    private bool IsWorkshop(Facility facility) => facility.Activated && call.Master.Construction(facility.MstFacilityId) is not null
        && call.Master.CategoryOf(facility) is var category && category != FacilityCategory.Field && !FacilityRequests.IsPen(category) && !Trees.IsTree(category)
        && KnownRecipes(facility).Count > 0;

    private List<MstItemRecipe> KnownRecipes(Facility facility) => call.Master.RecipesOf(facility.MstFacilityId)
        .Where(row => row.requiredLevel <= owner.Level && row.requiredSkillLevel == 0 && row.productType == "Mst::Item" && !call.Master.Item(row.productId).trade).ToList();

    private bool Stands(Facility facility)
    {
        var row = call.Master.Facility(facility.MstFacilityId);
        var known = row.requiredLevel <= owner.Level && row.requiredRankLevel <= owner.RankLevel;
        if (row.category == FacilityCategory.Decoration)
        {
            return known && chance.Next(continuous.Contains(row.id) ? row.id : facility.Id, 100) < 45 + owner.RankLevel;
        }

        // The places that every town has are there from the beginning, some still closed.
        facility.Activated &= known || row.category == FacilityCategory.University;
        return known || row.category is FacilityCategory.Mountain or FacilityCategory.Sea or FacilityCategory.Mine or FacilityCategory.Workshop or FacilityCategory.University;
    }

    /// <summary>Workshops of one size change places with each other, so that no two towns look the same.</summary>
    private void Rearrange(List<Facility> facilities)
    {
        foreach (var group in facilities.Where(facility => call.Master.Construction(facility.MstFacilityId) is not null && call.Master.Facility(facility.MstFacilityId).movable)
            .GroupBy(facility => (call.Master.Facility(facility.MstFacilityId).sizeU, call.Master.Facility(facility.MstFacilityId).sizeV, facility.Direction)))
        {
            var places = group.Select(facility => (facility.U, facility.V)).ToList();
            var shift = chance.Next(1, places.Count);
            foreach (var (facility, i) in group.Select((facility, i) => (facility, i)).ToList())
            {
                (facility.U, facility.V) = places[(i + shift) % places.Count];
            }
        }
    }

    /// <summary>One crop after the other, with a pause until the family looks after it. Finished work has no worker any more.</summary>
    private void Work(Facility facility, Avatar worker, bool isDone)
    {
        var known = KnownRecipes(facility);
        var recipe = known[chance.Next(100_000 + facility.Id, known.Count)];
        var cycle = recipe.requiredDuration * 3 / 2;
        var passed = isDone ? cycle : (int)((call.Now.DateTimeOffset.ToUnixTimeSeconds() + chance.Next(facility.Id, cycle)) % cycle);
        for (var number = 1; number <= (facility.Capacity ?? 1); number++)
        {
            facility.Slots.Add(new Slot
            {
                Id = ((long)facility.Id * 100) + number,
                FacilityId = facility.Id,
                AvatarId = worker.Id,
                SlotNumber = number,
                MstItemRecipeId = recipe.id,
                StartAt = call.Now.AddSeconds(-passed),
                EndAt = call.Now.AddSeconds(recipe.requiredDuration - passed),
                Completed = passed >= recipe.requiredDuration,
            });
        }

        facility.AssignedAvatarId = worker.Id;
    }

    private void Grow(Facility tree)
    {
        var (life, age) = Math.DivRem(hour + chance.Next(tree.Id, HoursOfATree), HoursOfATree);
        tree.TotalCollected = (int)Math.Min(age / HoursToPickAFruit, TownRules.FruitsOfALife);
        if (tree.TotalCollected >= TownRules.FruitsOfALife)
        {
            Withered[tree.Id] = $"{owner.Id}/{tree.Id}/{life}";
            var drops = Trees.Drops(call);
            tree.MstFacilityDropId = drops[chance.Next(unchecked((tree.Id * 397) + (int)life), drops.Length)].id;
        }
        else
        {
            Trees.Bear(call, tree);
        }
    }
}
