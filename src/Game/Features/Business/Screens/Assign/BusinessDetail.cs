/*
 * Writes a request's name, description and stars, then builds a row for each thing it asks for.
 * Initialize starts from an empty grid each time and walks through the conditions in order,
 * keeping its rows in a list. A condition whose opposite end already has a row is merged into that
 * row instead of getting its own.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What a request is about, and what it asks for.</summary>
public class BusinessDetail : Component
{
    [Authored("A line of what it asks for.")]
    private Prefab conditionContentPrefab = null!;

    [Authored("Holds those lines.")]
    private Container grid = null!;

    [Authored]
    private Label businessNameLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private LevelStars businessStars = null!;

    /// <summary>
    /// The rows now in the grid, searched for the other end of a range. It must be emptied together
    /// with the grid, or a later request could be merged into a row that has been deleted.
    /// </summary>
    private readonly List<BusinessConditionContent> contents = [];

    public void Initialize(IBusinessRequestModel request)
    {
        businessNameLabel.Text = request.EvtBusinessRequest.name ?? "";
        descriptionLabel.Text = request.EvtBusinessRequest.description ?? "";
        businessStars.SetSprites(request.Star);
        Util.DeleteAllChildren(grid.Object);
        contents.Clear();
        foreach (var (i, condition) in request.Conditions.Index())
        {
            // The two ends of a range share a line.
            if (contents.Find(line => line.Condition.requirement == condition.requirement && line.Condition.sign != condition.sign) is { } range)
            {
                // Whichever end came first, the IsUpper one goes in as the first argument, since
                // the row shows that value as the start. A row holding 30 that meets an IsUpper 20
                // is initialised with (20, 30), and so is a row holding 20 that meets the 30.
                range.Initialize(condition.IsUpper ? condition : range.Condition, condition.IsUpper ? range.Condition : condition);
                continue;
            }

            contents.Add(conditionContentPrefab.InstantiateTo<BusinessConditionContent>(grid.Object));
            // The number is the condition's place in the request, not the row's. If the second of
            // three conditions is merged into the first, the rows are called ConditionsItem000 and
            // ConditionsItem002.
            contents[^1].Object.Name = $"ConditionsItem{i:000}";
            contents[^1].Initialize(condition, null);
        }

        // Done once after the loop, when all rows are in the grid.
        grid.Reposition();
    }
}
