/*
 * Turns one expanded element tree into scene objects in three passes that Build runs in order.
 * Fill walks the elements depth first, makes nodes and components and sets plain values, while
 * attributes that point to nodes are queued through Later. Then the queue runs, and last Connect
 * searches by name for references still empty. The passes share the component list, the queue and
 * the current element, which gives a problem its file and line. Bad texts travel as
 * FormatException and end in the problem list, so the build goes on. Nothing is cleared between
 * builds, so a builder serves a single Build.
 */
using System.Collections;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>What templates refer to by name. The check of the content build answers from its lists, the game from its assets.</summary>
public interface ITemplateContent
{
    /// <summary>The text of a key in the edition's table, or null.</summary>
    string? Text(string key);

    /// <summary>An asset of a kind ("Sprite", "Sound", "Font" ...), or null.</summary>
    object? Find(string kind, string name);

    /// <summary>Whether there is one, without loading it.</summary>
    bool Has(string kind, string name);
}

/// <summary>A component that can say what its template lacks for it to work.</summary>
public interface IChecksItself
{
    /// <summary>
    /// Connect asks for these once the component's own references are filled, and reports each text
    /// as a problem at the component's element. An empty sequence means that nothing is lacking.
    /// </summary>
    IEnumerable<string> FindGaps();
}

/// <summary>
/// Makes a sleeping tree of scene objects from a worked-out template: nodes and components first, then their values, then the
/// references between them. Reference fields that the template leaves out are filled with the node of the same name, the
/// nearest one below the component or below what stands above it.
/// </summary>
public sealed class TemplateBuilder(TemplateLibrary library, ITemplateContent content, List<TemplateProblem> problems)
{
    /// <summary>
    /// In the order of making, parents before children, each with the element it came from so that
    /// Connect can blame the right line.
    /// </summary>
    private readonly List<(Component Component, TemplateElement Element)> components = [];
    private readonly List<Action> later = [];
    /// <summary>
    /// The element that Problem blames. Each pass has to set it before anything can go wrong.
    /// </summary>
    private TemplateElement at = null!;

    public ITemplateContent Content => content;
    public TemplateLibrary Library => library;

    /// <summary>The component whose attribute is being read.</summary>
    public Component Component { get; private set; } = null!;

    /// <summary>
    /// Set before Fill starts, because Node falls back on it when no scope holds the name.
    /// </summary>
    public SceneObject Root { get; private set; } = null!;

    /// <summary>A text as written, or by "@" and its key from the text table.</summary>
    public string Text(string text)
    {
        if (!text.StartsWith('@'))
        {
            return text.Replace("\\n", "\n");
        }

        if (content.Text(text[1..]) is { } found)
        {
            return found;
        }

        throw new FormatException($"There is no text '{text[1..]}'.");
    }

    /// <summary>Runs when the whole tree stands: for values that point to other nodes.</summary>
    public void Later(Action action)
    {
        // Copies both now, because by the time the queue runs the fields have moved on to other
        // elements. The action puts them back first, so its problems name the line where the value
        // was written.
        var (at, component) = (this.at, Component);
        later.Add(() =>
        {
            (this.at, Component) = (at, component);
            try { action(); }
            catch (FormatException e) { Problem(e.Message); }
        });
    }

    public void Problem(string text) => problems.Add(new(at.File, at.Line, text));

    public SceneObject Build(TemplateElement element)
    {
        Root = SceneObject.NewTemplate(element.Attributes.GetValueOrDefault("name") ?? element.Kind);
        Fill(Root, element);
        // These run before Connect, which would otherwise take a reference written in the template
        // for a missing one. An action must not call Later itself: adding to the list during this
        // loop throws.
        foreach (var action in later)
        {
            action();
        }

        foreach (var (component, from) in components)
        {
            Connect(component, from);
        }

        return Root;
    }

    private void Fill(SceneObject node, TemplateElement element)
    {
        at = element;
        var made = new List<Component>();
        // A "Node" is bare. An unknown kind is reported, but its node stays and its children are
        // still built.
        if (element.Kind != "Node")
        {
            if (ComponentCatalogue.Find(element.Kind) is { } type && ComponentCatalogue.IsElement(type))
            {
                made.Add(Put(node, type, element));
            }
            else
            {
                Problem($"<{element.Kind}> is neither a template nor an element.");
            }
        }

        // The attribute is taken out so that the loop below doesn't offer it as a value. The
        // comparison keeps a class that the element has already brought from being added twice.
        if (element.Attributes.Remove("component", out var names) && Choose(names) is { } own && own != made.FirstOrDefault()?.GetType())
        {
            made.Add(Put(node, own, element));
        }

        foreach (var (name, value) in element.Attributes)
        {
            Set(node, made, name, value);
        }

        foreach (var child in element.Children)
        {
            // Filling the previous child has moved this on to its descendants, so it is set anew
            // for each child.
            at = child;
            // Behaviour goes on the node of the element around it and makes no node of its own,
            // hence the continue below.
            if (ComponentCatalogue.Find(child.Kind) is { } behaviour && !ComponentCatalogue.IsElement(behaviour))
            {
                var component = Put(node, behaviour, child);
                foreach (var (name, value) in child.Attributes)
                {
                    if (!Set(component, name, value))
                    {
                        Problem($"{child.Kind} has no '{name}'.");
                    }
                }

                if (child.Children.Count > 0)
                {
                    Problem($"{child.Kind} is behaviour and can't hold elements.");
                }

                continue;
            }

            Fill(new SceneObject(child.Attributes.GetValueOrDefault("name") ?? child.Kind, node), child);
        }
    }

