using R3;

namespace Marrowby.Tests;

/// <summary>Scenes that take the town for themselves for a while.</summary>
public sealed class ScenarioTests : FlowTest
{
    [Fact]
    public void PeopleStandAsideForASceneAndGoBackToTheirWork()
    {
        Enter();
        var work = AtWork();
        Assert.NotEmpty(work);

        var scene = new TrialScene();
        IngameController.Scenario!.ReserveInterruptScenario(scene);
        Player.WaitUntil(() => scene.IsShown, "The scene", 20);
        Assert.Empty(AtWork());

        scene.end.Resolve(Unit.Default);
        Player.WaitUntil(() => scene.IsCleared && IngameController.IsNormalState, "The town after the scene", 20);
        Assert.Equal(work, AtWork());
        Assert.Same(AvatarManager.Instance.FamilyHead, FarmRoot.Instance.CommandableAvatar!.ModelData);
        Assert.Empty(Complaints);
    }

    private static List<(string Facility, int? Person)> AtWork() =>
        [.. from facility in FacilityManager.Instance.FindAll<FacilityBase>() from control in facility.AvatarControls orderby control.ModelData.id select (facility.Object.Name, control.ModelData.id)];
}
