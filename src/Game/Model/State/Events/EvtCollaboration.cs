/*
 * Holds the collaboration event as the server sends it, and compares its two ends with the game
 * clock.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A guest from elsewhere lives in the town for a while.</summary>
public class EvtCollaboration
{
    public string title;
    public string characterName;
    public GameTime startAt;
    public GameTime endAt;
    public string webUrl;
    public Category category;
    public string fieldMessage;
    public string menuMessage;
    public string tutorialMessage;

    public enum Category
    {
        Butler = 0,
        KetterlyMascot = 1,
        GuestMascot = 2,
        Emberrush = 3,
    }

    /// <summary>
    /// Stays true before the start and after the end, as long as the answer held the event;
    /// IsActive also asks the clock.
    /// </summary>
    public static bool Exist => Current is not null;

    public static EvtCollaboration Current => Game.Evt.collaboration;

    public bool IsActive => Period.IsNow(startAt, endAt);

    public string HelpUrl => webUrl;
}
