/*
 * Checks the numeric helpers by worked values: float comparison, turning between vectors, and
 * growing boxes.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class NumericTests
{
    /// <summary>
    /// The tolerance grows with the numbers, so near zero even 1e-30 counts as different.
    /// </summary>
    [Theory]
    [InlineData(1f, 1.0000005f, true)]
    [InlineData(1f, 1.00001f, false)]
    [InlineData(0f, 0f, true)]
    [InlineData(0f, 1e-30f, false)]
    [InlineData(1e10f, 1.0000005e10f, true)]
    public void CloseFloatsAreEqual(float a, float b, bool equal) => Assert.Equal(equal, Numeric.Approximately(a, b));

    [Fact]
    public void TurningKeepsToTheArc()
    {
        var half = Numeric.Slerp(new Vector3(2, 0, 0), new Vector3(0, 4, 0), 0.5f);
        Assert.Equal(3, half.Length(), 1e-5);
        Assert.Equal(half.X, half.Y, 1e-5);
        // An amount beyond 1 stops at the end.
        Assert.Equal(new Vector3(0, 4, 0), Numeric.Slerp(new Vector3(2, 0, 0), new Vector3(0, 4, 0), 7));
        // Opposite vectors have no single arc between them, so only the length is checked.
        Assert.Equal(1, Numeric.Slerp(Vector3.UnitX, -Vector3.UnitX, 0.5f).Length(), 1e-5);
    }

    [Fact]
    public void BoxesGrow()
    {
        var box = new Bounds(Vector3.One, Vector3.One * 2);
        // The box spans 0 to 2 at first, so this point moves only its lower X.
        box.Encapsulate(new Vector3(-2, 1, 1));
        box.Encapsulate(new Bounds(new Vector3(0, 10, 0), Vector3.Zero));
        Assert.Equal((new Vector3(-2, 0, 0), new Vector3(2, 10, 2)), (box.Min, box.Max));
        Assert.True(box.Contains(new Vector3(2, 10, 2)));
        Assert.False(box.Contains(new Vector3(2.1f, 1, 1)));
    }
}
