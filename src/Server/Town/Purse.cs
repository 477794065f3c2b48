using Model;

namespace Marrowby.Server;

/// <summary>
/// What a household pays and gets. Paying more than there is refuses the request: the client has checked before, so its
/// picture is wrong, and the refusal makes it load the town anew.
/// </summary>
internal static class Purse
{
    /// <summary>The field in which clients name the crystals that the player has agreed to.</summary>
    public const string AgreedPrice = "need_crystal";

    /// <summary>Pieces by which presents may have overfilled a store of which the client thinks that it has room.</summary>
    private const int MostPresents = 50;

    public static void PayMoney(this Call call, int amount)
    {
        var status = call.Home.User.Status;
        status.money = amount <= status.money ? status.money - amount : throw new Refusal($"{amount} coins are too many, there are {status.money}");
    }

    public static void PayCrystals(this Call call, int amount)
    {
        var status = call.Home.User.Status;
        status.crystal = amount <= status.crystal ? status.crystal - amount : throw new Refusal($"{amount} crystals are too many, there are {status.crystal}");
        call.Home.Books.PaidCrystals = Math.Min(call.Home.Books.PaidCrystals, status.crystal);
    }

    public static void Take(this Call call, int mstItemId, int amount)
    {
        if (mstItemId is MasterData.CrystalItem or MasterData.MoneyItem)
        {
            Pay(call, mstItemId, amount);
            return;
        }

        if (call.Home.Items.Of(mstItemId) < amount)
        {
            throw new Refusal($"{amount} of item {mstItemId} are too many, there are {call.Home.Items.Of(mstItemId)}");
        }

        call.Home.Items.Add(mstItemId, -amount);
    }

    /// <summary>Takes what is held and crystals for the rest.</summary>
    public static void TakeOrBuy(this Call call, int mstItemId, int amount)
    {
        if (mstItemId is MasterData.CrystalItem or MasterData.MoneyItem)
        {
            Pay(call, mstItemId, amount);
            return;
        }

        var held = Math.Min(amount, call.Home.Items.Of(mstItemId));
        call.PayCrystals((amount - held) * call.Master.Item(mstItemId).crystal);
        call.Home.Items.Add(mstItemId, -held);
    }

    public static void Earn(this Call call, int money)
    {
        var status = call.Home.User.Status;
        status.money = Math.Min(status.money + money, ProgressRules.MaxAmount);
    }

    /// <summary>Gives an item; the two that stand for crystals and coins go into the purse.</summary>
    public static void Give(this Call call, int mstItemId, int amount)
    {
        switch (mstItemId)
        {
            case MasterData.CrystalItem:
                var status = call.Home.User.Status;
                status.crystal = Math.Min(status.crystal + amount, ProgressRules.MaxAmount);
                break;
            case MasterData.MoneyItem:
                call.Earn(amount);
                break;
            default:
                call.Home.Items.Add(mstItemId, amount);
                break;
        }
    }

    /// <summary>
    /// Gives goods that the player has taken in, for which barn or silo must have room. The client asks the same before; it shows
    /// presents later than they are given here, and these may overfill a store.
    /// </summary>
    public static void Store(this Call call, int mstItemId, int amount)
    {
        var item = call.Master.Item(mstItemId);
        if (StorageRules.TakesRoom(item))
        {
            var category = item.stored == ItemStoreType.InBarn ? FacilityCategory.Barn : FacilityCategory.Silo;
            var room = call.Home.Facilities.Where(facility => call.Master.CategoryOf(facility) == category).Sum(static facility => facility.Capacity ?? 0);
            var held = call.Home.Items.Amounts.Sum(pair => call.Master.Item(pair.Key) is var other && other.stored == item.stored && StorageRules.TakesRoom(other) ? pair.Value : 0);
            if (held + amount > room + MostPresents)
            {
                throw new Refusal($"there is no room for {amount} of item {mstItemId}");
            }
        }

        call.Give(mstItemId, amount);
    }

    /// <summary>Gives whatever a drop names: crystals, coins, an item, each when it is there.</summary>
    public static void GiveDrop(this Call call, int? crystal, int? money, int? mstItemId)
    {
        call.Give(MasterData.CrystalItem, crystal ?? 0);
        call.Earn(money ?? 0);
        if (mstItemId is { } item)
        {
            call.Give(item, 1);
        }
    }

    /// <summary>
    /// Takes the crystals that end a wait. The price falls with the minutes, so the one that the player agreed to counts as long as
    /// it could have been on the screen.
    /// </summary>
    /// <param name="priceOf">The price of so many seconds; without it that of an ordinary wait.</param>
    public static void PayForWait(this Call call, GameTime until, Func<int, int>? priceOf = null)
    {
        priceOf ??= CrystalCalculator.ReduceTime;
        call.PayAgreed(priceOf(call.SecondsUntil(until)), least: priceOf(call.SecondsUntil(until - Tolerance.Early)));
    }

    /// <summary>Takes the crystals that the player agreed to, or <paramref name="price"/> when those are fewer than <paramref name="least"/>.</summary>
    public static void PayAgreed(this Call call, int price, int least) =>
        call.PayCrystals(call.Form.OptionalInt(AgreedPrice) is { } agreed && agreed >= least ? agreed : price);

    /// <summary>The crystals that end a wait now.</summary>
    public static int PriceOfWait(this Call call, GameTime until) => CrystalCalculator.ReduceTime(SecondsUntil(call.Now, until));

    public static int SecondsUntil(this Call call, GameTime until) => SecondsUntil(call.Now, until);

    private static void Pay(Call call, int currency, int amount)
    {
        if (currency == MasterData.MoneyItem)
        {
            call.PayMoney(amount);
        }
        else
        {
            call.PayCrystals(amount);
        }
    }

    private static int SecondsUntil(GameTime now, GameTime until) => (int)Math.Clamp((until - now).TotalSeconds, -1, int.MaxValue);
}
