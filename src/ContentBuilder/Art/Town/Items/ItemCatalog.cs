/*
 * Links item keywords to the Icon methods that paint them. All is the list to edit and to walk
 * through; byName is an index built from it once, when the class is initialised, and Find looks a
 * keyword up there. Find hands back the method itself and paints nothing, so the caller decides
 * when to run it and on which Art. An unknown keyword raises KeyNotFoundException with the keyword
 * in the message, which makes a missing entry fail by name instead of leaving an empty picture.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Every item icon by its keyword in the item table.</summary>
public static class ItemCatalog
{
    /// <summary>
    /// Each keyword may appear only once, while an icon may serve several: horse_blanket and cloth
    /// share Cloth, riding_hat and hat share Hat, picnic_basket and basket share Basket. Keyword
    /// and method name needn't agree, so check the pair before renaming either: hammer paints
    /// MiningHammer, smiths_hammer paints Hammer, and heart paints Love. The entries only refer to
    /// the methods, so nothing is drawn when the list is created. A new item needs a method on Icon
    /// and one entry here; the headings group entries for the reader and have no effect on the
    /// lookup.
    /// </summary>
    public static readonly (string Name, Action<Art> Icon)[] All =
    [
        // Fields
        ("wheat", Icon.Wheat), ("corn", Icon.Corn), ("carrot", Icon.Carrot), ("sugar_cane", Icon.SugarCane), ("cabbage", Icon.Cabbage),
        ("potato", Icon.Potato), ("tomato", Icon.Tomato), ("strawberry", Icon.Strawberry), ("rice", Icon.Rice), ("soybean", Icon.Soybean),
        ("pumpkin", Icon.Pumpkin), ("red_pepper", Icon.RedPepper), ("garlic", Icon.Garlic), ("eggplant", Icon.Eggplant), ("basil", Icon.Basil),
        ("coriander", Icon.Coriander), ("turmeric", Icon.Turmeric), ("saffron", Icon.Saffron), ("turnip", Icon.Turnip),
        // Animals and trees
        ("egg", Icon.Eggs), ("milk", Icon.Milk), ("wool", Icon.Wool), ("apple", Icon.Apple), ("raspberry", Icon.Raspberry), ("cotton", Icon.Cotton),
        ("cherry", Icon.Cherries), ("lemon", Icon.Lemon), ("olive", Icon.Olive), ("grape", Icon.Grapes), ("plum", Icon.Plum), ("silk", Icon.Silk),
        ("mango", Icon.Mango), ("banana", Icon.Banana), ("coffee", Icon.Coffee), ("cacao", Icon.Cacao), ("rapeseed", Icon.Rapeseed),
        ("coconut", Icon.Coconut), ("rubber", Icon.Rubber),
        // Hill, sea and mine
        ("log", Icon.Log), ("mushroom", Icon.Mushroom), ("walnut", Icon.Walnut), ("feather", Icon.Feather), ("meat", Icon.Meat), ("honey", Icon.Honey),
        ("truffle", Icon.Truffle), ("bouquet", Icon.Bouquet), ("fish", Icon.Fish), ("seaweed", Icon.Seaweed), ("clam", Icon.Clam), ("sailcloth", Icon.Sailcloth),
        ("shrimp", Icon.Shrimp), ("crab", Icon.Crab), ("tuna", Icon.Tuna), ("pearl", Icon.Pearl), ("stone", Icon.Stone), ("coal", Icon.Coal), ("refined_coal", Icon.RefinedCoal),
        ("iron_ore", Icon.IronOre), ("silver_ore", Icon.SilverOre), ("gold_ore", Icon.GoldOre), ("gem", Icon.Gem),
        ("chicken_feed", Icon.ChickenFeed), ("cow_feed", Icon.CowFeed), ("sheep_feed", Icon.SheepFeed), ("night_feed", Icon.NightFeed),
        // Bakery, popcorn, dairy, sugar
        ("bread", Icon.Bread), ("pretzel", Icon.Pretzel), ("country_loaf", Icon.CountryLoaf), ("corn_bread", Icon.CornBread), ("butter_roll", Icon.ButterRoll),
        ("focaccia", Icon.Focaccia), ("walnut_bread", Icon.WalnutBread), ("saffron_bun", Icon.SaffronBun), ("popcorn", Icon.PlainPopcorn),
        ("butter_popcorn", Icon.ButterPopcorn), ("caramel_popcorn", Icon.CaramelPopcorn), ("spicy_popcorn", Icon.SpicyPopcorn), ("berry_popcorn", Icon.BerryPopcorn),
        ("butter", Icon.Butter), ("cheese", Icon.Cheese), ("cream", Icon.Cream), ("yogurt", Icon.Yogurt), ("aged_cheese", Icon.AgedCheese),
        ("sugar", Icon.Sugar), ("brown_sugar", Icon.BrownSugar), ("syrup", Icon.Syrup), ("rock_candy", Icon.RockCandy),
        // Grill and oven
        ("grilled_corn", Icon.GrilledCorn), ("veggie_skewer", Icon.VeggieSkewer), ("grilled_mushroom", Icon.GrilledMushroom), ("grilled_fish", Icon.GrilledFish),
        ("steak", Icon.Steak), ("seafood_grill", Icon.SeafoodGrill), ("cookie", Icon.Cookie), ("baked_potato", Icon.BakedPotato), ("apple_pie", Icon.Pie),
        ("gratin", Icon.Gratin), ("pumpkin_pie", Icon.PumpkinPie), ("quiche", Icon.Quiche), ("salted_fish", Icon.SaltedFish),
        // Smithy and smelter
        ("planks", Icon.Planks), ("nails", Icon.Nails), ("bricks", Icon.Bricks), ("glass", Icon.Glass), ("horseshoe", Icon.Horseshoe), ("bell", Icon.Bell),
        ("button", Icon.Button), ("iron", Icon.Iron), ("silver", Icon.Silver), ("gold_bar", Icon.GoldBar),
        // Jars, glasses, bowls
        ("strawberry_jam", Icon.StrawberryJam), ("apple_jam", Icon.AppleJam), ("raspberry_jam", Icon.RaspberryJam), ("marmalade", Icon.Marmalade), ("plum_jam", Icon.PlumJam),
        ("carrot_juice", Icon.CarrotJuice), ("apple_juice", Icon.AppleJuice), ("lemonade", Icon.Lemonade), ("tomato_juice", Icon.TomatoJuice),
        ("grape_juice", Icon.GrapeJuice), ("mango_smoothie", Icon.MangoSmoothie), ("banana_milk", Icon.BananaMilk), ("pineapple_juice", Icon.PineappleJuice),
        ("steamed_rice", Icon.SteamedRice), ("rice_ball", Icon.RiceBall), ("mushroom_rice", Icon.MushroomRice), ("omelet_rice", Icon.OmeletRice), ("curry_rice", Icon.CurryRice),
        ("veggie_soup", Icon.Soup), ("corn_soup", Icon.CornSoup), ("pumpkin_soup", Icon.PumpkinSoup), ("clam_chowder", Icon.ClamChowder),
        ("minestrone", Icon.Minestrone), ("crab_soup", Icon.CrabSoup), ("moon_soup", Icon.MoonSoup), ("ketchup", Icon.Ketchup), ("mayonnaise", Icon.Mayonnaise), ("soy_sauce", Icon.SoySauce),
        ("hot_sauce", Icon.HotSauce), ("pesto", Icon.Pesto), ("curry_paste", Icon.CurryPaste),
        ("milk_ice", Icon.MilkIce), ("strawberry_ice", Icon.StrawberryIce), ("lemon_sorbet", Icon.LemonSorbet), ("honey_ice", Icon.HoneyIce), ("choco_ice", Icon.ChocoIce), ("mango_ice", Icon.MangoIce),
        // Smokehouse, cakes, noodles, sweets, fryer, brewery, sushi
        ("smoked_fish", Icon.SmokedFish), ("smoked_cheese", Icon.SmokedCheese), ("bacon", Icon.Bacon), ("smoked_egg", Icon.SmokedEgg),
        ("shortcake", Icon.Cake), ("carrot_cake", Icon.CarrotCake), ("cheesecake", Icon.Cheesecake), ("choco_cake", Icon.ChocoCake), ("fruit_tart", Icon.FruitTart), ("wedding_cake", Icon.WeddingCake),
        ("udon", Icon.Udon), ("tomato_pasta", Icon.TomatoPasta), ("pesto_pasta", Icon.PestoPasta), ("ramen", Icon.Ramen), ("spicy_noodle", Icon.SpicyNoodle),
        ("candy", Icon.Candy), ("caramel", Icon.Caramel), ("chocolate", Icon.Chocolate), ("fruit_jelly", Icon.FruitJelly), ("macaron", Icon.Macaron),
        ("french_fries", Icon.FrenchFries), ("doughnut", Icon.Doughnut), ("croquette", Icon.Croquette), ("tempura", Icon.Tempura), ("fish_fry", Icon.FishFry),
        ("vinegar", Icon.Vinegar), ("plum_soda", Icon.PlumSoda), ("miso", Icon.Miso), ("roast_coffee", Icon.RoastCoffee), ("oil", Icon.Oil),
        ("egg_sushi", Icon.EggSushi), ("fish_sushi", Icon.FishSushi), ("shrimp_sushi", Icon.ShrimpSushi), ("crab_roll", Icon.CrabRoll), ("sushi_platter", Icon.SushiPlatter),
        // The stable
        ("horse_blanket", Icon.Cloth), ("riding_hat", Icon.Hat), ("picnic_basket", Icon.Basket),
        // The king's table and treasury
        ("truffle_gratin", Icon.TruffleGratin), ("tuna_steak", Icon.TunaSteak), ("coconut_curry", Icon.CoconutCurry), ("royal_tea_set", Icon.RoyalTeaSet),
        ("rubber_ball", Icon.RubberBall), ("jewel_box", Icon.JewelBox), ("music_box", Icon.MusicBox), ("fruit_candy", Icon.FruitCandy), ("royal_roast", Icon.RoyalRoast),
        ("spice_tea", Icon.SpiceTea), ("cotton_candy", Icon.CottonCandy), ("sea_pizza", Icon.SeaPizza), ("hot_pot", Icon.HotPot), ("paella", Icon.Paella),
        ("choco_fondue", Icon.ChocoFondue), ("silver_cup", Icon.SilverCup), ("truffle_pasta", Icon.TrufflePasta), ("honey_cake", Icon.HoneyCake), ("tuna_sushi", Icon.TunaSushi),
        ("stained_glass", Icon.StainedGlass), ("berry_feast_jam", Icon.BerryFeastJam), ("gold_clock", Icon.GoldClock), ("star_candy", Icon.StarCandy),
        ("festival_cake", Icon.FestivalCake), ("crown", Icon.Crown), ("dream_parfait", Icon.DreamParfait),
        // Tools and land
        ("sickle", Icon.Sickle), ("axe", Icon.Axe), ("pickaxe", Icon.Pickaxe), ("cork_gun", Icon.CorkGun), ("fishing_rod", Icon.FishingRod), ("hammer", Icon.MiningHammer),
        ("stake", Icon.Stake), ("rope", Icon.Rope), ("land_deed", Icon.LandDeed),
        // Rings, abilities, skills
        ("unsavory_ring", Icon.WireRing), ("pleasing_ring", Icon.SilverRing), ("speciality_ring", Icon.PearlRing), ("attractive_ring", Icon.GoldRing), ("dreamboat_ring", Icon.GemRing),
        ("vitality_up", Icon.Mochi), ("vitality_m_up", Icon.BoysBiscuit), ("vitality_f_up", Icon.GirlsBiscuit),
        ("intelligence_up", Icon.WiseBook), ("intelligence_m_up", Icon.ScholarsBook), ("intelligence_f_up", Icon.LadiesBook),
        ("charm_up", Icon.SparklingScent), ("charm_m_up", Icon.GentlemansScent), ("charm_f_up", Icon.LadysScent), ("personality_up", Icon.Drops), ("personality_down", Icon.HerbTea),
        ("farming_up", Icon.FarmingBook), ("fishing_up", Icon.FishingBook), ("hunting_up", Icon.HuntingBook), ("mining_up", Icon.MiningBook), ("smithing_up", Icon.SmithingBook),
        ("cooking_up", Icon.CookingBook), ("tailoring_up", Icon.TailoringBook), ("talking_up", Icon.TalkingBook), ("voyaging_up", Icon.VoyagingBook),
        // Money, and signs that stand for something in a sentence or on a button
        ("crystal", Icon.Crystal), ("coin", Icon.Coin), ("letter", Icon.Letter), ("red_gift", Icon.RedGift), ("blue_gift", Icon.BlueGift), ("green_gift", Icon.GreenGift),
        ("key", Icon.Key), ("potion", Icon.Potion), ("book", Icon.Book), ("ring", Icon.Ring), ("star", Icon.Star), ("heart", Icon.Love), ("hourglass", Icon.Hourglass),
        ("basket", Icon.Basket), ("watering_can", Icon.WateringCan), ("shovel", Icon.Shovel), ("scissors", Icon.Scissors), ("smiths_hammer", Icon.Hammer),
        ("thread", Icon.Thread), ("cloth", Icon.Cloth), ("dress", Icon.Dress), ("hat", Icon.Hat), ("juice", Icon.Juice), ("jam", Icon.Jam), ("tea", Icon.Tea),
        ("speech", Icon.Speech), ("anchor", Icon.Anchor),
        // From over the sea
        ("oak", Icon.Oak), ("copper", Icon.CopperPlates), ("hemp", Icon.Hemp), ("steel", Icon.SteelPlates),
        ("sea_chest", Icon.SeaChest), ("boiler", Icon.Boiler), ("topsail", Icon.Topsail), ("hull_plate", Icon.HullPlate),
        ("iron_chest", Icon.IronChest), ("great_boiler", Icon.GreatBoiler), ("star_sail", Icon.StarSail), ("figurehead", Icon.Figurehead),
        ("whetstone", Icon.Whetstone), ("toolbox", Icon.Toolbox), ("ship_plan", Icon.ShipPlan), ("rock_salt", Icon.RockSalt), ("coral", Icon.Coral),
        ("globe", Icon.Globe), ("straw_doll", Icon.StrawDoll), ("amber", Icon.Amber), ("pineapple", Icon.Pineapple), ("porcelain", Icon.Porcelain),
        ("fireworks", Icon.Fireworks), ("moon_mushroom", Icon.MoonMushroom),
        ("roulette_ticket", Icon.Ticket), ("ship_repair", Icon.Repairs), ("finer_work", Icon.FinerWork), ("party_seat", Icon.PartySeat),
    ];

    /// <summary>
    /// Has to stay below All, because static fields are initialised from top to bottom and
    /// ToDictionary would otherwise receive null. A repeated keyword makes ToDictionary throw, and
    /// as this happens while the class is being initialised, it blocks every use of ItemCatalog,
    /// not just the repeated item. Keys are compared exactly, so "Wheat" doesn't find "wheat", and
    /// a null keyword raises ArgumentNullException rather than the message in Find. The index is a
    /// snapshot: an entry replaced in All while the program runs wouldn't reach it.
    /// </summary>
    static readonly Dictionary<string, Action<Art>> byName = All.ToDictionary(entry => entry.Name, entry => entry.Icon);

    /// <summary>Throws for a keyword without a picture.</summary>
    public static Action<Art> Find(string keyword) =>
        byName.GetValueOrDefault(keyword) ?? throw new KeyNotFoundException($"No icon is painted for the item \"{keyword}\".");
}
