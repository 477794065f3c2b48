using Model;

namespace Marrowby.Tests;

/// <summary>The whole load, against the server that the game brings along.</summary>
public sealed class GameLoadTests : TownTest
{
    public GameLoadTests() => new SceneObject("Managers").AddComponent<StopWatchController>();

    [Fact]
    public void TheGameLoadsFromClockToTown()
    {
        OpenTown();
        var progress = Game.Load();
        Assert.False(Game.IsReady);
        RunUntil(() => !progress.IsLoading);

        Assert.True(Game.IsReady);
        Assert.True(GameTime.Now.DateTimeOffset - Host.Time.GetUtcNow() < TimeSpan.FromSeconds(1));
        Assert.Equal(Game.Env.LatestMstRevision, Game.Mst.Revision);
        Assert.NotNull(Game.Evt);
        Assert.NotNull(Game.Ag);
        Assert.False(ServerApi.ForceConcurrent);
        Assert.Equal(Game.User.Rank, MstRank.RankForPoint(Game.User.RankPoint));
        Assert.Equal(Game.User.Level, MstLevel.LevelForExpPoint(Game.User.ExpPoint)!.Level);
        Assert.All(Game.User.Facilities, facility => Assert.NotNull(facility.MstFacility));
        Assert.True(Game.User.Facilities.Barn!.Capacity > 0);
        Assert.Empty(Errors);
        Assert.Empty(Exceptions);
    }
}
