using Marrowby;

namespace Model;

/// <summary>The terms of the shopping carts. Spans are in seconds.</summary>
public sealed class MstShoppingCart(Data.MstShoppingCart data)
{
    public static int FirstFreeRentalSpan => Game.Mst.ShoppingCart.Terms.firstFreeRentalSpan;

    public static int FreeRentalSpan => Game.Mst.ShoppingCart.Terms.freeRentalSpan;

    public static int ReturningSpan => Game.Mst.ShoppingCart.Terms.returningSpan;

    public static int FreeRentalRecoverSpan => Game.Mst.ShoppingCart.Terms.freeRentalRecoverSpan;

    /// <summary>The rental courses.</summary>
    public MstTable<MstShoppingCartSetting> Settings { get; } =
        new(data.settings.ToModels(setting => new MstShoppingCartSetting(setting)));

    private Data.MstShoppingCart Terms => data;
}

/// <summary>A rental course.</summary>
public sealed class MstShoppingCartSetting(Data.MstShoppingCartSetting data) : IIdentifiedModel
{
    public int Id => data.id;

    /// <summary>In crystals.</summary>
    public int Price => data.price;

    /// <summary>In crystals, for a cart still rented.</summary>
    public int ExtendPrice => data.extendPrice;

    /// <summary>In seconds.</summary>
    public int Span => data.span;
}
