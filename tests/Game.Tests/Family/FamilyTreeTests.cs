/*
 * Plays through the family tree scene: after a change of head in the player's own family, when the
 * tree doesn't load, and for a neighbouring family after some time has passed. The neighbours'
 * tree is first fetched through the API and checked as data, and the number of generations counted
 * there then tells how many cards the scene has to show.
 */
using System.Numerics;
using Api;

namespace Marrowby.Tests;

/// <summary>The heads of a family on their sheet, and those of the neighbours.</summary>
public sealed class FamilyTreeTests : FlowTest
{
    [Fact]
    public void EveryNewHeadGetsAPlaceBelowTheLast()
    {
        Enter();
        var first = Game.User.Avatars.FamilyHead!;
        // The heir has to be married, because the new couple then adds two cards to the two of the
        // first head.
        var heir = Game.User.Avatars.CollectInheritable().Find(child => child.IsChildOf(first) && child.IsMarried)!;
        var done = false;
        heir.Inherit().Done(_ => done = true);
        Player.WaitUntil(() => done, "The new head");

        Player.Tap("closedMenuIcon");
        Player.Tap("2-tree");
        // Loaded tells a finished tree from a scene that has been entered but has nothing to show.
        Player.WaitUntil(static () => SceneController.Current is FamilyTreeController { Loaded: true }, "The tree", 60);
        var cards = FamilyTree.Instance.Object.GetComponentsInChildren<FamilyRecord>();
        Assert.Equal(4, cards.Count);
        Assert.True(Player.Sees(string.Format(Localization.Get("FamilyRecord.HeadGeneration"), 2)));
        Player.WaitUntil(() => cards.TrueForAll(static card => card.Object.GetComponentInChildren<AvatarIconView>()!.IsReady), "All faces");
        Look("tree");

        Player.Tap("backButton");
        WaitForTown();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ATreeThatCannotBeLoadedLeadsIntoTheTown()
    {
        Enter();
        SceneController.Current.MoveScene("FamilyTree");
        Player.WaitUntil(static () => SceneController.Current is FamilyTreeController { Loaded: false }, "The closed tree");
        // Restarting from the error screen is what brings the player back to the town; the test
        // doesn't leave the scene by itself.
        ErrorHandler.Screens.Restart();
        WaitForTown();
        Assert.Empty(Complaints);
    }

    /// <param name="days">Two years have brought the neighbours their 67th head.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(24)]
    [InlineData(730)]
    public void NeighboursHaveAncestorsToo(int days)
    {
        Enter();
        Host.Skip(TimeSpan.FromDays(days));
        ComparesBooks = days == 0; // The player's own people have been at work all the time.
        FamilyTreeModel? tree = null;
        FamilyTreeApi.Index(Server.Neighbourhood.FirstId + 3).Done(answer => tree = answer);
        Player.WaitUntil(() => tree is not null, "The neighbours' tree");
        // Single and SingleOrDefault throw if a couple has more than one child here, so the loop
        // also proves that the line has no branches. It ends at the couple without children, with
        // generation holding the number of the latest head.
        var (couple, generation) = (tree!.children.Single(), 0);
        while (couple is not null)
        {
            Assert.Equal((++generation, true), (couple.bloodRelative.headGeneration, couple.bloodRelative.isHead));
            Assert.NotEqual(couple.bloodRelative.male, couple.spouse.male);
            couple = couple.children.SingleOrDefault();
        }

        // The division drops the remainder: 0 days ask for at least 1 head, 24 days for 3, and 730
        // days for 67.
        Assert.True(generation > days / 11);
        // The scene takes the family from this field, so it must be set before the move.
        SceneContext.userId = Server.Neighbourhood.FirstId + 3;
        SceneController.Current.MoveScene("FamilyTree");
        Player.WaitUntil(static () => SceneController.Current is FamilyTreeController { Loaded: true }, "The tree", 60);
        Assert.Equal(2 * generation, FamilyTree.Instance.Object.GetComponentsInChildren<FamilyRecord>().Count);
        Look($"tree-of-{generation}", 3);

        var sheet = FamilyTree.Instance.GetComponentInChildren<ScrollView>()!;
        var begin = sheet.Center;
        Assert.True(Player.Sees(string.Format(Localization.Get("FamilyRecord.HeadGeneration"), generation)));
        Player.Drag(new Vector2(600, 500), new Vector2(300, 300));
        Host.RunFor(1);
        // The finger moves 200 up, and the sheet must follow by more than 100, even when there is
        // a single couple on it.
        Assert.True(sheet.Center.Y > begin.Y + 100, $"The sheet stays at {sheet.Center}");
        Assert.Empty(Complaints);
    }
}
