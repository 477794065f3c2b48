/*
 * Keeps a flag for a cart number in a local SQLite table: FindOrCreate looks the row up and, only
 * when there is none, hands Stored a new one whose flag is still false.
 */
using LocalDataBase;
using SQLite;

namespace Marrowby;

/// <summary>Whether the player has heard what a shopping cart brought.</summary>
public class ShoppingCartRecode : SqliteRecodeBase<ShoppingCartRecode>
{
    [Indexed]
    public int cartNumber { get; set; }

    public bool isShowed { get; set; }

    public static ShoppingCartRecode? FindByCartNumber(int cartNumber) => DataService.FindBy<ShoppingCartRecode>(nameof(cartNumber), cartNumber);
}

public class ShoppingCartStorage : BaseSQLiteStorage<ShoppingCartRecode>
{
    public static ShoppingCartRecode FindOrCreate(int cartNumber) =>
        ShoppingCartRecode.FindByCartNumber(cartNumber) ?? Stored(new ShoppingCartRecode { cartNumber = cartNumber });
}
