namespace Marrowby.ContentBuilder.Town;

/// <summary>Every item icon by name; what is listed here ends up in the atlas.</summary>
public static class ItemCatalog
{
    public static readonly (string Name, Action<Art> Icon)[] All =
    [
        ("wheat", Icon.Wheat), ("carrot", Icon.Carrot), ("cabbage", Icon.Cabbage), ("tomato", Icon.Tomato), ("corn", Icon.Corn),
        ("pumpkin", Icon.Pumpkin), ("strawberry", Icon.Strawberry), ("turnip", Icon.Turnip), ("potato", Icon.Potato), ("grapes", Icon.Grapes),
        ("apple", Icon.Apple), ("lemon", Icon.Lemon), ("cherries", Icon.Cherries), ("mushroom", Icon.Mushroom), ("bouquet", Icon.Bouquet),
        ("eggs", Icon.Eggs), ("milk", Icon.Milk), ("cheese", Icon.Cheese), ("butter", Icon.Butter), ("bread", Icon.Bread),
        ("pretzel", Icon.Pretzel), ("pie", Icon.Pie), ("cake", Icon.Cake), ("cookie", Icon.Cookie), ("jam", Icon.Jam),
        ("honey", Icon.Honey), ("soup", Icon.Soup), ("fish", Icon.Fish), ("juice", Icon.Juice), ("tea", Icon.Tea),
        ("wool", Icon.Wool), ("cloth", Icon.Cloth), ("thread", Icon.Thread), ("log", Icon.Log), ("planks", Icon.Planks),
        ("stone", Icon.Stone), ("bricks", Icon.Bricks), ("iron", Icon.Iron), ("gold", Icon.GoldBar), ("rope", Icon.Rope),
        ("feather", Icon.Feather), ("dress", Icon.Dress), ("hat", Icon.Hat), ("hammer", Icon.Hammer), ("axe", Icon.Axe),
        ("sickle", Icon.Sickle), ("watering can", Icon.WateringCan), ("shovel", Icon.Shovel), ("pickaxe", Icon.Pickaxe), ("scissors", Icon.Scissors),
        ("basket", Icon.Basket), ("horseshoe", Icon.Horseshoe), ("crystal", Icon.Crystal), ("coin", Icon.Coin), ("letter", Icon.Letter),
        ("red gift", Icon.RedGift), ("blue gift", Icon.BlueGift), ("green gift", Icon.GreenGift), ("key", Icon.Key), ("potion", Icon.Potion),
        ("book", Icon.Book), ("ring", Icon.Ring), ("crown", Icon.Crown), ("star", Icon.Star), ("heart", Icon.Love), ("hourglass", Icon.Hourglass),
    ];
}
