using System.Globalization;
using System.Text;

namespace Marrowby;

/// <summary>
/// Reads sheets that were written as comma-separated text. Cells between quotes may hold commas and line ends; TRUE and FALSE are
/// truth values, and what reads as a number is one. A cell "@Key" becomes the text of that key.
/// </summary>
public static class SheetReader
{
    /// <param name="findText">Gives the text of a key.</param>
    public static SpreadsheetWorkbook Read(Func<string, string> findText, params ReadOnlySpan<string> sheets)
    {
        var read = new SpreadsheetSheet[sheets.Length];
        for (var i = 0; i < sheets.Length; i++)
        {
            read[i] = ReadSheet(sheets[i], findText);
        }

        return new SpreadsheetWorkbook { Sheets = read };
    }

    private static SpreadsheetSheet ReadSheet(string csv, Func<string, string> findText)
    {
        var rows = Split(csv).ConvertAll(cells => new SpreadsheetRow
        {
            LastCellNum = cells.Count,
            Cells = [.. cells.Select(cell => ReadCell(cell, findText))],
        });
        return new SpreadsheetSheet { LastRowNum = rows.Count, Rows = [.. rows] };
    }

    private static SpreadsheetCell ReadCell(string text, Func<string, string> findText) => text switch
    {
        "" => new(),
        "TRUE" or "FALSE" => new() { CellType = SpreadsheetCell.CELLTYPE.BOOLEAN, BooleanCellValue = text == "TRUE" },
        ['@', .. var key] => new() { CellType = SpreadsheetCell.CELLTYPE.STRING, StringCellValue = findText(key) },
        _ when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) =>
            new() { CellType = SpreadsheetCell.CELLTYPE.NUMERIC, NumericCellValue = number },
        _ => new() { CellType = SpreadsheetCell.CELLTYPE.STRING, StringCellValue = text },
    };

    private static List<List<string>> Split(string csv)
    {
        var rows = new List<List<string>>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < csv.Length; i++)
        {
            var letter = csv[i];
            if (letter == '"')
            {
                // Two quotes within quotes are one that is meant.
                if (quoted && i + 1 < csv.Length && csv[i + 1] == '"')
                {
                    cell.Append(csv[++i]);
                }
                else
                {
                    quoted = !quoted;
                }
            }
            else if (quoted || letter is not (',' or '\n' or '\r'))
            {
                cell.Append(letter);
            }
            else if (letter != '\r')
            {
                EndCell();
                if (letter == '\n')
                {
                    EndRow();
                }
            }
        }

        if (cell.Length > 0 || row.Count > 0)
        {
            EndCell();
            EndRow();
        }

        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            rows.Add(row);
            row = [];
        }
    }
}
