/*
 * Shows one colour that can be chosen, with a marker for the current choice and another for the
 * colour at the start. Initialize must run before MstData is read. A tap changes nothing here but
 * goes to onClick, whose owner moves the marker with Select.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A colour of a part.</summary>
public class DNAColor : Component
{
    [Authored("Shows the colour.")]
    private Picture viewerSprite = null!;

    [Authored("Marks the chosen one.")]
    private SceneObject selectedObject = null!;

    [Authored("Marks the one that was there at first.")]
    private SceneObject origin = null!;

    public MstAvatarTraitColor MstData { get; private set; } = null!;

    public Action<DNAColor>? onClick { get; set; }

    public bool IsEnable
    {
        set => Object.GetComponent<Button>()!.Enabled = value;
    }

    public void Initialize(MstAvatarTraitColor color, bool isOrigin)
    {
        MstData = color;
        viewerSprite.Color = color.Color;
        UpdateOrigin(isOrigin);
        // Starts unmarked; DNAManipulate marks the current colour in ShowMarks.
        Select(false);
    }

    public void Select(bool isSelect) => selectedObject.SetActive(isSelect);

    public void UpdateOrigin(bool isOrigin) => origin.SetActive(isOrigin);

    public void OnClicked() => onClick?.Invoke(this);
}
