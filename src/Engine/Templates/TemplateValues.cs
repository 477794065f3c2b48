/*
 * Turns the text of a template attribute into a value of the type its member wants. Read first
 * asks a table of readers keyed by type, then falls back on rules for enums, lists and arrays,
 * engine objects and parsable types, and calls itself for each item of a list. The table is shared
 * and has no lock, so Register belongs before reading starts on other threads.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Marrowby.Engine;

/// <summary>Turns attribute texts into values. Other layers add their own types.</summary>
public static class TemplateValues
{
    /// <summary>Gives the value, or throws <see cref="FormatException"/> with a sentence for the author.</summary>
    public delegate object? Reader(string text, TemplateBuilder context);

    /// <summary>
    /// Keys match exactly; a derived type doesn't find its base's reader. Short vectors are filled
    /// up: "3" gives the Vector2 (3, 3), "1 2" the Vector3 (1, 2, 0) and the Vector4 (1, 2, 1, 2).
    /// A colour text is first looked up among the named colours and parsed as it stands if none
    /// matches.
    /// </summary>
    private static readonly Dictionary<Type, Reader> Readers = new()
    {
        [typeof(string)] = static (text, context) => context.Text(text),
        [typeof(float)] = static (text, _) => Number(text),
        [typeof(double)] = static (text, _) => (double)Number(text),
        [typeof(int)] = static (text, _) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) ? n : throw new FormatException($"'{text}' is no whole number."),
        [typeof(bool)] = static (text, _) => text switch { "true" or "yes" => true, "false" or "no" => false, _ => throw new FormatException($"'{text}' is neither true nor false.") },
        [typeof(EventList)] = EventList.Read,
        [typeof(Color)] = static (text, context) => Color.Parse(context.Library.Sources.Colours.GetValueOrDefault(text, text)),
        [typeof(Vector2)] = static (text, _) => Numbers(text) is [var x, .. var rest] ? new Vector2(x, rest is [var y, ..] ? y : x) : throw new FormatException("Two numbers are wanted."),
        [typeof(Vector3)] = static (text, _) => Numbers(text) switch
        {
            [var x, var y, var z] => new Vector3(x, y, z),
            [var x, var y] => new Vector3(x, y, 0),
            _ => throw new FormatException("Two or three numbers are wanted."),
        },
        [typeof(Vector4)] = static (text, _) => Numbers(text) switch
        {
            [var all] => new Vector4(all),
            [var x, var y] => new Vector4(x, y, x, y),
            [var a, var b, var c, var d] => new Vector4(a, b, c, d),
            _ => throw new FormatException("One, two or four numbers are wanted."),
        },
        [typeof(Curve)] = static (text, _) => Curve.Parse(text),
        [typeof(AudioClip)] = static (text, context) => Asset(text, "Sound", context),
        [typeof(AnimationClip)] = static (text, context) => StandardAnimations.FindClip(text) ?? Asset(text, "Clip", context),
        [typeof(AnimatorController)] = static (text, context) => StandardAnimations.FindController(text) ?? Asset(text, "Animator", context),
    };

    /// <summary>An asset by its name. A check that only knows the names gets none, and no complaint.</summary>
    private static object? Asset(string name, string kind, TemplateBuilder context) =>
        name.Length == 0 ? null : context.Content.Find(kind, name) ?? (context.Content.Has(kind, name) ? null : throw new FormatException($"There is no {kind.ToLowerInvariant()} '{name}'."));

    /// <summary>
    /// Replaces a reader already there. Register the plain type, not its nullable form, since Read
    /// unwraps that before it looks.
    /// </summary>
    public static void Register<T>(Reader reader) => Readers[typeof(T)] = reader;

    /// <summary>
    /// Null isn't a failure: it also stands for an asset whose name is known but which isn't
    /// loaded.
    /// </summary>
    public static object? Read(string text, Type type, TemplateBuilder context)
    {
        var wanted = Nullable.GetUnderlyingType(type) ?? type;
        // Must come before the rules below: string and the number types are parsable too and would
        // otherwise bypass their readers here.
        if (Readers.TryGetValue(wanted, out var reader))
        {
            return reader(text, context);
        }

        if (wanted.IsEnum)
        {
            return Enum.TryParse(wanted, text, true, out var value) ? value : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(wanted))}.");
        }

        if (wanted.IsGenericType && wanted.GetGenericTypeDefinition() == typeof(List<>) || wanted.IsArray)
        {
            var item = wanted.IsArray ? wanted.GetElementType()! : wanted.GetGenericArguments()[0];
            // Only spaces part the items, so an item of several numbers needs commas: "1,2 3,4"
            // gives two Vector2. Empty text gives an empty list, not null.
            var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(item, parts.Length);
            for (var i = 0; i < parts.Length; i++)
            {
                array.SetValue(Read(parts[i], item, context), i);
            }

            // The variable's type is Array, so it is passed as one argument, the sequence to copy;
            // as object[] it would be spread over the constructor's parameters.
            return wanted.IsArray ? array : Activator.CreateInstance(wanted, array);
        }

        if (wanted.IsAssignableTo(typeof(EngineObject)))
        {
            // The check of the content build knows what exists but loads nothing.
            return context.Content.Find(wanted.Name, text)
                ?? (context.Content.Has(wanted.Name, text) ? null : throw new FormatException($"There is no {wanted.Name.ToLowerInvariant()} '{text}'."));
        }

        if (wanted.GetInterface(typeof(IParsable<>).Name) is not null)
        {
            // Without DoNotWrapExceptions a FormatException from Parse would arrive inside a
            // TargetInvocationException, and callers catching the former would miss it.
            return wanted.GetMethod(nameof(IParsable<int>.Parse), [typeof(string), typeof(IFormatProvider)])!.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text, null], null);
        }

        throw new FormatException($"Values of {wanted.Name} can't be written in a template.");
    }

    /// <summary>
    /// The invariant culture makes "0.5" read alike on every machine. A comma is refused here,
    /// while Numbers splits "1,5" into 1 and 5.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : throw new FormatException($"'{text}' is no number.");

    /// <summary>Numbers between commas or spaces.</summary>
    public static float[] Numbers(string text) => text.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray();
}
