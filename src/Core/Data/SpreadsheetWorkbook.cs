using System.Globalization;

namespace Marrowby;

/// <summary>
/// A workbook of authored data. Rows and columns have the numbers of the source spreadsheet, from 0. A sheet, row or cell
/// that does not exist reads as an empty text, 0 or false; a text that can't be read as the kind asked for throws.
/// </summary>
public class SpreadsheetWorkbook
{
    public SpreadsheetSheet[] Sheets = [];

    /// <summary>How <see cref="GetString(int, int, int, CONVERT)"/> writes what is not a text.</summary>
    [Flags]
    public enum CONVERT
    {
        /// <summary>Numbers rounded, truth values as 1 and 0.</summary>
        None = 0,

        /// <summary>Numbers with their fraction.</summary>
        Float = 1,

        /// <summary>Truth values as True and False.</summary>
        Boolen = 2,
    }

    public string GetSheetName(int sheet) => Sheet(sheet)?.SheetName ?? "";

    /// <summary>One past the number of the last row.</summary>
    public int GetRowCount(int sheet) => Sheet(sheet)?.LastRowNum ?? 0;

    /// <inheritdoc cref="GetRowCount(int)"/>
    public int GetRowCount(string sheetname) => Sheet(sheetname)?.LastRowNum ?? 0;

    public SpreadsheetCell? GetCell(SpreadsheetSheet s, int row, int cell)
    {
        if (row < s.FirstRowNum || row >= s.LastRowNum)
        {
            return null;
        }

        var cells = s.Rows[row - s.FirstRowNum];
        return cell < cells.FirstCellNum || cell >= cells.LastCellNum ? null : cells.Cells[cell - cells.FirstCellNum];
    }

    public string GetString(int sheet, int row, int cell, CONVERT cvf = CONVERT.None) =>
        Text(Cell(Sheet(sheet), row, cell), cvf);

    public string GetString(string sheetname, int row, int cell, CONVERT cvf = CONVERT.None) =>
        Text(Cell(Sheet(sheetname), row, cell), cvf);

    public int GetInteger(int sheet, int row, int cell) => Integer(Cell(Sheet(sheet), row, cell));

    public int GetInteger(string sheetname, int row, int cell) => Integer(Cell(Sheet(sheetname), row, cell));

    public float GetFloat(int sheet, int row, int cell) => Float(Cell(Sheet(sheet), row, cell));

    public float GetFloat(string sheetname, int row, int cell) => Float(Cell(Sheet(sheetname), row, cell));

    public bool GetBool(int sheet, int row, int cell) => Bool(Cell(Sheet(sheet), row, cell));

    public bool GetBool(string sheetname, int row, int cell) => Bool(Cell(Sheet(sheetname), row, cell));

    private static string Text(SpreadsheetCell? cell, CONVERT cvf) => cell?.CellType switch
    {
        SpreadsheetCell.CELLTYPE.STRING => cell.StringCellValue,
        SpreadsheetCell.CELLTYPE.NUMERIC => cvf.HasFlag(CONVERT.Float)
            ? cell.NumericCellValue.ToString("G15", CultureInfo.InvariantCulture)
            : Round(cell.NumericCellValue).ToString(CultureInfo.InvariantCulture),
        SpreadsheetCell.CELLTYPE.BOOLEAN => cvf.HasFlag(CONVERT.Boolen)
            ? cell.BooleanCellValue.ToString()
            : cell.BooleanCellValue ? "1" : "0",
        _ => "",
    };

    private static int Integer(SpreadsheetCell? cell) => cell?.CellType switch
    {
        SpreadsheetCell.CELLTYPE.STRING => int.Parse(cell.StringCellValue, CultureInfo.InvariantCulture),
        SpreadsheetCell.CELLTYPE.NUMERIC => Round(cell.NumericCellValue),
        SpreadsheetCell.CELLTYPE.BOOLEAN => cell.BooleanCellValue ? 1 : 0,
        _ => 0,
    };

    private static float Float(SpreadsheetCell? cell) => cell?.CellType switch
    {
        SpreadsheetCell.CELLTYPE.STRING => float.Parse(cell.StringCellValue, CultureInfo.InvariantCulture),
        SpreadsheetCell.CELLTYPE.NUMERIC => (float)cell.NumericCellValue,
        SpreadsheetCell.CELLTYPE.BOOLEAN => cell.BooleanCellValue ? 1 : 0,
        _ => 0,
    };

    private static bool Bool(SpreadsheetCell? cell) => cell?.CellType switch
    {
        SpreadsheetCell.CELLTYPE.STRING => bool.Parse(cell.StringCellValue),
        SpreadsheetCell.CELLTYPE.NUMERIC => Round(cell.NumericCellValue) != 0,
        SpreadsheetCell.CELLTYPE.BOOLEAN => cell.BooleanCellValue,
        _ => false,
    };

    /// <summary>Halves go up: 2.5 to 3, -2.5 to -2.</summary>
    private static int Round(double value) => unchecked((int)(long)Math.Floor(value + 0.5));

    private SpreadsheetCell? Cell(SpreadsheetSheet? sheet, int row, int cell) =>
        sheet is null ? null : GetCell(sheet, row, cell);

    private SpreadsheetSheet? Sheet(int index) => (uint)index < Sheets.Length ? Sheets[index] : null;

    private SpreadsheetSheet? Sheet(string name) => Array.Find(Sheets, sheet => sheet.SheetName == name);
}

public class SpreadsheetSheet
{
    public string SheetName = "";
    public int FirstRowNum;

    /// <summary>One past the last row.</summary>
    public int LastRowNum;

    public SpreadsheetRow[] Rows = [];
}

public class SpreadsheetRow
{
    public int FirstCellNum;

    /// <summary>One past the last cell.</summary>
    public int LastCellNum;

    public SpreadsheetCell?[] Cells = [];
}

/// <summary>Only the value of the cell's type means anything.</summary>
public class SpreadsheetCell
{
    public CELLTYPE CellType;
    public string StringCellValue = "";
    public double NumericCellValue;
    public bool BooleanCellValue;

    public enum CELLTYPE
    {
        BLANK = 0,
        STRING = 1,
        NUMERIC = 2,
        BOOLEAN = 3,
    }
}
