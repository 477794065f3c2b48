/*
 * Takes up to four shopping carts through renting, a trip and unloading. Go sends an idle avatar
 * off and sets two moments, the trip's end and an earlier SoldAt. Fill ends the trip, called by
 * Filled once SoldAt has come, by Complete at the trip's end, or by Hurry against crystals.
 * Collect then hands over the goods and puts in an empty cart with the same rental, which Go
 * accepts again while the rental runs.
 */
namespace Marrowby.Server;

/// <summary>Shopping carts: rent one, send an avatar to other towns with it, unload it at home.</summary>
internal static class CartRequests
{
    private const int FreeCart = 1;
    private const int Carts = 4;
    private const int MostPieces = 100;

    /// <summary>A cart that is filled on its last stretch comes home before its client has heard from whom it bought.</summary>
    private static readonly TimeSpan BetweenNews = TimeSpan.FromMinutes(2);

    public static void Map(Routes routes)
    {
        routes.Get("/api/shopping_carts", call => call.Home.Carts);
        routes.Post("/api/shopping_carts/rental", Rent);
        routes.Post("/api/shopping_carts/free_rental", RentFree);
        routes.Post("/api/shopping_carts/go", Go);
        routes.Post("/api/shopping_carts/complete", Complete);
        routes.Post("/api/shopping_carts/force_complete", Hurry);
        routes.Post("/api/shopping_carts/collect", Collect);
    }

    /// <summary>Carts that another town has filled since the last request. Their avatars are on the way home.</summary>
    public static int[] Filled(Call call)
    {
        // The list has to be fixed before Fill runs: Fill clears SoldAt, so a lazy query would
        // find none of these carts when their numbers are read afterwards.
        var filled = call.Home.Carts.Where(cart => cart.IsShopping && cart.SoldAt <= call.Now).ToList();
        filled.ForEach(cart => Fill(call, cart));
        return [.. filled.Select(cart => cart.CartNumber)];
    }

    private static object? Rent(Call call)
    {
        var number = call.Form.Int("cart_number");
        var id = call.Form.Int("mst_shopping_cart_id");
        var course = Array.Find(call.Master.Mst.shoppingCart.settings, row => row.id == id);
        // Only carts 2 to 4 are rented for crystals. An unknown course id finds a default row with
        // a span of 0, so the check of the span catches that too.
        if (number is <= FreeCart or > Carts || course.span == 0)
        {
            throw new Refusal($"cart {number} cannot be rented like that");
        }

        // Prolonging a rental that still runs is a little cheaper.
        var cart = CartOf(call, number);
        // The old end of the rental decides the price, so this comes before StartRental overwrites
        // it.
        call.PayCrystals(cart.RentalEndAt > call.Now ? course.extendPrice : course.price);
        return StartRental(call, cart, course.span);
    }

    private static object? RentFree(Call call)
    {
        var cart = CartOf(call, FreeCart);
        var rules = call.Master.Mst.shoppingCart;
        // The first free rental is granted at once. Later ones need both the recovery time since
        // the last start and the end of that rental: started at 8:00 with one hour of rental and
        // four of recovery, the cart is free again at 12:00.
        if (cart.RentalStartAt is { } last && !(call.HasCome(last.AddSeconds(rules.freeRentalRecoverSpan)) && call.HasCome(cart.RentalEndAt)))
        {
            throw new Refusal("the free cart is not free yet");
        }

        // The span is chosen before StartRental sets the start, which would otherwise make the
        // first rental look like a later one.
        return StartRental(call, cart, cart.RentalStartAt is null ? rules.firstFreeRentalSpan : rules.freeRentalSpan);
    }

    /// <summary>
    /// The new end counts from now, not from the old end: a course of 24 hours taken with 2 hours
    /// left ends in 24 hours, not 26.
    /// </summary>
    private static object? StartRental(Call call, Cart cart, int seconds)
    {
        cart.RentalStartAt = call.Now;
        cart.RentalEndAt = call.Now.AddSeconds(seconds);
        return null;
    }

    private static object? Go(Call call)
    {
        var cart = CartOf(call, call.Form.Int("cart_number"));
        var product = call.Master.Product(call.Form.Int("mst_product_id"));
        var amount = call.Form.Amount("amount");
        var isCostume = product.productType == "Mst::Costume";
        // The rental has to run only at the start of a trip; Complete and Collect do not ask for
        // it. The product id stays on the cart until Collect, so a cart with goods in it cannot
        // leave. Costumes need one of the rented carts, not the free one.
        if (cart.RentalEndAt <= call.Now || cart.MstProductId is not null || !product.shoppingCartFlg || amount > MostPieces || (isCostume && cart.CartNumber == FreeCart))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.CartCannotGo"]);
        }

