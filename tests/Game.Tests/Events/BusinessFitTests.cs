/*
 * Holds one fixed worker against short written wishes and compares the number that
 * BusinessRules.Fit gives with the expected one. Wishes for abilities are averaged, and others
 * take points off that mean: vitality 25 of 50 gives 50, a wish for Gender>1 alone leaves 20 of
 * 100, and both together would be below zero but give 1.
 */
using static Marrowby.BusinessCondition;

namespace Marrowby.Tests;

/// <summary>How well an avatar suits a request of the train.</summary>
public sealed class BusinessFitTests
{
    /// <summary>An unmarried man of 33 with vitality 25, charm 80, intelligence 70, personality 20, and one star in every skill.</summary>
    private static readonly Qualities worker = new(33, false, false, 25, 80, 70, 20, static _ => 1);

    [Theory]
    [InlineData("", 100)]
    [InlineData("Vitality>50", 50)]
    [InlineData("Charm<40", 48)]
    [InlineData("Intelligence>30 Intelligence<60", 84)]
    [InlineData("Personality>30 Personality<60", 66)]
    [InlineData("Vitality>49 Charm>80", 75)]
    [InlineData("Age>36", 40)]
    [InlineData("Age>39", 1)]
    [InlineData("Age>20 Age<30", 20)]
    [InlineData("Age>35 Age>40", 60)]
    [InlineData("Gender>1", 20)]
    [InlineData("Gender>0 Marry>0", 100)]
    [InlineData("Marry>1", 20)]
    [InlineData("Farming>3", 60)]
    [InlineData("Farming<1", 100)]
    [InlineData("Vitality>50 Gender>1", 1)]
    public void AbilitiesMakeTheMeanAndAllElseIsTakenFromIt(string asked, int fit)
    {
        // A word is cut at its sign, so "Age>20 Age<30" becomes two conditions on the same
        // requirement, an Upper of 20 and a Lower of 30.
        var conditions = asked.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static text => new BusinessCondition
        {
            requirement = Enum.Parse<Requirement>(text.Split('<', '>')[0]),
            sign = text.Contains('>') ? Sign.Upper : Sign.Lower,
            value = int.Parse(text.Split('<', '>')[1]),
        });
        Assert.Equal(fit, BusinessRules.Fit(conditions, worker));
    }
}
