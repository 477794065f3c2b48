using System.Xml.Linq;

namespace Marrowby.Engine;

/// <summary>
/// Works out how templates reuse each other, until only plain elements are left.
/// <list type="bullet">
/// <item><c>&lt;GreenButton text="..."/&gt;</c> or <c>&lt;Use template="GreenButton"/&gt;</c> puts a template in. Attributes that it
/// names in braces are its parameters; all others go to its root element.</item>
/// <item><c>&lt;Slot name="body"/&gt;</c> takes the caller's children with <c>slot="body"</c>; a slot without a name takes the rest. What
/// stands in the slot itself is shown when nothing is given. With <c>slot="..."</c> it hands all that on to a slot of the template
/// within which it stands.</item>
/// <item><c>&lt;Set on="okButton" width="200"/&gt;</c> changes a named element inside; children are added to it.</item>
/// <item><c>&lt;Repeat count="12"&gt;</c> repeats, with {i} from 0 and {n} from 1; <c>each="a b c"</c> goes through words, as {it}.</item>
/// <item><c>if="{icon|}"</c> leaves an element out when the value is empty or "false"; <c>if="!..."</c> the other way round.</item>
/// <item><c>sample.text="..."</c> and elements within <c>&lt;Sample&gt;</c> only show in the picture gallery.</item>
/// <item><c>style="Title"</c> takes over a named style's attributes, the element's own ones first.</item>
/// </list>
/// </summary>
public sealed class TemplateExpander(TemplateSources sources, List<TemplateProblem> problems, bool showsSamples = false)
{
    private const string SamplePrefix = "sample.";
    private const int DeepestNesting = 40;

    private sealed record Scope(string File, Dictionary<string, string> Values, Dictionary<string, List<TemplateElement>> Slots, int Depth);

    /// <summary>What the user of a template gave and the template itself has no place for: it goes on to what the template is made of.</summary>
    private sealed record Given(Dictionary<string, string> Attributes, Dictionary<string, List<TemplateElement>> Slots, HashSet<string> KnownSlots)
    {
        public IEnumerable<(string Slot, List<TemplateElement> Elements)> Rest()
        {
            foreach (var (slot, elements) in Slots)
            {
                if (KnownSlots.Contains(slot) || elements.Count == 0)
                {
                    continue;
                }

                yield return (slot, elements.ToList());
                elements.Clear();
            }
        }
    }

    public TemplateElement? Expand(string name)
    {
        if (sources.Find(name) is not { } source)
        {
            return null;
        }

        var root = Expand(source, [], [], [], 0);
        root.Attributes["name"] = name;
        return root;
    }

    /// <summary>The root element of a template, or of the one that it is made of, takes all attributes that aren't parameters.</summary>
    private TemplateElement Expand(TemplateSources.Source source, Dictionary<string, string> values, Dictionary<string, string> rest, Dictionary<string, List<TemplateElement>> slots, int depth)
    {
        var scope = new Scope(source.File, values, slots, depth);
        var root = source.Root;
        if (depth > DeepestNesting)
        {
            Problem(root, scope, $"'{source.Name}' uses itself.");
            return new("Node", source.File, TemplateSources.Line(root));
        }

        var made = One((string?)root.Attribute("use") ?? "Node", root, scope, new Given(rest, slots, source.Slots), "name", "use", "part", "gallery");
        // A screen's template carries the screen's class, which bears the same name; the builder takes the last one that exists.
        made.Attributes["component"] = $"{made.Attributes.GetValueOrDefault("component")} ?{source.Name}";
        return made;
    }

    /// <summary>An element of a kind, or of another template, with the attributes and children of <paramref name="from"/>.</summary>
    private TemplateElement One(string kind, XElement from, Scope scope, Given? more, params ReadOnlySpan<string> leaveOut)
    {
        var given = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var attribute in from.Attributes())
        {
            if (!leaveOut.Contains(attribute.Name.LocalName) && !attribute.Name.LocalName.StartsWith(SamplePrefix))
            {
                given[attribute.Name.LocalName] = Fill(attribute.Value, from, scope);
            }
        }

        if (showsSamples)
        {
            foreach (var attribute in from.Attributes())
            {
                if (attribute.Name.LocalName.StartsWith(SamplePrefix))
                {
                    given[attribute.Name.LocalName[SamplePrefix.Length..]] = Fill(attribute.Value, from, scope);
                }
            }
        }

        if (more is not null)
        {
            foreach (var (name, value) in more.Attributes)
            {
                given[name] = value;
            }
        }

        var template = sources.Find(kind);
        // A template that has a style among its parameters means one for something inside it.
        if (template?.Parameters.Contains("style") != true)
        {
            AddStyle(given, from, scope);
        }

        if (template is null)
        {
            var plain = new TemplateElement(kind, scope.File, TemplateSources.Line(from));
            foreach (var (name, value) in given)
            {
                plain.Attributes[name] = value;
            }

            foreach (var child in from.Elements())
            {
                plain.Children.AddRange(Many(child, scope));
            }

            foreach (var (slot, elements) in more?.Rest() ?? [])
            {
                if (slot.Length > 0)
                {
                    Problem(from, scope, $"There is no slot '{slot}'.");
                }

                plain.Children.AddRange(elements);
            }

            return plain;
        }

