namespace Marrowby;

public static class PennyrootAssert
{
    /// <summary>Always throws: a branch without behaviour was reached.</summary>
    public static void NotImplemented(string message) => throw new NotImplementedException(message);
}
