/*
 * Computes the value of an animation at a moment, as pure functions without shared state. Many
 * forms first turn t into a fraction by assigning to the parameter inside the expression, so they
 * rely on C# evaluating operands from left to right: reordering factors changes the result. InOut
 * forms mostly divide by d / 2, which makes 1 the middle and 2 the end. Time is not clamped, and d
 * must not be 0.
 */
using static System.Math;

namespace Brackwood;

/// <summary>
/// Robert Penner's easing equations. t: elapsed time, b: start value, c: total change, d: duration. The OutIn forms run
/// the Out form over the first half and the In form over the second.
/// </summary>
public static class Easing
{
    /// <summary>
    /// Sets how far the Back forms run past the ends: BackEaseIn dips to about -0.1 of c near t =
    /// 0.42 d.
    /// </summary>
    private const double Overshoot = 1.70158;

    public static double Linear(double t, double b, double c, double d) => c * t / d + b;

    /// <summary>
    /// The first factor stores the fraction that the second one reads: t = 5, d = 10, c = 100 gives
    /// 0.5 * 0.5 * 100 = 25 above b.
    /// </summary>
    public static double QuadEaseIn(double t, double b, double c, double d) => c * (t /= d) * t + b;

    public static double QuadEaseOut(double t, double b, double c, double d) => -c * (t /= d) * (t - 2) + b;

    /// <summary>
    /// The second half shifts t down by 1 and follows the flipped parabola: t = 7.5, d = 10 becomes
    /// 1.5, then 0.5, and yields 0.875 of c.
    /// </summary>
    public static double QuadEaseInOut(double t, double b, double c, double d) =>
        (t /= d / 2) < 1 ? c / 2 * t * t + b : -c / 2 * ((t -= 1) * (t - 2) - 1) + b;

    /// <summary>
    /// Both halves run at double speed over c / 2. With t = 7.5, d = 10, b = 0, c = 100 this calls
    /// QuadEaseIn(5, 50, 50, 10), which is 62.5.
    /// </summary>
    public static double QuadEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? QuadEaseOut(t * 2, b, c / 2, d) : QuadEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    public static double CubicEaseIn(double t, double b, double c, double d) => c * (t /= d) * t * t + b;

    /// <summary>
    /// The shifted fraction runs from -1 to 0, so its cube is negative and the 1 lifts it: halfway
    /// gives -0.125 + 1 = 0.875 of c.
    /// </summary>
    public static double CubicEaseOut(double t, double b, double c, double d) => c * ((t = t / d - 1) * t * t + 1) + b;

    public static double CubicEaseInOut(double t, double b, double c, double d) =>
        (t /= d / 2) < 1 ? c / 2 * t * t * t + b : c / 2 * ((t -= 2) * t * t + 2) + b;

    public static double CubicEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? CubicEaseOut(t * 2, b, c / 2, d) : CubicEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    public static double QuartEaseIn(double t, double b, double c, double d) => c * (t /= d) * t * t * t + b;

    /// <summary>
    /// An even power loses the sign of the shifted fraction, hence the negated c and the -1 where
    /// the cubic form has +1.
    /// </summary>
    public static double QuartEaseOut(double t, double b, double c, double d) =>
        -c * ((t = t / d - 1) * t * t * t - 1) + b;

    public static double QuartEaseInOut(double t, double b, double c, double d) =>
        (t /= d / 2) < 1 ? c / 2 * t * t * t * t + b : -c / 2 * ((t -= 2) * t * t * t - 2) + b;

    public static double QuartEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? QuartEaseOut(t * 2, b, c / 2, d) : QuartEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    public static double QuintEaseIn(double t, double b, double c, double d) => c * (t /= d) * t * t * t * t + b;

    public static double QuintEaseOut(double t, double b, double c, double d) =>
        c * ((t = t / d - 1) * t * t * t * t + 1) + b;

    public static double QuintEaseInOut(double t, double b, double c, double d) =>
        (t /= d / 2) < 1 ? c / 2 * t * t * t * t * t + b : c / 2 * ((t -= 2) * t * t * t * t + 2) + b;

    public static double QuintEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? QuintEaseOut(t * 2, b, c / 2, d) : QuintEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    /// <summary>
    /// The cosine falls from 1 to 0 over a quarter turn, so c is added to begin at b.
    /// </summary>
    public static double SineEaseIn(double t, double b, double c, double d) => -c * Cos(t / d * (PI / 2)) + c + b;

    public static double SineEaseOut(double t, double b, double c, double d) => c * Sin(t / d * (PI / 2)) + b;

    public static double SineEaseInOut(double t, double b, double c, double d) => -c / 2 * (Cos(PI * t / d) - 1) + b;

    public static double SineEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? SineEaseOut(t * 2, b, c / 2, d) : SineEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    /// <summary>
    /// The power is still 2^-10 at t = 0, so the exact start needs its own case.
    /// </summary>
    public static double ExpoEaseIn(double t, double b, double c, double d) =>
        t == 0 ? b : c * Pow(2, 10 * (t / d - 1)) + b;

    public static double ExpoEaseOut(double t, double b, double c, double d) =>
        t == d ? b + c : c * (-Pow(2, -10 * t / d) + 1) + b;

    /// <summary>
    /// Both end tests compare the raw t and must come before it is rescaled.
    /// </summary>
    public static double ExpoEaseInOut(double t, double b, double c, double d)
    {
        if (t == 0)
        {
            return b;
        }

        if (t == d)
        {
            return b + c;
        }

        // Both branches approach c / 2 at t = 1, so the halves join without a jump.
        return (t /= d / 2) < 1 ? c / 2 * Pow(2, 10 * (t - 1)) + b : c / 2 * (-Pow(2, -10 * (t - 1)) + 2) + b;
    }

