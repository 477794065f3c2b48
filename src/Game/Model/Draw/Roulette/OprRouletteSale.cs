/*
 * Holds the lower prices of a roulette and picks one for a single or multiple play.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A lower price, once after every reset.</summary>
public class OprRouletteSale
{
    public int id;
    public int singlePlayPrice;
    public int multiplePlayPrice;
    public int multiplePlayCount;
    public List<GameTime> resetAts;
    public GameTime? lastResetedAt;

    /// <summary>
    /// multiplePlayPrice is returned as it stands, not multiplied by multiplePlayCount.
    /// </summary>
    public int GetPrice(bool isMultiple) => isMultiple ? multiplePlayPrice : singlePlayPrice;
}
