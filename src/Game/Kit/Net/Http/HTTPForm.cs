using System.Collections;
using System.Globalization;
using System.Text;

namespace Marrowby;

/// <summary>
/// The named fields of a request, in the order in which they were added: <c>new HTTPForm { { "amount", 3 } }</c>.
/// A name may come several times.
/// </summary>
public sealed class HTTPForm : IEnumerable<KeyValuePair<string, string>>
{
    private readonly List<KeyValuePair<string, string>> fields = [];
    private byte[]? encoded;

    public int Count => fields.Count;

    /// <summary>The fields as they travel in the body.</summary>
    public byte[] Encoded => encoded ??= Encode();

    public void Add(string name, string value)
    {
        fields.Add(new(name, value));
        encoded = null;
    }

    public void Add(string name, int value) => Add(name, value.ToString(CultureInfo.InvariantCulture));

    public void Add(string name, long value) => Add(name, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>The server takes a flag for set when its field is there at all, so one that is off is left out.</summary>
    public void AddFlag(string name, bool isSet, string text = "true")
    {
        if (isSet)
        {
            Add(name, text);
        }
    }

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => fields.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private byte[] Encode()
    {
        var text = new StringBuilder();
        foreach (var (name, value) in fields)
        {
            if (text.Length > 0)
            {
                text.Append('&');
            }

            text.Append(Uri.EscapeDataString(name)).Append('=').Append(Uri.EscapeDataString(value));
        }

        return Encoding.ASCII.GetBytes(text.ToString());
    }
}
