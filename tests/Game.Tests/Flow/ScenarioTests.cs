/*
 * Lets a scene interrupt the working town and checks that the people leave their places for it and
 * return to the same ones. Two snapshots, AtWork and Workload, are taken before the scene and
 * compared after it.
 */
using R3;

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

        var scene = new TrialScene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        Assert.Empty(AtWork());

        // The scene lasts until the test resolves its end, so the empty workplaces above cannot be
        // missed by a scene that finishes too early.
        scene.end.Resolve(Unit.Default);
        Player.WaitUntil(() => scene.IsCleared && IngameController.IsNormalState, "The town after the scene", 20);
        Assert.Equal(work, AtWork());
        Assert.Equal(load, Workload());
        Assert.Same(AvatarManager.Instance.FamilyHead, FarmRoot.Instance.CommandableAvatar!.ModelData);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Sorted by the person's id, because the lists are compared element by element and the order
    /// in which facilities are found should not matter.
    /// </summary>
    private static List<(string Facility, int? Person)> AtWork() =>
        [.. from facility in FacilityManager.Instance.FindAll<FacilityBase>() from control in facility.AvatarControls orderby control.ModelData.id select (facility.Object.Name, control.ModelData.id)];

    /// <summary>What all have in hand, and where they worked last.</summary>
    private static List<(int Count, int? Place)> Workload() => [.. Game.User.Avatars.Select(static avatar => (avatar.work.count, avatar.work.firstMstFacilityId))];
}
