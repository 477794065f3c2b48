using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The wardrobe: wear, put back, give away.</summary>
internal static class CostumeRequests
{
    /// <summary>The event during which clothes can be given away.</summary>
    public const string Donation = "costumeDonation";

    /// <summary>Default clothes never run out; the client needs a number to show.</summary>
    private const int Plenty = 999;

    public static void Map(Routes routes)
    {
        routes.Get("/api/costumes", call => Of(call.Home, call.Master));
        routes.Patch("/api/costumes/change", Change);
        routes.Post("/api/costume_donations", Donate);
    }

    public static IEnumerable<CostumeItem> Of(Household home, MasterData master)
    {
        var owned = home.Wardrobe.Costumes.Where(costume => master.Costume(costume.Key).rarity > 0).Select(costume => new CostumeItem
        {
            mstCostumeId = costume.Key,
            colors = [.. costume.Value.Select(color => new CostumeItemColor { mstCostumeColorId = color.Key, amount = color.Value })],
        });
        var defaults = master.Mst.costumes.Where(row => row.rarity == 0).Select(row => new CostumeItem
        {
            mstCostumeId = row.id,
            colors = [.. row.colors.Select(color => new CostumeItemColor { mstCostumeColorId = color, amount = Plenty })],
        });
        return defaults.Concat(owned);
    }

    private static object? Change(Call call)
    {
        var avatar = call.Home.Avatars.Get(call.Form.Int("avatar_id"));
        var (costume, color) = (call.Master.Costume(call.Form.Int("mst_costume_id")), call.Form.Int("mst_costume_color_id"));
        if (costume.gender != avatar.Gender || !costume.colors.Contains(color))
        {
            throw new Refusal($"costume {costume.id} does not fit avatar {avatar.Id}");
        }

        TakeOut(call, costume, color, 1);
        PutBack(call, avatar);
        avatar.Costume = new WornCostume { MstCostumeId = costume.id, MstCostumeColorId = color };
        return null;
    }

    private static object Donate(Call call)
    {
        var (costume, color, amount) = (call.Master.Costume(call.Form.Int("mst_costume_id")), call.Form.Int("mst_costume_color_id"), call.Form.Amount("amount"));
        if (call.World.Events.Running(Donation, call.Now) is null)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.Event.Over"]);
        }

        if (costume.rarity == 0)
        {
            throw new Refusal("default clothes cannot be given away");
        }

        TakeOut(call, costume, color, amount);
        var pattern = Array.Find(call.Master.Mst.itemRecipes, row => row.productType == "Mst::Item" && row.productId == costume.costumePatternId);
        if (Array.Exists(pattern.ingredients ?? [], price => price.mstItemId is MasterData.CrystalItem or MasterData.MoneyItem))
        {
            call.GainRank(amount);
        }
        else
        {
            call.GainExp(amount);
        }

        return new { };
    }

    /// <summary>What the avatar wears goes to the cabin, which needs no default clothes.</summary>
    public static void PutBack(Call call, Avatar avatar)
    {
        if (avatar.Costume.MstCostumeId > 0 && call.Master.Costume(avatar.Costume.MstCostumeId).rarity > 0)
        {
            call.Home.Wardrobe.Add(avatar.Costume.MstCostumeId, avatar.Costume.MstCostumeColorId, 1);
        }
    }

    /// <summary>Whether the cabin should have what somebody wears who leaves the house.</summary>
    public static bool HasUseFor(Call call, WornCostume costume)
    {
        var room = call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) == FacilityCategory.CostumeCabin).Sum(static facility => facility.Capacity ?? 0);
        var wardrobe = call.Home.Wardrobe.Costumes;
        return CostumeRules.IsOfUse(room, wardrobe.Values.Sum(static colors => colors.Values.Sum()), wardrobe.GetValueOrDefault(costume.MstCostumeId)?.Values.Sum() ?? 0);
    }

    /// <summary>Whether it is the gown of a university's best, which isn't worn in other houses.</summary>
    public static bool IsGown(Call call, WornCostume costume) => Array.Exists(call.Master.Mst.products, product =>
        product is { productType: "Mst::Costume", kioskSellStyle: KioskSellStyle.Disposable } && product.productId == costume.MstCostumeId);

    /// <summary>New default clothes.</summary>
    public static WornCostume Plain(Call call, AvatarModelEnums.Gender gender)
    {
        var clothes = Array.Find(call.Master.Mst.costumes, row => row.gender == gender && row.rarity == 0);
        return new WornCostume { MstCostumeId = clothes.id, MstCostumeColorId = clothes.colors[0] };
    }

    /// <summary>Takes clothes out of the cabin, in which there are always enough of the default ones.</summary>
    public static void TakeOut(Call call, in MstCostume costume, int color, int amount)
    {
        if (costume.rarity == 0)
        {
            return;
        }

        if (call.Home.Wardrobe.Of(costume.id, color) < amount)
        {
            throw new Refusal($"there are not {amount} of costume {costume.id}");
        }

        call.Home.Wardrobe.Add(costume.id, color, -amount);
    }
}
