/*
 * Takes fruit trees from their first fruit to their removal. Bear fills a tree's slots, and
 * SlotRequests.Collect reports each fruit to Picked, which starts the next round or, at the end of
 * the tree's life, leaves it without slots. The owner then fells it through Fell, which takes
 * payment before TakeWood gives the drop and removes the tree. A tree that a visitor felled has
 * Activated false and an entry in Choppers, and goes through ClearAway without payment.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Fruit trees: they bear by themselves, wither after fifteen fruits and are felled.</summary>
internal static class Trees
{
    public static void Map(Routes routes)
    {
        routes.Post("/api/trees/{id:int}/force_ripen", Ripen);
        // Both routes share Fell and differ in the payment: one item of the kind that the tree's
        // drop requires, or a fixed price in crystals whatever the drop is.
        routes.Delete("/api/trees/{id:int}/chop_down", call => Fell(call, drop => call.Take(drop.requiredMstItemId, 1)));
        routes.Delete("/api/trees/{id:int}/alchemize_chop_down", call => Fell(call, _ => call.PayCrystals(call.Master.Config.price.obstacleRemoveCost)));
        routes.Delete("/api/trees/{id:int}/collect", ClearAway);
        routes.Get("/api/choppers", call => call.Home.Books.Choppers);
    }

    /// <summary>
    /// The first part is a range over the enum's values, so a category inserted between AppleTree
    /// and PlumTree becomes a tree by its position alone.
    /// </summary>
    public static bool IsTree(FacilityCategory category) => category is
        (>= FacilityCategory.AppleTree and <= FacilityCategory.PlumTree) or FacilityCategory.GrapeTree or FacilityCategory.CoffeeTree or
        FacilityCategory.CoconutTrees or FacilityCategory.RapeTrees;

    /// <summary>Sets all fruit to grow from now.</summary>
    public static void Bear(Call call, Facility tree)
    {
        var recipe = call.Master.RecipesOf(tree.MstFacilityId).First();
        // Ids follow the scheme that SlotRequests divides by: tree 12 gets 1201, 1202 and so on. A
        // hundredth fruit would get 1300 and be looked for in facility 13, so slotConfig.max must
        // stay below 100. AvatarId is left unset, by which Collect knows fruit.
        tree.Slots = [.. Enumerable.Range(1, call.Master.Facility(tree.MstFacilityId).slotConfig.max).Select(number => new Slot
        {
            Id = ((long)tree.Id * 100) + number,
            FacilityId = tree.Id,
            SlotNumber = number,
            MstItemRecipeId = recipe.id,
            StartAt = call.Now,
            EndAt = call.Now.AddSeconds(recipe.requiredDuration),
        })];
    }

    /// <summary>Tells who was there first. The client reads the message as a record of its own.</summary>
    public static Refusal FelledBy(Call call, string? nickname) => Conflict(call, "Server.TreeFelled", nickname ?? "");

    public static Refusal Conflict(Call call, string textKey, string nickname = "") => Refusal.Conflict(System.Text.Encoding.UTF8.GetString(
        Json.Write(new ChopDownConflict { message = call.World.Content.Texts[textKey], nickname = nickname })));

    /// <summary>What the tree will leave when it is felled.</summary>
    public static int DrawDrop(Call call)
    {
        var drops = Drops(call);
        return drops[call.Dice.Next(drops.Length)].id;
    }

    /// <summary>All that trees can leave.</summary>
    public static MstFacilityDrop[] Drops(Call call)
    {
        // Drops that need the tool of an exploration site belong to those sites and are left out.
        var tools = call.Master.Mst.facilities.Where(row => Exploration.IsSite(row.category)).Select(row => Exploration.ToolOf(call.Master, row.id)).ToHashSet();
        return Array.FindAll(call.Master.Mst.facilityDrops, row => !tools.Contains(row.requiredMstItemId));
    }

    /// <summary>One fruit less. After the last of a round all grow anew, as long as the tree lives.</summary>
    public static void Picked(Call call, Facility tree)
    {
        tree.TotalCollected++;
        // The end of life clears fruit that is still growing. With a limit of 15 and 4 slots,
        // rounds end at 4, 8 and 12, and the fifteenth picking removes the one fruit left.
        if (tree.TotalCollected >= TownRules.FruitsOfALife)
        {
            tree.Slots.Clear();
        }
        else if (tree.Slots.Count == 0)
        {
            Bear(call, tree);
        }
    }

    private static object? Ripen(Call call)
    {
        var tree = Find(call);
        // All fruit grows at the same time, so only the longest wait is paid for. With nothing
        // unfinished the default is now, which also keeps Max from throwing on an empty sequence.
        var last = tree.Slots.Where(slot => !slot.Completed).Select(slot => slot.EndAt).DefaultIfEmpty(call.Now).Max();
        call.PayForWait(last);
        foreach (var slot in tree.Slots)
        {
            // Fruit that was ripe already keeps its earlier end.
            slot.EndAt = slot.EndAt < call.Now ? slot.EndAt : call.Now;
            slot.Completed = true;
        }

        return null;
    }

    private static object? Fell(Call call, Action<MstFacilityDrop> pay)
    {
        var tree = Find(call);
        if (!tree.Activated)
        {
            throw FelledBy(call, call.Home.Books.Choppers.Find(chopper => chopper.facilityId == tree.Id).chopperNickname);
        }

        if (tree.TotalCollected < TownRules.FruitsOfALife)
        {
            throw new Refusal($"tree {tree.Id} still bears fruit");
        }

        // Payment comes first, so if it is refused the tree stays standing.
        pay(DropOf(call, tree));
        return TakeWood(call, tree);
    }

    /// <summary>Takes the wood of a tree that a visitor felled.</summary>
    private static object? ClearAway(Call call)
    {
        var tree = Find(call);
        return tree.Activated ? throw new Refusal($"tree {tree.Id} still stands") : TakeWood(call, tree);
    }

    private static object? TakeWood(Call call, Facility tree)
    {
        var drop = DropOf(call, tree);
        Exploration.GiveDrop(call, drop);
        call.GainExp(1);
        // The visitor's entry goes together with the tree, so that none is left for a facility
        // that no longer exists.
        call.Home.Books.Choppers.RemoveAll(chopper => chopper.facilityId == tree.Id);
        call.Home.Facilities.Remove(tree);
        return null;
    }

    private static MstFacilityDrop DropOf(Call call, Facility tree)
    {
        // Trees that came through Storage.Receive have no drop chosen, so one is drawn here.
        var id = tree.MstFacilityDropId ?? DrawDrop(call);
        return Array.Find(call.Master.Mst.facilityDrops, row => row.id == id);
    }

    private static Facility Find(Call call)
    {
        var tree = call.Home.Facilities.Get(call.Id());
        return IsTree(call.Master.CategoryOf(tree)) ? tree : throw new Refusal($"facility {tree.Id} is no tree");
    }
}
