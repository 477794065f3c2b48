#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A roulette whose sale the player has used.</summary>
public class UserRoulette
{
    public int oprRouletteId;

    public UserRoulette()
    {
    }

    public UserRoulette(int oprRouletteId) => this.oprRouletteId = oprRouletteId;
}
