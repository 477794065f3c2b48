using System.Numerics;

namespace Marrowby.Tests;

public class ListTests() : UiTest("""
    <Template name="LongList" use="Stack" width="300" height="400"><RollList name="list" align="Stretch" cell="300 40" gap="10"/></Template>
    <Template name="LongGrid" use="Stack" width="300" height="400"><RollGrid name="list" align="Stretch" cell="90 90" gap="10" columns="3"/></Template>
    <Template name="TallGrid" use="Stack" width="300" height="1400"><RollGrid name="list" align="Stretch" cell="90 90" gap="10" columns="3"/></Template>
    <Template name="ListCell" use="Label" text="?"/>
    """)
{
    [Fact]
    public void ALongListFillsAFewCellsAgainAndAgain()
    {
        var list = Make<UIRollScrollView>("LongList");
        var cells = list.Initialize(5000, ShippedContent.Templates.Find("ListCell")!, 12);
        var filled = 0;
        list.onUpdateItem = (index, cell) =>
        {
            cell.GetComponent<Label>()!.Text = $"{index}";
            filled++;
        };
        list.UpdateCurrentItems();
        Host.Step();
        // Twelve cells serve 5000 entries. A height of 400 at 50 a line shows eight of them, the
        // entries 0 to 7.
        Assert.Equal(12, cells.Count);
        Assert.Equal(Enumerable.Range(0, 8), Seen(list));

        filled = 0;
        var middle = Driver.PointOf(list.Object.Parent!);
        Player.Drag(middle, middle + new Vector2(0, 150), 0.3);
        Host.RunFor(3);
        Assert.InRange(filled, 1, 60);
        AssertWhole(list, 5000);

        // A jump may fill each of the twelve cells once at most, however far it goes. The step
        // from 0.5 to 0.50005 moves about 12 units, a quarter of a line, and so stays near entry
        // 2500.
        foreach (var amount in new[] { 1f, 0.5f, 0.50005f, 0 })
        {
            filled = 0;
            list.SetDragAmount(0, amount);
            Host.Step();
            Assert.InRange(filled, 0, 12);
            AssertWhole(list, 5000);
            // The entry compared is the last one at the end, the first one at the top and the
            // fifth in the middle; three entries of difference are allowed.
            Assert.Equal(amount == 0 ? 0 : amount == 1 ? 4999 : 2500, amount == 1 ? Seen(list)[^1] : amount == 0 ? Seen(list)[0] : Seen(list)[4], 3.0);
        }

        list.SetDragAmount(0, 1);
        Host.Step();
        // The list stands at its far end when it shrinks to 3 entries, so Reload must also bring
        // it back to the top. Growing to 100 afterwards starts from entry 0 again.
        list.Reload(3);
        Host.Step();
        Assert.Equal([0, 1, 2], Seen(list));
        Assert.Equal(3, list.Objects.Count);
        list.Reload(100);
        Host.Step();
        Assert.Equal(Enumerable.Range(0, 8), Seen(list));
        Assert.Equal("item003", list.Objects[3].Name);
    }

    [Fact]
    public void AnEmptyListWakesWhenItGetsEntries()
    {
        var list = Make<UIRollScrollView>("LongList");
        list.onUpdateItem = (index, cell) => cell.GetComponent<Label>()!.Text = $"{index}";
        // With no entries no cells are made. Reload has to make them later from the template given
        // here.
        Assert.Empty(list.Initialize(0, ShippedContent.Templates.Find("ListCell")!, 12));
        Host.Step();
        list.Reload(200);
        list.SetDragAmount(0, 1);
        Host.Step();
        Assert.Equal(199, Seen(list)[^1]);
    }

    [Fact]
    public void AGridHidesTheRestOfItsLastLine()
    {
        var list = Make<UIMultiColumnRollScrollView>("LongGrid");
        list.Initialize<Label>(1000, ShippedContent.Templates.Find("ListCell")!, 24, (index, label) => label.Text = $"{index}");
        Host.Step();
        Assert.Equal(Enumerable.Range(0, 12), Seen(list));
        // Entry 3 is already in view, so nothing rolls.
        list.ShowIndexItem(3);
        Assert.Equal(0, list.RollCount);
        list.ShowIndexItem(999);
        Host.Step();
        Assert.Equal(999, Seen(list)[^1]);
        // 1000 entries fill 333 lines of three and leave one for the last line. Its other two
        // cells drop out, 24 - 2 = 22, and return when the list goes back to the top.
        Assert.Equal(22, list.Objects.Count);
        list.SetDragAmount(0, 0);
        Host.Step();
        Assert.Equal(24, list.Objects.Count);
        AssertWhole(list, 1000);
    }

    [Fact]
    public void AGridInATallWindowGetsAsManyLinesAsThatHolds()
    {
        var list = Make<UIMultiColumnRollScrollView>("TallGrid");
        // Only 12 cells are asked for, but a height of 1400 holds 14 lines of three, so the grid
        // must make more: 42 are seen.
        list.Initialize<Label>(100, ShippedContent.Templates.Find("ListCell")!, 12, (index, label) => label.Text = $"{index}");
        Host.Step();
        Assert.Equal(Enumerable.Range(0, 42), Seen(list));
        list.SetDragAmount(0, 1);
        Host.Step();
        Assert.Equal(Enumerable.Range(100 - Seen(list).Count, Seen(list).Count), Seen(list));
        Assert.True(Seen(list).Count > 36);
    }

    /// <summary>
    /// The step after creation gives the layout time to size the list before the caller initializes
    /// it.
    /// </summary>
    private T Make<T>(string template)
        where T : class
    {
        var made = ShippedContent.Templates.Create(template, Screens.Camera.Object);
        Host.Step();
        return made.GetComponentInChildren<T>()!;
    }

    /// <summary>The entries whose middle is in view, from the top.</summary>
    private static List<int> Seen(RecyclingScrollView list) => [.. list.GetComponentsInChildren<Label>()
        .Where(label => !list.Panel.IsCutOff(new Vector2(label.Object.Position.X, label.Object.Position.Y)))
        .OrderByDescending(label => MathF.Round(label.Object.Position.Y, 3)).ThenBy(label => label.Object.Position.X)
        .Select(label => int.Parse(label.Text))];

    /// <summary>
    /// Checks that the entries in view follow each other without gap or repeat and stay below
    /// count. Seven is the least for a list between two lines, where eight fit exactly. An empty
    /// view fails at seen[0].
    /// </summary>
    private static void AssertWhole(RecyclingScrollView list, int count)
    {
        var seen = Seen(list);
        Assert.Equal(Enumerable.Range(seen[0], seen.Count), seen);
        Assert.True(seen.Count >= 7 && seen[^1] < count);
    }
}
