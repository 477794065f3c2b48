/*
 * Covers the small detail windows that open while an item's icon is pressed, for inventory cells,
 * product icons and any widget that has an ItemDetailView. The constructor opens a shelf template
 * with one of each, writes the tables and loads the game. The tests then fetch a cell with
 * Present, give it an item, press it by a direct call or through the driver, and read labels with
 * TextOf.
 */
using System.Numerics;
using Model;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Things tell what they are while a finger rests on them.</summary>
public sealed class InventoryCellTests : StateTest
{
    private readonly Driver player;

    public InventoryCellTests()
    {
        // The shelf has to be known before Present asks the UIManager for it by name.
        UiTest.Open(Host, """
            <Template name="CellShelf" component="BaseUI"><Node name="MainPanel"><Panel/>
              <InventoryItem name="cell"/><ProductItemIcon name="product" at="0,-100"/>
              <Widget name="plain" width="60" height="60" at="200,0"><TouchBox/><ItemDetailView/></Widget>
            </Node></Template>
            """);
        player = new Driver(Host);
        Tables.items =
        [
            new() { id = 1, type = "Mst::ProduceItem", name = "bread", imagePath = "bread" },
            new() { id = 2, type = "Mst::SkillItem", name = "book", imagePath = "book", keyword = "cooking_up", power = 300, limitValue = 3 },
            new() { id = MstItem.CRYSTAL_ID, type = "Mst::ProduceItem", name = "gem", imagePath = "gem" },
        ];
        // Only the bread has a recipe, which gives its details a time and a level; it names no
        // skill.
        Tables.itemRecipes = [new() { id = 1, productId = 1, productType = "Mst::Item", requiredLevel = 4, requiredDuration = 300, ingredients = [] }];
        Belongings["items"] = JArray.Parse("""[{"id":1,"mstItemId":1,"amount":5}]""");
        Load();
    }

    [Fact]
    public void AFingerThatRestsOnAnItemLearnsWhatItIs()
    {
        var cell = Present<InventoryItem>("cell");
        cell.Initialize(Game.User.Items[0]);
        // The amount comes from the player's belongings above.
        Assert.Equal("5", TextOf("amountLabel"));

        cell.OnPress(true);
        Host.RunFor(0.3);
        // 300 seconds read as five minutes and no seconds, the level is 4, and a recipe without a
        // skill says that there is none.
        Assert.Equal(("bread", "5分0秒", "4", "なし"), (TextOf("itemNameLabel"), TextOf("produceDurationLabel"), TextOf("requiredLevelLabel"), TextOf("skillLabel")));
        cell.OnPress(false);
        player.WaitForEnd("bread");

        // A list that is built anew hides what the finger holds.
        cell.OnPress(true);
        player.WaitFor("bread");
        // The cell is switched off without any release of the press, so it has to close the
        // details itself.
        cell.Object.SetActive(false);
        player.WaitForEnd("bread");
        cell.Object.SetActive(true);

        // With this set, a press as long as the first one opens nothing.
        cell.DontOpenDetailOnPress = true;
        cell.OnPress(true);
        Host.RunFor(0.3);
        Assert.False(player.Sees("bread"));
    }

    /// <summary>
    /// The icon is put far to the left and right, and in two cases far up or down as well, where
    /// the details have to give way.
    /// </summary>
    [Theory]
    [InlineData(-540, 0)]
    [InlineData(540, 40)]
    [InlineData(500, 290)]
    [InlineData(-500, -290)]
    public void WordsStayInsideTheWindow(float x, float y)
    {
        var icon = Present<ProductItemIcon>("product");
        icon.Object.LocalPosition = new Vector3(x, y, 0);
        icon.Initialize(MstItem.FindById(1)!);
        icon.OnPress(true);
        Host.RunFor(0.5);
        var words = Widget.BoundsOf(Scenes.FindFirst<InventoryItemDetailUI>()!.Object)!.Value;
        // Bounds are in the widgets' coordinates; two opposite corners on the screen are enough to
        // test the whole rectangle.
        var (low, high) = (WidgetRoot.WorldToScreen(new Vector2(words.Left, words.Bottom)), WidgetRoot.WorldToScreen(new Vector2(words.Right, words.Top)));
        Assert.True(low is { X: > 0, Y: > 0 } && high.X < FingerTable.ScreenSize.Width && high.Y < FingerTable.ScreenSize.Height, $"{low} {high}");

        // They leave the icon itself in sight.
        var thing = Widget.BoundsOf(icon.Object)!.Value;
        // The details lie wholly above or wholly below the icon, so the two never overlap in
        // height.
        Assert.True(words.Bottom >= thing.Top || words.Top <= thing.Bottom);
    }

    [Fact]
    public void AnEmptyCellSaysNothing()
    {
        var cell = Present<InventoryItem>("cell");
        // A cell without an item counts as zero, and asking for its details must neither open a
        // window nor throw.
        cell.Initialize(null);
        Assert.Equal("0", TextOf("amountLabel"));
        cell.OpenDetailUI();
        Assert.Null(Scenes.FindFirst<InventoryItemDetailUI>());
    }

    [Fact]
    public void CrystalsNeedNoWords()
    {
        var icon = Present<ProductItemIcon>("product");
        icon.Initialize(MstItem.FindById(MstItem.CRYSTAL_ID)!);
        icon.OnPress(true);
        Host.RunFor(0.3);
        Assert.Null(Scenes.FindFirst<InventoryItemDetailUI>());

        // The same icon with bread does open the details, so it was the crystal that kept them
        // away before.
        icon.Initialize(MstItem.FindById(1)!);
        icon.OnPress(true);
        player.WaitFor("bread");
        // A drag closes the details although the press has not been released.
        icon.OnDrag(default);
        player.WaitForEnd("bread");
    }

    [Fact]
    public void AnyIconTellsAfterAMomentsRestAndNeverInADrag()
    {
        var icon = Present<ItemDetailView>("plain");
        icon.Initialize(MstItem.FindById(2)!);
        // A hold of 0.2 seconds is too short to open anything, one of 0.6 is long enough.
        player.Hold("plain", 0.2);
        Assert.Null(Scenes.FindFirst<ParamUpItemDetailUI>());

        player.Hold("plain", 0.6);
        // The book's power of 300 and its limit of 3, shown as three stars, come from the table.
        // The labels are read at once, before the window has gone.
        Assert.Equal(("料理の うで+300", "料理の うでは ★★★まで"), (TextOf("paramPowerLabel"), TextOf("limitValueLabel")));
        player.WaitForEnd("book");
    }

    /// <summary>
    /// Searches from the root of the scene, so it finds labels in any open window; a name that
    /// isn't there fails the test with a null reference.
    /// </summary>
    private static string TextOf(string label) => Scenes.FindFirst<BaseUI>()!.Object.Root.FindDeep(label)!.GetComponent<Label>()!.Text;

    /// <summary>
    /// Opens a new shelf at each call and lets it run for a moment before the component is taken
    /// from it.
    /// </summary>
    private T Present<T>(string name)
        where T : Component
    {
        var shelf = UIManager.Instance.PresentUI("CellShelf");
        Host.RunFor(0.1);
        return shelf.Object.FindDeep(name)!.GetComponent<T>()!;
    }
}
