using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Marrowby.Engine;

/// <summary>
/// What template files say, by name: templates, named styles and named colours. A file holds one <c>Template</c>, or
/// several in a <c>Templates</c> element, beside <c>Style</c> and <c>Colour</c> elements.
/// </summary>
public sealed partial class TemplateSources
{
    public sealed record Source(string Name, XElement Root, string File, HashSet<string> Parameters, HashSet<string> Slots);

    private readonly Dictionary<string, Source> _templates = [];
    private readonly Dictionary<string, XElement> _styles = [];
    private readonly Dictionary<string, string> _colours = new(StringComparer.OrdinalIgnoreCase);

    public List<TemplateProblem> Problems { get; } = [];
    public IEnumerable<string> Names => _templates.Keys;
    public IReadOnlyDictionary<string, string> Colours => _colours;

    public Source? Find(string name) => _templates.GetValueOrDefault(name);
    public XElement? Style(string name) => _styles.GetValueOrDefault(name);

    /// <summary>Takes in a file. What is wrong with it is noted in <see cref="Problems"/>; the rest stays usable.</summary>
    public void Add(string file, string text)
    {
        XElement root;
        try { root = XElement.Parse(text, LoadOptions.SetLineInfo); }
        catch (XmlException e)
        {
            Problems.Add(new(file, e.LineNumber, e.Message));
            return;
        }
        foreach (var element in (root.Name.LocalName == "Templates" ? root.Elements() : [root]).SelectMany(Each))
        {
            var name = (string?)element.Attribute("name");
            if (string.IsNullOrEmpty(name))
            {
                Problems.Add(new(file, Line(element), $"<{element.Name.LocalName}> needs a name."));
                continue;
            }
            var isNew = element.Name.LocalName switch
            {
                "Template" => _templates.TryAdd(name, new(name, element, file, ParametersOf(element), SlotsOf(element))),
                "Style" => _styles.TryAdd(name, element),
                "Colour" => _colours.TryAdd(name, (string?)element.Attribute("value") ?? ""),
                _ => false,
            };
            if (!isNew) Problems.Add(new(file, Line(element), $"<{element.Name.LocalName} name=\"{name}\"> is unknown here, or there are two of it."));
        }
    }

    /// <summary>With <c>each="a b c"</c> there is a template for each word, which stands in place of {it}.</summary>
    private static IEnumerable<XElement> Each(XElement element)
    {
        if ((string?)element.Attribute("each") is not { } words) return [element];
        return words.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(word =>
        {
            // Behind as many lines as in the file, for the messages.
            var one = XElement.Parse(new string('\n', Line(element) - 1) + element.ToString(SaveOptions.DisableFormatting).Replace("{it}", word), LoadOptions.SetLineInfo);
            one.SetAttributeValue("each", null);
            return one;
        });
    }

    public static int Line(XElement element) => ((IXmlLineInfo)element).LineNumber;

    private static HashSet<string> ParametersOf(XElement root)
    {
        var found = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var element in root.DescendantsAndSelf())
            foreach (var attribute in element.Attributes())
                foreach (Match match in Parameter().Matches(attribute.Value)) found.Add(match.Groups[1].Value);
        return found;
    }

    private static HashSet<string> SlotsOf(XElement root) => [.. root.Descendants("Slot").Select(slot => (string?)slot.Attribute("name") ?? "")];

    /// <summary>{name} or {name|what stands there when it is not given}.</summary>
    [GeneratedRegex(@"\{([A-Za-z_]\w*)(?:\|([^{}]*))?\}")]
    internal static partial Regex Parameter();
}
