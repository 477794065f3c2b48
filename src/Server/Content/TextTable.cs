/*
 * Turns a comma-separated file into a dictionary in one pass over its characters, with a flag for
 * being inside quotes. Commas and line feeds end a field through Finish; a line feed also closes
 * the row and stores its second field under its first.
 */
using System.Text;

namespace Marrowby.Server;

/// <summary>Reads the texts of a language: a CSV of keys and texts under one line of headings.</summary>
internal static class TextTable
{
    public static Dictionary<string, string> Read(string path)
    {
        var texts = new Dictionary<string, string>();
        var fields = new List<string>();
        var field = new StringBuilder();
        var quoted = false;
        var content = File.ReadAllText(path);
        for (var i = 0; i < content.Length; i++)
        {
            var c = content[i];
            if (quoted)
            {
                if (c != '"')
                {
                    field.Append(c);
                }
                else if (i + 1 < content.Length && content[i + 1] == '"')
                {
                    // Two quotes inside a quoted field stand for one, so "a ""b""" is read as a
                    // "b"; the index steps over the second.
                    field.Append('"');
                    i++;
                }
                else
                {
                    quoted = false;
                }

                continue;
            }

            switch (c)
            {
                case '"':
                    quoted = true;
                    break;
                case ',':
                    Finish();
                    break;
                case '\n':
                    Finish();
                    if (fields.Count >= 2)
                    {
                        // A later row with the same key wins, further fields are ignored, and
                        // blank lines never get here.
                        texts[fields[0]] = fields[1];
                    }

                    fields.Clear();
                    break;
                // Dropped outside quotes, so both kinds of line ending close a row alike.
                case '\r':
                    break;
                default:
                    field.Append(c);
                    break;
            }
        }

        return texts;

        void Finish()
        {
            fields.Add(field.ToString());
            field.Clear();
        }
    }
}
