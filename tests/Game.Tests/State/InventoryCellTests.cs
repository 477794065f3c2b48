using Model;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>Cells of things, touched as a player would.</summary>
public sealed class InventoryCellTests : StateTest
{
    private readonly SceneObject root;
    private readonly Driver player;

    public InventoryCellTests()
    {
        root = UiTest.Open(Host, """
            <Template name="InventoryItemDetailUI" component="TrialDetailUI"><Node name="MainPanel"><Panel/></Node></Template>
            <Template name="ParamUpItemDetailUI" use="InventoryItemDetailUI"/>
            <Template name="CellShelf" component="BaseUI"><Node name="MainPanel"><Panel/><InventoryItem name="cell"/></Node></Template>
            """);
        player = new Driver(Host);
        TrialDetailUI.Told.Clear();
        Tables.items = [new() { id = 1, type = "Mst::ProduceItem", name = "bread", imagePath = "bread" }, new() { id = 2, type = "Mst::SkillItem", name = "book", imagePath = "book" }];
        Belongings["items"] = JArray.Parse("""[{"id":1,"mstItemId":1,"amount":5}]""");
        Load();
    }

    [Fact]
    public void AFingerThatRestsOnAnItemLearnsWhatItIs()
    {
        var cell = PresentCell(Game.User.Items[0]);
        Assert.Equal("5", cell.Object.FindDeep("amountLabel")!.GetComponent<Label>()!.Text);

        player.Hold("cell", 0.1);
        Assert.Equal("bread", Assert.Single(TrialDetailUI.Told).Name);
        Host.Step();
        Assert.Null(root.GetComponentInChildren<TrialDetailUI>());

        cell.DontOpenDetailOnPress = true;
        player.Hold("cell", 0.1);
        Assert.Single(TrialDetailUI.Told);
    }

    [Fact]
    public void AnEmptyCellSaysNothing()
    {
        var cell = PresentCell(null);
        Assert.Equal("0", cell.Object.FindDeep("amountLabel")!.GetComponent<Label>()!.Text);
        cell.OpenDetailUI();
        Assert.Empty(TrialDetailUI.Told);
    }

    private InventoryItem PresentCell(ItemModel? item)
    {
        var cell = UIManager.Instance.PresentUI("CellShelf").Object.FindDeep("cell")!.GetComponent<InventoryItem>()!;
        cell.Initialize(item);
        Host.RunFor(0.1);
        return cell;
    }
}

public class TrialDetailUI : DetailUI<MstItem>
{
    public static List<MstItem> Told { get; } = [];

    protected override void UpdateView(MstItem mst) => Told.Add(mst);
}
