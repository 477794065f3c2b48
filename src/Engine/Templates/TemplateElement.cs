namespace Marrowby.Engine;

/// <summary>One element after all reuse has been worked out: a kind, plain attribute texts, children, and where it was written.</summary>
public sealed class TemplateElement(string kind, string file, int line)
{
    public string Kind = kind;
    public readonly string File = file;
    public readonly int Line = line;
    public readonly Dictionary<string, string> Attributes = new(StringComparer.OrdinalIgnoreCase);
    public readonly List<TemplateElement> Children = [];

    public TemplateElement? Find(string name)
    {
        foreach (var child in Children)
        {
            if (child.Attributes.TryGetValue("name", out var own) && own == name)
            {
                return child;
            }

            if (child.Find(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
