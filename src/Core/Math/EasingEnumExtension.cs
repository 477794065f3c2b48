/*
 * Turns an EasingEnum value into a function from progress to eased value. NormalizedFunc uses the
 * number of the value as index into a table built once, so the table and the enumeration must
 * change together. The functions call Easing with start 0, change 1 and duration 1, which lets
 * progress stand for elapsed time, and narrow the result to float.
 */
namespace Brackwood;

/// <summary>An easing from 0 to 1 over a progress from 0 to 1.</summary>
public delegate float NormalizedEasing(float progress);

/// <summary>
/// The cast to uint in the lookup turns negative values into huge ones, so a single comparison
/// rejects both sides.
/// </summary>
public static class EasingEnumExtension
{
    // In the order of the enumeration.
    private static readonly NormalizedEasing[] Functions =
    [
        LinearNormalized,
        QuadEaseInNormalized,
        QuadEaseOutNormalized,
        QuadEaseInOutNormalized,
        QuadEaseOutInNormalized,
        BackEaseInNormalized,
        BackEaseOutNormalized,
        BackEaseInOutNormalized,
        BackEaseOutInNormalized,
        ElasticEaseInNormalized,
        ElasticEaseOutNormalized,
        ElasticEaseInOutNormalized,
        ElasticEaseOutInNormalized,
        BounceEaseInNormalized,
        BounceEaseOutNormalized,
    ];

    /// <summary>The one function object of this kind. Throws for a value outside the enumeration.</summary>
    public static NormalizedEasing NormalizedFunc(this EasingEnum kind) =>
        (uint)kind < Functions.Length ? Functions[(int)kind] : throw new Exception("unknown type " + kind);

    /// <summary>
    /// Progress is not clamped: 1.5 returns 1.5.
    /// </summary>
    public static float LinearNormalized(float progress) => (float)Easing.Linear(progress, 0, 1, 1);

    public static float QuadEaseInNormalized(float progress) => (float)Easing.QuadEaseIn(progress, 0, 1, 1);

    public static float QuadEaseOutNormalized(float progress) => (float)Easing.QuadEaseOut(progress, 0, 1, 1);

    /// <summary>
    /// Slow at the ends: 0.25 gives 0.125, where the OutIn form gives 0.375.
    /// </summary>
    public static float QuadEaseInOutNormalized(float progress) => (float)Easing.QuadEaseInOut(progress, 0, 1, 1);

    public static float QuadEaseOutInNormalized(float progress) => (float)Easing.QuadEaseOutIn(progress, 0, 1, 1);

    public static float BackEaseInNormalized(float progress) => (float)Easing.BackEaseIn(progress, 0, 1, 1);

    /// <summary>
    /// Rises to about 1.1 before it settles at 1, so callers must accept values above 1.
    /// </summary>
    public static float BackEaseOutNormalized(float progress) => (float)Easing.BackEaseOut(progress, 0, 1, 1);

    public static float BackEaseInOutNormalized(float progress) => (float)Easing.BackEaseInOut(progress, 0, 1, 1);

    /// <summary>
    /// Overshoots around the middle instead of the ends, to about 0.55 and then 0.45.
    /// </summary>
    public static float BackEaseOutInNormalized(float progress) => (float)Easing.BackEaseOutIn(progress, 0, 1, 1);

    public static float ElasticEaseInNormalized(float progress) => (float)Easing.ElasticEaseIn(progress, 0, 1, 1);

    /// <summary>
    /// Swings past 1 early: 0.15 gives about 1.35.
    /// </summary>
    public static float ElasticEaseOutNormalized(float progress) => (float)Easing.ElasticEaseOut(progress, 0, 1, 1);

    public static float ElasticEaseInOutNormalized(float progress) => (float)Easing.ElasticEaseInOut(progress, 0, 1, 1);

    public static float ElasticEaseOutInNormalized(float progress) => (float)Easing.ElasticEaseOutIn(progress, 0, 1, 1);

    public static float BounceEaseInNormalized(float progress) => (float)Easing.BounceEaseIn(progress, 0, 1, 1);

    public static float BounceEaseOutNormalized(float progress) => (float)Easing.BounceEaseOut(progress, 0, 1, 1);
}
