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

    private const int PlacesForTailor = 5;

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

    /// <summary>
    /// What somebody wears who retires goes to the cabin. Once only the tailor's places are left there, it is sold, so that the clothes of
    /// generations don't shut the tailor. The only piece of its kind may take the last place, because not everything can be sewn again.
    /// </summary>
    /// <returns>The coins that it brought, or 0.</returns>
    public static int TakeBack(Call call, Avatar avatar)
    {
        var room = call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) == FacilityCategory.CostumeCabin).Sum(static facility => facility.Capacity ?? 0);
        var wardrobe = call.Home.Wardrobe.Costumes;
        var owned = wardrobe.Values.Sum(static colors => colors.Values.Sum());
        var isOnlyOne = !wardrobe.TryGetValue(avatar.Costume.MstCostumeId, out var same) || same.Values.Sum() == 0;
        var price = ProductOf(call, avatar.Costume).kioskDefaultMoney;
        if (owned + (isOnlyOne ? 0 : PlacesForTailor) < room || price == 0 || call.Master.Costume(avatar.Costume.MstCostumeId).rarity == 0)
        {
            PutBack(call, avatar);
            return 0;
        }

        call.Earn(price);
        return price;
    }

    /// <summary>Whether it is the gown of a university's best, which isn't worn in other houses.</summary>
    public static bool IsGown(Call call, WornCostume costume) => ProductOf(call, costume).kioskSellStyle == KioskSellStyle.Disposable;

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

    private static MstProduct ProductOf(Call call, WornCostume costume) =>
        Array.Find(call.Master.Mst.products, product => product.productType == "Mst::Costume" && product.productId == costume.MstCostumeId);
}
