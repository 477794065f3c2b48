/*
 * Sends parties of avatars out from a mountain, sea or mine and pays out what they bring. Send
 * draws the find and the possible drop at once and stores them on the Explorer, so later calls
 * only reveal or pay them. ComeHome frees avatars whose time has come and gives them their skill
 * points; Send, CallHome and Return go through it. Collect then pays find and drop separately,
 * with a receipt flag for each.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>Expeditions to the mountain, the sea and the mine: who goes, what turns up, what is brought home.</summary>
internal static class Exploration
{
    /// <summary>With a tool every third find is a rare one.</summary>
    private const int RareOneIn = 3;
    /// <summary>
    /// The odds of a drop for one explorer, thrown separately from the find.
    /// </summary>
    private const int DropOneIn = 4;

    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(TownRules.ExplorationSeconds);

    public static void Map(Routes routes)
    {
        routes.Post("/api/facilities/{id:int}/explorers", Send);
        routes.Patch("/api/facilities/{id:int}/explorers/force_return", CallHome);
        routes.Patch("/api/facilities/{id:int}/explorers/complete", Return);
        routes.Patch("/api/facilities/{id:int}/explorers/{explorer:int}/collect", Collect);
    }

    public static bool IsSite(FacilityCategory category) => category is FacilityCategory.Mountain or FacilityCategory.Sea or FacilityCategory.Mine;

    /// <summary>The item that explorers of a place take along: the first thing that its first recipe asks for.</summary>
    public static int ToolOf(MasterData master, int mstFacilityId) => master.RecipesOf(mstFacilityId).First().ingredients[0].mstItemId;

    /// <summary>A drop pays one thing: its crystals, else its coins, else one item.</summary>
    public static void GiveDrop(Call call, in MstFacilityDrop drop)
    {
        // A zero counts like a missing amount: a row with 0 crystals and 50 coins pays the coins.
        if (drop.crystal is > 0 and var crystals)
        {
            call.Give(MasterData.CrystalItem, crystals);
        }
        else if (drop.money is > 0 and var money)
        {
            call.Earn(money);
        }
        else if (drop.mstItemId is { } item)
        {
            call.Give(item, 1);
        }
    }

    private static List<Explorer> Send(Call call)
    {
        var site = Site(call);
        // Frees those who are back before the party is checked, so that they can set out again. It
        // must also come before the list is replaced, or they would stay employed with no record
        // left to release them.
        ComeHome(call, site);
        var party = call.Form.Records("explorers");
        if (!site.Activated || party.Count is 0 or > TownRules.MostExplorers || site.Explorers.Exists(explorer => !call.HasCome(explorer.ReturnAt)))
        {
            throw new Refusal($"no party can set out from {site.Id}");
        }

        // Tools are taken for the whole party in one go, one for each member that asks for it;
        // use_crystal only changes how they are obtained.
        var tools = party.Count(member => member.Flag("use_tool"));
        var tool = ToolOf(call.Master, site.MstFacilityId);
        if (call.Form.Flag("use_crystal"))
        {
            call.TakeOrBuy(tool, tools);
        }
        else
        {
            call.Take(tool, tools);
        }

        var explorers = new List<Explorer>();
        foreach (var member in party)
        {
            var avatar = call.Idle(member.Int("avatar_id"));
            // The second test refuses a party that names the same avatar twice.
            if (!LifeStages.CanWork(call.AgeOf(avatar)) || explorers.Exists(explorer => explorer.AvatarId == avatar.Id))
            {
                throw new Refusal($"avatar {avatar.Id} cannot go");
            }

            call.Employ(avatar);
            explorers.Add(new Explorer
            {
                Id = call.Home.NewId("explorer"),
                AvatarId = avatar.Id,
                FacilityId = site.Id,
                UseTool = member.Flag("use_tool"),
                MstItemRecipeId = DrawFind(call, site, member.Flag("use_tool")).id,
                MstFacilityDropId = DrawDrop(call, tool),
                ReturnAt = call.Now + Duration,
            });
        }

        // The new party replaces the old one, along with finds of the old one that were not
        // collected.
        return site.Explorers = explorers;
    }

    /// <summary>Of two finds an explorer brings what the town has less of.</summary>
    private static MstItemRecipe DrawFind(Call call, Facility site, bool withTool)
    {
        var level = call.Home.User.Status.level;
        // Splits the recipes within reach of the player's level and skills: true holds those that
        // need a skill, the rare ones, and false those that need none.
        var known = call.Master.RecipesOf(site.MstFacilityId)
            .Where(row => row.requiredLevel <= level && row.requiredSkillLevel <= call.SkillLevel(row.skillType))
            .ToLookup(row => row.requiredSkillLevel > 0);
        // The die is thrown only with a tool in hand and a rare recipe within reach; otherwise the
        // find comes from the plain ones.
        var finds = (withTool && known[true].Any() && call.Dice.Next(RareOneIn) == 0 ? known[true] : known[false]).ToList();
        if (finds.Count == 0)
        {
            throw new Refusal($"there is nothing to find at {site.Id} yet");
        }

        // Both draws are independent and may hit the same recipe. With 12 of one product in store
        // and 3 of the other, the second is brought; a tie goes to the first draw.
        var (one, other) = (finds[call.Dice.Next(finds.Count)], finds[call.Dice.Next(finds.Count)]);
        return call.Home.Items.Of(one.productId) <= call.Home.Items.Of(other.productId) ? one : other;
    }

    private static int? DrawDrop(Call call, int tool)
    {
        // The tool serves only as the key to the place's drops, so explorers without one have the
        // same chance. A place without drop rows gives null.
        var drops = Array.FindAll(call.Master.Mst.facilityDrops, row => row.requiredMstItemId == tool);
        return drops.Length > 0 && call.Dice.Next(DropOneIn) == 0 ? drops[call.Dice.Next(drops.Length)].id : null;
    }

    private static object? CallHome(Call call)
    {
        var site = Site(call);
        // The last one to return sets the wait to be paid for. An empty party falls back to now,
        // since Max would throw on an empty sequence.
        var back = site.Explorers.Select(explorer => explorer.ReturnAt).DefaultIfEmpty(call.Now).Max();
        call.PayForWait(back, seconds => CrystalCalculator.ExploreReduceTime(seconds, site.Explorers.Count));
        // Those already back keep their earlier time; the others are back now. This has to precede
        // ComeHome, which goes by ReturnAt.
        site.Explorers.ForEach(explorer => explorer.ReturnAt = explorer.ReturnAt < call.Now ? explorer.ReturnAt : call.Now);
        ComeHome(call, site);
        return null;
    }

    private static object? Return(Call call)
    {
        var site = Site(call);
        // The party is reported back as a whole, so one explorer still out refuses the call. With
        // no explorers it passes and changes nothing.
        if (site.Explorers.Exists(explorer => !call.HasCome(explorer.ReturnAt)))
        {
            throw new Refusal($"the party of {site.Id} is not back yet");
        }

        ComeHome(call, site);
        return null;
    }

    /// <summary>Frees the explorers that are back. Their finds wait until they are collected.</summary>
    public static void ComeHome(Call call, Facility site)
    {
        foreach (var explorer in site.Explorers)
        {
            // Released makes this safe to repeat: skill points are learnt once, on the first call
            // after the return, whether or not the find is ever collected.
            if (!explorer.Released && call.HasCome(explorer.ReturnAt))
            {
                explorer.Released = true;
                var recipe = call.Master.Recipe(explorer.MstItemRecipeId);
                call.Learn(explorer.AvatarId, recipe.skillType, recipe.gainedSkillPoint);
                call.Release(explorer.AvatarId, null);
            }
        }
    }

    private static object? Collect(Call call)
    {
        var site = Site(call);
        var explorer = site.Explorers.Find(explorer => explorer.Id == call.Id("explorer")) ?? throw new Refusal("there is no such explorer");
        // Only the time counts here, not Released, so a find can be collected before the avatar
        // has been freed.
        if (!call.HasCome(explorer.ReturnAt))
        {
            throw new Refusal($"explorer {explorer.Id} is not back yet");
        }

        switch (call.Form.Required("target"))
        {
            // The find pays its product, experience and an achievement that counts for the place.
            // The receipt bars a second payment.
            case "obtain" when !explorer.ObtainReceipt:
                var recipe = call.Master.Recipe(explorer.MstItemRecipeId);
                explorer.ObtainReceipt = true;
                call.Store(recipe.productId, recipe.producedAmount);
                call.GainExp(recipe.gainedExpPoint);
                call.Achieve(MstAchievementEnums.Categories.CollectRecipe, 1, site.MstFacilityId);
                return null;
            case "drop" when !explorer.DropReceipt && explorer.MstFacilityDropId is { } drop:
                explorer.DropReceipt = true;
                GiveDrop(call, Array.Find(call.Master.Mst.facilityDrops, row => row.id == drop));
                return null;
            // Reached by a second try for the same thing, by a drop that was never drawn, and by
            // an unknown target.
            default:
                throw new Refusal("nothing is left to collect");
        }
    }

    /// <summary>
    /// The routes accept any facility id, so the category is checked here before a handler touches
    /// the explorers.
    /// </summary>
    private static Facility Site(Call call)
    {
        var site = call.Home.Facilities.Get(call.Id());
        return IsSite(call.Master.CategoryOf(site)) ? site : throw new Refusal($"nobody explores from facility {site.Id}");
    }
}
