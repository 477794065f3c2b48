using Marrowby.Engine;

namespace Marrowby;

/// <summary>A colour that clips give to one part of a figure, on top of what the whole figure is tinted with.</summary>
public class LocalColors : Component
{
    [Authored("Driven by clips.")]
    public Color costumeColor = Color.White;

    private Color costumePrevColor = Color.White;

    public Color Color => costumeColor;

    /// <summary>It has changed since the last <see cref="Clean"/>.</summary>
    public bool Dirty => costumeColor != costumePrevColor;

    public void Clean() => costumePrevColor = costumeColor;
}