    /// <summary>The last class of the list that exists. Those with "?" need not.</summary>
    private Type? Choose(string names)
    {
        // The expander appends the name of each outer template, so a template Shop made of Panel
        // arrives as "?Panel ?Shop". Shop wins if it is a component class, else Panel, else the
        // result is null.
        Type? chosen = null;
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var type = ComponentCatalogue.Find(name.TrimStart('?'));
            if (type is null && name[0] != '?')
            {
                Problem($"There is no component '{name}'.");
            }

            // A name without a class keeps the earlier choice instead of clearing it.
            chosen = type ?? chosen;
        }

        return chosen;
    }

    /// <summary>
    /// Components have to be made here: one that isn't in the list gets no references from Connect
    /// and no check. The class needs a constructor without parameters.
    /// </summary>
    private Component Put(SceneObject node, Type type, TemplateElement element)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        node.Equip(component);
        components.Add((component, element));
        return component;
    }

    private void Set(SceneObject node, List<Component> components, string name, string value)
    {
        try
        {
            // The node's own attributes come first, so a component's member with one of these
            // names can't be reached from an element's attributes, only from a behaviour's.
            switch (name.ToLowerInvariant())
            {
                // Already used when the node was made.
                case "name": return;
                // Only the exact text "false" switches the node off.
                case "active": node.SetActive(value != "false"); return;
                case "layer": node.Layer = Layers.Number(value); return;
                case "tag": node.Tag = value; return;
                case "at": node.LocalPosition = (Vector3)TemplateValues.Read(value, typeof(Vector3), this)!; return;
                case "z": node.LocalPosition = node.LocalPosition with { Z = TemplateValues.Number(value) }; return;
                case "turn": node.LocalRotation = TemplateValues.Number(value); return;
                // A single number scales width and height and leaves depth at 1: "2" gives (2, 2,
                // 1).
                case "scale": node.LocalScale = TemplateValues.Numbers(value) is [var all] ? new Vector3(all, all, 1) : (Vector3)TemplateValues.Read(value, typeof(Vector3), this)!; return;
            }
        }
        catch (FormatException e)
        {
            Problem($"{name}: {e.Message}");
            return;
        }
        // The screen's own class has the last word over the element it stands on.
        for (var i = components.Count - 1; i >= 0; i--)
        {
            // True also when the value was bad, so the last component that has the member settles
            // it and the others never see it.
            if (Set(components[i], name, value))
            {
                return;
            }
        }

        Problem($"{(components.Count > 0 ? components[0].GetType().Name : "A bare node")} has no '{name}'.");
    }

    /// <summary>
    /// False only means that the component has no such member. A value that can't be read is
    /// reported here and still counts as handled.
    /// </summary>
    private bool Set(Component component, string name, string value)
    {
        if (TemplateMember.Find(component.GetType(), name) is not { } member)
        {
            return false;
        }

        // Has to be set before the value is read, since the reader gets this builder and Later
        // copies the property.
        Component = component;
        try
        {
            if (IsReference(member.Type))
            {
                // The target may stand further down the template and not be made yet, so the
                // search waits for the whole tree.
                Later(() => member.Set(component, Point(value, member.Type, component)));
            }
            else
            {
                member.Set(component, TemplateValues.Read(value, member.Type, this));
                // The value is already set at this point; a name that doesn't exist only adds a
                // problem. Empty texts and "@" keys are not looked up.
                if (member.Names is { } kind && value.Length > 0 && !value.StartsWith('@') && !Exists(kind, value))
                {
                    Problem($"{name}: there is no {kind.ToLowerInvariant()} '{value}'.");
                }
            }
        }
        catch (FormatException e) { Problem($"{name}: {e.Message}"); }

        return true;
    }

    /// <summary>
    /// A template is only looked for among the sources, so asking doesn't build it.
    /// </summary>
    private bool Exists(string kind, string name) => kind switch
    {
        NamesAttribute.Template => library.Sources.Find(name) is not null,
        NamesAttribute.Text => content.Text(name) is not null,
        _ => content.Has(kind, name),
    };

    // ---- References

    private static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || ItemOf(type) is { } item && IsReference(item);

    /// <summary>
    /// The type of the items of an array or of exactly List&lt;T&gt;; null for anything else, which
    /// marks a single value.
    /// </summary>
    private static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>The node of a name as seen from a component: below it, else below what stands above it. "." is its own node.</summary>
    public SceneObject? Node(string name, Component from)
    {
        if (name == ".")
        {
            return from.Object;
        }

        // Widens the search one ancestor at a time, so a match below the component's own node
        // beats one elsewhere in the tree.
        for (var scope = from.Object; scope is not null; scope = scope.Parent)
        {
            if (Below(scope, name) is { } found)
            {
                return found;
            }
        }

        // The loop only compares children, and the root is nobody's child here, so it is tried
        // last.
        return string.Equals(Root.Name, name, StringComparison.OrdinalIgnoreCase) ? Root : null;
    }

    /// <summary>
    /// Direct children go before deeper ones. After that each branch is searched to its end, so a
    /// deep match in the first branch beats a shallower one in the second. A name with "/" is a
    /// path for the node to follow.
    /// </summary>
    private static SceneObject? Below(SceneObject node, string name)
    {
        if (name.Contains('/'))
        {
            return node.Find(name);
        }

        foreach (var child in node.Children)
        {
            if (string.Equals(child.Name, name, StringComparison.OrdinalIgnoreCase))
            {
                return child;
            }
        }

        foreach (var child in node.Children)
        {
            if (Below(child, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>
    /// For a list, the text is split at spaces and the nodes keep the order of the words; for a
    /// single reference the whole text is one name. What it throws becomes a problem in Later.
    /// </summary>
    private object? Point(string text, Type type, Component from)
    {
        if (ItemOf(type) is { } item)
        {
            var found = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(name => All(name, from)).ToList();
            if (found.Count == 0)
            {
                throw new FormatException($"There is nothing named '{text}'.");
            }

            return ListOf(type, item, found);
        }

        var node = Node(text, from) ?? throw new FormatException($"There is nothing named '{text}'.");
        return Part(node, type) ?? throw new FormatException($"'{text}' has no {type.Name}.");
    }

    private static object? Part(SceneObject node, Type type) => type == typeof(SceneObject) ? node : node.GetComponent(type);

    /// <summary>
    /// Each node must have the wanted part, or the whole list fails.
    /// </summary>
    private static object ListOf(Type type, Type item, List<SceneObject> nodes)
    {
        var parts = nodes.Select(n => Part(n, item) ?? throw new FormatException($"'{n.Name}' has no {item.Name}.")).ToList();
        var array = Array.CreateInstance(item, parts.Count);
        for (var i = 0; i < parts.Count; i++)
        {
            array.SetValue(parts[i], i);
        }

        // The array has the exact item type, so it fits the field or the list's constructor. Being
        // declared as Array, it is passed as one argument and not spread over several.
        return type.IsArray ? array : Activator.CreateInstance(type, array)!;
    }

    /// <summary>All nodes of a name in the nearest tree that has any.</summary>
    private static List<SceneObject> All(string name, Component from)
    {
        var found = new List<SceneObject>();
        // Stops at the first scope with a match, so equal names further away are not mixed in.
        for (var scope = from.Object; scope is not null && found.Count == 0; scope = scope.Parent)
        {
            Collect(scope, name, found);
        }

        return found;
    }

    private static void Collect(SceneObject node, string name, List<SceneObject> found)
    {
        foreach (var child in node.Children)
        {
            if (string.Equals(child.Name, name, StringComparison.OrdinalIgnoreCase))
            {
                found.Add(child);
            }

            // Goes on below a match too, so nested nodes of the same name are found, outer ones
            // first.
            Collect(child, name, found);
        }
    }

    private void Connect(Component component, TemplateElement from)
    {
        at = from;
        foreach (var member in TemplateMember.AuthoredOf(component.GetType()))
        {
            if (!IsReference(member.Type))
            {
                continue;
            }

            // What the template or the class itself has set is kept. An empty collection counts as
            // unset, so a list that starts as [] is still filled.
            if (member.Get(component) is { } now && (now is not ICollection { Count: 0 } || !IsReference(member.Type)))
            {
                continue;
            }

            var isFilled = false;
            try
            {
                if (ItemOf(member.Type) is { } item)
                {
                    if (All(member.Name, component) is { Count: > 0 } nodes)
                    {
                        member.Set(component, ListOf(member.Type, item, nodes));
                        isFilled = true;
                    }
                }
                else if (Node(member.Name, component) is { } node && Part(node, member.Type) is { } part)
                {
                    member.Set(component, part);
                    isFilled = true;
                }
            }
            catch (FormatException e) { Problem($"{component.GetType().Name}.{member.Name}: {e.Message}"); }

            // A list that failed in the catch above also counts as unfilled.
            if (!isFilled && !member.Authored!.Optional)
            {
                Problem($"Nobody fills {component.GetType().Name}.{member.Name}: name a {(ItemOf(member.Type) ?? member.Type).Name} '{member.Name}'.");
            }
        }

        // Comes after the component's own references are filled. Those of components later in the
        // list may still be empty.
        if (component is IChecksItself checking)
        {
            foreach (var gap in checking.FindGaps())
            {
                Problem(gap);
            }
        }
    }
}
