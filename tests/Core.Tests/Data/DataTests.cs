/*
 * Pins the checksum helpers to well-known results and checks how a workbook turns a stored cell
 * into text, a number or a bool. The cell test sends its reads through one small workbook built by
 * Book, so the sheet, row and cell numbers in the asserts make sense only beside the offsets set
 * there. Sheets are addressed by index or by name, and both ways must reach the same data.
 */
using static Marrowby.SpreadsheetCell.CELLTYPE;
using static Marrowby.SpreadsheetWorkbook.CONVERT;

namespace Marrowby.Tests;

public class DataTests
{
    [Fact]
    public void ChecksumsAreTheCommonOnes()
    {
        // The CRC of the digits 1 to 9 is the customary check value of CRC-32, so a wrong
        // polynomial, start value or final inversion shows up here.
        Assert.Equal(0xCBF43926u, new CRC32().Calc("123456789"u8.ToArray()));
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", MD5.Generate(""));
        Assert.Equal("0cc175b9c0f1b6a831c399e269772661", MD5.Generate("a"));
    }

    [Fact]
    public void CellsReadAsWhateverIsAskedFor()
    {
        var book = Book(
            new() { CellType = NUMERIC, NumericCellValue = 1.5 },
            new() { CellType = BOOLEAN, BooleanCellValue = true },
            new() { CellType = STRING, StringCellValue = "abc" },
            null,
            new() { CellType = NUMERIC, NumericCellValue = 0.4 });

        Assert.Equal(("2", "1.5", 2, 1.5f, true), (Text(2), book.GetString(0, 3, 2, Float), book.GetInteger(0, 3, 2), book.GetFloat(0, 3, 2), book.GetBool(0, 3, 2)));
        Assert.Equal(("1", "True", 1, 1f), (Text(3), book.GetString("Tips", 3, 3, Boolen), book.GetInteger(0, 3, 3), book.GetFloat(0, 3, 3)));
        // Cell 5 is stored as null, 7 lies one past the last cell and 1 before the first; they
        // read as empty text instead of throwing.
        Assert.Equal(("abc", "", "", ""), (Text(4), Text(5), Text(7), Text(1)));
        Assert.False(book.GetBool(0, 3, 6));
        Assert.Throws<FormatException>(() => book.GetInteger(0, 3, 4));
        // The 4 matches LastRowNum of the first sheet called Tips, not the single row it stores
        // nor the 9 of its namesake.
        Assert.Equal((4, 0, "", 0), (book.GetRowCount("Tips"), book.GetRowCount("none"), book.GetSheetName(5), book.GetInteger(0, 2, 2)));

        string Text(int cell) => book.GetString("Tips", 3, cell);
    }

    private static SpreadsheetWorkbook Book(params SpreadsheetCell?[] cells) => new()
    {
        Sheets =
        [
            new()
            {
                // Rows and cells are stored from their first number on: Rows[0] is row 3 and
                // Cells[0] is cell 2, and the last numbers lie one past the end.
                SheetName = "Tips", FirstRowNum = 3, LastRowNum = 4,
                Rows = [new() { FirstCellNum = 2, LastCellNum = 2 + cells.Length, Cells = cells }],
            },
            new() { SheetName = "Tips", LastRowNum = 9 },
        ],
    };
}
