#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A campaign of costume patterns.</summary>
public class EvtCostumePatternLineup
{
    public GameTime startAt;
    public GameTime endAt;

    /// <summary>Separated by commas.</summary>
    public string costumePatternIds;
}
