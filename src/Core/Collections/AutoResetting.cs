namespace Marrowby;

/// <summary>
/// A value that falls back to a default when it is read out. Until the first <see cref="Set"/> the first reading gives
/// the default of the type, not <paramref name="defaultValue"/>.
/// </summary>
public class AutoResetting<T>(T defaultValue)
{
    private readonly T defaultValue = defaultValue;
    private T extractableValue = default!;

    public AutoResetting<T> Set(T extractableValue)
    {
        this.extractableValue = extractableValue;
        return this;
    }

    public T GetAndReset()
    {
        var result = extractableValue;
        extractableValue = defaultValue;
        return result;
    }
}
