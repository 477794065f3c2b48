/*
 * Checks how Headgear.Fit rewrites a dictionary of pictures in place, so that a full hat brings
 * out the pressed front hair and other headgear leaves the plain one.
 */
using Marrowby.Figures;

namespace Marrowby.Tests;

public sealed class HeadgearTests
{
    /// <summary>Whatever is worn, each slot of hat and hair ends up with the one picture that fits.</summary>
    [Theory]
    [InlineData("hatfull", "pressed hair", "hat", "plain locks")]
    [InlineData("hat", "plain hair", "hat", "plain locks")]
    [InlineData("collar", "plain hair", "collar", "plain locks")]
    public void OnlyAHatThatCoversTheHeadPressesTheHair(string worn, string hair, string shown, string locks)
    {
        var pictures = new SortedDictionary<string, string>
        {
            [$"m_0_{worn}_000_00"] = "worn",
            ["m_0_hair_000_00_F"] = "plain hair",
            ["m_0_hairpressed_000_00_F"] = "pressed hair",
            ["m_0_hair_000_00_B"] = "plain locks",
        };
        Headgear.Fit(pictures);
        // With hatfull, the pressed picture moves to the key of the plain front hair and the worn
        // one to the hat key. Comparing whole dictionaries also shows that no surplus key, such as
        // hairpressed, stays behind.
        Assert.Equal(new SortedDictionary<string, string> { [$"m_0_{shown}_000_00"] = "worn", ["m_0_hair_000_00_F"] = hair, ["m_0_hair_000_00_B"] = locks }, pictures);
    }
}
