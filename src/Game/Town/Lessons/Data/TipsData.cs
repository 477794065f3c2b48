using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lines to read while waiting.</summary>
public class TipsData : Component
{
    private const int headers = 1;

    public List<string> tips { get; private set; } = [];

    public void UpdateSpreadsheet(SpreadsheetWorkbook book) =>
        tips = [.. ShippedSheets.DataRows(book, 0, headers).Select(row => book.GetString(0, row, 0))];

    /// <summary>Any of them; null when there is none.</summary>
    public string? GetRandom() => tips.Count == 0 ? null : tips[Dice.Range(0, tips.Count)];

    protected override void OnCreated() => UpdateSpreadsheet(SheetReader.Read(Localization.Get, ShippedSheets.Load("Tips")));
}
