/*
 * Checks how sheet text becomes tutorial scenes, and which lessons a rise in level brings. The
 * first test follows one small sheet from SheetReader through TutorialData to Tutorial.Scene, the
 * second asks FindAllLevelUpTutorial directly.
 */
using static Marrowby.SupplementalTutorialModel;

namespace Marrowby.Tests;

/// <summary>How the sheets of the tutorial are read, and what follows from them.</summary>
public class LessonTableTests
{
    /// <summary>
    /// The note is skipped and nothing after [EOF] is read, so Seed3 must not appear. Four quotes
    /// enclose the text because a cell ends in three.
    /// </summary>
    private const string Steps = """"
        title
        state,topic,nextOnComplete,showPopup,type,animation,description
        Seed1,first,TRUE,TRUE,Butler,HiPose,@hello
        # a note,,,,,,
        Seed2,other,0.6,,,,
        Seed1,second,TRUE,TRUE,Butler,,"one, ""two"""
        Seed1,field,TRUE,,,,
        Seed1,third,TRUE,TRUE,Butler,Loop,x
        [EOF]
        Seed3,never,,,,,
        """";

    [Fact]
    public void RowsOfOneStateBelongTogetherAndTheButlerSpeaksInOneWindow()
    {
        var book = SheetReader.Read(static key => key.ToUpperInvariant(), Steps, "a\nb\nGarapon,draw,Draws,5\n");
        var data = new TutorialData();
        data.UpdateSpreadsheet(book);

        Assert.Equal([TutorialStates.Seed1, TutorialStates.Seed2], data.scenario.scenes.ConvertAll(static scene => scene.status));
        Assert.Equal(["HELLO", "one, \"two\"", "", "x"], data.scenario.scenes[0].steps.ConvertAll(static step => step.popup.description));
        Assert.True(data.scenario.scenes[1].steps[0].nextOnComplete);
        Assert.Equal((Categories.Garapon, "draw", 5), (data.supplements[0].category, data.supplements[0].asset, data.supplements[0].sortPriority));

        var scene = new Tutorial.Scene(data.scenario.scenes[0]);
        // "second" is missing below because it shares the butler's window with "first". The field
        // step between them keeps "third" apart.
        var topics = new List<string>();
        for (; !scene.IsFinished; scene.NextStepGroup())
        {
            topics.Add(scene.CurrentStepGroup!.Topic);
        }

        Assert.Equal(["first", "field", "third"], topics);
        Assert.Throws<ArgumentException>(() => data.UpdateSpreadsheet(SheetReader.Read(static key => key, "\n\nSeed99,", "")));
    }

    [Fact]
    public void ARiseExplainsEverythingThatItPasses()
    {
        Assert.Equal([Categories.ActivateMine, Categories.ActivateTree], FindAllLevelUpTutorial(11, 12));
        // What the rise from 11 to 12 has explained must not come again.
        Assert.Empty(FindAllLevelUpTutorial(12, 13));
        Assert.Equal([Categories.MoveFacility, Categories.ActivateMine, Categories.ActivateTree, Categories.AvatarSkill], FindAllLevelUpTutorial(1, 30));
    }
}
