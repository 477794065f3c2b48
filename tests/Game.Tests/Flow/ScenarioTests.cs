using R3;
using Vowline;

namespace Marrowby.Tests;

/// <summary>Scenes that take the town for themselves for a while.</summary>
public sealed class ScenarioTests : FlowTest
{
    [Fact]
    public void PeopleStandAsideForASceneAndGoBackToTheirWork()
    {
        Enter();
        var (work, load) = (AtWork(), Workload());
        Assert.NotEmpty(work);

        var scene = new Scene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        Assert.Empty(AtWork());

        scene.end.Resolve(Unit.Default);
        Player.WaitUntil(() => scene.IsCleared && IngameController.IsNormalState, "The town after the scene", 20);
        Assert.Equal(work, AtWork());
        Assert.Equal(load, Workload());
        Assert.Same(AvatarManager.Instance.FamilyHead, FarmRoot.Instance.CommandableAvatar!.ModelData);
        Assert.Empty(Complaints);
    }

    private static List<(string Facility, int? Person)> AtWork() =>
        [.. from facility in FacilityManager.Instance.FindAll<FacilityBase>() from control in facility.AvatarControls orderby control.ModelData.id select (facility.Object.Name, control.ModelData.id)];

    /// <summary>What all have in hand, and where they worked last.</summary>
    private static List<(int Count, int? Place)> Workload() => [.. Game.User.Avatars.Select(static avatar => (avatar.work.count, avatar.work.firstMstFacilityId))];

    private sealed class Scene : IScenarioFlow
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
}
