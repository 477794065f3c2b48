namespace Marrowby.Tests;

/// <summary>The road from the start of the program into the town.</summary>
public sealed class RoadTests : FlowTest
{
    [Fact]
    public void LeadsFromTheTitleIntoTheTown()
    {
        Enter();
        Assert.Empty(Complaints);
    }
}
