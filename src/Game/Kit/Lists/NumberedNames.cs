using System.Globalization;

namespace Marrowby;

/// <summary>Names with a number in them. Each is made once for all lists, so that scrolling leaves nothing behind.</summary>
public sealed class NumberedNames(string format)
{
    private string?[] names = new string?[64];

    public string this[int number]
    {
        get
        {
            if (number >= names.Length)
            {
                Array.Resize(ref names, Math.Max(number + 1, names.Length * 2));
            }

            return names[number] ??= string.Format(CultureInfo.InvariantCulture, format, number);
        }
    }
}
