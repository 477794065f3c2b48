#nullable disable // What an answer leaves out stays null.

using System.Globalization;

namespace Marrowby;

/// <summary>A campaign of costume patterns.</summary>
public class EvtCostumePatternLineup
{
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>Separated by commas.</summary>
    public string costumePatternIds;

    private int[] lineupMstIds;

    public bool IsCampaign => Period.IsNow(startAt, endAt);

    /// <summary>The patterns on sale. Always the same array; a text that is no number is left out.</summary>
    public int[] LineupMstIds => lineupMstIds ??= Parse(costumePatternIds);

    private static int[] Parse(string ids)
    {
        var parsed = new List<int>();
        foreach (var text in (ids ?? "").Split(','))
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var id))
            {
                parsed.Add(id);
            }
        }

        return [.. parsed];
    }
}