        var values = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var name in template.Parameters)
        {
            if (given.Remove(name, out var value))
            {
                values[name] = value;
            }
        }

        var slots = new Dictionary<string, List<TemplateElement>>();
        foreach (var child in from.Elements())
        {
            if (child.Name.LocalName == "Set")
            {
                continue;
            }

            foreach (var element in Many(child, scope))
            {
                element.Attributes.Remove("slot", out var slot);
                if (!slots.TryGetValue(slot ?? "", out var list))
                {
                    slots.Add(slot ?? "", list = []);
                }

                list.Add(element);
            }
        }

        foreach (var (slot, elements) in more?.Rest() ?? [])
        {
            if (slots.TryGetValue(slot, out var list))
            {
                list.AddRange(elements);
            }
            else
            {
                slots.Add(slot, elements);
            }
        }

        var made = Expand(template, values, given, slots, scope.Depth + 1);
        foreach (var set in from.Elements("Set"))
        {
            Change(made, set, scope);
        }

        return made;
    }

    private IEnumerable<TemplateElement> Many(XElement element, Scope scope)
    {
        if ((string?)element.Attribute("if") is { } condition && !Holds(Fill(condition, element, scope)))
        {
            return [];
        }

        switch (element.Name.LocalName)
        {
            case "Slot":
                var slot = (string?)element.Attribute("name") ?? "";
                var given = scope.Slots.TryGetValue(slot, out var content) && content.Count > 0;
                var taken = given ? content!.ToList() : element.Elements().SelectMany(child => Many(child, scope)).ToList();
                if (given)
                {
                    content!.Clear();
                }

                if ((string?)element.Attribute("slot") is { } further)
                {
                    foreach (var one in taken)
                    {
                        one.Attributes["slot"] = further;
                    }
                }

                return taken;
            case "Repeat":
                return Repeat(element, scope);
            case "Sample":
                return showsSamples ? element.Elements().SelectMany(child => Many(child, scope)).ToList() : [];
            case "Use":
                if ((string?)element.Attribute("template") is { } name && sources.Find(Fill(name, element, scope)) is { } template)
                {
                    return [One(template.Name, element, scope, null, "template", "if")];
                }

                Problem(element, scope, $"There is no template '{(string?)element.Attribute("template")}'.");
                return [];
            default:
                return [One(element.Name.LocalName, element, scope, null, "if")];
        }
    }

    private List<TemplateElement> Repeat(XElement element, Scope scope)
    {
        var words = ((string?)element.Attribute("each") is { } each ? Fill(each, element, scope) : "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var count = words.Length;
        if (count == 0 && !int.TryParse(Fill((string?)element.Attribute("count") ?? "", element, scope), out count))
        {
            Problem(element, scope, "<Repeat> needs a count, or words in each.");
        }

        var made = new List<TemplateElement>();
        for (var i = 0; i < count; i++)
        {
            var values = new Dictionary<string, string>(scope.Values, StringComparer.OrdinalIgnoreCase)
            {
                ["i"] = i.ToString(),
                ["n"] = (i + 1).ToString(),
                ["it"] = i < words.Length ? words[i] : "",
            };
            foreach (var child in element.Elements())
            {
                made.AddRange(Many(child, scope with { Values = values }));
            }
        }

        return made;
    }

    private void Change(TemplateElement root, XElement set, Scope scope)
    {
        var on = (string?)set.Attribute("on") ?? "";
        if (root.Find(on) is not { } target)
        {
            Problem(set, scope, $"There is nothing named '{on}' to set.");
            return;
        }

        foreach (var attribute in set.Attributes())
        {
            if (attribute.Name.LocalName != "on")
            {
                target.Attributes[attribute.Name.LocalName] = Fill(attribute.Value, set, scope);
            }
        }

        foreach (var child in set.Elements())
        {
            target.Children.AddRange(Many(child, scope));
        }
    }

    private void AddStyle(Dictionary<string, string> given, XElement from, Scope scope)
    {
        if (!given.Remove("style", out var names))
        {
            return;
        }

        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (sources.Style(name) is not { } style)
            {
                Problem(from, scope, $"There is no style '{name}'.");
                continue;
            }

            if ((string?)style.Attribute("style") is { } more)
            {
                given["style"] = more;
                AddStyle(given, from, scope);
            }

            foreach (var attribute in style.Attributes())
            {
                if (attribute.Name.LocalName is not ("name" or "style"))
                {
                    given.TryAdd(attribute.Name.LocalName, attribute.Value);
                }
            }
        }
    }

    private string Fill(string text, XElement element, Scope scope)
    {
        if (!text.Contains('{'))
        {
            return text;
        }

        return TemplateSources.Parameter().Replace(text, match =>
        {
            if (scope.Values.TryGetValue(match.Groups[1].Value, out var value))
            {
                return value;
            }

            if (match.Groups[2].Success)
            {
                return match.Groups[2].Value;
            }

            Problem(element, scope, $"'{match.Groups[1].Value}' is not given.");
            return "";
        });
    }

    private static bool Holds(string condition) =>
        condition.StartsWith('!') ? !Holds(condition[1..]) : condition.Length > 0 && condition != "false" && condition != "0";

    private void Problem(XElement element, Scope scope, string text) => problems.Add(new(scope.File, TemplateSources.Line(element), text));
}
