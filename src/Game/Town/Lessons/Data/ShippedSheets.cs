using Marrowby.Engine;

namespace Marrowby;

/// <summary>Sheets of the tutorial that ship with the program.</summary>
public static class ShippedSheets
{
    private const string folder = "Tutorial/";
    private const string comment = "#";
    private const string endOfFile = "[EOF]";

    public static string Load(string name) =>
        Resources.Load<TextAsset>(folder + name)?.Text ?? throw new FileNotFoundException($"There is no sheet '{name}' among the shipped content.");

    /// <summary>The rows below the headers, without those that are only meant for their readers.</summary>
    public static IEnumerable<int> DataRows(SpreadsheetWorkbook book, int sheet, int headers)
    {
        for (var row = headers; row < book.GetRowCount(sheet); row++)
        {
            var first = book.GetString(sheet, row, 0);
            if (first.StartsWith(endOfFile, StringComparison.Ordinal))
            {
                yield break;
            }

            if (!first.StartsWith(comment, StringComparison.Ordinal))
            {
                yield return row;
            }
        }
    }
}
