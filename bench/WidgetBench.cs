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
    private readonly List<Label> _labels = [];
    private readonly string[] _texts = [.. Enumerable.Range(0, 100).Select(static i => $"{i:000}")];
    private Panel _panel = null!;
    private Column _column = null!;
    private int _turn;

    [GlobalSetup]
    public void Setup()
    {
        EngineLoop.Start(TimeProvider.System);
        var root = new SceneObject("UI", active: false);
        root.AddComponent<WidgetRoot>();
        _panel = root.AddComponent<Panel>();
        root.SetActive(true);
        var atlas = new Texture(64, 64);
        var sprite = new Sprite(atlas, new System.Drawing.RectangleF(0, 0, 32, 32), border: new Edges(8));
        var icon = new Sprite(atlas, new System.Drawing.RectangleF(32, 0, 32, 32));
        _column = new SceneObject("column", root).AddComponent<Column>();
        for (var y = 0; y < 10; y++)
        {
            var row = new SceneObject("row", _column.Object).AddComponent<Row>();
            for (var x = 0; x < 10; x++)
            {
                var cell = new SceneObject("cell", row.Object).AddComponent<Column>();
                (cell.Sprite, cell.Width, cell.Padding) = (sprite, 80, new Edges(4));
                cell.Object.AddComponent<Button>();
                new SceneObject("icon", cell.Object).AddComponent<Picture>().Sprite = icon;
                var label = new SceneObject("text", cell.Object).AddComponent<Label>();
                label.Text = $"Item {x}";
                _labels.Add(label);
            }
        }
        EngineLoop.RunFrame();
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void SteadyFrame() => EngineLoop.RunFrame();

    [Benchmark]
    public void OneTextChanges()
    {
        _labels[7].Text = _texts[_turn++ % 100];
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public void EverythingIsBuiltAnew()
    {
        foreach (var label in _labels) label.Text = _texts[_turn++ % 100];
        _column.Gap = _turn % 2;
        _panel.Refresh();
        EngineLoop.RunFrame();
    }

    [Benchmark]
    public TouchBox? Pick() => WidgetEvents.PickAt(new Vector2(0.1f, 0.1f));
}
