namespace Marrowby.Engine;

/// <summary>
/// A field that templates fill and copies take along. References into the copied tree point into the copy;
/// references out of it stay. Fields without this mark start fresh in every copy.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute(string meaning = "") : Attribute
{
    /// <summary>One line for the people who write templates.</summary>
    public string Meaning { get; } = meaning;

    /// <summary>A reference that may stay empty; all others must be filled, or the content check fails.</summary>
    public bool Optional { get; init; }
}

/// <summary>A plain class held by authored fields that is copied by value, field by field, with the same rules.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AuthoredRecordAttribute : Attribute;
