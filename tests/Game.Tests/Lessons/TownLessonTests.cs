/*
 * Checks the butler's extra lessons about the town: that they exist, open without complaint and
 * are remembered once read. The town's data lists the lessons already seen, so a test that needs
 * an unread one takes it off that list through ChangeTown, before EnterTown loads the town. Read
 * then waits for the window, closes it and waits until the lesson counts as shown.
 */
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby.Tests;

/// <summary>What the butler explains about the town.</summary>
public sealed class TownLessonTests : TownFacilityTest
{
    [Fact]
    public void AllThatALevelOrARankBringsIsExplained()
    {
        EnterTown();
        Assert.All(
            [.. SupplementalTutorialModel.FindAllLevelUpTutorial(0, 99), .. SupplementalTutorialModel.FindAllRankUpTutorial(0, 99)],
            static (Lesson lesson) => Assert.NotNull(TutorialManager.Instance.FindSupplementalTutorial(lesson)));
    }

    [Fact]
    public void WhatALevelBringsIsExplainedInARow()
    {
        var lessons = SupplementalTutorialModel.FindAllLevelUpTutorial(11, 12);
        // Only the lessons under test are forgotten. The others stay seen, so they cannot put
        // their own windows in between.
        ChangeTown(town => town["user"]!["supplementalTutorials"]!.AsArray().RemoveAll(seen => lessons.Contains((Lesson)(int)seen!["category"]!)));
        EnterTown();
        TutorialManager.Instance.ShowInOrderSupplementalTutorial(lessons, null);
        foreach (var lesson in lessons)
        {
            // A lesson may count as shown only after its own window was read, not when the row
            // starts.
            Assert.False(TutorialManager.Instance.IsShowed(lesson));
            Read($"lesson-{lesson}", lesson);
        }

        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheSceneOfLooksIsExplainedAtTheFirstVisit()
    {
        ChangeTown(static town => town["user"]!["supplementalTutorials"]!.AsArray().RemoveAll(static seen => (int)seen!["category"]! == (int)Lesson.DNAReferenceTap));
        EnterTown();
        IngameController.Instance!.MoveDNAReference();
        Read("lesson-looks", Lesson.DNAReferenceTap);
        Player.Tap("backButton");
        WaitForTown();
        Assert.True(TutorialManager.Instance.IsShowed(Lesson.DNAReferenceTap));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void EveryExplanationFindsItsPictures()
    {
        EnterTown();
        foreach (var lesson in Enum.GetValues<Lesson>())
        {
            // Some categories have no explanation, and these are passed over.
            if (TutorialManager.Instance.FindSupplementalTutorial(lesson) is not { } explanation)
            {
                continue;
            }

            explanation.ShowOnly();
            SupplementTutorialWindow? window = null;
            Player.WaitUntil(() => (window = Scenes.FindFirst<SupplementTutorialWindow>()) is { IsOpen: true, IsAnimating: false }, "The explanation");
            window!.Close();
            // The old window must be gone before the next round, or FindFirst could return it for
            // the wrong lesson.
            Player.WaitUntil(() => window.IsDestroyed, "Its end");
            // Asked in each round, so that the message names the lesson whose picture is missing.
            Assert.True(Complaints.Count == 0, $"{lesson}: {string.Join('\n', Complaints)}");
        }
    }

    [Fact]
    public void AnExplanationIsReadToItsEndOnceAndCanBeLeftFromThenOn()
    {
        ChangeTown(static town => town["user"]!["supplementalTutorials"]!.AsArray().RemoveAll(static seen => (int)seen!["category"]! == (int)Lesson.BalloonTap));
        EnterTown();
        var explanation = TutorialManager.Instance.FindSupplementalTutorial(Lesson.BalloonTap)!;
        explanation.EnterTutorial();
        Player.WaitFor("SupplementTutorialWindow");
        // At the first reading there is no button to leave. The back key only asks whether to end
        // the game, and after a refusal the lesson is still there to be read.
        Assert.False(Player.Sees("leaveButton"));
        Host.RunFor(2);
        Player.Press(Key.Escape);
        Look("lesson-back-key");
        Player.Tap(Localization.Get("Exit.Cancel"));
        Player.WaitForEnd("ExitConfirmWindow");
        Read("lesson-once", Lesson.BalloonTap);

        explanation.ShowOnly();
        Player.Tap("leaveButton");
        Player.WaitUntil(() => !Player.Sees("SupplementTutorialWindow"), "Its end");
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The wait for IsShowed makes this fit only for lessons opened to be remembered.
    /// EveryExplanationFindsItsPictures, which uses ShowOnly, waits for the window alone.
    /// </summary>
    private void Read(string picture, Lesson lesson)
    {
        SupplementTutorialWindow? window = null;
        Player.WaitUntil(() => (window = Scenes.FindFirst<SupplementTutorialWindow>()) is { IsOpen: true, IsAnimating: false }, "The explanation", 60);
        Look(picture, 1.5);
        window!.Close();
        Player.WaitUntil(() => window.IsDestroyed && TutorialManager.Instance.IsShowed(lesson), "Its end");
    }
}
