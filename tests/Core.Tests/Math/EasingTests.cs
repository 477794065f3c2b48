/*
 * Checks the easing functions, their normalized forms and the value ranges that go with them.
 * Reflection runs the same start, middle and end checks over the public static functions of
 * Easing, and a table pins single values of the normalized ones. The last test covers ranges and
 * small integer helpers, where the rounding rule matters.
 */
using Brackwood;

namespace Marrowby.Tests;

public class EasingTests
{
    [Fact]
    public void EveryEasingRunsFromStartToEnd()
    {
        var functions = typeof(Easing).GetMethods().Where(m => m.IsStatic).ToList();
        // The fixed count makes the test fail when a function is added or lost, so that the loop
        // can't silently cover fewer of them.
        Assert.Equal(41, functions.Count);
        foreach (var function in functions)
        {
            // The arguments are time, start 5, change 10 and duration 3, so the end is 15. The
            // start gets a wide tolerance because elastic easings don't begin exactly there:
            // -0.00048828 of a change of 10 is about -0.005.
            Assert.True(System.Math.Abs(At(0) - 5) < 0.01, function.Name);
            Assert.Equal(15, At(3), 9);
            Assert.True(double.IsFinite(At(1.5)), function.Name);

            double At(double t) => (double)function.Invoke(null, [t, 5.0, 10.0, 3.0])!;
        }
    }

    /// <summary>
    /// QuadEaseOutIn at 0.25 is halfway through its easing-out half: 0.75 of 0.5 gives 0.375.
    /// BounceEaseIn mirrors BounceEaseOut, so their values at 0.5 add up to 1. The Back cases leave
    /// the range from 0 to 1 on purpose.
    /// </summary>
    [Theory]
    [InlineData(EasingEnum.QuadEaseIn, 0.5f, 0.25f)]
    [InlineData(EasingEnum.QuadEaseOutIn, 0.25f, 0.375f)]
    [InlineData(EasingEnum.BackEaseIn, 0.5f, -0.0876975f)]
    [InlineData(EasingEnum.BackEaseInOut, 0.75f, 1.0996818f)]
    [InlineData(EasingEnum.ElasticEaseIn, 0f, -0.00048828f)]
    [InlineData(EasingEnum.ElasticEaseInOut, 0f, 0.0000848f)]
    [InlineData(EasingEnum.BounceEaseOut, 0.5f, 0.765625f)]
    [InlineData(EasingEnum.BounceEaseIn, 0.5f, 0.234375f)]
    public void NormalizedEasingsHaveTheKnownShape(EasingEnum kind, float progress, float expected) =>
        Assert.Equal(expected, kind.NormalizedFunc()(progress), 6);

    [Fact]
    public void KindsShareTheirFunctionAndUnknownOnesFail()
    {
        foreach (var kind in Enum.GetValues<EasingEnum>())
        {
            // Asking twice must give the same delegate object, not merely an equal one.
            Assert.Same(kind.NormalizedFunc(), kind.NormalizedFunc());
            Assert.Equal(kind + "Normalized", kind.NormalizedFunc().Method.Name);
        }

        Assert.Equal("unknown type 15", Assert.Throws<Exception>(() => ((EasingEnum)15).NormalizedFunc()).Message);
    }

    [Fact]
    public void RangesSelectByShare()
    {
        var range = new IntRangeValue(0, 10);
        // Halves go to the even neighbour: 0.25 of 10 is 2.5 and becomes 2, while 7.5 becomes 8.
        Assert.Equal(2, range.SelectNormalizedValue(0.25f));
        Assert.Equal(8, range.SelectNormalizedValue(0.75f));
        range.SelectValueClamped(99);
        Assert.Equal((10, 1f), (range.Value, range.NormalizedValue));
        Assert.Equal(3f, new FloatRangeValue(2, 4).SelectNormalizedValue(0.5f));
        Assert.Equal([3, 4], 3.ToIncluding(4));
        Assert.True((-3).IsOdd() && 0.IsEven());
    }
}
