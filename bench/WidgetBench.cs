/*
 * Builds one screen of widgets and measures the engine's whole frame on it, at rest and after
 * changes, as well as the search for the widget under a point. Setup starts the loop and makes the
 * tree once; the benchmarks then work on that same tree and share the counter that picks the next
 * text.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Marrowby.Engine;

namespace Marrowby.Bench;

/// <summary>
/// A screen of 300 widgets in one panel: pictures, texts, buttons. A steady frame must cost next to nothing, one changed
/// text well under 0.1 ms, and building everything anew, as when a screen opens, about 1 ms.
/// </summary>
[MemoryDiagnoser]
public class WidgetBench
{
    private readonly List<Label> labels = [];
    /// <summary>
    /// Made in advance, so that the benchmarks allocate no strings of their own.
    /// </summary>
    private readonly string[] texts = [.. Enumerable.Range(0, 100).Select(static i => $"{i:000}")];
    private Panel panel = null!;
    private Column column = null!;
    private int turn;

    [GlobalSetup]
    public void Setup()
    {
        EngineLoop.Start(TimeProvider.System);
        // The root stays inactive until both of its components are there, so they become active
        // together.
        var root = new SceneObject("UI", active: false);
        root.AddComponent<WidgetRoot>();
        panel = root.AddComponent<Panel>();
        root.SetActive(true);
        var atlas = new Texture(64, 64);
        var sprite = new Sprite(atlas, new System.Drawing.RectangleF(0, 0, 32, 32), border: new Edges(8));
        var icon = new Sprite(atlas, new System.Drawing.RectangleF(32, 0, 32, 32));
        column = new SceneObject("column", root).AddComponent<Column>();
        // Ten rows of ten cells, each cell a column with a button, a picture and a label;
        // labels[7] is the eighth cell of the first row.
        for (var y = 0; y < 10; y++)
        {
            var row = new SceneObject("row", column.Object).AddComponent<Row>();
            for (var x = 0; x < 10; x++)
            {
                var cell = new SceneObject("cell", row.Object).AddComponent<Column>();
                (cell.Sprite, cell.Width, cell.Padding) = (sprite, 80, new Edges(4));
                cell.Object.AddComponent<Button>();
                new SceneObject("icon", cell.Object).AddComponent<Picture>().Sprite = icon;
                var label = new SceneObject("text", cell.Object).AddComponent<Label>();
                label.Text = $"Item {x}";
                labels.Add(label);
            }
        }

        // These frames do the first layout, which would otherwise fall into the first measurement.
        EngineLoop.RunFrame();
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void SteadyFrame() => EngineLoop.RunFrame();

    [Benchmark]
    public void OneTextChanges()
    {
        // The counter moves on with each call, so the label gets another text than it had and has
        // to be laid out again.
        labels[7].Text = texts[turn++ % 100];
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void EverythingIsBuiltAnew()
    {
        foreach (var label in labels)
        {
            label.Text = texts[turn++ % 100];
        }

        column.Gap = turn % 2;
        panel.Refresh();
        EngineLoop.RunFrame();
    }

    /// <summary>
    /// Runs no frame; it searches the tree as the frames before have left it.
    /// </summary>
    [Benchmark]
    public TouchBox? Pick() => WidgetEvents.PickAt(new Vector2(0.1f, 0.1f));
}
