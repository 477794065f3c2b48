using Marrowby.Engine;
using Tutorial.Data;

namespace Marrowby;

/// <summary>What the first-run tutorial says and does, and which one-time explanations there are, as the sheets have it.</summary>
public class TutorialData : Component
{
    private const int headers = 2;

    public Scenario scenario { get; private set; } = new();

    public List<SupplementalTutorial> supplements { get; private set; } = [];

    public static SupplementalTutorialModel.Categories ParseSupplementCategory(string text) => Cells.ParseEnum<SupplementalTutorialModel.Categories>(text);

    /// <summary>Takes the place of all that was known. A cell that can't be read ends the import; the rows before it stay.</summary>
    public void UpdateSpreadsheet(SpreadsheetWorkbook book)
    {
        UpdateTutorialScenes(book);
        UpdateSupplements(book);
    }

    /// <summary>The sheets that ship with the program.</summary>
    protected override void OnCreated() => UpdateSpreadsheet(SheetReader.Read(Localization.Get, ShippedSheets.Load("Steps"), ShippedSheets.Load("Supplements")));

    private void UpdateTutorialScenes(SpreadsheetWorkbook book)
    {
        scenario = new Scenario();
        foreach (var row in ShippedSheets.DataRows(book, 0, headers))
        {
            var scene = scenario.GetOrCreateScene(Tutorial.Data.Scene.ParseTutorialStates(book.GetString(0, row, 0)));
            scene.steps.Add(Step.ParseTutorialStep(book, 0, row, 1));
        }
    }

    private void UpdateSupplements(SpreadsheetWorkbook book)
    {
        supplements = [];
        foreach (var row in ShippedSheets.DataRows(book, 1, headers))
        {
            supplements.Add(new SupplementalTutorial
            {
                category = ParseSupplementCategory(book.GetString(1, row, 0)),
                asset = book.GetString(1, row, 1),
                title = book.GetString(1, row, 2),
                sortPriority = book.GetInteger(1, row, 3),
            });
        }
    }
}
