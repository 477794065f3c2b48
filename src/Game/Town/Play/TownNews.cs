using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What the player is told after a town has been loaded.</summary>
public abstract class TownNews : Component
{
    /// <summary>Asks for the news while the town is being loaded.</summary>
    public abstract IProgressive Setup();

    /// <summary>Resolves when the player has seen everything.</summary>
    public abstract Promise<Unit> Execute();
}
