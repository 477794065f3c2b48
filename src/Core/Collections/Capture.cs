namespace Brackwood;

/// <summary>Hands out callbacks that record what they are called with; the last call counts.</summary>
public class Capture<T>
{
    private T? arg1;

    public T? Arg1 => arg1;

    public static implicit operator Action<T>(Capture<T> capture) => capture.Callback();

    public Action<T> Callback() => arg => arg1 = arg;
}

/// <inheritdoc cref="Capture{T}"/>
public class Capture<T1, T2>
{
    private T1? arg1;
    private T2? arg2;

    public T1? Arg1 => arg1;

    public T2? Arg2 => arg2;

    public static implicit operator Action<T1, T2>(Capture<T1, T2> capture) => capture.Callback();

    public Action<T1, T2> Callback() => (first, second) =>
    {
        arg1 = first;
        arg2 = second;
    };
}
