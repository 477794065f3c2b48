/*
 * Carries the period of the newcomer event and its page; Evt.IsNewComer asks here, after checking
 * for null.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A welcome for new players.</summary>
public class EvtNewComer
{
    public GameTime startAt;
    public GameTime endAt;
    public string webUrl;

    public bool IsNewComer => Period.IsNow(startAt, endAt);

    public string HelpUrl => webUrl;
}
