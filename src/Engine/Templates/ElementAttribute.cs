namespace Marrowby.Engine;

/// <summary>
/// A component that brings a node of its own when a template names it: <c>&lt;Label/&gt;</c>. Components without this
/// mark are behaviour: written inside an element, they are added to that element's node.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ElementAttribute : Attribute;

/// <summary>What a text field names; the content check proves that it exists.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    public const string Sprite = "Sprite", Sound = "Sound", Text = "Text", Template = "Template";
    public string Kind { get; } = kind;
}
