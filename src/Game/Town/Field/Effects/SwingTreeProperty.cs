/*
 * Holds the settings that SwingTree.SetProperty reads: the parts to sway, and the type whose
 * shared material it copies.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>On a template: which of its parts sway in the wind, and how.</summary>
public class SwingTreeProperty : Component
{
    [Authored("How it sways.")]
    private SwingType swingType;

    [Authored("What sways; empty: what the object shows.", Optional = true)]
    private List<Renderer> swingRenderers = [];

    /// <summary>
    /// The names matter: SwingTree finds a shader by "Sprites/Swing" plus the name, such as
    /// "Sprites/SwingTree", so renaming one breaks that lookup.
    /// </summary>
    public enum SwingType
    {
        None = 0,
        Tree = 1,
        Farm = 2,
        CherryTree = 3,
    }

    public SwingType Type => swingType;

    public List<Renderer> SwingRenderers => swingRenderers.Count > 0 ? swingRenderers
        : Object.GetComponentInChildren<FieldLookView>(includeInactive: true)?.Body is { } body ? [body] : [];
}
