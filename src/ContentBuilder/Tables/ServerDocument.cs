using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>
/// A document that only the server reads, such as the first town: any JSON whose texts are keys and whose numbers may name
/// rows of the master data by the names of their fields.
/// </summary>
public sealed partial class ServerDocument
{
    private readonly string file;

    public ServerDocument(ContentFolder content, string file, Faults faults)
    {
        this.file = $"content/{file}";
        Content = TableFiles.Read(content, file, faults) ?? new JObject();
    }

    public JToken Content { get; }

    /// <summary>Pictures and templates that the document names, and where.</summary>
    public IEnumerable<KeyValuePair<string, Place>> UsedPaths =>
        Values(Content).Where(value => value.Type == JTokenType.String && Meaning.IsPath((string)value!)).Select(value => KeyValuePair.Create((string)value!, PlaceOf(value)));

    public Place PlaceOf(JToken token) => TableFiles.At(file, token);

    /// <summary>A copy with its texts in one language. Notes every key without a text and every row that does not exist.</summary>
    public JToken In(TextTable texts, TableFiles tables, HashSet<string> usedTexts, Faults faults)
    {
        var copy = Content.DeepClone();
        // The clone has no lines, so both trees are walked side by side.
        foreach (var (written, value) in Values(Content).Zip(Values(copy)))
        {
            if (written is { Type: JTokenType.String } && TextKey().IsMatch((string)written!))
            {
                usedTexts.Add((string)written!);
                if (texts.Find((string)written!) is { } text)
                {
                    value.Value = text;
                }
                else
                {
                    faults.Add(PlaceOf(written), $"the text {written} is not in {texts.Name}");
                }
            }
            else if (written is { Type: JTokenType.Integer, Parent: JProperty property } && (int)written != 0
                && Meaning.TableNamedBy("", property.Name) is { } table && !tables.Has(table, (int)written))
            {
                faults.Add(PlaceOf(written), $"{property.Name} names {written}, which is not in {table}");
            }
        }

        return copy;
    }

    private static IEnumerable<JValue> Values(JToken token) =>
        token is JContainer container ? container.DescendantsAndSelf().OfType<JValue>() : [(JValue)token];

    [GeneratedRegex(@"^(Mst|Opr|Avatar)\.[\w.]+$")]
    private static partial Regex TextKey();
}
