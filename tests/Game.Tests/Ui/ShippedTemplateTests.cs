namespace Marrowby.Tests;

public sealed class ShippedTemplateTests : FlowTest
{
    /// <summary>The content's own check knows only the names of assets, so it can't tell what a clip moves.</summary>
    [Fact]
    public void EveryClipFindsWhatItMoves()
    {
        GameStart.Read(Path.Combine(BuiltContent.Whole, "resources"));
        var problems = ShippedContent.Templates.Check();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>A name that nothing bears would only make the way into the town longer.</summary>
    [Fact]
    public void EveryTemplatePreparedByTheTitleExists()
    {
        GameStart.Read(Path.Combine(BuiltContent.Whole, "resources"));
        Assert.All(TownPreparation.Templates, static name => Assert.True(ShippedContent.Templates.Has(name), name));
    }
}
