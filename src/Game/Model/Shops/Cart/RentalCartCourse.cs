using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A time for which a cart can be rented. The cheapest comes first; for the free cart that one costs nothing.</summary>
public sealed class RentalCartCourse(ShoppingCartModel shoppingCartModel, MstShoppingCart terms, int index)
{
    private const int secondsOfHour = 3600, secondsOfDay = 24 * secondsOfHour;

    private readonly MstShoppingCartSetting setting = terms.Settings.OrderBy(static row => row.Price).ElementAt(index);

    public int MstShoppingCartSettingId => setting.Id;

    public bool IsFreeCource => shoppingCartModel.IsFreeCart && index == 0;

    /// <summary>In crystals.</summary>
    public int Price => IsFreeCource ? 0 : setting.Price;

    /// <summary>In seconds.</summary>
    public int Span => !IsFreeCource ? setting.Span
        : shoppingCartModel.IsRentableFreeFirst ? MstShoppingCart.FirstFreeRentalSpan
        : MstShoppingCart.FreeRentalSpan;

    public string PriceText => IsFreeCource ? Localization.Get("ShoppingCartItem.RentalFree.General") : $"{Price:N0}";

    public string SpanText => Span >= secondsOfDay
        ? string.Format(Localization.Get("GameTime.Day"), Span / secondsOfDay)
        : string.Format(Localization.Get("GameTime.Hour"), Span / secondsOfHour);
}
