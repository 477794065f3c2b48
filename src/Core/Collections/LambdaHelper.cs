namespace Brackwood;

/// <summary>
/// Callbacks that do nothing. Each call returns a new one, so that removing it from an event can't remove another caller's.
/// </summary>
public class LambdaHelper
{
    public static Action NullAction() => new LambdaHelper().Ignore;

    public static Action<T> NullAction<T>() => new LambdaHelper().Ignore;

    private void Ignore()
    {
    }

    private void Ignore<T>(T value)
    {
    }
}
