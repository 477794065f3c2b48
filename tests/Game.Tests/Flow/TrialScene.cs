using R3;

namespace Marrowby.Tests;

/// <summary>A scene without people. It is over when the test resolves <see cref="end"/>.</summary>
internal sealed class TrialScene : IScenarioFlow
{
    public readonly Deferred<Unit> end = new();

    public bool IsShown { get; private set; }

    public bool IsCleared { get; private set; }

    public bool WaitForFinish => false;

    public Promise<Unit> Initialize() => Promises.Resolved(Unit.Default);

    public void PrepareScenario()
    {
    }

    public Promise<Unit> ShowScenario()
    {
        IsShown = true;
        return end;
    }

    public void CleanupScenario() => IsCleared = true;
}
