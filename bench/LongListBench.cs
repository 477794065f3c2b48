using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;

namespace Marrowby.Bench;

/// <summary>
/// A list of 5,000 entries of which 12 have a cell. Scrolling must leave nothing for the garbage collector, and a frame of
/// it must stay far below a millisecond; so must a jump to another part of the list.
/// </summary>
[MemoryDiagnoser]
public class LongListBench : ITemplateContent
{
    private const int Entries = 5000;

    private readonly string[] texts = [.. Enumerable.Range(0, Entries).Select(static i => $"Household number {i}")];
    private UIRollScrollView list = null!;
    private int turn;

    string? ITemplateContent.Text(string key) => null;

    object? ITemplateContent.Find(string kind, string name) => null;

    bool ITemplateContent.Has(string kind, string name) => false;

    [GlobalSetup]
    public void Setup()
    {
        EngineLoop.Start(TimeProvider.System);
        GameTemplates.Register();
        var sources = new TemplateSources();
        sources.Add("bench.xml", """
            <Templates>
              <Template name="Screen" use="WidgetRoot">
                <Panel/>
                <Widget width="600" height="480">
                  <Node name="list"><Panel clips="true"/><UIRollScrollView itemsPos="items"/><Grid name="items" cell="600 60" gap="10" columns="1"/></Node>
                </Widget>
              </Template>
              <Template name="Entry" use="Row" gap="8"><Picture width="50" height="50"/><Label name="name"/><Label name="number"/></Template>
            </Templates>
            """);
        var templates = new TemplateLibrary(sources, this);
        list = templates.Create("Screen").GetComponentInChildren<UIRollScrollView>()!;
        list.onUpdateItem = (index, cell) =>
        {
            cell.GetChild(1).GetComponent<Label>()!.Text = texts[index];
            cell.GetChild(2).GetComponent<Label>()!.Text = texts[Entries - 1 - index];
        };
        list.Initialize(Entries, templates.Find("Entry")!, 12);
        list.UpdateCurrentItems();
        EngineLoop.RunFrame();

        // Every letter and every name is made once.
        for (var i = 0; i < Entries; i++)
        {
            Scroll();
        }
    }

    /// <summary>A fast fling: half an entry a frame.</summary>
    [Benchmark]
    public void Scroll()
    {
        turn = (turn + 1) % (2 * Entries);
        list.MoveBy(new Vector2(0, turn < Entries ? 35 : -35));
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void Jump()
    {
        turn = (turn + 7) % 100;
        list.SetDragAmount(0, turn / 100f);
        EngineLoop.RunFrame();
    }
}
