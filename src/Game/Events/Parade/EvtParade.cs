#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>Nobles are received with parades.</summary>
public class EvtParade
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
    public Setting setting;

    public static bool Exist => Current is not null;

    public static EvtParade Current => Game.Evt.parade;

    /// <summary>What the operators may tune.</summary>
    public class Setting
    {
        /// <summary>Id of the rank from which parades are held.</summary>
        public int requiredRank;
    }
}