    public static double ExpoEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? ExpoEaseOut(t * 2, b, c / 2, d) : ExpoEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    /// <summary>
    /// A quarter circle: t = 6, d = 10 gives 1 - 0.8 = 0.2 of c. Past d the root has a negative
    /// argument and the result is NaN.
    /// </summary>
    public static double CircEaseIn(double t, double b, double c, double d) => -c * (Sqrt(1 - (t /= d) * t) - 1) + b;

    public static double CircEaseOut(double t, double b, double c, double d) => c * Sqrt(1 - (t = t / d - 1) * t) + b;

    public static double CircEaseInOut(double t, double b, double c, double d) =>
        (t /= d / 2) < 1 ? -c / 2 * (Sqrt(1 - t * t) - 1) + b : c / 2 * (Sqrt(1 - (t -= 2) * t) + 1) + b;

    public static double CircEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? CircEaseOut(t * 2, b, c / 2, d) : CircEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    public static double ElasticEaseIn(double t, double b, double c, double d)
    {
        if ((t /= d) == 1)
        {
            return b + c;
        }

        // The period is in units of time, which is why the sine multiplies the fraction by d
        // again.
        var p = d * 0.3;
        return -(c * Pow(2, 10 * (t -= 1)) * Sin((t * d - p / 4) * (2 * PI) / p)) + b;
    }

    public static double ElasticEaseOut(double t, double b, double c, double d)
    {
        // Without this case the wave would still be about 0.0005 of c away from the end.
        if ((t /= d) == 1)
        {
            return b + c;
        }

        var p = d * 0.3;
        // The shift by p / 4 makes the sine -1 at t = 0, which cancels the added c and starts at
        // b.
        return c * Pow(2, -10 * t) * Sin((t * d - p / 4) * (2 * PI) / p) + c + b;
    }

    public static double ElasticEaseInOut(double t, double b, double c, double d)
    {
        // Time was divided by half the duration, so the end is 2 here.
        if ((t /= d / 2) == 2)
        {
            return b + c;
        }

        var p = d * (0.3 * 1.5);
        // Serves both halves. It is -1 in the middle, where either branch then gives b + c / 2.
        var wave = Sin(((t - 1) * d - p / 4) * (2 * PI) / p);
        return t < 1
            ? -0.5 * (c * Pow(2, 10 * (t - 1)) * wave) + b
            : c * Pow(2, -10 * (t - 1)) * wave * 0.5 + c + b;
    }

    public static double ElasticEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? ElasticEaseOut(t * 2, b, c / 2, d) : ElasticEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    public static double BackEaseIn(double t, double b, double c, double d) =>
        c * (t /= d) * t * ((Overshoot + 1) * t - Overshoot) + b;

    public static double BackEaseOut(double t, double b, double c, double d) =>
        c * ((t = t / d - 1) * t * ((Overshoot + 1) * t + Overshoot) + 1) + b;

    public static double BackEaseInOut(double t, double b, double c, double d)
    {
        // Each half spans only c / 2; the larger constant keeps the overshoot at about 0.1 of the
        // full c.
        const double s = Overshoot * 1.525;
        return (t /= d / 2) < 1
            ? c / 2 * (t * t * ((s + 1) * t - s)) + b
            : c / 2 * ((t -= 2) * t * ((s + 1) * t + s) + 2) + b;
    }

    public static double BackEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? BackEaseOut(t * 2, b, c / 2, d) : BackEaseIn(t * 2 - d, b + c / 2, c / 2, d);

    /// <summary>
    /// Plays BounceEaseOut backwards in time and subtracts it from c; b is added last so that it is
    /// not subtracted too.
    /// </summary>
    public static double BounceEaseIn(double t, double b, double c, double d) => c - BounceEaseOut(d - t, 0, c, d) + b;

    /// <summary>
    /// The arms are tried in order after t became a fraction, so each needs only its upper bound.
    /// Each later arm moves t to the centre of its arc and adds that arc's low point: 0.5 takes the
    /// second arm and gives 0.015625 + 0.75 = 0.765625 of c.
    /// </summary>
    public static double BounceEaseOut(double t, double b, double c, double d) => (t /= d) switch
    {
        < 1 / 2.75 => c * (7.5625 * t * t) + b,
        < 2 / 2.75 => c * (7.5625 * (t -= 1.5 / 2.75) * t + 0.75) + b,
        < 2.5 / 2.75 => c * (7.5625 * (t -= 2.25 / 2.75) * t + 0.9375) + b,
        _ => c * (7.5625 * (t -= 2.625 / 2.75) * t + 0.984375) + b,
    };

    /// <summary>
    /// The inner calls start from 0 because their result is halved; passing b would halve it as
    /// well.
    /// </summary>
    public static double BounceEaseInOut(double t, double b, double c, double d) =>
        t < d / 2 ? BounceEaseIn(t * 2, 0, c, d) * 0.5 + b : BounceEaseOut(t * 2 - d, 0, c, d) * 0.5 + c * 0.5 + b;

    public static double BounceEaseOutIn(double t, double b, double c, double d) =>
        t < d / 2 ? BounceEaseOut(t * 2, b, c / 2, d) : BounceEaseIn(t * 2 - d, b + c / 2, c / 2, d);
}
