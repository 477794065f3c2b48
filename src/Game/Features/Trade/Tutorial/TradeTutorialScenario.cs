using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler's words and movements on the first voyage.</summary>
public class TradeTutorialScenario
{
    public const string Sheet = "Trade";

    private List<(string key, string message, string animation)> scenarios = [];

    /// <summary>Read anew each time: it is asked for a few times in a player's life.</summary>
    public static TradeTutorialScenario Instance
    {
        get
        {
            var table = new TradeTutorialScenario();
            table.UpdateSpreadsheet(SheetReader.Read(Localization.Get, ShippedSheets.Load(Sheet)));
            return table;
        }
    }

    /// <summary>The butler says the lines of a key. Ends when the butler has gone.</summary>
    public static IEnumerator Show(string key)
    {
        var table = Instance;
        var window = UIManager.Instance.PresentUI<ButlerMessageWindow>();
        window.NoticeMessageMode = true;
        window.Initialize(table.GetMessages(key), table.GetAnimations(key));
        return TradeSteps.UntilGone(window);
    }

    public List<string> GetMessages(string key) => [.. scenarios.Where(row => row.key == key).Select(static row => row.message)];

    public List<string> GetAnimations(string key) => [.. scenarios.Where(row => row.key == key).Select(static row => row.animation)];

    public void UpdateSpreadsheet(SpreadsheetWorkbook book) =>
        scenarios = [.. ShippedSheets.DataRows(book, 0, headers: 1).Select(row => (book.GetString(0, row, 0), book.GetString(0, row, 1), book.GetString(0, row, 2)))];
}
