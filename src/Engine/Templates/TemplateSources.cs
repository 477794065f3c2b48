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
    /// <summary>
    /// One template. Its elements are read from the file's text whenever they are wanted and gone: most are needed once, or
    /// never.
    /// </summary>
    public sealed class Source(string name, string file, Func<XElement> read)
    {
        private readonly Passing<XElement> root = new(read);

        public string Name => name;
        public string File => file;
        public XElement Root => root.Value;
        public HashSet<string> Parameters => field ??= ParametersOf(Root);
        public HashSet<string> Slots => field ??= SlotsOf(Root);
    }

    private readonly Dictionary<string, Source> templates = [];
    private readonly Dictionary<string, XElement> styles = [];
    private readonly Dictionary<string, string> colours = new(StringComparer.OrdinalIgnoreCase);

    public List<TemplateProblem> Problems { get; } = [];
    public IEnumerable<string> Names => templates.Keys;
    public IReadOnlyDictionary<string, string> Colours => colours;

    public Source? Find(string name) => templates.GetValueOrDefault(name);
    public XElement? Style(string name) => styles.GetValueOrDefault(name);

    /// <summary>Takes in a file. What is wrong with it is noted in <see cref="Problems"/>; the rest stays usable.</summary>
    public void Add(string file, string text) => Add(file, () => text);

    /// <summary>Takes in a file whose text can be read again whenever it is wanted, so that it needn't stay in memory.</summary>
    public void Add(string file, Func<string> text)
    {
        var elements = new Passing<XElement[]>(() => Read(text()));
        XElement[] all;
        try { all = elements.Value; }
        catch (XmlException e)
        {
            Problems.Add(new(file, e.LineNumber, e.Message));
            return;
        }

        foreach (var (index, element, word) in all.SelectMany(static (element, index) => WordsOf(element).Select(word => (index, element, word))))
        {
            var name = ((string?)element.Attribute("name"))?.Replace("{it}", word ?? "{it}");
            if (string.IsNullOrEmpty(name))
            {
                Problems.Add(new(file, Line(element), $"<{element.Name.LocalName}> needs a name."));
                continue;
            }

            var isNew = element.Name.LocalName switch
            {
                "Template" => templates.TryAdd(name, new(name, file, () => For(word, elements.Value[index]))),
                "Style" => styles.TryAdd(name, For(word ?? "", element)),
                "Colour" => colours.TryAdd(name, (string?)element.Attribute("value") ?? ""),
                _ => false,
            };
            if (!isNew)
            {
                Problems.Add(new(file, Line(element), $"<{element.Name.LocalName} name=\"{name}\"> is unknown here, or there are two of it."));
            }
        }
    }

    /// <summary>Forgets all files, so that they can be read anew after their author has saved one.</summary>
    public void Clear()
    {
        templates.Clear();
        styles.Clear();
        colours.Clear();
        Problems.Clear();
    }

    private static XElement[] Read(string text) =>
        XElement.Parse(text, LoadOptions.SetLineInfo) is var root && root.Name.LocalName == "Templates" ? [.. root.Elements()] : [root];

    /// <summary>With <c>each="a b c"</c> there is a template for each word, which stands in place of {it}.</summary>
    private static IEnumerable<string?> WordsOf(XElement element) =>
        ((string?)element.Attribute("each"))?.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? [null!];

    /// <summary>With a word it is a copy that holds on to nothing else of its file.</summary>
    private static XElement For(string? word, XElement element)
    {
        if (word is null)
        {
            return element;
        }
        // Behind as many lines as in the file, for the messages.
        var one = XElement.Parse(new string('\n', Line(element) - 1) + element.ToString(SaveOptions.DisableFormatting).Replace("{it}", word), LoadOptions.SetLineInfo);
        one.SetAttributeValue("each", null);
        return one;
    }

    public static int Line(XElement element) => ((IXmlLineInfo)element).LineNumber;

    private static HashSet<string> ParametersOf(XElement root)
    {
        var found = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var element in root.DescendantsAndSelf())
        {
            foreach (var attribute in element.Attributes())
            {
                foreach (Match match in Parameter().Matches(attribute.Value))
                {
                    found.Add(match.Groups[1].Value);
                }
            }
        }

        return found;
    }

    private static HashSet<string> SlotsOf(XElement root) => [.. root.Descendants("Slot").Select(slot => (string?)slot.Attribute("name") ?? "")];

    /// <summary>{name} or {name|what stands there when it is not given}.</summary>
    [GeneratedRegex(@"\{([A-Za-z_]\w*)(?:\|([^{}]*))?\}")]
    internal static partial Regex Parameter();
}
