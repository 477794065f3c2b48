/*
 * Keeps integers, floats and texts in one dictionary in memory and mirrors it to a JSON file with
 * one top-level object per type, so that a value's type survives the round trip. Open fills the
 * dictionary and remembers the path; reads and changes then touch memory only, and a change that
 * makes a difference raises a flag. Save writes the whole dictionary if the flag is up. Open must
 * come first: it drops whatever was set earlier, and without a path Save does nothing.
 */
using System.Buffers;
using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>
/// Small settings by key. Reading a missing key, or one of another type, gives the default. Changes reach the disk with
/// <see cref="Save"/>, whole or not at all. Main thread only.
/// </summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> Values = [];
    private static string? path;
    private static bool isChanged;

    /// <summary>Reads the file if there is one. A damaged one is put aside, and everything is at its default.</summary>
    public static void Open(string path)
    {
        Preferences.path = path;
        isChanged = false;
        Values.Clear();
        if (!File.Exists(path))
        {
            return;
        }

        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var kind in document.RootElement.EnumerateObject())
            {
                foreach (var value in kind.Value.EnumerateObject())
                {
                    // The three arms share no common type, so each value is boxed as its own type,
                    // which the getters test for. A value that doesn't fit its section, such as
                    // 1.5 under "integers", throws and condemns the whole file.
                    Values[value.Name] = kind.Name switch
                    {
                        "integers" => value.Value.GetInt32(),
                        "floats" => value.Value.GetSingle(),
                        _ => value.Value.GetString()!,
                    };
                }
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            // Entries read before the error go too, so no half-read state remains.
            Values.Clear();
            File.Move(path, path + ".damaged", true);
            Log.Warning($"The preferences were damaged and are kept as '{path}.damaged'.");
        }
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    /// <summary>
    /// Types are matched, not converted: after SetFloat("a", 2), GetInt("a", 7) gives 7.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is int value ? value : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Values.GetValueOrDefault(key) is float value ? value : otherwise;
    public static string GetString(string key, string otherwise = "") => Values.GetValueOrDefault(key) as string ?? otherwise;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetString(string key, string value) => Set(key, value);

    /// <summary>
    /// Or-ing keeps an earlier unsaved change when the key is missing.
    /// </summary>
    public static void Delete(string key) => isChanged |= Values.Remove(key);

    public static void DeleteAll()
    {
        isChanged |= Values.Count > 0;
        Values.Clear();
    }

    private static void Set(string key, object value)
    {
        // Boxed values are equal only if their types match too, so setting the float 1 over the
        // integer 1 replaces it.
        if (value.Equals(Values.GetValueOrDefault(key)))
        {
            return;
        }

        Values[key] = value;
        isChanged = true;
    }

    /// <summary>Writes what changed. On a full disk the former file stays, a warning is logged, and the next save tries again.</summary>
    public static void Save()
    {
        if (!isChanged || path is null)
        {
            return;
        }

        try
        {
            AtomicFile.Write(path, Write());
            isChanged = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"The preferences could not be saved: {e.Message}"); }
    }

    private static ReadOnlySpan<byte> Write()
    {
        var text = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(text);
        writer.WriteStartObject();
        foreach (var kind in (ReadOnlySpan<string>)["integers", "floats", "texts"])
        {
            writer.WriteStartObject(kind);
            foreach (var (key, value) in Values)
            {
                // A pair that matches no case is skipped here and written in its own type's pass.
                switch (kind, value)
                {
                    case ("integers", int number): writer.WriteNumber(key, number); break;
                    case ("floats", float number): writer.WriteNumber(key, number); break;
                    case ("texts", string letters): writer.WriteString(key, letters); break;
                }
            }

            writer.WriteEndObject();
        }

        writer.WriteEndObject();
        // The writer holds bytes back until flushed, and it is disposed only after the span is
        // taken.
        writer.Flush();
        return text.WrittenSpan;
    }
}
