/*
 * Checks how well a host suits a visiting noble and whether that is enough to calm an angry one.
 * The aptitude starts from 100 and falls for missed requirements, and GetAptitudeGrade sorts the
 * number into a grade. One shared reception supplies the bounds for the scored cases.
 */
using Data;
using static Data.ParadeReception;
using static Data.ParadeReception.Requirement;

namespace Marrowby.Tests;

public class ParadeRulesTests
{
    /// <summary>Charm from 50 to 79, two stars of cooking, and married.</summary>
    private static readonly ParadeReception dinner = new()
    {
        requirements =
        [
            new() { factor = Factor.Charm, value = 50 },
            new() { factor = Factor.Charm, value = 80, relationalOperator = RelationalOperators.LessThan },
            new() { factor = Factor.Cooking, value = 2 },
            new() { factor = Factor.Marry, value = 1 },
        ],
    };

    /// <summary>
    /// Four cases miss a single bound: charm of 80 costs 2, one star too few 20, half the charm 50,
    /// and not being married 80. The last misses three at once and ends at 0. Just 100 is graded
    /// Best here; 98 is already Better.
    /// </summary>
    [Theory]
    [InlineData(50, 2, true, 100, AptitudeGrade.Best)]
    [InlineData(79, 3, true, 100, AptitudeGrade.Best)]
    [InlineData(80, 2, true, 98, AptitudeGrade.Better)]
    [InlineData(50, 1, true, 80, AptitudeGrade.Better)]
    [InlineData(25, 2, true, 50, AptitudeGrade.Good)]
    [InlineData(50, 2, false, 20, AptitudeGrade.Good)]
    [InlineData(25, 0, false, 0, AptitudeGrade.Bad)]
    public void WhoeverMissesABoundSuitsANobleLess(int charm, int cooking, bool married, float aptitude, AptitudeGrade grade)
    {
        // The skill function answers 0 for anything but cooking, so no other skill can influence
        // the result.
        Assert.Equal(aptitude, ParadeRules.Aptitude(dinner, new(30, false, married, 0, charm, 0, 0, skill => skill == SkillEnums.Type.Cooking ? cooking : 0)));
        Assert.Equal(grade, GetAptitudeGrade(aptitude));
    }

    /// <summary>
    /// At level 2 an aptitude of 1 is enough but 0 is not; at level 1 even 99 fails.
    /// </summary>
    [Theory]
    [InlineData(1, 2, true)]
    [InlineData(0, 2, false)]
    [InlineData(99, 1, false)]
    [InlineData(100, 1, true)]
    public void TheLastOfTheAngerTakesAPerfectHost(float aptitude, int angryLevel, bool can) => Assert.Equal(can, ParadeRules.CanAppease(aptitude, angryLevel));
}
