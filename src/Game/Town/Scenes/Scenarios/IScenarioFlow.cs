using R3;

namespace Marrowby;

/// <summary>A longer scripted scene of the town, played between two fades.</summary>
public interface IScenarioFlow
{
    /// <summary>The window stays covered after the end for as long as this is true.</summary>
    bool WaitForFinish { get; }

    /// <summary>Fetches what the scene needs.</summary>
    Promise<Unit> Initialize();

    /// <summary>Sets the scene up, while the window is covered.</summary>
    void PrepareScenario();

    /// <summary>Plays it. Resolves at its end.</summary>
    Promise<Unit> ShowScenario();

    /// <summary>Takes away what was set up, while the window is covered.</summary>
    void CleanupScenario();
}
