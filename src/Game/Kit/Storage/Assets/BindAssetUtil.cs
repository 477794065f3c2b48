using Marrowby.Engine;

namespace Marrowby;

public static class BindAssetUtil
{
    /// <summary>None when there is nothing of that name. The hint tells in a failure whose table it was.</summary>
    public static EngineObject? GetAsset(BindAsset? bindAsset, string? key, string? hint = null)
    {
        if (bindAsset is null)
        {
            throw new ArgumentException("bindAsset is null");
        }

        if (key is null)
        {
            throw new ArgumentException("key is null");
        }

        try
        {
            return bindAsset.Get(key);
        }
        catch (Exception e)
        {
            throw new Exception(string.IsNullOrEmpty(hint)
                ? $"BindAsset.Get failed. === [key]:{key} === {e.Message}"
                : $"BindAsset.Get failed. === [key]:{key} === {hint} === {e.Message}");
        }
    }

    /// <inheritdoc cref="GetAsset(BindAsset, string, string)"/>
    public static T? GetAsset<T>(BindAsset? bindAsset, string? key, string? hint = null)
        where T : class => GetAsset(bindAsset, key, hint) as T;

    /// <summary>Every T whose name begins so, in the order of the table.</summary>
    public static List<T> FindAllByStartsWith<T>(BindAsset bindAsset, string prefix)
        where T : class
    {
        var found = new List<T>();
        foreach (var bound in bindAsset.objects)
        {
            if (bound is T wanted && bound.Name.StartsWith(prefix, StringComparison.Ordinal))
            {
                found.Add(wanted);
            }
        }

        return found;
    }
}
