#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Model;

/// <summary>The player's short sale of crystals.</summary>
public class TimeSale
{
    public GameTime startAt;
    public GameTime endAt;
    public GameTime inflameAt;
    public bool active;
}
