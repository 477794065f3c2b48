using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>Going to a computer-run neighbour's town and coming home.</summary>
public class VisitTests : TownFacilityTest
{
    [Fact]
    public void NeighbourTownLivesAndHomeIsAsItWas()
    {
        EnterTown();
        var (money, home) = (Game.User.Money, Game.User.Facilities.Count);
        IngameController.Instance!.VisitFriend(Game.User.Avatars.FamilyHead!, Neighbourhood.FirstId);
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true && !SceneContext.IsHome && IngameController.IsNormalState, "The neighbour's town", 60);

        Assert.IsType<NeighborUserModel>(IngameController.Instance!.User);
        Assert.NotEmpty(Facilities.FindAll<FacilityBase>());
        Assert.Equal(Neighbourhood.FirstId, IngameController.Instance.User.Id);

        IngameController.Instance.BackToHome();
        Player.WaitUntil(static () => SceneContext.IsHome && IngameController.Instance?.Loaded == true && IngameController.IsNormalState, "Home", 60);
        Assert.Equal((money, home), (Game.User.Money, Game.User.Facilities.Count));
        Assert.Empty(Complaints);
    }
}