        var avatar = call.Idle(call.Form.Int("avatar_id"));
        if (amount > WorkRules.MaxWorkload(avatar.Ability.Vitality))
        {
            throw new Refusal($"avatar {avatar.Id} cannot carry {amount} pieces");
        }

        // Paid after the checks and before the cart is touched, so a payment that throws leaves
        // the cart at home.
        call.PayMoney(product.kioskDefaultMoney * amount);
        // The avatar's velocity divides the span, and fractions of a second are dropped: 3600
        // seconds at a velocity of 1.5 make 2400.
        var trip = TimeSpan.FromSeconds((int)(call.Master.Mst.shoppingCart.returningSpan / WorkRules.Velocity(avatar.Ability.Intelligence)));
        cart.AvatarId = avatar.Id;
        cart.MstProductId = product.id;
        cart.MstCostumeColorId = isCostume ? call.Form.OptionalInt("mst_costume_color_id") ?? 1 : null;
        cart.Amount = amount;
        cart.ShoppingStartAt = call.Now;
        cart.ShoppingEndAt = call.Now + trip;
        // Falls between 40 and 100 percent of the trip less two minutes. For a trip of 62 minutes
        // that is from minute 24 to just before minute 60.
        cart.SoldAt = call.Now + ((trip - BetweenNews) * (0.4 + (0.6 * call.Dice.NextDouble())));

        // A client that is opened after the trip's end shows the goods before it asks again.
        cart.SoldUserName = SellerFor(call);
        return null;
    }

    private static object? Complete(Call call)
    {
        var cart = CartOf(call, call.Form.Int("cart_number"));
        // A cart that is not shopping gets the same empty answer, not a refusal.
        if (cart.IsShopping)
        {
            if (!call.HasCome(cart.ShoppingEndAt!.Value))
            {
                throw new Refusal($"cart {cart.CartNumber} is not back yet");
            }

            Fill(call, cart);
        }

        return null;
    }

    private static object? Hurry(Call call)
    {
        var cart = CartOf(call, call.Form.Int("cart_number"));
        if (!cart.IsShopping)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.CartFilled"]);
        }

        // The price of the time left is multiplied by the pieces, so ten pieces cost ten times as
        // much to hurry as one.
        call.PayForWait(cart.ShoppingEndAt!.Value, seconds => cart.Amount * CrystalCalculator.ReduceTime(seconds));
        Fill(call, cart);
        cart.ForceComplete = true;
        return null;
    }

    /// <summary>Fills the cart and frees its avatar. A trip is never dull, so it leaves no trace among the places worked at.</summary>
    private static void Fill(Call call, Cart cart)
    {
        // Product, colour and amount stay, because Collect needs them. Clearing SoldAt keeps
        // Filled from picking the cart again, and the seller chosen in Go is kept when there is
        // one.
        cart.Completed = true;
        cart.ShoppingEndAt = call.Now;
        cart.AvatarId = null;
        cart.SoldAt = null;
        cart.SoldUserName ??= SellerFor(call);
    }

    private static string SellerFor(Call call) => call.World.Neighbours.Any(call.Dice, call.Now).Nickname;

    private static object? Collect(Call call)
    {
        var cart = CartOf(call, call.Form.Int("cart_number"));
        if (!cart.Completed || cart.MstProductId is not { } id)
        {
            throw new Refusal($"cart {cart.CartNumber} is empty");
        }

        var product = call.Master.Product(id);
        if (product.productType == "Mst::Costume")
        {
            call.Home.Wardrobe.Add(product.productId, cart.MstCostumeColorId ?? 1, cart.Amount);
        }
        else
        {
            call.Give(product.productId, cart.Amount);
        }

        call.GainExp(cart.Amount);
        // Only the number and the rental times are carried over. The trip's fields start empty, so
        // the goods cannot be collected twice and the free cart keeps the start from which its
        // recovery counts.
        call.Home.Carts.Add(new Cart { Id = cart.CartNumber, CartNumber = cart.CartNumber, RentalStartAt = cart.RentalStartAt, RentalEndAt = cart.RentalEndAt });
        return null;
    }

    /// <summary>
    /// Refuses numbers outside 1 to 4 and creates the record of a cart when it is first asked for.
    /// </summary>
    private static Cart CartOf(Call call, int number) => number is < FreeCart or > Carts
        ? throw new Refusal($"there is no cart {number}")
        : call.Home.Carts.Find(number) ?? call.Home.Carts.Add(new Cart { Id = number, CartNumber = number });
}
