namespace Brackwood;

public static class Assertion
{
    /// <summary>Throws when the condition does not hold.</summary>
    public static void _assert_(bool condition)
    {
        if (!condition)
        {
            throw new Exception("assertion failure");
        }
    }

    /// <summary>The form for calls on any object, which is ignored.</summary>
    public static void _assert_<T>(this T dammy, bool condition) => _assert_(condition);
}
